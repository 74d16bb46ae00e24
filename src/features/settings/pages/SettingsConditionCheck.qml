import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    SettingsCard {
        title: qsTr("Condition Check")

        SettingSwitch { name: "DonorPalletISOCheck"; text: qsTr("Donor Pallet ISO Check") }
        SettingSwitch { name: "StickyQCPin"; text: qsTr("Sticky QC Pin") }
        SettingSeparator {}
        OrderSwitches {
            autoPopulate: ({ name: "AutoPopulateOrderOnPalletScan", text: qsTr("Auto Populate Order on Pallet Scan") })
            force: ({ name: "ForceMarketOrder", text: qsTr("Force Order/Market selection") })
            validate: ({
                name: "ValidatePreAllocatedOrderAgainstChosenOrder",
                text: qsTr("Validate preallocated/allocated Order against chosen Order")
            })
        }
    }
}
