import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// What each bin that is scanned next takes.
FormGrid {
    id: root

    required property BinReceiptWork vm
    readonly property DocketForm form: vm.Form

    // A handheld on its side has room for two fields in a line.
    columns: width >= 700 ? "auto,*,auto,*" : "auto,*"
    spacing: Theme.spacing

    CaptionLabel { text: AppResources.Pick_Gang }
    Choice {
        automationId: "ddlPickGang"
        displayMember: "Code"
        items: root.form.PickGangs
        selectedItem: root.form.SelectedPickingGang
        onEdited: root.form.SelectedPickingGang = selectedItem
    }
    CaptionLabel { text: AppResources.Bin_Type }
    Choice {
        automationId: "ddlBinType"
        displayMember: "PalletTypeDescription"
        items: root.form.BinTypes
        selectedItem: root.form.SelectedBinType
        onEdited: root.form.SelectedBinType = selectedItem
    }
    CaptionLabel { text: AppResources.Pick_Date }
    WeekDateField {
        automationId: "calPickDate"
        date: root.form.PickDate
        form: root.form
        onChosen: date => root.form.choosePickDate(date)
    }
    CaptionLabel { text: AppResources.Room; visible: root.vm.IsOnSite }
    Choice {
        automationId: "ddlRoom"
        displayMember: "CodeDesc"
        items: root.form.Rooms
        selectedItem: root.form.SelectedRoom
        visible: root.vm.IsOnSite
        onEdited: root.form.SelectedRoom = selectedItem
    }
    CaptionLabel { text: AppResources.Row; visible: root.vm.IsOnSite }
    Choice {
        automationId: "ddlRow"
        displayMember: "RowCode"
        items: root.form.LocRows
        selectedItem: root.form.SelectedRow
        visible: root.vm.IsOnSite
        onEdited: root.form.SelectedRow = selectedItem
    }
    CaptionLabel { text: AppResources.Store_Method }
    Choice {
        automationId: "ddlStoreMethod"
        displayMember: "Description"
        items: root.form.StoreMethods
        selectedItem: root.form.SelectedStoreMethod
        onEdited: root.form.SelectedStoreMethod = selectedItem
    }

    component Choice: ComboSelect {
        isEditable: true
    }
}
