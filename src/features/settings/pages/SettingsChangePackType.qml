import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: "Print Settings"

        PrintSwitches {
            baseLabel: "ChangePackTypeAutoPrintOnFullPalletBaseLabel"
            baseLabelId: "swChangePackTypeAutoPrintBaseLabelOnNewDestination"
            flow: "ChangePackType"
        }
    }
}
