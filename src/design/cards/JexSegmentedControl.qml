import QtQuick
import Quorvel.Design

/// A few texts in a row that fill the width; one of them is chosen.
SegmentBar {
    id: bar

    property alias itemsSource: bar.texts
    property string automationId: ""
    property string derivedId: ""

    fontSize: 22
    implicitHeight: 50
    objectName: automationId || derivedId
    radius: 4
    segmentWidth: texts && texts.length > 0 ? (width - 4) / texts.length : 0

    onTextsChanged: derivedId = derivedId || Theme.automationId("seg", (texts ?? []).join("_"))
    onValueChanged: derivedId = derivedId || "seg" + current
}
