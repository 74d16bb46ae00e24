import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The frame of a page: the way back, the title and, above a raised foot, the body.
/// A pushed page has an arrow on the left, a modal one a cross on the right.
Rectangle {
    id: frame

    property Page shownPage: null
    property string title: ""
    /// Stands between the title and the cross.
    property alias header: headerSlot.data
    default property alias content: body.data
    property alias footer: foot.data
    property bool showFooter: foot.children.length > 0
    property bool showBack: true
    /// The body is only as wide as what stands in it asks for, and centred.
    property bool autoMargin: false
    /// A page that is shown beside a menu has neither title nor way back of its own.
    property bool hasBar: shownPage === null || Navigator.holds(shownPage)
    readonly property bool isModal: shownPage !== null && Navigator.isModal(shownPage)

    color: Theme.page
    objectName: Theme.automationId("page_", title)

    Item {
        id: bar

        height: visible ? Theme.touchHeight : 0
        visible: frame.hasBar
        width: parent.width

        IconButton {
            id: arrow

            anchors.verticalCenter: parent.verticalCenter
            iconSource: "icon_back_dark_gray"
            visible: frame.showBack && !frame.isModal
            width: visible ? implicitWidth : 0
            x: Theme.padding
            onClicked: Navigator.back()
        }
        JexHeading {
            anchors.left: arrow.right
            anchors.leftMargin: arrow.visible ? 6 : 0
            anchors.right: headerSlot.left
            anchors.verticalCenter: parent.verticalCenter
            headingType: ControlType.JexHeadingType.PageTitle
            lines: 1
            text: frame.title
        }
        Row {
            id: headerSlot

            anchors.right: cross.left
            anchors.rightMargin: 12
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.spacing
        }
        IconButton {
            id: cross

            anchors.right: parent.right
            anchors.rightMargin: Theme.padding
            anchors.verticalCenter: parent.verticalCenter
            iconSource: "icon_cross_24px_dark_grey"
            visible: frame.isModal
            width: visible ? implicitWidth : 0
            onClicked: Navigator.back()
        }
    }
    Item {
        id: body

        readonly property real room: frame.width - 2 * Theme.padding
        readonly property real wanted: frame.autoMargin ? Math.max(0, ...Array.from(children, child => child.implicitWidth)) : 0

        anchors.bottom: foot.top
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.margins: Theme.padding
        anchors.top: bar.bottom
        objectName: "page_content"
        width: wanted > 0 ? Math.min(wanted, room) : room
    }
    RoundBox {
        id: foot

        anchors.bottom: parent.bottom
        color: Theme.page
        height: visible ? implicitHeight : 0
        objectName: "footer_content"
        padding: Theme.padding
        radius: [12, 12, 0, 0]
        shadow: true
        visible: frame.showFooter
        width: parent.width
    }
}
