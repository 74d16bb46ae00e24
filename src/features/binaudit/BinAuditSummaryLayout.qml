import QtQuick
import Quorvel.Design
import Quorvel.Features.Binaudit

WorkScreen {
    id: root

    readonly property BinAuditViewModel vm: page.viewModel as BinAuditViewModel

    PanelColumns {
        StackBox.expand: true
        shares: [58, 42]
        titles: ["Lines", "Line"]
        working: root.vm.IsEnabledSecondPanel ? 1 : 0

        AuditLinesPanel { vm: root.vm }
        AuditFormPanel { StarGrid.column: 1; vm: root.vm }
    }
}
