import QtQuick
import Quorvel.Design

/// A line with an entry that turns letters into capitals.
RadidarLine {
    id: line

    property alias automationId: entry.automationId
    property alias countsAgain: entry.countsAgain
    property alias isForNext: entry.isForNext
    property alias numberLength: entry.numberLength
    property alias placeholder: entry.placeholder
    property alias text: entry.text

    signal completed(string text)
    signal edited(string text)

    EntryField {
        id: entry

        StackBox.expand: true
        upperCase: true
        onCompleted: text => line.completed(text.toUpperCase())
        onEdited: line.edited(text.toUpperCase())
    }
}
