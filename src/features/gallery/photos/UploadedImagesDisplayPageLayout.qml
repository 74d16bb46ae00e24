pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property UploadedImagesViewModel vm: page.viewModel as UploadedImagesViewModel
    readonly property int columnCount: Platform.isPhone ? 3 : 9

    StarGrid {
        columns: Array(root.columnCount).fill("*").join()
        spacing: 8

        Repeater {
            model: root.vm.DataSource

            StackBox {
                id: card

                required property int index
                required property ImageGalleryItemModel modelData

                StarGrid.column: index % root.columnCount
                StarGrid.row: Math.floor(index / root.columnCount)
                spacing: 2

                Image {
                    StackBox.preferredHeight: Math.min(110, root.width / root.columnCount)
                    autoTransform: true
                    fillMode: Image.PreserveAspectCrop
                    objectName: card.modelData.Id
                    source: card.modelData.ImageSource
                    sourceSize.height: 220
                }
                CaptionLabel { fontSize: Theme.captionSize; lines: 2; text: card.modelData.Title }
            }
        }
    }
}
