import QtQuick
import Quorvel.Design

/// A card over the veiled page to choose from: a sheet at the foot of a phone's screen, elsewhere in the middle. It has
/// a title, what stands in it, and buttons below; a list in it may `StackBox.expand` and shrinks when there is little
/// room.
///
/// Its own buttons and the back key close it, once. Without a choice it raises `cancelled`.
PagePopup {
    id: flyout

    property var title
    property bool hasCross: false
    property bool hasBorder: true
    property real cardWidth: 300
    property bool isSheet: Platform.isPhone
    /// 0 makes the card as high as what stands in it.
    property real cardHeight: 0
    /// How much of the page stays in sight above a sheet.
    property real pageInSight: 200
    property real radius: isSheet ? 8 : 0
    property color cardColor: Theme.dark ? Theme.jex_colour_soil : "white"
    default property alias content: body.data
    property alias buttons: buttonRow.data

    signal cancelled

    function cancel(): void {
        if (!isOpen)
            return;
        close();
        cancelled();
    }

    onBackPressed: cancel()

    RoundBox {
        id: card

        readonly property real room: flyout.height - (flyout.isSheet ? flyout.pageInSight : 48)

        borderColor: "#d2d5dc"
        borderWidth: flyout.hasBorder ? 1 : 0
        color: flyout.cardColor
        height: Math.min(flyout.cardHeight || implicitHeight, room)
        objectName: "flyout_card"
        padding: 12
        radius: flyout.isSheet ? [flyout.radius, flyout.radius, 0, 0] : flyout.radius
        width: flyout.isSheet ? flyout.width : Math.min(flyout.cardWidth, flyout.width - 24)
        x: Math.round((flyout.width - width) / 2)
        y: flyout.isSheet ? flyout.height - height : Math.round((flyout.height - height) / 2)

        StackBox {
            spacing: 12

            StackBox {
                orientation: Qt.Horizontal
                visible: flyout.hasCross || !!flyout.title

                CaptionLabel {
                    StackBox.expand: true
                    automationId: "lbl_flyout_title"
                    bold: true
                    fontSize: Theme.subtitleSize
                    horizontalAlignment: flyout.hasCross ? Text.AlignLeft : Text.AlignHCenter
                    text: flyout.title
                }
                IconButton {
                    automationId: "ico_close"
                    iconSource: "icon_cross_24px_dark_grey"
                    visible: flyout.hasCross
                    onClicked: flyout.cancel()
                }
            }
            StackBox {
                id: body

                StackBox.expand: true
            }
            StackBox {
                id: buttonRow

                equal: true
                orientation: Qt.Horizontal
                spacing: 12
                visible: children.length > 0
            }
        }
    }
}
