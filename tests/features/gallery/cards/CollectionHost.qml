import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

BasePage {
    required property var page

    JexCollectionCardView {
        property string heard

        anchors.fill: parent
        keyIdentifier: "own"
        objectName: "collection"
        onAddAssessmentClicked: heard += "add, "
        onCardClicked: key => heard += `card ${key}, `
        onMeatballClicked: key => heard += `menu ${key}, `
    }
}
