import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The company of a TruckLine.
ComboSelect {
    required property TruckLine truck

    automationId: "cboTruckCo"
    columns: [{ member: "CodeWithDesc" }, { member: "TruckCompanyNumber", width: 50 }]
    displayMember: "CodeWithDesc"
    items: truck.TruckCos
    listWidth: 320
    selectedItem: truck.SelectedTruckCo

    onEdited: truck.SelectedTruckCo = selectedItem
}
