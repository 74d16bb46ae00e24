import QtQuick
import Quorvel.Design

BasePage {
    id: root

    required property ErrorPage page

    title: "Validation"
    footer: AppButton {
        width: root.width - 2 * Theme.padding
        text: "OK"
        styleName: "primaryButtonStyle"
        onClicked: root.page.CloseCommand()
    }

    ScrollColumn {
        anchors.fill: parent
        spacing: 12

        CaptionLabel {
            text: root.page.Text
            font.pixelSize: Theme.largeSize
            color: Theme.danger
        }
        CaptionLabel {
            width: parent.width
            text: root.page.Detail
            font.pixelSize: Theme.mediumSize
            wrapMode: Text.Wrap
        }
    }
}
