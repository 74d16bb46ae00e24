import Quorvel.Design
import Quorvel.Features.Settings

/// The options of all rework flows on one page, without the rule of their order switches. No menu leads here.
SettingsView {
    id: root

    title: qsTr("Rework Settings")

    SettingsCard {
        title: qsTr("DiZide/Decube")

        SettingSwitch { name: "DiZidePalletISOCheck"; text: qsTr("Pallet ISO Check") }
        SettingHeading { text: qsTr("Print Settings") }
        PrintSwitches { documents: PrintSwitches.UnderHeading; flow: "HiDeCube" }
    }
    SettingsCard {
        title: qsTr("Repack, Donor Repack")

        FruitLossChoices { reasonId: "cmbDefaultFruitLossReasonCode"; vm: root.vm }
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
        SettingSwitch { name: "RepackAllocateFullPalletToOrder"; text: qsTr("Repack - Allocate Full Pallet to Order") }
        SettingSwitch {
            name: "DonorRepackAutoPopulateOrderOnPalletScan"
            text: qsTr("Donor Repack - Auto populate Order on Pallet scan")
        }
        SettingSwitch {
            name: "DonorRepackForceOrderMarketSelection"
            text: qsTr("Donor Repack - Force Order/Market selection")
        }
        SettingSwitch {
            name: "ValidatePreAllocatedAllocatedOrderAgainstChosenOrder"
            text: qsTr("Validate pre/allocated Order against chosen Order")
        }
        SettingSwitch { name: "DonorRepackValidatePacks"; text: qsTr("Donor Repack - Validate Packs") }
        SettingSwitch {
            name: "DonorRepackPromptREKForOtherGrowersOnPallet"
            text: qsTr("Donor Repack - Prompt REK for other Growers on Pallet")
        }
        SettingSwitch {
            name: "DonorRepackUseFruitLossSectionOnly"
            text: qsTr("Donor Repack - Use Fruit Loss section only")
        }
        SettingSwitch {
            name: "RollingRepackAutoLiftInternalHolds"
            text: qsTr("Rolling Repack - Auto Lift Internal Holds")
        }
        SettingHeading { text: qsTr("Print Settings") }
        PrintSwitches {
            baseLabel: "AutoPrintBaseLabelOnNewDestination"
            documents: PrintSwitches.UnderHeading
            flow: "Repack"
        }
    }
    SettingsCard {
        title: qsTr("Repack/Fruit Loss/DiZide")

        WarmRoomRows { roomText: qsTr("Warn Room"); vm: root.vm }
    }
    SettingsCard {
        title: qsTr("Pallet Consolidation")

        SettingHeading { text: qsTr("Print Settings") }
        PrintSwitches { baseLabel: "AutoPrintBaseLabelOnNewDestination"; flow: "PalletConsolidation" }
    }
    SettingsCard {
        title: qsTr("Pack Transfers")

        SettingHeading { text: qsTr("Print Settings") }
        PrintSwitches {
            baseLabel: "AutoPrintBaseLabelOnNewDestination"
            documents: PrintSwitches.UnderHeading
            flow: "PackTransfers_"
            growerSummaryId: "swPackTransfersAutoPrintOnFullDestinationGrowerSummarys"
            idPrefix: "swPackTransfers"
        }
    }
    SettingsCard {
        title: qsTr("Condition Check")

        SettingSwitch { name: "DonorPalletISOCheck"; text: qsTr("Donor Pallet ISO Check") }
        SettingSwitch { name: "StickyQCPin"; text: qsTr("Sticky QC Pin") }
        SettingSwitch { name: "AutoPopulateOrderOnPalletScan"; text: qsTr("Auto Populate Order on Pallet Scan") }
        SettingSwitch {
            name: "ValidatePreAllocatedOrderAgainstChosenOrder"
            text: qsTr("Validate preallocated/allocated Order against chosen Order")
        }
        SettingSwitch { name: "ForceMarketOrder"; text: qsTr("Force Market Order") }
    }
}
