import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page
    palette.windowText: Theme.ink

    Component.onCompleted: menu.open()

    Binding {
        property: "dark"
        target: Theme
        value: true
    }
    JexTableCardFlyout {
        id: menu
        actions: [JexTableCardFlyout.Delete, JexTableCardFlyout.Edit, JexTableCardFlyout.SendEmail]
    }
}
