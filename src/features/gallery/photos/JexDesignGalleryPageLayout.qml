pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Gallery

DemoPage {
    id: root

    readonly property DesignGalleryViewModel vm: page.viewModel as DesignGalleryViewModel
    property bool isGrouped: false
    property int columnMinWidth: 112
    property int photoHeight: 104
    property int tilePadding: 4

    footer: AppButton { look: Theme.secondButtonStyle; text: "Back"; onClicked: Navigator.back() }

    JexFlexList {
        anchors.fill: parent
        flexColumnMinWidth: root.columnMinWidth
        groupHeadingSize: Theme.largeSize
        groupItemsField: "Images"
        groupKeyField: "GroupTitle"
        isGroupingEnabled: root.isGrouped
        listItemsSource: root.isGrouped ? root.vm.GroupItems : root.vm.Items
        objectName: "flexList"
        onFlexItemTapped: item => root.vm.ItemTapped(item)

        Item {
            id: tile

            property var row

            height: root.photoHeight + 2 * root.tilePadding

            Image {
                anchors.fill: parent
                anchors.margins: root.tilePadding
                fillMode: Image.PreserveAspectCrop
                source: tile.row?.ImageUrl ?? ""
                sourceSize.height: 2 * root.photoHeight

                CaptionLabel {
                    anchors.bottom: parent.bottom
                    backgroundColor: "#b0c0c0c0"
                    fontSize: Theme.bodySize
                    horizontalAlignment: Text.AlignHCenter
                    lines: 1
                    text: tile.row?.FileName
                    textColor: "black"
                    width: parent.width
                }
            }
        }
    }
}
