pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

ScrollColumn {
    padding: 10

    StarGrid {
        columns: "*,*"

        Repeater {
            model: ["Control", "Helper", "Tab switch", "Navigation", "Carousel", "Pill", "Error", "Success"]

            JexLabel {
                required property int index
                required property string modelData

                StarGrid.row: index
                backgroundColor: [2, 4, 5].includes(index) ? "#343434" : undefined
                isActive: true
                labelType: index
                text: modelData
            }
        }
        Repeater {
            model: 6

            JexHeading {
                required property int index

                StarGrid.column: 1
                StarGrid.row: index
                headingType: index
                text: "Heading " + index
            }
        }
        JexLabel { StarGrid.column: 1; StarGrid.row: 6; enabled: false; text: "Off" }
        JexReadOnlyDataLabel { StarGrid.column: 1; StarGrid.row: 7; text: "To read" }
    }
    StarGrid {
        columns: "*,*,*"

        Repeater {
            model: ["Checked", "Unchecked", "Disabled"]

            JexPill {
                id: pill

                required property int index
                required property string modelData

                StarGrid.column: index
                padding: [16, 10]
                pillState: index

                JexLabel {
                    isActive: pill.index === 0
                    labelType: ControlType.JexLabelType.PillLabel
                    text: pill.modelData
                }
            }
        }
        Repeater {
            model: ["At rest", "Focus", "Error"]

            JexInputContainer {
                id: container

                required property int index
                required property string modelData

                StarGrid.column: index
                StarGrid.row: 1
                containerState: index

                JexEntry { isBare: true; statusColor: Theme.inputFill; text: container.modelData }
            }
        }
        JexEntry { StarGrid.row: 2; text: "To type in" }
        JexEntry { StarGrid.column: 1; StarGrid.row: 2; readOnly: true; text: "To read" }
        JexEntry { StarGrid.column: 2; StarGrid.row: 2; enabled: false; text: "Off" }
        JexTabSwitchItem { StarGrid.row: 3; isActive: true }
        JexTabSwitchItem { StarGrid.column: 1; StarGrid.row: 3 }
        JexComboBox { StarGrid.column: 2; StarGrid.row: 3; items: ["Te Puke"]; selectedItem: "Te Puke" }
        JexEmbeddedButton { StarGrid.row: 4; text: "+" }
        JexEmbeddedButton { StarGrid.column: 1; StarGrid.row: 4; enabled: false; text: "−" }
        JexIconButton { StarGrid.align: Qt.AlignCenter; StarGrid.column: 2; StarGrid.row: 4; iconSource: "icon_reload_16px_grey" }
        JexDeleteButton { StarGrid.row: 5; enabled: false; text: "Delete" }
        JexTertiaryButton { StarGrid.column: 1; StarGrid.row: 5; enabled: false; text: "Tertiary" }
        JexSwitch { StarGrid.column: 2; StarGrid.row: 5; text: "Off" }
    }
    StackBox {
        equal: true
        orientation: Qt.Horizontal

        JexBox { color: Theme.accent; padding: 10; JexLabel { foreColor: "white"; text: "Box" } }
        JexShadowFrame { padding: 10; JexLabel { text: "Shadow frame" } }
        ElevatedFrame { JexLabel { text: "Elevated frame" } }
    }
}
