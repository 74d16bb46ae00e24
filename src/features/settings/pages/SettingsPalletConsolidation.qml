import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: qsTr("Print Settings")

        PrintSwitches { baseLabel: "PalletConsolidationAutoPrintOnFullPalletBaseLabel"; flow: "PalletConsolidation" }
    }
}
