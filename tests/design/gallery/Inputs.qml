import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    Column {
        padding: 10
        spacing: 10

        EntryField { placeholder: "Pallet No" }
        EntryField { text: "12345678"; hasClearButton: true }
        EntryField { text: "12345678"; enabled: false }
        NumberField { number: 1234; }
    }
}
