import QtQuick
import Quorvel.Design
import Quorvel.Features.Printonline

WorkScreen {
    id: root

    readonly property PrintOnlineViewModel vm: page.viewModel as PrintOnlineViewModel

    ScrollColumn {
        StackBox.expand: true
        padding: 10
        spacing: 10

        GraderDropPanel {
            choice: root.vm.Choice
            hasDrop: false
        }
        StarGrid {
            StackBox.expand: true
            columnSpacing: 16
            columns: "*,*"
            rows: "*"

            DropSidePanel {
                dropId: "cmbDropLeft"
                printId: "btnPrintOne"
                retrieveId: "btnRetrieve"
                side: root.vm.Left
                vm: root.vm
            }
            DropSidePanel {
                StarGrid.column: 1
                dropId: "cmbDropRight"
                printId: "btnPrintOneRight"
                retrieveId: "btnRetrieveRight"
                side: root.vm.Right
                vm: root.vm
            }
        }
    }
}
