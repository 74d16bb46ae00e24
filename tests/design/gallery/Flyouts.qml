pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

Rectangle {
    id: page

    property FlyoutCard shown: one
    property alias ticks: ticks
    property alias search: search
    property alias calendar: calendar
    readonly property var names: ["Te Puke", "Katikati", "Aongatete",
        "Whakamarama packhouse and coolstore, by the gate on the left hand side",
        "Opotiki", "Edgecumbe", "Kerikeri", "Motueka"]
    readonly property Component site: Component { LookupModelBase {} }

    function items(count: int): var {
        return Array.from({ length: count }, (_, row) => {
            const item = site.createObject(page) as LookupModelBase;
            item.LookupKey = row;
            item.Code = "S" + row;
            item.Description = names[row % names.length];
            item.IsSelected = row === 2;
            return item;
        });
    }

    color: Theme.page
    palette.windowText: Theme.ink

    Component.onCompleted: {
        one.flyoutDataSource = items(8);
        one.selectedValue = one.flyoutDataSource[2];
        ticks.flyoutDataSource = items(5);
        model.ItemName = "Site";
        model.ItemsSource = items(30);
        model.ShowCodeAndDescription = true;
        shown.open();
    }

    JexDropdownFlyout { id: one; flyoutTitle: "Site"; isOptional: true }
    JexDropdownMultiSelectFlyout { id: ticks; flyoutTitle: "Sites" }
    JexSearchSelectFlyout {
        id: search
        model: SearchFlyoutModel { id: model }
    }
    JexCalendarFlyout { id: calendar; selectedDate: Dates.make(2025, 3, 12) }
}
