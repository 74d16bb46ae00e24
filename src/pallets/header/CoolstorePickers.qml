import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// Material group and coolstore for a page's title bar. Further BarPickers may be placed in it.
///
///     choices: CoolstorePickers { choice: root.vm.Header }
StackBox {
    id: pickers

    required property CoolstoreChoice choice
    property alias groupMember: group.displayMember
    property alias siteMember: site.displayMember
    property alias siteHint: site.hint

    StackBox.expand: true
    orientation: Qt.Horizontal

    BarPicker {
        id: group

        automationId: "cboMaterialGroup"
        displayMember: "MaterialGroupDescription"
        hint: "Material Group"
        items: pickers.choice.MaterialGroups
        selectedItem: pickers.choice.SelectedMaterialGroup
        watermark: "Select Material Group"
        onChosen: item => pickers.choice.SelectedMaterialGroup = item
    }
    BarPicker {
        id: site

        StackBox.preferredWidth: displayMember === "CodeWithDesc" ? 150 : 100
        automationId: "cboSite"
        hint: "Coolstore"
        items: pickers.choice.Sites
        listWidth: displayMember === "Code" ? 400 : 250
        selectedItem: pickers.choice.SelectedSite
        watermark: "Select Coolstore"
        onChosen: item => pickers.choice.SelectedSite = item
    }
}
