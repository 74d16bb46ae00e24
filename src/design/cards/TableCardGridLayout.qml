pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Any records as table cards in equal columns, with a menu of actions on each:
///
///     TableCardGridLayout {
///         dataSource: root.vm.Packruns
///         keyIdentifierFieldName: "Id"
///         titleFieldName: "Name"
///         actions: [JexTableCardFlyout.Edit, JexTableCardFlyout.Delete]
///         onActionClicked: (action, key) => …
///     }
Item {
    id: layout

    property var dataSource: undefined
    property string titleFieldName: ""
    property string keyIdentifierFieldName: ""
    /// [{ Name, Caption }, …]: which fields are shown, in which order and under which heading. All, when it is empty.
    property var columnTemplate: []
    /// What the menu of a card offers.
    property var actions: []
    property int defaultMargin: 8
    property int columns: {
        const isLandscape = Window.width > Window.height;
        return Platform.isPhone || Theme.isCramped ? (isLandscape ? 2 : 1) : isLandscape ? 3 : 2;
    }
    readonly property real cardWidth: Math.floor((width - 2 * defaultMargin - 16 * (columns - 1)) / columns)

    signal cardClicked(key: var)
    signal actionClicked(action: int, key: var)

    implicitHeight: grid.implicitHeight + 2 * defaultMargin
    implicitWidth: 300

    StarGrid {
        id: grid

        columns: Array(layout.columns).fill("*").join()
        spacing: 16
        width: parent.width - 2 * layout.defaultMargin
        x: layout.defaultMargin
        y: layout.defaultMargin

        Repeater {
            model: layout.dataSource ?? []

            delegate: JexTableCard {
                required property int index
                required property var modelData

                StarGrid.column: index % layout.columns
                StarGrid.row: Math.floor(index / layout.columns)
                displayDataSource: RecordFields.read(modelData, layout.titleFieldName, layout.keyIdentifierFieldName,
                    layout.columnTemplate)
                keyIdentifier: RecordFields.key(modelData, layout.keyIdentifierFieldName)
                meatballIsVisible: layout.actions.length > 0
                onCardClicked: key => layout.cardClicked(key)
                onMeatballClicked: key => menu.show(key)
            }
        }
    }
    JexTableCardFlyout {
        id: menu

        property var key

        function show(key: var): void {
            menu.key = key;
            open();
        }

        actions: layout.actions
        onActionClicked: action => layout.actionClicked(action, key)
    }
}
