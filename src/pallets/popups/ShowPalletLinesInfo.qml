pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The grower lines of a pallet, each with its statuses and holds. Takes PalletLinesInfo and ShowPalletLinesInfoTitle.
ViewModelPopup {
    id: popup

    component Fact: CaptionLabel { lines: 1 }
    component Hold: CaptionLabel {
        StarGrid.column: 1
        StarGrid.columnSpan: 3
        bold: true
    }

    footer: AppButton {
        automationId: "cmdSelect"
        text: "Ok"
        onClicked: popup.close()
    }
    title: vm?.ShowPalletLinesInfoTitle
    onBackPressed: close()

    CardList {
        padding: 3
        rows: popup.vm?.PalletLinesInfo
        selectionMode: CardList.Single

        SectionPanel {
            id: card

            property var row

            bodyColor: Theme.restingSectionFill
            extras: [
                Fact { text: "Packs:"; textColor: "white" },
                Fact { bold: true; text: card.row?.Packs; textColor: "white" },
                Fact { text: "Fruit:"; textColor: "white" },
                Fact { bold: true; text: card.row?.Fruit; textColor: "white" }
            ]
            title: card.row?.Packrun

            StarGrid {
                columnSpacing: 10
                columns: "auto,*,auto,*"
                rowSpacing: 2

                Fact { text: "CC.Status:" }
                Fact { StarGrid.column: 1; bold: true; fontSize: Theme.mediumSize; text: card.row?.CCStatus }
                Fact { StarGrid.row: 1; text: "RK.Status:" }
                Fact { StarGrid.column: 1; StarGrid.row: 1; bold: true; text: card.row?.RepackStatus }
                Fact { StarGrid.column: 2; StarGrid.rowSpan: 2; text: "Exp ISO:" }
                Fact { StarGrid.column: 3; StarGrid.rowSpan: 2; bold: true; text: card.row?.ExpiryISO }
                Rectangle { StarGrid.columnSpan: 4; StarGrid.row: 2; color: Theme.line; implicitHeight: 1 }
                Fact { StarGrid.row: 3; text: "Block Hold" }
                Hold { StarGrid.row: 3; text: card.row?.BlockHold }
                Fact { StarGrid.row: 4; text: "Internal Hold" }
                Hold { StarGrid.row: 4; text: card.row?.InternalHolds }
                Fact { StarGrid.row: 5; text: "Market Hold" }
                Hold { StarGrid.row: 5; text: card.row?.MarketHolds }
            }
        }
    }
}
