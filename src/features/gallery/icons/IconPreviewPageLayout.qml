pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design
import Quorvel.Features.Gallery

DemoPage {
    id: root

    readonly property IconPreviewViewModel vm: page.viewModel as IconPreviewViewModel

    GridView {
        id: view

        anchors.fill: parent
        boundsBehavior: Flickable.StopAtBounds
        cellHeight: 112
        cellWidth: Math.floor(width / Math.max(1, Math.floor(width / 140)))
        clip: true
        model: IconResourceDictionary.GetAllIconKeys()
        objectName: "iconsView"

        T.ScrollBar.vertical: AppScrollBar {}
        delegate: ElevatedFrame {
            id: tile

            required property string modelData

            height: view.cellHeight - 12
            width: view.cellWidth - 12

            StackBox {
                JexIcon { iconSource: tile.modelData; size: 40 }
                CaptionLabel {
                    StackBox.expand: true
                    fontSize: 10
                    horizontalAlignment: Text.AlignHCenter
                    text: tile.modelData
                }
            }
            TapHandler { onTapped: root.vm.OpenIcon(tile.modelData) }
        }
    }
}
