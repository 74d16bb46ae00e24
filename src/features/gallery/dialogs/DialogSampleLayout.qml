import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DialogCard {
    id: root

    required property DialogSample page
    readonly property DialogSampleViewModel vm: page.viewModel

    dialog: page
    maximumWidth: 330

    JexLabel {
        text: Array(3).fill("Please select your preferred sport, Please select your preferred sport").join(", ")
    }
    JexDropdown {
        flyoutDataSource: root.vm.SportsList
        labelText: "Favourite sport"
        selectedValue: root.vm.FavouriteSport
        onEdited: root.vm.FavouriteSport = selectedValue ?? null
    }
    JexEntry {}
}
