import QtQuick
import Quorvel.Design

/// The frame of a demo.
BasePage {
    required property WorkPage page

    shownPage: page
    title: page.viewModel.Title
}
