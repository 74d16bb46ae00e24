import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoPage {
    id: root

    readonly property AccordionDemoViewModel vm: page.viewModel as AccordionDemoViewModel

    footer: ButtonGroup { buttonList: root.vm.FooterButtons; stackButtons: root.width < 700 }
    Component.onCompleted: vm.HandleWidth(width)
    onWidthChanged: vm?.HandleWidth(width)

    AccordionContentView {
        anchors.fill: parent
        dataSource: root.vm.DataSource
        isSmallScreen: root.vm.HideContentOnSide
        presentedContent: root.vm.SelectedView

        aboveAccordionContent: JexLabel { StackBox.margins: [0, 0, 0, 12]; text: "Select a language to get started" }
    }
}
