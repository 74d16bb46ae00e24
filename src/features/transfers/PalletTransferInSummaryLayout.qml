import Quorvel.Features.Transfers

TransferScreen {
    id: root

    details: PalletTransferInPage1 { anchors.fill: parent; vm: root.vm }
    pallets: PalletTransferInPage2 { anchors.fill: parent; vm: root.vm }
}
