import Quorvel.Features.Transfers
import Quorvel.Pallets

TransferScreen {
    id: root

    details: PalletTransferOutPage1 { anchors.fill: parent; vm: root.vm }
    pallets: PalletTransferOutPage2 { anchors.fill: parent; vm: root.vm }

    SignatureSheetPopup {
        sheet: root.vm.Signatures
    }
}
