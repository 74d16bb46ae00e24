import Quorvel.Design
import Quorvel.Features.Settings
import Quorvel.Settings

SettingsView {
    SettingsCard {
        title: "Print Settings"

        OrderSwitches {
            autoPopulate: ({
                name: "TZ_PackTransfer_AutoPopulateOrderOnPalletScan",
                id: "swPackTransfer_AutoPopulateOrderOnPalletScan",
                text: "Auto Populate Order On Pallet Scan"
            })
            force: ({
                name: "TZ_PackTransfer_ForceOrder_MarketSelection",
                id: "swPackTransfer_ForceOrder_MarketSelection",
                text: "Force Order Market Selection"
            })
            validate: ({
                name: "PackTransfer_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                text: "Validate pre/allocated Order against chosen Order"
            })
            winner: autoPopulate
        }
        SettingSeparator {}
        PrintSwitches {
            baseLabel: "PackTransfer_AutoPrintBaseLabelOnNewDestination"
            documents: PrintSwitches.UnderHeading
            flow: "PackTransfers_"
            growerSummaryId: "swPackTransfersAutoPrintOnFullDestinationGrowerSummarys"
            idPrefix: "swPackTransfers"
        }
        SettingSeparator { visible: Settings.IsOrvanesUser }
        SettingHeading { text: "Orvanes only"; visible: Settings.IsOrvanesUser }
        SettingSwitch {
            automationId: "swPackTransfers_DontPrintLabels"
            name: "TZ_PackTransfers_DontPrintLabels"
            text: "Do not print labels"
            visible: Settings.IsOrvanesUser
        }
    }
}
