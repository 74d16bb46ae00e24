import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// A window over the page that a flag of the view model opens. It takes no room where it is written:
///
///     PopupFrame {
///         title: "Holds"
///         open: root.vm.IsHoldsOpen
///         onEdited: root.vm.IsHoldsOpen = open
///         footer: AppButton { text: "Close"; onClicked: root.vm.IsHoldsOpen = false }
///         DataGrid { … }
///     }
InputItem {
    id: frame

    property alias open: frame.value
    property var title: undefined
    /// Shows the spinner beside the title.
    property var busy: undefined
    /// Takes the title's place in the header.
    property alias header: headerPlace.data
    property int headerHeight: 45
    property bool hasCloseButton: false
    /// Only its own buttons close it, and the back key where `onBackPressed` says so.
    property bool staysOpen: false
    /// Its size, as far as the window has room for it. Without a height it is as high as its content.
    property var popupWidth: undefined
    property var popupHeight: undefined
    /// Before that it doesn't know the page that it is to cover.
    property bool isComplete: false
    /// What fills the popup between header and footer.
    default property alias content: body.data
    /// Buttons at the bottom, from left to right, as in an `ActionBar`. One alone takes the right half.
    property alias footer: buttons.data

    signal opened
    signal closed
    /// Raised while it stays open.
    signal backPressed

    function close(): void {
        popup.close();
    }
    function follow(): void {
        if (open && isComplete)
            popup.open();
        else
            popup.close();
    }
    function leave(): void {
        if (!staysOpen)
            popup.close();
    }

    width: 0
    height: 0
    Component.onCompleted: {
        isComplete = true;
        follow();
    }
    onValueChanged: follow()

    PagePopup {
        id: popup

        veil: "#80000000"
        onBackPressed: frame.staysOpen ? frame.backPressed() : popup.close()
        onTappedBeside: frame.leave()
        onOpened: frame.opened()
        onClosed: {
            if (frame.open)
                frame.enter(false);
            // A view model that keeps its flag wants it open.
            if (frame.open)
                popup.open();
            else
                frame.closed();
        }

        Rectangle {
            readonly property real room: 2 * Theme.padding
            readonly property real bars: (top.visible ? top.height : 0) + (bottom.visible ? bottom.height : 0)

            anchors.centerIn: parent
            border.color: Theme.line
            color: Theme.page
            height: Math.min(frame.popupHeight || bars + body.implicitHeight + 2 * Theme.padding, parent.height - room)
            radius: Theme.radius
            width: Math.min(frame.popupWidth || 800, parent.width - room)

            Item {
                id: top

                width: parent.width
                height: frame.headerHeight
                visible: height > 0

                Rectangle {
                    anchors.bottom: parent.bottom
                    color: Theme.line
                    height: 1
                    width: parent.width
                }
                CaptionLabel {
                    anchors.left: parent.left
                    anchors.leftMargin: Theme.padding
                    anchors.right: spinner.left
                    height: parent.height
                    lines: 1
                    look: Theme.defaultPopupTitle
                    text: frame.title
                    visible: headerPlace.children.length === 0
                }
                Item {
                    id: headerPlace

                    anchors.fill: parent
                    anchors.rightMargin: closeMark.visible ? closeMark.width : 0
                }
                BusyDot {
                    id: spinner

                    anchors.right: closeMark.visible ? closeMark.left : parent.right
                    anchors.rightMargin: Theme.padding
                    anchors.verticalCenter: parent.verticalCenter
                    running: frame.busy
                    size: 24
                }
                T.AbstractButton {
                    id: closeMark

                    anchors.right: parent.right
                    height: parent.height
                    width: Theme.touchHeight
                    objectName: "popup_close"
                    visible: frame.hasCloseButton
                    onClicked: popup.close()

                    JexIcon {
                        anchors.centerIn: parent
                        color: Theme.mutedInk
                        iconSource: "cross"
                        size: 20
                    }
                }
            }
            StackBox {
                id: body

                anchors.top: top.visible ? top.bottom : parent.top
                anchors.bottom: bottom.visible ? bottom.top : parent.bottom
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.margins: Theme.padding
            }
            Item {
                id: bottom

                anchors.bottom: parent.bottom
                width: parent.width
                height: buttons.implicitHeight
                visible: buttons.children.length > 0

                Rectangle {
                    color: Theme.line
                    height: 1
                    width: parent.width
                }
                ActionBar {
                    id: buttons

                    anchors.right: parent.right
                    padding: Theme.padding
                    width: visibleChildren.length > 1 ? parent.width : (parent.width + spacing) / 2
                }
            }
        }
    }
}
