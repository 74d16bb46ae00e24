import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck

/// The result of the selected line, its donor, and the save, which stays in sight.
StarGrid {
    id: column

    required property ConditionCheckViewModel vm
    /// The donor then has the whole height, beside the buttons.
    readonly property bool isLying: Window.height < Theme.lowHeight && width >= 700

    columns: isLying ? "2*,3*" : "*"
    rows: "auto,*,auto"

    SectionPanel {
        id: result

        active: column.vm.IsLineOpen
        automationId: "containerResult"
        extras: CheckedLineLabel { section: result; vm: column.vm }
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
    ScrollColumn {
        StarGrid.column: column.isLying ? 1 : 0
        StarGrid.row: column.isLying ? 0 : 1
        StarGrid.rowSpan: column.isLying ? 3 : 1

        CheckDonorSection { StackBox.expand: true; vm: column.vm }
    }
    SectionPanel {
        StarGrid.row: 2
        automationId: "containerSave"
        dimmed: !column.vm.IsSaveEnabled
        title: "SAVE"

        ClearAndSave {
            canClear: column.vm.PalletNumber !== "" || column.vm.QCPin !== ""
            canSave: column.vm.IsSaveEnabled
            onClearClicked: column.vm.ClearAll()
            onSaveClicked: column.vm.Save()
        }
    }
}
