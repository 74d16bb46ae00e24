import QtQuick
import Quorvel.Design
import Quorvel.Features.Testpages

WorkScreen {
    id: root

    readonly property ComboTestViewModel vm: page.viewModel as ComboTestViewModel

    title: "ComboTestView"

    WelcomeLine {}
    StarGrid {
        StackBox.expand: true
        columns: "auto,300"
        padding: 10

        CaptionLabel { text: "Rooms" }
        ComboSelect {
            StarGrid.column: 1
            automationId: "comboBoxRooms"
            displayMember: "Description"
            items: root.vm.Rooms
            selectedItem: root.vm.SelectedRoom
            onEdited: root.vm.SelectedRoom = selectedItem
        }
        CaptionLabel { StarGrid.row: 1; text: "Rows" }
        ComboSelect {
            StarGrid.column: 1
            StarGrid.row: 1
            automationId: "comboBoxRows"
            displayMember: "RowCode"
            items: root.vm.LocRows
        }
    }
}
