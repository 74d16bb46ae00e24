pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A list of options that each store their own IsSelected.
StackBox {
    id: ticks

    property alias items: options.model
    /// The field that stands for an option.
    required property string displayMember
    property string automationId: ""

    objectName: automationId
    padding: [4, 3]
    spacing: 0

    Repeater {
        id: options

        TickBox {
            required property var modelData

            StackBox.minimumHeight: 44
            checked: modelData.IsSelected
            text: modelData[ticks.displayMember]
            onEdited: modelData.IsSelected = checked
        }
    }
}
