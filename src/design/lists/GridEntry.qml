import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// What an operator types into a cell.
TextField {
    id: entry

    required property GridBase grid
    required property GridColumn column
    required property int place
    required property var value

    text: value ?? ""
    selectByMouse: true
    color: Theme.inputInk
    font.family: Theme.family
    font.pixelSize: Theme.bodySize
    onTextEdited: grid.edit(column, place, text)
    onActiveFocusChanged: if (activeFocus)
        selectAll()

    background: Rectangle {
        border.color: entry.activeFocus ? Theme.accent : Theme.inputBorder
        color: Theme.inputFill
        radius: 3
    }
}
