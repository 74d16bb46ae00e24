import QtQuick
import Quorvel.Design

/// What an operator types into a cell: a text, or a number where the row holds one.
Item {
    id: cell

    required property GridBase grid
    required property GridColumn column
    required property int place
    required property var value
    /// Whether the keyboard on the screen offers digits.
    property bool numericKeyboard: isNumber
    readonly property bool isNumber: typeof value === "number"
    readonly property int alignment: column.alignment & Qt.AlignHCenter ? Text.AlignHCenter : Text.AlignLeft

    EntryField {
        anchors.fill: parent
        anchors.margins: 3
        horizontalAlignment: cell.alignment
        longestScan: 6
        numericKeyboard: cell.numericKeyboard
        text: cell.isNumber ? "" : cell.value
        visible: !cell.isNumber
        onEdited: cell.value = cell.grid.edit(cell.column, cell.place, text)
    }
    NumberField {
        anchors.fill: parent
        anchors.margins: 3
        horizontalAlignment: cell.alignment
        number: cell.isNumber ? cell.value : undefined
        numericKeyboard: cell.numericKeyboard
        visible: cell.isNumber
        onEdited: cell.value = cell.grid.edit(cell.column, cell.place, number)
    }
}
