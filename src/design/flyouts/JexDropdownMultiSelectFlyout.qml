pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Ticks any number of items. The ticks stand on the items themselves; leaving by the cross puts the old ones back.
FlyoutCard {
    id: flyout

    property alias flyoutTitle: flyout.title
    property alias flyoutDataSource: choices.items
    property var ticksBefore: new Map()

    /// The ticks are the operator's choice now.
    signal finished

    function items(): var {
        return Array.from(choices.rowsOf(flyoutDataSource)).filter(item => item);
    }

    cardWidth: 360
    hasCross: true
    objectName: "flyout_multi_select"
    buttons: [
        JexSecondaryButton {
            text: "Clear All"
            onClicked: flyout.items().forEach(item => item.IsSelected = false)
        },
        JexPrimaryButton {
            text: "Select"
            onClicked: {
                flyout.close();
                flyout.finished();
            }
        }
    ]

    onCancelled: {
        // Items that came meanwhile were never ticked before.
        items().forEach(item => item.IsSelected = ticksBefore.get(item.LookupKey) ?? false);
        finished();
    }
    onOpened: ticksBefore = new Map(items().map(item => [item.LookupKey, item.IsSelected]))

    ChoiceList {
        id: choices
    }
    FlyoutList {
        id: list

        model: choices
        mostHeight: Math.ceil(flyout.height / (flyout.isSheet ? 2.6 : 2.5))

        delegate: FlyoutRow {
            required property LookupModelBase item

            bold: true
            hasBox: true
            isSelected: item?.IsSelected ?? false
            objectName: "flyout_multi_select_item"
            text: item?.Description
            width: list.width
            onTapped: if (item) item.IsSelected = !item.IsSelected
        }
    }
}
