import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The finished dockets, and what can be done with them.
PopupFrame {
    id: root

    required property BinReceiptNewViewModel vm

    open: vm.IsBatchedDocketsOpen
    popupHeight: 480
    popupWidth: 700
    title: AppResources.Bin_Receipt___Batched_Dockets
    footer: [
        AppButton {
            automationId: "btnEdit"
            iconSource: "edit.png"
            look: Theme.secondButtonStyle
            text: AppResources.Edit
            onClicked: root.vm.OnProcessEditDockets()
        },
        AppButton {
            automationId: "btnSend"
            iconSource: "send.png"
            look: Theme.standardButtonStyle
            text: AppResources.Send_All
            onClicked: root.vm.OnProcessSendDockets()
        },
        AppButton {
            automationId: "btnDelete"
            iconSource: "delete.png"
            look: Theme.secondButtonStyle
            text: AppResources.Delete
            onClicked: root.vm.OnProcessDeleteDockets()
        },
        AppButton {
            automationId: "btnPopupCancel"
            look: Theme.secondButtonStyle
            text: AppResources.Close
            onClicked: root.vm.IsBatchedDocketsOpen = false
        }
    ]

    onEdited: vm.IsBatchedDocketsOpen = open

    DocketCards { StackBox.expand: true; showsAllNotes: true; vm: root.vm }
}
