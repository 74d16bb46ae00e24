pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Databasedata

StackBox {
    id: root

    required property DatabasedataEdit page
    readonly property DatabasedataEditViewModel vm: page.viewModel

    color: Theme.page
    spacing: 0

    PageTitleBar {
        busy: root.vm.IsBusy
        page: root.page
        title: root.vm.Title
    }
    ScrollColumn {
        StackBox.expand: true
        padding: 10

        Repeater {
            model: root.vm.Fields

            delegate: StarGrid {
                id: line

                required property RecordFieldEditor modelData

                columns: "40*,60*"

                CaptionLabel {
                    text: line.modelData.Name
                }
                ToggleSwitch {
                    StarGrid.column: 1
                    checked: line.modelData.Value
                    visible: line.modelData.IsFlag
                    onEdited: line.modelData.Value = checked
                }
                EntryField {
                    StarGrid.column: 1
                    objectName: line.modelData.Name
                    readOnly: line.modelData.IsReadOnly
                    text: line.modelData.IsFlag ? "" : line.modelData.Value
                    visible: !line.modelData.IsFlag
                    onEdited: line.modelData.Value = text
                }
            }
        }
    }
    ActionBar {
        AppButton {
            look: Theme.secondButtonStyle
            text: qsTr("Cancel")
            onClicked: root.vm.Cancel()
        }
        AppButton {
            look: Theme.standardButtonStyle
            text: qsTr("Save")
            onClicked: root.vm.Save()
        }
    }
}
