import QtQuick
import Quorvel.Design
import Quorvel.Features.Bintransfer

WorkScreen {
    id: root

    readonly property BinTransferViewModel vm: page.viewModel as BinTransferViewModel

    StepPages {
        id: steps

        StackBox.expand: true
        current: root.vm.Steps.Current
        isSideBySide: root.width >= root.height
        steps: root.vm.Steps.ProgressStepsCollection
        onEdited: root.vm.Steps.Current = current

        TabPage {
            BinTransfer1 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            BinTransfer2 { anchors.fill: parent; showsDocketNumber: !steps.isSideBySide; vm: root.vm }
        }
    }
}
