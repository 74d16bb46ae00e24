import Quorvel.Design
import Quorvel.Features.Settings
import Quorvel.Settings

SettingsView {
    SettingsCard {
        title: qsTr("Print Settings")

        OrderSwitches {
            autoPopulate: ({
                name: "TZ_PackTransfer_AutoPopulateOrderOnPalletScan",
                id: "swPackTransfer_AutoPopulateOrderOnPalletScan",
                text: qsTr("Auto Populate Order On Pallet Scan")
            })
            force: ({
                name: "TZ_PackTransfer_ForceOrder_MarketSelection",
                id: "swPackTransfer_ForceOrder_MarketSelection",
                text: qsTr("Force Order Market Selection")
            })
            validate: ({
                name: "PackTransfer_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder",
                text: qsTr("Validate pre/allocated Order against chosen Order")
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
        SettingHeading { text: qsTr("Orvanes only"); visible: Settings.IsOrvanesUser }
        SettingSwitch {
            automationId: "swPackTransfers_DontPrintLabels"
            name: "TZ_PackTransfers_DontPrintLabels"
            text: qsTr("Do not print labels")
            visible: Settings.IsOrvanesUser
        }
    }
}
