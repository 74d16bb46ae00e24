import QtQuick
import Quorvel.Core
import Quorvel.Design

Rectangle {
    id: page

    property var sites: ["Te Puke", "Katikati", "Aongatete", "Whakamarama packhouse and coolstore, the gate on the left hand side", "Opotiki", "Edgecumbe", "Kerikeri", "Motueka"]

    color: Theme.page

    Repeater {
        id: items
        model: page.sites
        delegate: Item {
            required property int index
            required property string modelData
            readonly property LookupModelBase item: LookupModelBase {}
            Component.onCompleted: { item.LookupKey = index; item.Description = modelData; }
        }
    }
    Component.onCompleted: {
        const list = page.sites.map((name, row) => items.itemAt(row).item);
        flyout.flyoutDataSource = list;
        flyout.selectedValue = list[2];
        flyout.open();
    }
    JexDropdownFlyout { id: flyout; flyoutTitle: "Site"; isOptional: true }
}
