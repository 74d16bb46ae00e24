import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property NFCReaderViewModel vm: page.viewModel as NFCReaderViewModel

    JexLabel { text: "NFCTAG:" }
    JexLabel { text: root.vm.NFClabel }
}
