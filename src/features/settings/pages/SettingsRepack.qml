import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    heading: "Repack Settings"

    SettingsCard {
        title: "Repack, Donor Repack"

        FruitLossChoices { reasonId: "ddlFruitLossReason"; vm: root.vm }
        SettingSwitch {
            automationId: "swDisableReasonCode"
            name: "IsDisableReasonCode"
            text: "Disable Reason Code in Repack Screens"
        }
    }
    SettingsCard {
        title: "Other"

        SettingSwitch {
            automationId: "swPreventNoCCFullPalletsBeingUsed"
            name: "PreventNoCCFailPalletsBeingUsed"
            text: "Prevent non CC Fail Pallets from being used"
        }
        SettingSwitch {
            name: "RepackPreventInDateRepackedPalletFromBeingUsed"
            text: "Prevent In Date Repacked Pallets from being used"
        }
        SettingSwitch { name: "NoREKRecordForCCKPassGrowers"; text: "No REK record for CCK Pass Growers" }
        SettingSeparator {}
        OrderSwitches {
            autoPopulate: ({
                name: "DonorRepackAutoPopulateOrderOnPalletScan",
                text: "Auto populate Order on Pallet scan"
            })
            force: ({ name: "DonorRepackForceOrderMarketSelection", text: "Force Order/Market selection" })
            validate: ({
                name: "ValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                text: "Validate pre/allocated Order against chosen Order"
            })
        }
        SettingSeparator {}
        SettingSwitch { name: "DonorRepackValidatePacks"; text: "Donor Repack - Validate Packs" }
        SettingSwitch {
            name: "DonorRepackPromptREKForOtherGrowersOnPallet"
            text: "Donor Repack - Prompt REK for other Growers on Pallet"
        }
        SettingSwitch {
            name: "DonorRepackUseFruitLossSectionOnly"
            text: "Donor Repack - Use Fruit Loss section only"
        }
        SettingSeparator {}
        SettingSwitch {
            name: "RepackAllocateFullPalletToOrder"
            text: "Rolling Repack - Move Order to New Full Destination Pallet"
        }
        SettingSwitch {
            name: "RollingRepackAutoLiftInternalHolds"
            text: "Rolling Repack - Auto Lift Internal Holds"
        }
    }
    PrintSwitches { baseLabel: "AutoPrintBaseLabelOnNewDestination"; documents: PrintSwitches.OwnCard; flow: "Repack" }
}
