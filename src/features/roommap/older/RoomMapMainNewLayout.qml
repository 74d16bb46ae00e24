import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

WorkScreen {
    id: root

    readonly property RoomMapViewModelNew vm: page.viewModel as RoomMapViewModelNew

    StarGrid {
        columns: "*,auto"
        padding: 10

        CaptionLabel { text: "Fruit Size" }
        ComboSelect {
            StarGrid.row: 1
            automationId: "cboFruitSize"
            columns: [{ member: "Code", suffix: " -" }, { member: "Description" }]
            displayMember: "Code"
            hasTokens: true
            isMultiple: true
            items: root.vm.FruitSizesz
            selectedItems: root.vm.SelectedFruitSizesz
            onEdited: root.vm.SelectedFruitSizesz = selectedItems
        }
        AppButton { StarGrid.column: 1; StarGrid.row: 1; text: "Click me" }
    }
}
