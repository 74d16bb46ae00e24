import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    Flow {
        anchors.fill: parent
        anchors.margins: 10
        flow: Flow.TopToBottom
        spacing: 10

        EntryField { placeholder: "Pallet No" }
        EntryField { text: "12345678"; hasClearButton: true; focus: true }
        EntryField { text: "12345678"; enabled: false }
        EntryField { text: "Already scanned"; statusColor: "goldenrod" }
        EntryField { text: "Not a pallet"; isWrong: true }
        NumberField { number: 1234.5 }
        QuantityField { number: 1200 }
        MaskedField { text: "MSKU1234565" }
        TextArea { placeholder: "Notes" }
        HintFrame { hint: "Truck company"; EntryField { text: "Northern Cool Freight" } }
        HintFrame { hint: "Site"; ComboSelect { items: ["Te Puke"]; selectedItem: "Te Puke" } }
        Rectangle {
            width: 220
            height: 60
            color: Theme.accent
            HintFrame {
                x: 5
                y: 5
                hint: "Team"
                isOnBar: true
                ComboSelect { items: ["Night shift"]; selectedItem: "Night shift"; isCompact: true }
            }
        }
        TickBox { text: "Select all"; checked: true }
        TickBox { text: "Seal checked" }
        ToggleSwitch { text: "Batch mode"; checked: true }
        ToggleSwitch { text: "Vibrate"; enabled: false }
        OptionGroup { items: ["Pallet", "Pack"]; selectedItem: "Pack" }
        SegmentBar { texts: ["Pass", "Fail", "All"]; selectedIndex: 1 }
    }
}
