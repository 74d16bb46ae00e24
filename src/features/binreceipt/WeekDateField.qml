import QtQuick
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// A date, and beside it its week and weekday as they are written on bins.
StackBox {
    id: root

    required property DocketForm form
    property alias automationId: field.automationId
    property var date
    readonly property var weekAndDay: form.weekAndDayOf(date)

    signal chosen(date: var)

    orientation: Qt.Horizontal

    DateField {
        id: field

        StackBox.expand: true
        date: root.date
        onEdited: root.chosen(date)
    }
    RoundBox {
        borderColor: Theme.line
        borderWidth: 1
        padding: [8, 0]
        radius: 4

        CaptionLabel { lines: 1; text: root.weekAndDay.join(" | ") }
    }
}
