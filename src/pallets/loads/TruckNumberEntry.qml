import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The number of a TruckLine, behind that of its company.
StackBox {
    id: line

    required property TruckLine truck
    property alias automationId: entry.automationId
    property alias nextField: entry.nextField
    property alias readOnly: entry.readOnly

    orientation: Qt.Horizontal

    CaptionLabel {
        automationId: "lblTruckCompanyNumber"
        look: Theme.defaultBoldLabelStyle
        text: line.truck.TruckCompanyNumber
        visible: line.truck.TruckCompanyNumber !== ""
    }
    EntryField {
        id: entry

        StackBox.expand: true
        automationId: "txtTruckNo"
        longestScan: 6
        numericKeyboard: true
        text: line.truck.TruckNo

        onEdited: line.truck.enterTruckNo(text)
    }
}
