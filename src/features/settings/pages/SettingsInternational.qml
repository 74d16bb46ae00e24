import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: "International"

        SettingSwitch { name: "InternationalRepackNoDonorRequired"; text: "Europe - Repack No Donor Required" }
        SettingSwitch {
            automationId: "wsUseEuropeCCKLayout"
            name: "UseEuropeCCKLayout"
            text: "Use Europe CCK Layout"
        }
        SettingSwitch { name: "AutoCreateDocketNumber"; text: "Auto Create Docket Number" }
        SettingNumber {
            automationId: "txtDocketNumberStartNumber"
            isSigned: true
            name: "AutoCreateDocketNumberStartNumber"
            text: "Docket Number Start Number"
            write: value => Numbers.show(value)
        }
        SettingSwitch {
            automationId: "wsDualDropMode"
            name: "PrintOnlineDualDropMode"
            text: "Print Online - Dual Drop Mode"
        }
        SettingSwitch {
            automationId: "wsCombinedOrdersPrintPalletCard"
            name: "CombinedOrdersPrintPalletCard"
            text: "Combined Orders - Print Pallet Card"
        }
    }
}
