import QtQuick
import Quorvel.Design

StackBox {
    id: root

    required property ImageGalleryEdit page
    readonly property ImageGalleryEditViewModel vm: page.viewModel

    color: Theme.page
    spacing: 0

    PageTitleBar {
        hasStatus: false

        actions: AppButton {
            automationId: "btnDelete"
            implicitWidth: 90
            text: "Delete"
            onClicked: root.page.Delete()

            look: ButtonStyle {
                border: "transparent"
                fill: "transparent"
                fontSize: 16
                text: "white"
            }
        }
    }
    PhotoEditor {
        StackBox.expand: true
        notes: root.vm.CurrentItemNotes
        photos: root.vm.AllItems
        position: root.vm.CarouselItemPosition
        onAddClicked: root.page.Add()
        onCancelClicked: root.page.Cancel()
        onChosen: photo => root.vm.SetCurrentItemPosition(photo)
        onNotesEdited: text => root.vm.UpdateImageNotes(text)
        onSaveClicked: root.page.Save()
    }
}
