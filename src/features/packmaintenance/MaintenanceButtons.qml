import QtQuick
import Quorvel.Design
import Quorvel.Features.Packmaintenance

/// "Clear All", and the Save that is named after the option.
ActionBar {
    id: bar

    required property PackMaintenanceViewModel vm

    padding: 0

    AppButton {
        automationId: "btnCancel"
        enabled: bar.vm.IsUserSelectionEnabled
        look: Theme.secondButtonStyle
        text: "Clear All"
        onClicked: bar.vm.ClearAll()
    }
    AppButton {
        automationId: "btnSave"
        enabled: bar.vm.IsSaveEnabled
        look: Theme.standardButtonStyle
        text: bar.vm.CheckedOption || "Save"
        onClicked: bar.vm.Save()
    }
}
