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

    /// Shows this member of the context.
    component Field: EntryField {
        required property string member

        fontSize: Theme.mediumSize
        text: view.context?.[member]
        onCompleted: text => view.completed(automationId, text)
        onEdited: if (view.context) view.context[member] = text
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
                member: "ItemNumber"
                numericKeyboard: true
                placeholder: "Scan Item here"
            }
            Caption { text: "Room" }
            Field {
                automationId: "txtRoom"
                member: "LocationRoom"
                placeholder: "Scan Room here"
            }
            Caption { text: "Row" }
            Field {
                automationId: "txtRow"
                member: "LocationRow"
                placeholder: "Scan Row here"
            }
            Caption { text: "Column" }
            Field {
                automationId: "txtPosition"
                member: "LocationColumn"
                placeholder: "Type Position here"
            }
            Caption { text: "Height/Level" }
            Field {
                automationId: "txtLevel"
                member: "LocationHeight"
                placeholder: "Scan Height here"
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
