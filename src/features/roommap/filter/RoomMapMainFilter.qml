import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Settings

/// Whose rooms the map shows. Further lines go on from row 4 of its grid.
StarGrid {
    id: panel

    required property RoomMapDiaNewViewModel vm
    /// Earlier forms of the map know no storage methods, and name a coolstore without its code.
    property bool isEarlier: false
    property bool hasAutoUpdate: true
    /// A handheld on its side has no room for both.
    readonly property bool hidesMap: visible && Window.height < Theme.lowHeight

    StackBox.expand: hidesMap
    color: Theme.dark ? "#1f3324" : "#e3ffe3"
    columnSpacing: 10
    columns: "auto,*"
    padding: 10

    CaptionLabel { text: "Material Group" }
    ComboSelect {
        StarGrid.column: 1
        automationId: "cboMaterialGroup"
        displayMember: "MaterialGroupCode"
        items: panel.vm.MaterialGroups
        selectedItem: panel.vm.SelectedMaterialGroup
        onEdited: panel.vm.ChooseMaterialGroup(selectedItem)
    }
    CaptionLabel { StarGrid.row: 1; text: "Coolstore" }
    ComboSelect {
        StarGrid.column: 1
        StarGrid.row: 1
        automationId: "cboSite"
        displayMember: panel.isEarlier ? "Description" : "CodeWithDesc"
        enabled: panel.isEarlier || panel.vm.IsEnabledSite
        items: panel.vm.Coolstores
        selectedItem: panel.vm.SelectedCoolstore
        onEdited: panel.vm.ChooseCoolstore(selectedItem)
    }
    CaptionLabel { StarGrid.row: 2; text: "Storage Method"; visible: !panel.isEarlier }
    ComboSelect {
        StarGrid.column: 1
        StarGrid.row: 2
        automationId: "cboStorageMethod"
        displayMember: "Code"
        enabled: panel.vm.IsEnabledSite
        items: panel.vm.StorageMethods
        selectedItem: panel.vm.SelectedStorageMethod
        visible: !panel.isEarlier
        onEdited: panel.vm.ChooseStorageMethod(selectedItem)
    }
    ToggleSwitch {
        StarGrid.columnSpan: 2
        StarGrid.row: 3
        automationId: "switchAuto"
        checked: Settings.IsAutoUpdateRoomStatus
        text: "Update Rooms Status list on Pallet filter change"
        visible: panel.hasAutoUpdate
        onEdited: Settings.IsAutoUpdateRoomStatus = checked
    }
}
