import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

/// What every settings page is: cards below one another, beside the menu or, on a narrow display, on a page of its own.
BasePage {
    id: view

    required property SettingsPage page
    readonly property SettingsViewModel vm: page.viewModel
    /// Stands over the menu while this page is beside it.
    property string heading: ""
    default property alias cards: column.content

    shownPage: page
    title: page.title
    Component.onCompleted: {
        if (heading)
            vm.Title = heading;
    }

    ScrollColumn {
        id: column

        height: parent.height
        padding: [0, 0, Theme.padding, 0] // the scroll bar stands beside the cards, in the margin of the page
        spacing: 12
        // While the display turns, there is a moment with hardly any room beside the menu.
        width: Math.max(280, Math.min(parent.width, 780)) + Theme.padding
    }
}
