import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Printonline
import Quorvel.Settings

WorkScreen {
    id: root

    readonly property PrintOnlineViewModel vm: page.viewModel as PrintOnlineViewModel

    component PrintButton: AppButton {
        StackBox.minimumHeight: 72
        fontSize: Theme.subtitleSize
        look: Theme.standardButtonStyle
    }

    ScrollColumn {
        StackBox.expand: true
        padding: 10
        spacing: 10

        GraderDropPanel { choice: root.vm.Choice }
        AppButton {
            automationId: "btnRetrieve"
            look: Theme.secondButtonStyle
            text: AppResources.Retrieve
            onClicked: root.vm.RetrieveDropData()
        }
        FruitSizeTile {
            StackBox.expand: true
            drop: root.vm.DropData
            valueSize: 180
        }
        PrintButton {
            automationId: "btnPrintOne"
            text: AppResources.PRINT_LABEL
            onClicked: root.vm.PrintLabel()
        }
        PrintButton {
            id: ten

            property int presses: 0

            automationId: "btnPrintTen"
            text: AppResources.PRINT_10_LABELS
            visible: Settings.PrintOnlinePrintTenLabels
            onClicked: {
                ++presses;
                root.vm.PrintTenLabels();
            }

            SecondTapGuard { shows: ten.presses; within: 500 }
        }
    }
}
