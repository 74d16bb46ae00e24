import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The step that lists the docket's bins. Those of a central docket are ticked off here.
StackBox {
    id: root

    required property BinReceiptViewModel vm

    padding: 10

    ToggleSwitch {
        StackBox.align: Qt.AlignRight
        automationId: "switchShowAll"
        checked: root.vm.Scanned.IsShowAll
        text: AppResources.Show_All
        visible: root.vm.IsCentral
        onEdited: root.vm.Scanned.IsShowAll = checked
    }
    BinNumberLine {
        visible: root.vm.IsCentral
        vm: root.vm
        onCompleted: text => root.vm.OnToBeProcessedBin(text)
    }
    StackBox {
        orientation: Qt.Horizontal

        CaptionLabel {
            StackBox.expand: true
            look: Theme.defaultBoldLabelStyle
            text: `${AppResources.Bins_Scanned_} ${root.vm.Scanned.BinCount}`
        }
        CaptionLabel {
            look: Theme.defaultBoldLabelStyle
            text: `Validated: ${root.vm.Scanned.BinValidatedCount}`
            visible: root.vm.IsCentral
        }
    }
    DocketBinGrid { StackBox.expand: true; vm: root.vm }
}
