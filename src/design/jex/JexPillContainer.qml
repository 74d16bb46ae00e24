import QtQuick
import QtQuick.Controls.Basic

/// A row of pills; scrolls sideways when they don't fit.
Flickable {
    id: root

    default property alias viewListContent: row.data

    implicitWidth: row.implicitWidth
    implicitHeight: row.implicitHeight + 8
    contentWidth: row.implicitWidth
    boundsBehavior: Flickable.StopAtBounds
    clip: true
    ScrollBar.horizontal: ScrollBar {
        policy: root.contentWidth > root.width ? ScrollBar.AlwaysOn : ScrollBar.AlwaysOff
    }

    Row {
        id: row
        spacing: 6
    }
}
