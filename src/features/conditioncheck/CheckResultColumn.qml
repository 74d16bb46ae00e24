import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck

/// The result of the selected line, its donor, and the save, which stays in sight.
StackBox {
    id: column

    required property ConditionCheckViewModel vm

    ScrollColumn {
        StackBox.expand: true
        StackBox.preferredHeight: 100

        Halves {
            SectionPanel {
                active: column.vm.IsLineOpen
                automationId: "containerResult"
                title: "RESULT"

                StarGrid {
                    columns: "*,*"

                    AppButton {
                        automationId: "btnFail"
                        backColor: column.vm.HasFailed ? "lightsalmon" : "whitesmoke"
                        look: Theme.secondButtonStyle
                        text: "Fail"
                        textColor: enabled ? "black" : undefined
                        onClicked: column.vm.FailPallet()
                    }
                    AppButton {
                        StarGrid.column: 1
                        automationId: "btnPass"
                        backColor: column.vm.HasPassed ? "lightgreen" : "whitesmoke"
                        look: Theme.secondButtonStyle
                        text: "Pass"
                        textColor: enabled ? "black" : undefined
                        onClicked: column.vm.CheckIfDonorRequired()
                    }
                }
            }
            CheckDonorSection { StackBox.expand: true; vm: column.vm }
        }
    }
    SectionPanel {
        automationId: "containerSave"
        dimmed: !column.vm.IsSaveEnabled
        title: "SAVE"

        StarGrid {
            columns: "*,*"

            AppButton {
                automationId: "btnCancel"
                look: Theme.secondButtonStyle
                text: "Clear All"
                onClicked: column.vm.ClearAll()
            }
            AppButton {
                StarGrid.column: 1
                automationId: "btnSave"
                enabled: column.vm.IsSaveEnabled
                look: Theme.standardButtonStyle
                text: "Save"
                onClicked: column.vm.Save()
            }
        }
    }
}
