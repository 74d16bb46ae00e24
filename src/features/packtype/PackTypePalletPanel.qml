import QtQuick
import Quorvel.Design
import Quorvel.Features.Packtype

/// The reference and the pallet, which can be typed while none is shown, and the pallet's order.
ScrollColumn {
    id: panel

    required property ChangePackTypeViewModel vm

    readonly property var pallet: vm.SelectedPallet
    readonly property bool takesPallet: vm.IsReady && !pallet

    component Detail: StarGrid {
        property alias caption: name.text
        property alias value: shown.text

        columns: "130,*"

        CaptionLabel { id: name }
        CaptionLabel { id: shown; StarGrid.column: 1; bold: true }
    }

    padding: 0

    SectionPanel {
        active: panel.takesPallet
        title: "OPTIONS"

        FormGrid {
            columns: "130,*"

            CaptionLabel { text: "Reference" }
            EntryField {
                automationId: "txtReference"
                maximumLength: 6
                numericKeyboard: true
                text: panel.vm.Reference
                onEdited: panel.vm.Reference = text
            }
        }
    }
    SectionPanel {
        active: panel.takesPallet
        title: "PALLET DETAILS"

        FormGrid {
            columns: "130,*"

            CaptionLabel { text: "Pallet" }
            EntryField {
                automationId: "txtPallet"
                keepsFocus: true
                lineIsScan: true
                numericKeyboard: true
                text: panel.vm.PalletNumber
                onEdited: panel.vm.PalletNumber = text
            }
        }
        MaterialStrip { text: panel.vm.Material }
        StackBox {
            equal: true
            orientation: Qt.Horizontal

            PackTypeTile {
                automationId: "tilePackCount"
                backColor: "khaki"
                borderColor: "gold"
                caption: "Pack Count"
                value: String(panel.pallet?.Packs ?? 0)
            }
            PackTypeTile {
                automationId: "tileOkUntilISO"
                backColor: "deepskyblue"
                borderColor: "dodgerblue"
                caption: "OK Until ISO"
                value: panel.vm.OkUntilISO
            }
            PackTypeTile {
                automationId: "tilePackISO"
                backColor: "peachpuff"
                borderColor: "sandybrown"
                caption: "Pack ISO"
                value: panel.vm.PackISO
            }
        }
        Detail { caption: "Market Hold(s)"; value: panel.pallet?.MarketHolds }
        Detail { caption: "Blocked Hold(s)"; value: panel.pallet?.BlockedHolds }
        Detail { caption: "Internal Hold(s)"; value: panel.pallet?.InternalHolds }
    }
    SectionPanel {
        StackBox.expand: true
        dimmed: true
        title: "ORDER DETAILS"

        Detail { caption: "Allocated Status"; value: panel.pallet?.PreAllocatedStatus }
        // A pallet that is loaded is refused.
        Detail { caption: "Loaded Status" }
        Detail { caption: "Order"; value: panel.pallet?.OrderNumber }
        Detail { caption: "Envelope"; value: panel.pallet?.EnvelopeNumber }
    }
}
