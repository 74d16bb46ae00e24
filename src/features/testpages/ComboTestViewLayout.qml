import QtQuick
import Quorvel.Design
import Quorvel.Features.Testpages

WorkScreen {
    id: root

    readonly property ComboTestViewModel vm: page.viewModel as ComboTestViewModel

    title: "ComboTestView"

    WelcomeLine {}
    FormGrid {
        StackBox.expand: true
        columns: "auto,300"
        padding: 10

        CaptionLabel { text: "Rooms" }
        ComboSelect {
            automationId: "comboBoxRooms"
            displayMember: "Description"
            items: root.vm.Rooms
            selectedItem: root.vm.SelectedRoom
            onEdited: root.vm.SelectedRoom = selectedItem
        }
        CaptionLabel { text: "Rows" }
        ComboSelect {
            automationId: "comboBoxRows"
            displayMember: "RowCode"
            items: root.vm.LocRows
        }
    }
}
