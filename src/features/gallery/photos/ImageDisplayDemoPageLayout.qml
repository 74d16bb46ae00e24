import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property ImageDisplayDemoViewModel vm: page.viewModel as ImageDisplayDemoViewModel

    columnWidth: 460
    spacing: 12

    JexButton {
        buttonType: ControlType.JexButtonType.Delete
        enabled: false
        text: "Delete All Images"
        onClicked: root.vm.DeleteImages()
    }
    Entry { text: "Image Flyout"; onClicked: root.vm.ImageFlow() }
    Entry { enabled: !root.vm.IsUploading; text: "Upload Image"; onClicked: root.vm.UploadImage() }
    Entry { enabled: !root.vm.IsTaking; text: "Take Image with Camera"; onClicked: root.vm.TakeImage() }

    component Entry: JexButton { buttonType: ControlType.JexButtonType.Secondary }
}
