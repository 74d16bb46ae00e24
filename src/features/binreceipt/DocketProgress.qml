import QtQuick
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// How many of the expected bins were scanned.
StackBox {
    id: root

    required property BinReceiptWork vm

    orientation: Qt.Horizontal
    spacing: 10

    SegmentedProgress {
        StackBox.align: Qt.AlignVCenter
        StackBox.expand: true
        implicitHeight: 20
        progress: root.vm.ProgressValue
    }
    CaptionLabel {
        automationId: "lblProgress"
        lines: 1
        look: Theme.defaultBoldLabelStyle
        text: `${root.vm.Scanned.BinValidatedCount} / ${root.vm.Form.ExpectedQty}`
    }
}
