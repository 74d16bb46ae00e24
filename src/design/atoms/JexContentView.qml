import Quorvel.Design

/// Content on the ground of a page.
StackBox {
    color: Theme.page
}
