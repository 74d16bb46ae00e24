pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// Records as cards below one another, of which an operator may choose. The card is declared inside; its root gets the
/// record as `row`:
///
///     CardList {
///         rows: root.vm.Dockets
///         selectionMode: CardList.Multiple
///         selectedItems: root.vm.SelectedDockets
///         onSelected: root.vm.SelectedDockets = selectedItems
///         CaptionLabel { property var row; text: row.DocketNumber }
///     }
SelectableItem {
    id: list

    enum SelectionMode { None, Single, Multiple }

    property var rows: undefined
    default property Component card
    property int spacing: Theme.spacing
    property int padding: Theme.padding
    property color cardColor: Theme.dark ? "#3d3d3d" : "white"
    property color selectedColor: Theme.cardSelectedColor
    readonly property alias count: view.count

    signal tapped(row: var)

    function toTop(): void {
        view.positionViewAtBeginning();
    }

    implicitHeight: view.contentHeight
    implicitWidth: 300

    ListView {
        id: view

        anchors.fill: parent
        activeFocusOnTab: true
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        highlightResizeDuration: 0 // or an unseen highlight grows to a row's width for seconds
        interactive: contentHeight > height
        model: list.rows ?? []
        spacing: list.spacing

        T.ScrollBar.vertical: AppScrollBar {}
        Keys.onSpacePressed: (currentItem as CardFrame)?.tapped()

        delegate: CardFrame {
            required property var modelData

            width: view.width
            owner: list
            row: modelData
            card: list.card
            padding: list.padding
            cardColor: list.cardColor
            selectedColor: list.selectedColor
            onTapped: {
                list.choose(modelData);
                list.tapped(modelData);
            }
        }
    }
}
