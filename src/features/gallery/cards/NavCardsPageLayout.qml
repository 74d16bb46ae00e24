import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property NavCardsViewModel vm: page.viewModel as NavCardsViewModel

    NavigationCardGridLayout {
        gridDataSource: root.vm.NavCards
        onFavoriteClicked: card =>
            DemoFeedback.ShowLoading(`Tile '${card.Title}' is ${card.IsFavourite ? "Favorite" : "Unfavorite"}`)
        onNavCardClicked: card => DemoFeedback.ShowLoading(`Tile tapped is '${card.Title}'`)
    }
}
