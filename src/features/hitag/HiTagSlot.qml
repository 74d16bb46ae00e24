import QtQuick
import Quorvel.Design

/// What was scanned, and what it is attached to. Both are labels: an entry would take the next scan for itself.
RoundBox {
    id: slot

    property alias title: heading.text
    property alias caption: scannedCaption.text
    property alias number: scanned.text
    property alias numberId: scanned.automationId
    property alias attachedCaption: attachedCaption.text
    property alias attachedNumber: attached.text
    property alias attachedId: attached.automationId

    component SlotNumber: CaptionLabel {
        StarGrid.minimumHeight: Theme.comboHeight
        backgroundColor: "#b0ffffff"
        fontSize: Theme.mediumSize
        radius: 4
        sidePadding: Theme.padding
        textColor: "black"
    }

    borderColor: "silver"
    borderWidth: 1
    padding: Theme.padding
    radius: Theme.radius

    StackBox {
        CaptionLabel {
            id: heading

            look: Theme.defaultBoldLabelStyle
        }
        Rectangle {
            color: "silver"
            implicitHeight: 1
        }
        FormGrid {
            columns: "160,*"

            CaptionLabel { id: scannedCaption }
            SlotNumber { id: scanned; bold: true }
            CaptionLabel { id: attachedCaption }
            SlotNumber { id: attached }
        }
    }
}
