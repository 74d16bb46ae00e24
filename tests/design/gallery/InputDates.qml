import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    Column {
        padding: 10
        spacing: 10

        DateField { date: Dates.make(2025, 3, 12) }
        DateField { placeholder: "Received" }
        HintFrame { hint: "Received"; DateField { date: Dates.make(2025, 3, 12); format: "d" } }
        DateField { date: Dates.make(2025, 3, 12); Component.onCompleted: Qt.callLater(open) }
    }
}
