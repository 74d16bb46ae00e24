import QtQuick
import Quorvel.Pallets
import Quorvel.Rework

/// Material group, coolstore and activity team for a page's title bar.
///
///     choices: ReworkPickers { header: root.vm.Header }
CoolstorePickers {
    id: pickers

    required property ReworkHeader header
    property alias teamHint: team.hint
    /// Before its name, where there is room for both.
    property bool hasSiteCode: false

    choice: header
    siteMember: hasSiteCode && Window.width >= 700 ? "CodeWithDesc" : "Description"

    BarPicker {
        id: team

        automationId: "cboReworkTeam"
        hint: "Activity Team"
        items: pickers.header.ReworkTeams
        selectedItem: pickers.header.SelectedReworkTeam
        watermark: "Select Activity Team"
        onChosen: item => pickers.header.SelectedReworkTeam = item
    }
}
