import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    heading: qsTr("Repack Settings")

    SettingsCard {
        title: qsTr("Repack, Donor Repack")

        FruitLossChoices { reasonId: "ddlFruitLossReason"; vm: root.vm }
        SettingSwitch {
            automationId: "swDisableReasonCode"
            name: "IsDisableReasonCode"
            text: qsTr("Disable Reason Code in Repack Screens")
        }
    }
    SettingsCard {
        title: qsTr("Other")

        SettingSwitch {
            automationId: "swPreventNoCCFullPalletsBeingUsed"
            name: "PreventNoCCFailPalletsBeingUsed"
            text: qsTr("Prevent non CC Fail Pallets from being used")
        }
        SettingSwitch {
            name: "RepackPreventInDateRepackedPalletFromBeingUsed"
            text: qsTr("Prevent In Date Repacked Pallets from being used")
        }
        SettingSwitch { name: "NoREKRecordForCCKPassGrowers"; text: qsTr("No REK record for CCK Pass Growers") }
        SettingSeparator {}
        OrderSwitches {
            autoPopulate: ({
                name: "DonorRepackAutoPopulateOrderOnPalletScan",
                text: qsTr("Auto populate Order on Pallet scan")
            })
            force: ({ name: "DonorRepackForceOrderMarketSelection", text: qsTr("Force Order/Market selection") })
            validate: ({
                name: "ValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                text: qsTr("Validate pre/allocated Order against chosen Order")
            })
        }
        SettingSeparator {}
        SettingSwitch { name: "DonorRepackValidatePacks"; text: qsTr("Donor Repack - Validate Packs") }
        SettingSwitch {
            name: "DonorRepackPromptREKForOtherGrowersOnPallet"
            text: qsTr("Donor Repack - Prompt REK for other Growers on Pallet")
        }
        SettingSwitch {
            name: "DonorRepackUseFruitLossSectionOnly"
            text: qsTr("Donor Repack - Use Fruit Loss section only")
        }
        SettingSeparator {}
        SettingSwitch {
            name: "RepackAllocateFullPalletToOrder"
            text: qsTr("Rolling Repack - Move Order to New Full Destination Pallet")
        }
        SettingSwitch {
            name: "RollingRepackAutoLiftInternalHolds"
            text: qsTr("Rolling Repack - Auto Lift Internal Holds")
        }
    }
    PrintSwitches { baseLabel: "AutoPrintBaseLabelOnNewDestination"; documents: PrintSwitches.OwnCard; flow: "Repack" }
}
