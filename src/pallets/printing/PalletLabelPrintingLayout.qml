import QtQuick
import Quorvel.Design
import Quorvel.Pallets

DialogCard {
    id: root

    required property PalletLabelPrinting page

    dialog: page
    maximumWidth: 360

    PalletDocuments {
        vm: root.page.viewModel
    }
}
