import QtQuick
import Quorvel.Design
import Quorvel.Features.Temperatures

/// The room, its air temperatures and a note.
ScrollColumn {
    id: root

    required property PalletTemperatureViewModel vm

    padding: 6

    SectionPanel {
        title: "CS Room"

        FormGrid {
            columns: "40*,60*"

            CaptionLabel { text: "CoolStore Room" }
            ComboSelect {
                automationId: "ddlCoolstoreRoom"
                displayMember: "CodeDesc"
                items: root.vm.CoolstoreRoomCollection
                listWidth: 300
                selectedItem: root.vm.SelectedCoolstoreRoom
                onEdited: root.vm.ChooseRoom(selectedItem)
            }
        }
    }
    SectionPanel {
        StackBox.expand: true
        title: "Air Temperature"

        FormGrid {
            columns: "40*,60*"

            CaptionLabel { text: "Air Temp." }
            EntryField {
                automationId: "txtAirTemperature"
                keepsFocus: true
                numericKeyboard: true
                placeholder: "0"
                text: root.vm.AirTemperature
                onCompleted: text => root.vm.OnAirTemperature_Completed(text)
                onEdited: root.vm.AirTemperature = text
            }
        }
        TemperatureGrid {
            StackBox.minimumHeight: headerHeight + 3 * rowHeight
            objectName: "gridAirTemperatures"
            followsLast: true
            rows: root.vm.ScannedAirTemperatureList
            onDeleted: row => root.vm.OnAirTemperatureDeleteCommand(row)

            GridColumn { field: "Sample"; header: "Sample" }
            GridColumn { header: "Temperature"; value: row => Numbers.show(row.AirTemperature) }
        }
        AppButton {
            StackBox.align: Qt.AlignRight
            automationId: "btnClear"
            look: Theme.secondButtonStyle
            text: "Clear All"
            onClicked: root.vm.PalletTemp_ClearAirTempCommand()
        }
    }
    SectionPanel {
        title: "Comments"

        FormGrid {
            columns: "15*,85*"

            CaptionLabel { text: "Notes" }
            TextArea {
                automationId: "txtComment"
                text: root.vm.Comment
                onEdited: root.vm.Comment = text
            }
        }
    }
}
