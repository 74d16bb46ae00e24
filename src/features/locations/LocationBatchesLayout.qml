import QtQuick
import Quorvel.Design
import Quorvel.Features.Locations

WorkScreen {
    id: root

    readonly property LocationBatchesViewModel vm: page.viewModel as LocationBatchesViewModel

    CaptionLabel {
        StackBox.expand: true
        horizontalAlignment: Text.AlignHCenter
        text: "Nothing waits to be sent."
        visible: root.vm.IsLoaded && list.count === 0
    }
    StackBox {
        StackBox.expand: true
        padding: [10, 6]
        visible: list.count > 0

        CardList {
            id: list

            StackBox.expand: true
            objectName: "transactions"
            rows: root.vm.Transactions
            selectedItems: root.vm.SelectedTransactions
            selectionMode: CardList.Multiple
            onSelected: root.vm.SelectedTransactions = selectedItems

            LocationBatchCard {}
        }
    }
    ActionBar {
        AppButton {
            automationId: "btnDelete"
            enabled: !root.vm.IsBusy
            look: Theme.secondButtonStyle
            text: "Delete"
            onClicked: root.vm.OnProcessDeleteSelectedBatchLocations()
        }
        AppButton {
            automationId: "btnSendAll"
            enabled: !root.vm.IsBusy
            look: Theme.standardButtonStyle
            text: "Send All"
            onClicked: root.vm.OnSendAllBatchLocationsAsync()
        }
    }
}
