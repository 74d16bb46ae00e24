import QtQuick
import Quorvel.Design

Item {
    StackBox {
        anchors.fill: parent
        color: Theme.page
        padding: 10

        JexEntry { text: "Typed" }
        JexSwitch { isToggled: true; text: "Switch" }
        JexTextArea { placeholder: "Notes" }
        JexTimePicker { time: Dates.make(2024, 3, 5) }
        JexDatePickerNative { date: Dates.make(2024, 3, 5) }
    }
    JexPicker {
        columns: [Array.from({ length: 24 }, (_, i) => String(i)), ["00", "15", "30", "45"]]
        places: [14, 2]
        title: "Start time"
        Component.onCompleted: open()
    }
}
