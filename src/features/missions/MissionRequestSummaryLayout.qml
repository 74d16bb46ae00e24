import QtQuick
import Quorvel.Design
import Quorvel.Features.Missions
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property MissionRequestViewModel vm: page.viewModel as MissionRequestViewModel

    choices: CoolstorePickers {
        choice: root.vm.Header
        siteHint: "Coolstore "
        siteMember: "CodeWithDesc"
    }

    PanelColumns {
        id: panels

        StackBox.expand: true
        // A handheld on its side shows one panel, with its list beside its details.
        panelWidth: Window.height < Theme.lowHeight ? 700 : 340
        scanned: 1
        shares: [55, 45]
        titles: ["Missions", "Pallets"]

        MissionListColumn { vm: root.vm }
        MissionPalletsColumn { StarGrid.column: 1; vm: root.vm }
    }
    // A handheld turns to the pallets when they have come.
    Connections {
        function onPalletsShown() { panels.shown = 1; }

        target: root.vm
    }
}
