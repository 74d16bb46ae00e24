import Quorvel.Features.Roommap

RowSideViewLeft {
    isWallOnTheLeft: false
}
