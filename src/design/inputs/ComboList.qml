pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// The open list of a ComboSelect: below it, or above where there is more room.
T.Popup {
    id: popup

    required property ChoiceList choices
    property var columns: []
    property int fontSize: Theme.defaultSize
    /// Stands in place of a list without items.
    property string emptyText
    /// Where the arrow keys stand.
    property alias currentRow: list.currentIndex
    readonly property bool hasCurrent: currentRow >= 0 && currentRow < choices.count
    readonly property real rowHeight: 44
    readonly property bool isEmpty: choices.count === 0 && emptyText !== ""
    readonly property real wanted: (isEmpty ? rowHeight : Math.min(list.contentHeight, Theme.comboListHeight)) + 2
    property real spaceAbove: 0
    property real spaceBelow: wanted
    readonly property bool isAbove: spaceBelow < wanted && spaceAbove > spaceBelow
    /// Its box goes when a scan leads to the next step meanwhile, and moves when the display is turned.
    readonly property var place: [parent?.visible, parent?.Window.width]

    /// The on-screen keyboard comes up behind the list, takes its part, and may lift the page.
    readonly property real pageHeight: parent?.T.ApplicationWindow.contentItem?.height ?? parent?.Window.height ?? 0
    readonly property var room: [pageHeight, InputMethod.cursorRectangle]

    signal chosen(item: var)

    function measure(): void {
        const top = parent.mapToItem(null, 0, 0).y;
        spaceAbove = top - 6;
        spaceBelow = pageHeight - top - parent.height - 6;
    }

    function openAt(row: int): void {
        open();
        currentRow = row;
        list.positionViewAtIndex(Math.max(0, row), ListView.Center);
    }

    height: Math.min(wanted, isAbove ? spaceAbove : spaceBelow)
    y: isAbove ? -height - 2 : parent.height + 2
    margins: 4
    padding: 1
    focus: false
    closePolicy: T.Popup.CloseOnPressOutsideParent
    onPlaceChanged: close()
    onAboutToShow: measure()
    onRoomChanged: if (opened) Qt.callLater(measure) // qmllint disable

    background: Rectangle {
        color: Theme.page
        border.color: Theme.inputBorder
        radius: 4

        CaptionLabel {
            anchors.fill: parent
            sidePadding: Theme.padding
            text: popup.emptyText
            textColor: Theme.mutedInk
            visible: popup.isEmpty
        }
    }

    SecondTapGuard { shows: popup.choices.count } // the next row moves to where a chosen one was
    ListView {
        id: list
        anchors.fill: parent
        clip: true
        highlightResizeDuration: 0
        model: popup.visible ? popup.choices : null
        reuseItems: true
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: AppScrollBar {}

        delegate: T.ItemDelegate {
            id: row

            required property int index
            required property var item

            width: ListView.view.width
            height: popup.rowHeight
            leftPadding: Theme.padding
            rightPadding: Theme.padding
            focusPolicy: Qt.NoFocus
            highlighted: ListView.isCurrentItem
            onClicked: popup.chosen(item)

            background: Rectangle {
                color: row.highlighted || row.down ? Theme.accent : "transparent"
            }
            contentItem: Row {
                spacing: popup.columns[0]?.suffix ? 4 : Theme.padding // a dash keeps them apart
                Repeater {
                    model: popup.columns
                    delegate: PlainText {
                        required property var modelData
                        readonly property string words: modelData.format
                            ? row.item[modelData.member].format(modelData.format)
                            : popup.choices.textOf(row.item, modelData.member)
                        readonly property real wanted: modelData.width ?? Math.max(30, implicitWidth)
                        width: Math.min(wanted, row.availableWidth - x)
                        height: row.availableHeight
                        verticalAlignment: Text.AlignVCenter
                        elide: Text.ElideRight
                        text: words + (modelData.suffix ?? "")
                        color: row.highlighted || row.down ? "white" : Theme.ink
                        font.pixelSize: popup.fontSize
                    }
                }
            }
        }
    }
}
