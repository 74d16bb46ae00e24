import QtQuick
import Quorvel.Design
import Quorvel.Rework

StackBox {
    color: Theme.page

    CodeDescriptionSelect {
        descriptionMember: "PackManufacturerDescription"
        displayMember: "PackManufacturerCode"
        items: [
            { PackManufacturerCode: "C", PackManufacturerDescription: "Cartons & Co" },
            { PackManufacturerCode: "F", PackManufacturerDescription: "Fibre Packaging" }
        ]
        Component.onCompleted: Qt.callLater(open)
    }
}
