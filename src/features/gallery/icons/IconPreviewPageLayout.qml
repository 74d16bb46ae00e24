pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property IconPreviewViewModel vm: page.viewModel as IconPreviewViewModel

    FlexBox {
        objectName: "iconsView"
        wrap: true

        Repeater {
            model: IconResourceDictionary.GetAllIconKeys()

            ElevatedFrame {
                id: tile

                required property string modelData

                FlexBox.align: Qt.AlignTop
                FlexBox.margins: 6

                StackBox {
                    JexIcon { iconSource: tile.modelData; size: 40 }
                    CaptionLabel {
                        StackBox.minimumHeight: 28
                        StackBox.preferredWidth: 100
                        fontSize: 10
                        horizontalAlignment: Text.AlignHCenter
                        text: tile.modelData
                    }
                }
                TapHandler { onTapped: root.vm.OpenIcon(tile.modelData) }
            }
        }
    }
}
