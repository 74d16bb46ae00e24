import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

BasePage {
    id: root

    required property LanguageDemoView page
    readonly property var pack: page.Pack

    shownPage: page
    title: pack.Title

    StackBox {
        anchors.fill: parent
        color: root.page.Ground
        padding: 10
        visible: root.page.PageName !== ""

        CaptionLabel { text: root.page.PageName; textColor: "black" }
        CaptionLabel { text: root.pack.Title; textColor: "black" }
        CaptionLabel { text: root.pack.Description; textColor: "black" }
    }
    StackBox {
        anchors.centerIn: parent
        visible: root.page.Message !== ""
        width: parent.width

        CaptionLabel { automationId: "lblLanguage"; horizontalAlignment: Text.AlignHCenter; text: root.page.Message }
        JexIcon { iconSource: "icon_language_48px_colour"; size: 48 }
    }
}
