import QtQuick
import Quorvel.Design

Rectangle {
    id: root

    readonly property var dockets: [
        { Number: "D-10042", Site: "Te Awa", Bins: 48, Notes: "Two bins stand in the rain." },
        { Number: "D-10043", Site: "Hillview", Bins: 12, Notes: "" },
        { Number: "D-10044", Site: "Long Row", Bins: 7, Notes: "" }
    ]

    color: Theme.page

    TabPages {
        anchors.fill: parent
        anchors.margins: 10

        TabPage {
            title: "Dockets"
            badge: root.dockets.length

            CardList {
                width: parent.width
                y: 10
                rows: root.dockets
                selectionMode: CardList.Multiple
                selectedItems: [root.dockets[0]]

                Column {
                    id: card

                    property var row

                    spacing: 4

                    CaptionLabel {
                        text: card.row ? "Docket: " + card.row.Number + " (" + card.row.Bins + " Bins)" : ""
                        look: Theme.defaultBoldLabelStyle
                        width: parent.width
                    }
                    CaptionLabel {
                        text: card.row ? "Dest. Site: " + card.row.Site : ""
                        width: parent.width
                    }
                    CaptionLabel {
                        text: card.row?.Notes
                        visible: !!text
                        width: parent.width
                    }
                }
            }
        }
        TabPage {
            title: "Steps"
            badge: 0
        }
        TabPage {
            title: "Details"
        }
    }
}
