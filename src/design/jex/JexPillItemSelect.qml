pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A pill that chooses one item of a list. With nothing to choose between it is disabled. It shows its title until it has
/// an item for the first time.
JexPillSelectBase {
    id: root

    property alias flyoutDataSource: source.items
    property var flyoutTitle
    property bool isOptional: false
    /// A list of one item chooses it.
    property bool isAutoSelect: true
    property alias selectedValue: root.value
    property JexDropdownFlyout flyout: null
    property bool hadItem: false
    readonly property bool isSettled: source.count === 0 || (source.count === 1 && isAutoSelect)

    /// The operator has chosen an item, or null for none.
    signal itemChosen(item: LookupModelBase)

    function settle() {
        if (!value && source.count === 1 && isAutoSelect)
            enter(source.at(0));
    }

    pillState: isSettled ? ControlState.JexPillState.Disabled : ControlState.JexPillState.Checked
    pillText: value ? value.Description : title && (isShowTitleWhenEmpty || !hadItem) ? title : "Select item"
    Component.onCompleted: settle()
    onValueChanged: hadItem = hadItem || !!value
    onClicked: {
        if (flyout)
            return;
        flyout = list.createObject(root, { flyoutDataSource: flyoutDataSource, selectedValue: value ?? null });
        flyout.open();
    }

    ChoiceList {
        id: source
        displayMember: "Description"
        onItemsChanged: root.settle()
    }
    Component {
        id: list

        JexDropdownFlyout {
            flyoutTitle: root.flyoutTitle
            isOptional: root.isOptional
            onItemChosen: item => {
                root.enter(item);
                root.itemChosen(item);
            }
            onClosed: {
                root.flyout = null;
                destroy();
            }
        }
    }
}
