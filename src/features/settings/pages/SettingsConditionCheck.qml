import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: "Condition Check"

        SettingSwitch { name: "DonorPalletISOCheck"; text: "Donor Pallet ISO Check" }
        SettingSwitch { name: "StickyQCPin"; text: "Sticky QC Pin" }
        SettingSeparator {}
        OrderSwitches {
            autoPopulate: ({ name: "AutoPopulateOrderOnPalletScan", text: "Auto Populate Order on Pallet Scan" })
            force: ({ name: "ForceMarketOrder", text: "Force Order/Market selection" })
            validate: ({
                name: "ValidatePreAllocatedOrderAgainstChosenOrder",
                text: "Validate preallocated/allocated Order against chosen Order"
            })
        }
    }
}
