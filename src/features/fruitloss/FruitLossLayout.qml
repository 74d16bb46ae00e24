import QtQuick
import Quorvel.Design
import Quorvel.Features.Fruitloss
import Quorvel.Rework

WorkScreen {
    id: root

    readonly property FruitLossViewModel vm: page.viewModel as FruitLossViewModel
    /// Below that the three columns stand one under the other.
    readonly property bool isWide: width >= 760

    choices: ReworkPickers { header: root.vm.Header; teamHint: "Activity Team. " }

    ScrollColumn {
        id: body

        StackBox.expand: true
        padding: 6

        StarGrid {
            columns: !root.isWide ? "*" : root.width < 1000 ? "*,*,*" : "35*,35*,30*"

            LossPalletColumn { vm: root.vm }
            LossEntriesColumn {
                StarGrid.column: root.isWide ? 1 : 0
                StarGrid.row: root.isWide ? 0 : 1
                vm: root.vm
            }
            LossPacksColumn {
                StarGrid.column: root.isWide ? 2 : 0
                StarGrid.minimumHeight: root.isWide ? body.height - 12 : 520
                StarGrid.row: root.isWide ? 0 : 2
                vm: root.vm
            }
        }
    }
}
