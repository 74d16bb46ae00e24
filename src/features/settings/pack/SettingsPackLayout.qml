pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    readonly property SettingsPack pack: page as SettingsPack

    title: "Pack Settings"

    StackBox {
        objectName: "lstSettingsMainMenu"

        Repeater {
            model: [
                { id: "mnuMisc", title: "Misc Settings", page: "SettingsMisc" },
                { id: "mnuLocations", title: "Location Settings", page: "SettingsLocations" },
                { id: "mnuDiZide", title: "DiZide/DeCube Settings", page: "SettingsDiZide" },
                { id: "mnuRepack", title: "Repack Settings", page: "SettingsRepack" },
                {
                    id: "mnuPalletConsolidation",
                    title: "Pallet Consolidation Settings",
                    page: "SettingsPalletConsolidation"
                },
                { id: "mnuPackTransfer", title: "Pack Transfer Settings", page: "SettingsPackTransfer" },
                {
                    id: "mnuConditionChecking",
                    title: "Condition Checking Settings",
                    page: "SettingsConditionCheck"
                },
                { id: "mnuLoadPreload", title: "Load/Preload Settings", page: "SettingsLoadPreload" },
                { id: "mnuBin", title: "Bin Settings", page: "SettingsBin" },
                { id: "mnuChangePackType", title: "Change Pack Type Settings", page: "SettingsChangePackType" }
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
