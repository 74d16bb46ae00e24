import QtQuick
import Quorvel.Design

/// A setting that is the position of one of a few texts, counted from 0.
SettingInput {
    id: row

    property string automationId: "seg" + name
    property alias texts: bar.texts

    SegmentBar {
        id: bar

        objectName: row.automationId
        selectedIndex: row.value
        onEdited: row.keep(selectedIndex)
    }
}
