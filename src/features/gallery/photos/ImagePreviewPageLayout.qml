import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

BasePage {
    id: root

    required property ImagePreviewPage page
    readonly property bool isUsingPhone: Platform.isPhone || width < 700

    shownPage: page
    title: "Image Preview"

    header: IconButton {
        automationId: "btnRemoveImage"
        iconSource: "platform_delete.png"
        width: Theme.touchHeight
        onClicked: root.page.RemoveImage()
    }
    footer: StarGrid {
        columnSpacing: 8
        columns: root.isUsingPhone ? "0,*,*" : "*,200,200"

        JexButton { StarGrid.column: 1; text: "Save"; onClicked: root.page.Save() }
        JexButton {
            StarGrid.column: 2
            buttonType: ControlType.JexButtonType.Secondary
            text: "Cancel"
            onClicked: root.page.Cancel()
        }
    }

    StarGrid {
        anchors.fill: parent
        columnSpacing: root.isUsingPhone ? 0 : 16
        columns: root.isUsingPhone ? "*" : "*,330"
        rows: "*,auto,auto"

        Rectangle {
            color: "#343434"
            implicitHeight: 200

            Image {
                anchors.fill: parent
                autoTransform: true
                fillMode: Image.PreserveAspectFit
                source: root.page.MainImage?.ImageSource ?? ""
            }
            CaptionLabel {
                anchors.bottom: parent.bottom
                anchors.margins: 8
                anchors.right: parent.right
                automationId: "lblImageIndex"
                backgroundColor: "#343434"
                fontSize: Theme.mediumSize
                sidePadding: text ? 6 : 0
                text: root.page.ImageIndex
                textColor: "white"
            }
        }
        PhotoStrip {
            function idOf(photo: var): string {
                return String(photo?.Id);
            }

            StarGrid.preferredHeight: 52
            StarGrid.row: 1
            listItemsSource: root.page.ShownImages
            objectName: "lstImages"
            shownPhoto: root.page.MainImage
            onFlexItemTapped: image => root.page.SetMainImage(image)
        }
        JexInputTextArea {
            StarGrid.align: Qt.AlignTop
            StarGrid.column: root.isUsingPhone ? 0 : 1
            StarGrid.row: root.isUsingPhone ? 2 : 0
            automationId: "txtImageNotes"
            isControlEnabled: root.page.MainImage !== null
            labelText: "Notes"
            maxLength: 60
            text: root.page.Notes.slice(0, maxLength)
            onEdited: root.page.UpdateModelWithCaption(text)
        }
    }
}
