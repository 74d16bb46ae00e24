import QtQuick
import QtQuick.Templates as T

/// A row of pills; scrolls sideways when they don't fit.
Flickable {
    id: root

    default property alias viewListContent: row.data

    implicitWidth: row.implicitWidth
    implicitHeight: row.implicitHeight + 8
    contentWidth: row.implicitWidth
    boundsBehavior: Flickable.StopAtBounds
    clip: true
    T.ScrollBar.horizontal: AppScrollBar {}

    Row {
        id: row
        spacing: 6
    }
}
