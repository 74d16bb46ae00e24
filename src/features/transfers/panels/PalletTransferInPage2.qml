import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers

/// The pallets that are still on the truck.
StackBox {
    id: panel

    required property PalletTransferViewModel vm

    padding: 10

    TransferPallets { vm: panel.vm }
    AppButton {
        StackBox.align: Qt.AlignRight
        StackBox.preferredWidth: 150
        automationId: "btnReceipt"
        look: Theme.standardButtonStyle
        text: "Receipt"
        onClicked: panel.vm.ProcessReceipt()
    }
}
