import QtQuick
import Quorvel.Design

/// Photos to swipe through, a strip of them all with a button for a new one, the notes of the one that shows, and Save
/// and Cancel. It changes nothing itself: the page hears what the operator wants.
///
///     PhotoEditor {
///         photos: root.vm.AllItems
///         position: root.vm.CarouselItemPosition
///         onChosen: photo => root.vm.ItemTapped(photo)
///     }
Item {
    id: editor

    /// Items with an ImageSource.
    property var photos: undefined
    /// Of the photo that shows.
    property int position: 0
    /// Without any the text area keeps what is typed itself.
    property var notes: undefined
    readonly property int longestNotes: 140
    readonly property bool isLandscape: width > height

    /// The operator has swiped to this photo, or tapped it in the strip.
    signal chosen(photo: var)
    signal notesEdited(text: string)
    signal addClicked
    signal saveClicked
    signal cancelClicked

    implicitHeight: 600
    implicitWidth: 480

    StarGrid {
        readonly property real share: editor.isLandscape ? 0.9 : 1

        columns: editor.isLandscape ? "*" : "60*,40*"
        height: bar.y * share
        objectName: "frameContent"
        rows: editor.isLandscape ? "60*,40*" : "*"
        spacing: 0
        width: parent.width * share
        x: (parent.width - width) / 2
        y: (bar.y - height) / 2

        StackBox {
            padding: [0, 0, 0, 5]
            spacing: 5

            JexImageCarousel {
                StackBox.expand: true
                automationId: "imageCarousel"
                carouselItemSource: editor.photos
                selectedPosition: editor.position
                onEdited: editor.chosen(strip.flat[selectedPosition])
            }
            PhotoStrip {
                id: strip

                StackBox.margins: [5, 0]
                StackBox.preferredHeight: 54
                listItemsSource: editor.photos
                objectName: "flexList"
                shownPhoto: flat[editor.position]
                onAddButtonClicked: editor.addClicked()
                onFlexItemTapped: photo => editor.chosen(photo)
            }
        }
        ScrollColumn {
            StarGrid.column: editor.isLandscape ? 0 : 1
            StarGrid.row: editor.isLandscape ? 1 : 0
            padding: 5

            JexInputTextArea {
                automationId: "txtImageNotes"
                labelText: "Notes"
                maxLength: editor.longestNotes
                onEdited: editor.notesEdited(text)

                Binding on text {
                    value: editor.notes?.slice(0, editor.longestNotes)
                    when: editor.notes !== undefined
                }
            }
        }
    }
    RoundBox {
        id: bar

        anchors.bottom: parent.bottom
        color: Theme.page
        height: 72
        padding: [5, 12]
        radius: [10, 10, 0, 0]
        shadow: true
        width: parent.width

        StarGrid {
            columns: editor.isLandscape ? "60*,15*,15*" : "0,15*,15*"

            JexButton {
                StarGrid.column: 1
                objectName: "btnSave"
                text: "Save"
                onClicked: editor.saveClicked()
            }
            JexButton {
                StarGrid.column: 2
                buttonType: ControlType.JexButtonType.Secondary
                objectName: "btnCancel"
                text: "Cancel"
                onClicked: editor.cancelClicked()
            }
        }
    }
}
