pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Cards one below the other with a button for a new one; without any it asks for the first. Whichever card is tapped,
/// its signals carry the view's own key.
FloatingActionButtonTemplate {
    id: view

    /// A list of DynamicCellDataModel.
    property var cardCollection: undefined
    property var keyIdentifier: undefined

    signal cardClicked(key: var)
    signal meatballClicked(key: var)
    signal addAssessmentClicked

    actionButtonPlace: Qt.point(0.95, 0.95)
    implicitHeight: 0 // it takes the room that it is given
    implicitWidth: 0
    isActive: true
    onButtonClicked: addAssessmentClicked()

    ListView {
        id: cards

        anchors.fill: parent
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        highlightResizeDuration: 0
        model: view.cardCollection ?? []
        snapMode: ListView.SnapOneItem
        spacing: 16

        delegate: JexCardCell {
            required property DynamicCellDataModel modelData

            card: modelData
            width: cards.width
            onCardClicked: view.cardClicked(view.keyIdentifier)
            onMenuIconClicked: view.meatballClicked(view.keyIdentifier)
        }
    }
    StackBox {
        anchors.centerIn: parent
        spacing: 16
        visible: cards.count === 0

        JexIcon { iconSource: "search_colourold.png"; size: 80 }
        Invitation { text: "No R600 Assessment." }
        Invitation { text: "Create first one." }
        JexButton { text: "Create"; onClicked: view.addAssessmentClicked() }
    }

    component Invitation: CaptionLabel { bold: true; fontSize: 18; horizontalAlignment: Text.AlignHCenter }
}
