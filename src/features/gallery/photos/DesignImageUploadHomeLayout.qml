import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

BasePage {
    id: root

    required property DesignImageUploadHome page
    readonly property DesignImageUploadHomeViewModel vm: page.viewModel

    shownPage: page
    title: "Gallery/Upload"

    StackBox {
        anchors.centerIn: parent
        spacing: 16
        visible: root.vm.ShowEmptyList

        CaptionLabel {
            fontSize: Theme.titleSize
            horizontalAlignment: Text.AlignHCenter
            text: "No images. Add first one."
        }
        AppButton { automationId: "btnAddImage"; text: "Add Image"; onClicked: root.vm.AddImages() }
    }
    FloatingActionButtonTemplate {
        actionButtonPlace: Qt.point(0.95, 0.95)
        anchors.fill: parent
        isActive: true
        visible: root.vm.ShowGalleryView
        onButtonClicked: root.vm.AddImages()

        JexGalleryView {
            anchors.fill: parent
            listItemsSource: root.vm.Images
            objectName: "jexGalleryView"
            onFlexItemTapped: item => root.page.ItemTapped(item)
        }
    }
}
