import QtQuick
import Quorvel.Design

BasePage {
    id: root

    required property ErrorPage page

    shownPage: page
    title: "Validation"
    footer: AppButton {
        text: "OK"
        onClicked: root.page.CloseCommand()
    }

    ScrollColumn {
        anchors.fill: parent

        CaptionLabel {
            fontSize: Theme.largeSize
            text: root.page.Text
            textColor: Theme.dangerInk
        }
        CaptionLabel {
            fontSize: Theme.mediumSize
            text: root.page.Detail
        }
        CaptionLabel {
            text: root.page.AboutScan
            visible: text !== ""
        }
    }
}
