import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Packtransfer

WorkScreen {
    id: root

    readonly property PackTransferViewModel vm: page.viewModel as PackTransferViewModel

    choices: ReworkPickers {
        enabled: !root.vm.IsSaveUnfinished
        header: root.vm.Header
        siteHint: "Coolstore "
        teamHint: "Activity Team. "
    }

    PanelColumns {
        id: panels

        StackBox.expand: true
        shares: width < 1200 ? [32, 32, 36] : [] // for the buttons of the last one
        titles: ["Source", "Destination", "Packs"]
        working: root.vm.SelectedSourceGrowerLine === undefined ? 0 : root.vm.IsScanPacksEnabled ? 2 : 1

        PackTransferSourcePanel { vm: root.vm }
        PackTransferDestinationPanel { StarGrid.column: 1; vm: root.vm }
        PackTransferLossPanel { StarGrid.column: 2; isAlone: panels.isNarrow; vm: root.vm }
    }
    PackPopups { entry: root.vm.Packs }
    Connections {
        function onChangedLastPackStatus() {
            // The scan that brings the refusal turns to a panel of its own first.
            if (root.vm.Packs.LastPackStatus === PackEntry.Refused)
                Qt.callLater(() => panels.shown = 2); // qmllint disable
        }
        target: root.vm.Packs
    }
}
