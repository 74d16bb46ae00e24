import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: qsTr("International")

        SettingSwitch { name: "InternationalRepackNoDonorRequired"; text: qsTr("Europe - Repack No Donor Required") }
        SettingSwitch {
            automationId: "wsUseEuropeCCKLayout"
            name: "UseEuropeCCKLayout"
            text: qsTr("Use Europe CCK Layout")
        }
        SettingSwitch { name: "AutoCreateDocketNumber"; text: qsTr("Auto Create Docket Number") }
        SettingNumber {
            automationId: "txtDocketNumberStartNumber"
            isSigned: true
            name: "AutoCreateDocketNumberStartNumber"
            text: qsTr("Docket Number Start Number")
        }
        SettingSwitch {
            automationId: "wsDualDropMode"
            name: "PrintOnlineDualDropMode"
            text: qsTr("Print Online - Dual Drop Mode")
        }
        SettingSwitch {
            automationId: "wsCombinedOrdersPrintPalletCard"
            name: "CombinedOrdersPrintPalletCard"
            text: qsTr("Combined Orders - Print Pallet Card")
        }
    }
}
