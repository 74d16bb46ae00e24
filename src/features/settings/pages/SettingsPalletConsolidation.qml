import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: "Print Settings"

        PrintSwitches { baseLabel: "PalletConsolidationAutoPrintOnFullPalletBaseLabel"; flow: "PalletConsolidation" }
    }
}
