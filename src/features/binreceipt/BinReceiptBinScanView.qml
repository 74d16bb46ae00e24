import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The step in which bins are scanned onto the docket.
ScrollColumn {
    id: root

    required property BinReceiptViewModel vm

    padding: 10

    Halves {
        spacing: 10

        BinChoiceFields { StackBox.align: Qt.AlignTop; vm: root.vm }
        StackBox {
            StackBox.expand: true

            BinNumberLine {
                vm: root.vm
                onCompleted: text => root.vm.OnProcessBin(text)
            }
            DocketProgress { vm: root.vm }
            CaptionLabel { look: Theme.defaultBoldLabelStyle; text: AppResources.Bin_Lot_Detail_ }
            BinLotGrid {
                StackBox.expand: true
                endOfAreaHeader: "End of MA "
                fitContent: true
                vm: root.vm
            }
        }
    }
}
