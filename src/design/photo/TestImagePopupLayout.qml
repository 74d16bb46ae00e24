import QtQuick
import Quorvel.Design

Item {
    id: root

    required property TestImagePopup page

    PopupFrame {
        hasCloseButton: true
        open: true
        popupHeight: root.page.Size.height
        popupWidth: root.page.Size.width
        title: root.page.Title
        onClosed: root.page.OnDismissButtonClicked()

        ZoomImage {
            StackBox.expand: true
            objectName: "imgZoom"
            source: root.page.Source
        }
    }
}
