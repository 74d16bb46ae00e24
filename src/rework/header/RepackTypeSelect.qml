import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// Chooses what kind of rework is booked.
ComboSelect {
    required property RepackViewModel vm

    automationId: "cboRepackType"
    displayMember: "Description"
    items: vm.RepackTypes
    listWidth: 300
    selectedItem: vm.SelectedRepackType
    watermark: "Select Repack Type"
    onEdited: vm.SelectedRepackType = selectedItem
}
