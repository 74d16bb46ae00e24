import QtQuick
import Quorvel.Design

/// A tile of the main menu: a picture, a title, and a star that makes it one of the operator's favourites.
InputItem {
    id: card

    property int cardId: 0
    property var title: undefined
    property var imageSourcePath: undefined
    property alias cardIsFavourite: card.value
    property bool cardIsEnabled: true
    property color cardBackColor: "#f2f1f7"
    property string automationId: ""
    property string derivedId: ""

    signal cardClicked(cardId: int)
    /// The operator has confirmed it.
    signal favouriteClicked(cardId: int, isFavourite: bool)

    function setFavourite(isFavourite: bool): void {
        enter(isFavourite);
        favouriteClicked(cardId, isFavourite);
    }

    Accessible.name: title ?? ""
    Accessible.role: Accessible.Button
    Accessible.onPressAction: cardClicked(cardId)
    Keys.onSpacePressed: cardClicked(cardId)
    activeFocusOnTab: true
    enabled: cardIsEnabled
    implicitHeight: 140
    implicitWidth: 150
    objectName: automationId || derivedId

    onTitleChanged: derivedId = derivedId || Theme.automationId("card_nav_", String(title ?? ""))

    Question {
        id: addition

        title: "Add to Favourites"
        onConfirmed: card.setFavourite(true)
    }
    Question {
        id: removal

        title: "Remove to Favourites"
        type: ControlType.JexDialogType.Delete
        onConfirmed: card.setFavourite(false)
    }

    Rectangle {
        anchors.fill: parent
        border.color: card.activeFocus ? Theme.accent : "transparent"
        color: body.pressed ? Qt.darker(card.cardBackColor, 1.08) : card.cardBackColor
        radius: 10
    }
    MouseArea {
        id: body

        anchors.fill: parent
        objectName: "card_nav_container"
        onClicked: card.cardClicked(card.cardId)
    }
    Column {
        anchors.fill: parent
        anchors.leftMargin: 16
        anchors.rightMargin: 16
        anchors.topMargin: 28
        opacity: card.cardIsEnabled ? 1 : 0.4
        spacing: 8

        JexIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            iconSource: card.imageSourcePath
            ink: undefined
            size: 40
        }
        PlainText {
            color: "#343434"
            font.bold: true
            font.pixelSize: 14
            fontSizeMode: Text.Fit
            height: 58 // three lines
            horizontalAlignment: Text.AlignHCenter
            minimumPixelSize: 10
            objectName: "card_nav_title"
            text: card.title ?? ""
            verticalAlignment: Text.AlignVCenter
            width: parent.width
            wrapMode: Text.WordWrap
        }
    }
    MouseArea {
        anchors.right: parent.right
        height: Theme.touchHeight
        objectName: "card_nav_no_favourite"
        width: Theme.touchHeight
        onClicked: (card.cardIsFavourite ? removal : addition).ask()

        JexIcon {
            anchors.right: parent.right
            anchors.rightMargin: 12
            iconSource: card.cardIsFavourite ? "star_16_solid_yellow.png" : "star_16_grey.png"
            ink: undefined
            opacity: card.cardIsEnabled ? 1 : 0.4
            size: 18
            y: 10
        }
    }
}
