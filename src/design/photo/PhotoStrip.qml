pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Thumbnails of items with an ImageSource, in one row that ends in a button for a new one.
JexFlexList {
    id: strip

    /// The one that is framed and brought to the middle.
    property var shownPhoto: undefined

    /// The automation id of a photo's thumbnail.
    function idOf(photo: var): string {
        return Theme.automationId("img_", photo?.Title ?? "");
    }

    allowAddNew: true
    displayAsSingleRow: true
    flexColumnMinWidth: 52
    onShownPhotoChanged: flexLastTappedItem = shownPhoto

    Item {
        id: thumbnail

        property var row

        height: 52
        objectName: strip.idOf(row)

        Image {
            anchors.fill: parent
            anchors.margins: 2
            asynchronous: true
            autoTransform: true
            fillMode: Image.PreserveAspectCrop
            source: thumbnail.row?.ImageSource ?? ""
            sourceSize.height: 96
        }
    }
}
