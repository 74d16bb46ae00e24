import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// What each bin that is scanned next takes.
StarGrid {
    id: root

    required property BinReceiptWork vm
    readonly property DocketForm form: vm.Form

    columns: "auto,*"
    spacing: Theme.spacing

    CaptionLabel { text: AppResources.Pick_Gang }
    Choice {
        automationId: "ddlPickGang"
        displayMember: "Code"
        items: root.form.PickGangs
        selectedItem: root.form.SelectedPickingGang
        onEdited: root.form.SelectedPickingGang = selectedItem
    }
    CaptionLabel { StarGrid.row: 1; text: AppResources.Bin_Type }
    Choice {
        StarGrid.row: 1
        automationId: "ddlBinType"
        displayMember: "PalletTypeDescription"
        items: root.form.BinTypes
        selectedItem: root.form.SelectedBinType
        onEdited: root.form.SelectedBinType = selectedItem
    }
    CaptionLabel { StarGrid.row: 2; text: AppResources.Pick_Date }
    WeekDateField {
        StarGrid.column: 1
        StarGrid.row: 2
        automationId: "calPickDate"
        date: root.form.PickDate
        form: root.form
        onChosen: date => root.form.PickDate = date
    }
    CaptionLabel { StarGrid.row: 3; text: AppResources.Room; visible: root.vm.IsOnSite }
    Choice {
        StarGrid.row: 3
        automationId: "ddlRoom"
        displayMember: "CodeDesc"
        items: root.form.Rooms
        selectedItem: root.form.SelectedRoom
        visible: root.vm.IsOnSite
        onEdited: root.form.SelectedRoom = selectedItem
    }
    CaptionLabel { StarGrid.row: 4; text: AppResources.Row; visible: root.vm.IsOnSite }
    Choice {
        StarGrid.row: 4
        automationId: "ddlRow"
        displayMember: "RowCode"
        items: root.form.LocRows
        selectedItem: root.form.SelectedRow
        visible: root.vm.IsOnSite
        onEdited: root.form.SelectedRow = selectedItem
    }
    CaptionLabel { StarGrid.row: 5; text: AppResources.Store_Method }
    Choice {
        StarGrid.row: 5
        automationId: "ddlStoreMethod"
        displayMember: "Description"
        items: root.form.StoreMethods
        selectedItem: root.form.SelectedStoreMethod
        onEdited: root.form.SelectedStoreMethod = selectedItem
    }

    component Choice: ComboSelect {
        StarGrid.column: 1
        isEditable: true
    }
}
