import Quorvel.Design
import Quorvel.Features.Settings

/// The options of all rework flows on one page, without the rule of their order switches. No menu leads here.
SettingsView {
    id: root

    title: "Rework Settings"

    SettingsCard {
        title: "DiZide/Decube"

        SettingSwitch { name: "DiZidePalletISOCheck"; text: "Pallet ISO Check" }
        SettingHeading { text: "Print Settings" }
        PrintSwitches { documents: PrintSwitches.UnderHeading; flow: "HiDeCube" }
    }
    SettingsCard {
        title: "Repack, Donor Repack"

        FruitLossChoices { reasonId: "cmbDefaultFruitLossReasonCode"; vm: root.vm }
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
        SettingSwitch { name: "RepackAllocateFullPalletToOrder"; text: "Repack - Allocate Full Pallet to Order" }
        SettingSwitch {
            name: "DonorRepackAutoPopulateOrderOnPalletScan"
            text: "Donor Repack - Auto populate Order on Pallet scan"
        }
        SettingSwitch {
            name: "DonorRepackForceOrderMarketSelection"
            text: "Donor Repack - Force Order/Market selection"
        }
        SettingSwitch {
            name: "ValidatePreAllocatedAllocatedOrderAgainstChosenOrder"
            text: "Validate pre/allocated Order against chosen Order"
        }
        SettingSwitch { name: "DonorRepackValidatePacks"; text: "Donor Repack - Validate Packs" }
        SettingSwitch {
            name: "DonorRepackPromptREKForOtherGrowersOnPallet"
            text: "Donor Repack - Prompt REK for other Growers on Pallet"
        }
        SettingSwitch {
            name: "DonorRepackUseFruitLossSectionOnly"
            text: "Donor Repack - Use Fruit Loss section only"
        }
        SettingSwitch {
            name: "RollingRepackAutoLiftInternalHolds"
            text: "Rolling Repack - Auto Lift Internal Holds"
        }
        SettingHeading { text: "Print Settings" }
        PrintSwitches {
            baseLabel: "AutoPrintBaseLabelOnNewDestination"
            documents: PrintSwitches.UnderHeading
            flow: "Repack"
        }
    }
    SettingsCard {
        title: "Repack/Fruit Loss/DiZide"

        WarmRoomRows { roomText: "Warn Room"; vm: root.vm }
    }
    SettingsCard {
        title: "Pallet Consolidation"

        SettingHeading { text: "Print Settings" }
        PrintSwitches { baseLabel: "AutoPrintBaseLabelOnNewDestination"; flow: "PalletConsolidation" }
    }
    SettingsCard {
        title: "Pack Transfers"

        SettingHeading { text: "Print Settings" }
        PrintSwitches {
            baseLabel: "AutoPrintBaseLabelOnNewDestination"
            documents: PrintSwitches.UnderHeading
            flow: "PackTransfers_"
            growerSummaryId: "swPackTransfersAutoPrintOnFullDestinationGrowerSummarys"
            idPrefix: "swPackTransfers"
        }
    }
    SettingsCard {
        title: "Condition Check"

        SettingSwitch { name: "DonorPalletISOCheck"; text: "Donor Pallet ISO Check" }
        SettingSwitch { name: "StickyQCPin"; text: "Sticky QC Pin" }
        SettingSwitch { name: "AutoPopulateOrderOnPalletScan"; text: "Auto Populate Order on Pallet Scan" }
        SettingSwitch {
            name: "ValidatePreAllocatedOrderAgainstChosenOrder"
            text: "Validate preallocated/allocated Order against chosen Order"
        }
        SettingSwitch { name: "ForceMarketOrder"; text: "Force Market Order" }
    }
}
