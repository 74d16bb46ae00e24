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

            color: modelData.endsWith("_white") ? Theme.accent : Theme.page
            height: view.cellHeight - 12
            objectName: modelData
            width: view.cellWidth - 12

            StackBox {
                JexIcon { iconSource: tile.modelData; size: 40 }
                CaptionLabel {
                    StackBox.expand: true
                    fontSize: Theme.captionSize
                    horizontalAlignment: Text.AlignHCenter
                    text: tile.modelData.replace(/_/g, "_\u200b") // where it may break
                }
            }
            TapHandler { onTapped: root.vm.OpenIcon(tile.modelData) }
        }
    }
}
