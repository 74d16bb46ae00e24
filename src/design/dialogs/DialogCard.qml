import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A card in the middle of the darkened window: a title, a body that scrolls when it must, and buttons below it. It
/// takes all input.
///
/// With a `dialog` it shows that one's title, cross and two buttons; `buttons` take the place of those two.
Rectangle {
    id: backdrop

    property BaseDialog dialog: null
    property string title: dialog?.Title ?? ""
    property bool closeButtonVisible: dialog?.CloseButtonVisible ?? false
    property int maximumWidth: 472
    property var padding: 24
    property int titleSize: Platform.isPhone ? 18 : 20
    property int primaryButtonType: ControlType.JexButtonType.Primary
    property bool hasButtons: true
    property alias isAlert: cover.isAlert
    default property alias content: body.content
    property alias buttons: ownButtons.data
    readonly property bool hasOwnButtons: ownButtons.children.length > 0

    Ground.coversPage: true
    anchors.fill: parent
    color: "#80000000"
    objectName: Theme.automationId("dialog_", title)

    Cover {
        id: cover
    }
    RoundBox {
        anchors.centerIn: parent
        color: Theme.dark ? "#343434" : "white"
        height: Math.min(parent.height - 48, implicitHeight)
        objectName: "dialog_frame"
        padding: backdrop.padding
        radius: 10
        width: Math.min(parent.width - 48, backdrop.maximumWidth)

        StackBox {
            spacing: 18

            StackBox {
                objectName: "dialog_header"
                orientation: Qt.Horizontal
                visible: backdrop.title !== "" || backdrop.closeButtonVisible

                JexHeading {
                    StackBox.expand: true
                    fontSize: backdrop.titleSize
                    text: backdrop.title
                }
                IconButton {
                    StackBox.align: Qt.AlignTop
                    automationId: "dialog_close"
                    iconSource: "icon_cross_24px_dark_grey"
                    visible: backdrop.closeButtonVisible
                    onClicked: backdrop.dialog.OnDismissButtonClicked()
                }
            }
            ScrollColumn {
                id: body

                StackBox.expand: true
                StackBox.margins: [0, 0, -12, 0]
                objectName: "dialog_body"
                padding: [0, 0, 12, 0] // the scroll bar stands in the margin of the card
            }
            StackBox {
                id: ownButtons

                equal: true
                orientation: Qt.Horizontal
                spacing: 12
                visible: backdrop.hasOwnButtons
            }
            StackBox {
                equal: true
                objectName: "dialog_footer"
                orientation: Qt.Horizontal
                spacing: 12
                visible: backdrop.hasButtons && !backdrop.hasOwnButtons

                JexButton {
                    buttonType: backdrop.primaryButtonType
                    enabled: backdrop.dialog?.PrimaryButtonEnabled ?? true
                    text: backdrop.dialog?.PrimaryButtonText
                    onClicked: backdrop.dialog.HandlePrimaryButtonTapped()
                }
                JexButton {
                    buttonType: ControlType.JexButtonType.Secondary
                    text: backdrop.dialog?.SecondaryButtonText
                    onClicked: backdrop.dialog.HandleSecondaryButtonTapped()
                }
            }
        }
    }
}
