import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

WorkScreen {
    id: root

    readonly property DesignGalleryEditViewModel vm: page.viewModel as DesignGalleryEditViewModel

    PhotoEditor {
        StackBox.expand: true
        photos: root.vm.AllItems
        position: root.vm.Position
        onAddClicked: DemoFeedback.ShowLoading("Add button clicked")
        onChosen: photo => root.vm.ItemTapped(photo)
    }
}
