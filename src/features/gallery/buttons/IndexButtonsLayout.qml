import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property ButtonsViewModel vm: page.viewModel as ButtonsViewModel
    readonly property bool screenIsSmall: width < 700

    footer: ButtonGroup { buttonList: root.vm.FooterButtons; stretchButtons: root.screenIsSmall }

    JexLabel { text: "Stackable Button Group" }
    ButtonGroup { buttonList: root.vm.StackedButtons; stackButtons: true }
    JexLabel { text: "Stackable Button Group Based On Screen Width" }
    ButtonGroup {
        buttonList: root.vm.DynamicStackedButtons
        objectName: "grpByWidth"
        stackButtons: root.screenIsSmall
        stretchButtons: root.screenIsSmall
    }
    JexLabel { text: "Left Aligned Horizontal Button Group" }
    ButtonGroup { alignment: ButtonGroup.AlignLeft; buttonList: root.vm.LeftAlignedHorizontalButtons }
    JexLabel { text: "Center Aligned Horizontal Button Group" }
    ButtonGroup {
        alignment: ButtonGroup.AlignCenter
        buttonList: root.vm.CenterAlignedHorizontalButtons
        objectName: "grpCentred"
    }
    JexLabel { text: "Right Aligned Horizontal Button Group" }
    ButtonGroup { alignment: ButtonGroup.AlignRight; buttonList: root.vm.RightAlignedHorizontalButtons }
    JexLabel { text: "Icon Button Group" }
    IconButtonGroup { itemsSource: root.vm.Icons }
}
