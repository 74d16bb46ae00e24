import QtQuick
import Quorvel.Design
import Quorvel.Features.Fruitloss
import Quorvel.Rework

WorkScreen {
    id: root

    readonly property FruitLossViewModel vm: page.viewModel as FruitLossViewModel
    /// The packs have a column of their own. Otherwise everything stands in one, above the save.
    readonly property bool isWide: width >= 760
    readonly property bool hasThreeColumns: width >= 1000

    choices: ReworkPickers { header: root.vm.Header; teamHint: "Activity Team. " }

    StarGrid {
        StackBox.expand: true
        columns: root.hasThreeColumns ? "70*,30*" : root.isWide ? "55*,45*" : "*,0"
        padding: 4
        rows: "*,auto"
        spacing: 4

        ScrollColumn {
            id: entries

            // Where the packs stand below, the operator sees what became of a scan, and after the save the next line.
            readonly property bool hasLine: root.vm.IsUserSelectionEnabled

            StarGrid.rowSpan: root.isWide ? 2 : 1
            onHasLineChanged: {
                if (!hasLine)
                    toTop();
            }

            Connections {
                function onPackScanned() {
                    if (!root.isWide)
                        entries.reveal(belowEntries);
                }
                target: root.vm
            }

            StackBox {
                equal: root.hasThreeColumns
                orientation: root.hasThreeColumns ? Qt.Horizontal : Qt.Vertical

                LossPalletColumn { vm: root.vm }
                LossEntriesColumn { vm: root.vm }
            }
            StackBox { id: belowEntries; visible: !root.isWide }
        }
        StackBox { id: besideEntries; StarGrid.column: 1; visible: root.isWide }
        SectionPanel {
            id: save

            StarGrid.column: root.isWide ? 1 : 0
            StarGrid.row: 1
            active: root.vm.IsSaveEnabled
            // What is booked, which may have been scrolled out of sight.
            extras: CaptionLabel {
                text: root.vm.SelectedGrowerLine
                    ? `${root.vm.SelectedGrowerLine.PalletNumber} / ${root.vm.SelectedGrowerLine.Packrun}` : ""
                textColor: save.headerInk
            }
            title: "SAVE"

            ClearAndSave {
                onClearClicked: root.vm.ClearAll()
                onSaveClicked: root.vm.SaveTransaction()
            }
        }
    }
    LossPacksColumn {
        StackBox.expand: true
        StackBox.preferredHeight: 420
        parent: root.isWide ? besideEntries : belowEntries
        vm: root.vm
    }
}
