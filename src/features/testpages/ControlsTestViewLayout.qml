import QtQuick
import Quorvel.Design
import Quorvel.Features.Testpages

WorkScreen {
    id: root

    readonly property ControlsTestViewModel vm: page.viewModel as ControlsTestViewModel

    title: "ControlsTestView"

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        WelcomeLine {}
        JexLabel { fontSize: 16; text: "JexInputTextSearch" }
        JexInputTextSearch {
            automationId: "txtSearch"
            labelText: "Jex Input Entry Search"
            tag: root.vm.MyTag
            text: root.vm.MyText
            onEdited: root.vm.MyText = text
            onImageTapped: root.vm.OnImageTapped()
            onTextCompleted: root.vm.OnCompleted()
        }
        Repeater {
            model: 9

            WelcomeLine {}
        }
    }
}
