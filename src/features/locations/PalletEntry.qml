pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Locations

/// Item and place to type, and what waits to be sent, for a page that locates things. Its context is the page's view
/// model. What happens on Return and on Save is the page's to say.
StackBox {
    id: view

    property var context: undefined

    signal completed(entry: string, text: string)
    signal saveClicked

    component Field: EntryField {
        fontSize: Theme.mediumSize
        onCompleted: text => view.completed(automationId, text)
    }
    component Caption: CaptionLabel {
        fontSize: Theme.mediumSize
    }

    FrameBox {
        look: Theme.defaultFrameStyle
        padding: 5

        FormGrid {
            columns: "*,*"
            spacing: 6

            Caption { text: "Pallet/Bin" }
            Field {
                automationId: "txtPallet"
                numericKeyboard: true
                placeholder: "Scan Item here"
                text: view.context?.ItemNumber
                onEdited: if (view.context) view.context.ItemNumber = text
            }
            Caption { text: "Room" }
            Field {
                automationId: "txtRoom"
                placeholder: "Scan Room here"
                text: view.context?.LocationRoom
                onEdited: if (view.context) view.context.LocationRoom = text
            }
            Caption { text: "Row" }
            Field {
                automationId: "txtRow"
                placeholder: "Scan Row here"
                text: view.context?.LocationRow
                onEdited: if (view.context) view.context.LocationRow = text
            }
            Caption { text: "Column" }
            Field {
                automationId: "txtPosition"
                placeholder: "Type Position here"
                text: view.context?.LocationColumn
                onEdited: if (view.context) view.context.LocationColumn = text
            }
            Caption { text: "Height/Level" }
            Field {
                automationId: "txtLevel"
                placeholder: "Scan Height here"
                text: view.context?.LocationHeight
                onEdited: if (view.context) view.context.LocationHeight = text
            }
        }
    }
    FrameBox {
        look: Theme.defaultFrameStyle
        padding: 5

        StackBox {
            orientation: Qt.Horizontal

            CountBox {
                automationId: "lblBatchAll"
                caption: "Batched Count:"
                color: "#ffffe0"
                value: view.context?.LocTransCount
            }
            CountBox {
                automationId: "lblBatchErr"
                caption: "Error Count:"
                color: "#e0ffff"
                ink: "#d00000"
                value: view.context?.LocTransErrCount
            }
            AppButton {
                StackBox.expand: true
                automationId: "btnSave"
                look: Theme.standardButtonStyle
                text: "Save"
                onClicked: view.saveClicked()
            }
        }
    }
}
