import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers

/// Return looks the transfer up.
EntryField {
    id: entry

    required property PalletTransferViewModel vm

    StackBox.expand: true
    StackBox.preferredWidth: 100
    automationId: "txtTransferNumber"
    opensWork: true
    text: vm.TransferNumber
    upperCase: true
    onCompleted: line => entry.vm.OnTransferNumber_Completed(line)
    onEdited: vm.TransferNumber = text.toUpperCase()
}
