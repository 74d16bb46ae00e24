import QtQuick
import Quorvel.Design

/// A line with an entry that shows capitals.
RadidarLine {
    id: line

    property alias automationId: entry.automationId
    property alias placeholder: entry.placeholder
    property alias text: entry.text

    signal completed(string text)
    signal edited(string text)

    EntryField {
        id: entry

        StackBox.expand: true
        upperCase: true
        onCompleted: text => line.completed(text)
        onEdited: line.edited(text)
    }
}
