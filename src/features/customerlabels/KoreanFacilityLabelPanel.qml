import QtQuick
import Quorvel.Design
import Quorvel.Features.Customerlabels

/// Labels for Korea that name the coolstore.
StackBox {
    id: panel

    required property PrintCustomerLabelsViewModel vm

    LabelChoiceRow {
        automationId: "cmbPackhouse"
        caption: "Coolstore"
        displayMember: "CoolstoreCode"
        items: panel.vm.Coolstores
        selectedItem: panel.vm.SelectedCoolstore
        watermark: "Select Coolstore"
        onChosen: item => panel.vm.SelectedCoolstore = item
    }
    StarGrid {
        columns: "120,*"

        InfoTile { StarGrid.column: 1; caption: "Facility Code"; value: panel.vm.FacilityDescription }
    }
}
