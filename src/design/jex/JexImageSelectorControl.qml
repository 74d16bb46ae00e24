import QtQuick
import Quorvel.Design

/// A camera beside a text that tells how many photos there are, and whether one is still needed. A tap adds one; the page
/// hears of it by the message "OnRefreshImageCount" and counts again.
Item {
    id: root

    property int imageCount: 0
    property bool isPhotoRequired: false
    /// What the photos belong to.
    property int assessmentId: -1
    property int findingTypeId: -1
    property int attributeType: 10
    property string imageDescription: (isPhotoRequired ? "Photo Required" : "Add Photos") + (imageCount ? `(${imageCount})` : "")
    property color imageDescriptionColor: isPhotoRequired && imageCount === 0 ? Theme.dangerInk : Theme.successInk

    implicitWidth: row.implicitWidth
    implicitHeight: 44

    Row {
        id: row
        anchors.verticalCenter: parent.verticalCenter
        spacing: 10

        JexIcon {
            automationId: "ico_btn_camera"
            size: 32
            iconSource: "camera_grey.png"
        }
        JexLabel {
            automationId: "lbl_description"
            height: parent.height
            text: root.imageDescription
            textColor: root.imageDescriptionColor
            underline: true
        }
    }
    TapHandler {
        onTapped: AssessmentPhotos.add(root.assessmentId, root.findingTypeId, root.attributeType)
    }
}
