pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Databasedata

BasePage {
    id: root

    required property WorkPage page
    readonly property DatabasedataEditViewModel vm: page.viewModel as DatabasedataEditViewModel

    shownPage: page
    title: vm.Title
    footer: ActionBar {
        width: parent.width

        AppButton {
            look: Theme.secondButtonStyle
            text: "Cancel"
            onClicked: root.vm.Cancel()
        }
        AppButton {
            look: Theme.standardButtonStyle
            text: "Save"
            onClicked: root.vm.Save()
        }
    }

    ScrollColumn {
        anchors.fill: parent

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
}
