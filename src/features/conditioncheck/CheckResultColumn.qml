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

        ClearAndSave {
            canSave: column.vm.IsSaveEnabled
            onClearClicked: column.vm.ClearAll()
            onSaveClicked: column.vm.Save()
        }
    }
}
