import QtQuick
import Quorvel.Design

Rectangle {
    id: page

    readonly property var stores: [
        { Code: "TG", Description: "Te Puke Coolstore" },
        { Code: "KK", Description: "Katikati" },
        { Code: "MP", Description: "Mount Packhouse, upper floor, behind the loading dock" }
    ]

    color: Theme.page

    Column {
        padding: 10
        spacing: 10

        ComboSelect { watermark: "Select Coolstore" }
        ComboSelect { items: page.stores; displayMember: "Description"; selectedItem: page.stores[0] }
        ComboSelect { items: page.stores; displayMember: "Description"; selectedItem: page.stores[2]; isEditable: true }
        ComboSelect { items: page.stores; displayMember: "Description"; selectedItem: page.stores[1]; enabled: false }
        ComboSelect {
            width: 340
            items: page.stores
            displayMember: "Description"
            isMultiple: true
            hasTokens: true
            selectedItems: [page.stores[0], page.stores[1]]
        }
        ComboSelect {
            items: page.stores
            displayMember: "Code"
            isMultiple: true
            selectedItems: [page.stores[0], page.stores[1]]
        }
        Rectangle {
            width: 300
            height: 40
            color: Theme.accent
            ComboSelect {
                x: 10
                y: 8
                isCompact: true
                items: page.stores
                displayMember: "Description"
                selectedItem: page.stores[0]
            }
        }
        ComboSelect {
            width: 260
            listWidth: 400
            items: page.stores
            displayMember: "Description"
            hasCodeColumn: true
            selectedItem: page.stores[1]
            Component.onCompleted: Qt.callLater(open)
        }
    }
}
