import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Printonline

/// One of two drops: its choice, its fruit size and its print button.
StackBox {
    id: panel

    required property PrintOnlineViewModel vm
    required property DropSide side
    property alias dropId: drop.automationId
    property alias retrieveId: retrieve.automationId
    property alias printId: printOne.automationId

    spacing: 10

    StackBox {
        orientation: Qt.Horizontal

        CaptionLabel { text: AppResources.Drop }
        ComboSelect {
            id: drop

            StackBox.expand: true
            StackBox.preferredWidth: 80
            displayMember: "Description"
            items: panel.vm.Choice.GraderDrops
            listWidth: 180
            selectedItem: panel.side.SelectedGraderDrop
            onEdited: {
                panel.side.SelectedGraderDrop = selectedItem;
                panel.vm.RetrieveDropDataOf(panel.side);
            }
        }
        AppButton {
            id: retrieve

            Accessible.name: AppResources.Retrieve
            iconSource: "refresh"
            look: Theme.standardButtonStyle
            onClicked: panel.vm.RetrieveDropDataOf(panel.side)
        }
    }
    FruitSizeTile {
        StackBox.expand: true
        drop: panel.side.DropData
        valueSize: 150
    }
    AppButton {
        id: printOne

        StackBox.minimumHeight: 72
        enabled: panel.side.PrintOneEnabled
        fontSize: Theme.subtitleSize
        look: Theme.standardButtonStyle
        text: AppResources.PRINT_LABEL
        onClicked: panel.vm.PrintLabelOf(panel.side)
    }
}
