pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

/// What the preload and the loadout have around their steps.
WorkScreen {
    id: root

    readonly property PalletLoadPreLoadViewModel vm: page.viewModel as PalletLoadPreLoadViewModel
    readonly property bool isLying: width >= height

    choices: CoolstorePickers {
        choice: root.vm.Header
        siteMember: "Code"
    }

    OnDemand {
        when: root.vm.Choice.ShowPopup

        CurrentEnvelopesPopup { choice: root.vm.Choice }
    }
    Binding {
        property: "IsLandscape"
        target: root.vm
        value: root.isLying
    }
    Connections {
        function onBatchModeScanning(label: string) {
            Qt.callLater(root.page.OnScannerTypeTapped, label); // the camera is free once its last page has gone
        }

        target: root.vm
    }
}
