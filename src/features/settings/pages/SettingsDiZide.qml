import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: "DiZide/DeCube"

        SettingSwitch { name: "DiZidePalletISOCheck"; text: "Pallet ISO Check" }
        SettingSeparator {}
        OrderSwitches {
            autoPopulate: ({
                name: "DiZide_AutoPopulateOrderOnPalletScan",
                id: "swDiZideAutoPopulateOrderOnPalletScan",
                text: "Auto populate Order on Pallet scan"
            })
            force: ({
                name: "DiZide_ForceOrderMarketSelection",
                id: "swDiZideForceOrderMarketSelection",
                text: "Force Order/Market selection"
            })
            validate: ({
                name: "DiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                id: "swDiZideValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                text: "Validate pre/allocated Order against chosen Order"
            })
        }
    }
    PrintSwitches { documents: PrintSwitches.OwnCard; flow: "HiDeCube" }
}
