pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    readonly property SettingsPack pack: page as SettingsPack

    title: qsTr("Pack Settings")

    StackBox {
        objectName: "lstSettingsMainMenu"

        Repeater {
            model: [
                { id: "mnuMisc", title: qsTr("Misc Settings"), page: "SettingsMisc" },
                { id: "mnuLocations", title: qsTr("Location Settings"), page: "SettingsLocations" },
                { id: "mnuDiZide", title: qsTr("DiZide/DeCube Settings"), page: "SettingsDiZide" },
                { id: "mnuRepack", title: qsTr("Repack Settings"), page: "SettingsRepack" },
                {
                    id: "mnuPalletConsolidation",
                    title: qsTr("Pallet Consolidation Settings"),
                    page: "SettingsPalletConsolidation"
                },
                { id: "mnuPackTransfer", title: qsTr("Pack Transfer Settings"), page: "SettingsPackTransfer" },
                {
                    id: "mnuConditionChecking",
                    title: qsTr("Condition Checking Settings"),
                    page: "SettingsConditionCheck"
                },
                { id: "mnuLoadPreload", title: qsTr("Load/Preload Settings"), page: "SettingsLoadPreload" },
                { id: "mnuBin", title: qsTr("Bin Settings"), page: "SettingsBin" },
                { id: "mnuChangePackType", title: qsTr("Change Pack Type Settings"), page: "SettingsChangePackType" }
            ]

            AppButton {
                required property var modelData

                automationId: modelData.id
                look: Theme.secondButtonStyle
                text: modelData.title
                onClicked: root.pack.Open(modelData.page)
            }
        }
    }
}
