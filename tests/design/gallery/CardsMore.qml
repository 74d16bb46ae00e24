import QtQuick
import Quorvel.Design

Rectangle {
    id: root

    readonly property var pictures: ["scan", "truck", "kiwi", "apple", "orchard"].map(name => ({
        ImageSource: IconResourceDictionary.picture(name)
    }))

    color: Theme.page

    JexRefreshView {
        anchors.fill: parent
        isRefreshing: true

        StarGrid {
            columns: "*,*"
            spacing: 16

            JexCellBase { heading: "Grower"; value: "Te Awa" }
            JexFramedCardCell { StarGrid.column: 1; headerText: "Status"; headerValue: "Refused"; boxBackColour: "#ce2f30" }
            JexFramedCardCell { StarGrid.row: 1; headerText: "Only a caption" }
            JexFramedCardCell {
                StarGrid.column: 1
                StarGrid.row: 1
                headerText: "Crop"
                headerValue: "A value that is so long that it needs a second line"
                iconImage: "kiwi.png"
                iconVisible: true
                isValueBold: true
            }
        }
        JexGalleryGroupedView {
            groupItemsField: "Images"
            implicitHeight: 400
            listItemsSource: [
                { GroupTitle: "Before", Images: root.pictures.slice(0, 2) },
                { GroupTitle: "After", Images: root.pictures }
            ]
        }
    }
}
