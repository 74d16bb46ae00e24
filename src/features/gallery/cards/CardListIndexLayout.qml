import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoPage {
    id: root

    readonly property CardListDemoViewModel vm: page.viewModel as CardListDemoViewModel

    header: GridOptions {
        selectedGridLayout: root.vm.Context.GridLayout
        onEdited: root.vm.Context.GridLayout = selectedGridLayout
    }

    StackBox {
        anchors.fill: parent

        JexPillContainer {
            Command { text: "Refresh"; width: 96; onClicked: root.vm.Refresh() }
            Command { text: "Clear"; width: 80; onClicked: root.vm.Clear() }
            Command { text: "Multi Select"; onClicked: root.vm.EnableMultiSelect() }
            Command { text: "Single Select"; onClicked: root.vm.EnableSingleSelect() }
            Command { text: "Disable Select"; onClicked: root.vm.DisableSelect() }
        }
        JexCardListView { StackBox.expand: true; viewModel: root.vm.Context }
    }

    component Command: JexButton { buttonType: ControlType.JexButtonType.Tertiary; width: 140 }
}
