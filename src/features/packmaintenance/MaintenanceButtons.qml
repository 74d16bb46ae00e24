import QtQuick
import Quorvel.Design
import Quorvel.Features.Packmaintenance

/// "Clear All", and the Save that is named after the option.
ClearAndSave {
    required property PackMaintenanceViewModel vm

    canClear: vm.IsUserSelectionEnabled
    canSave: vm.IsSaveEnabled
    saveText: vm.CheckedOption || "Save"
    onClearClicked: vm.ClearAll()
    onSaveClicked: vm.Save()
}
