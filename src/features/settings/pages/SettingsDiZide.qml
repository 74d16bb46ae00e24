import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: qsTr("DiZide/DeCube")

        SettingSwitch { name: "DiZidePalletISOCheck"; text: qsTr("Pallet ISO Check") }
        SettingSeparator {}
        OrderSwitches {
            autoPopulate: ({
                name: "DiZide_AutoPopulateOrderOnPalletScan",
                id: "swDiZideAutoPopulateOrderOnPalletScan",
                text: qsTr("Auto populate Order on Pallet scan")
            })
            force: ({
                name: "DiZide_ForceOrderMarketSelection",
                id: "swDiZideForceOrderMarketSelection",
                text: qsTr("Force Order/Market selection")
            })
            validate: ({
                name: "DiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                id: "swDiZideValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                text: qsTr("Validate pre/allocated Order against chosen Order")
            })
        }
    }
    PrintSwitches { documents: PrintSwitches.OwnCard; flow: "HiDeCube" }
}
