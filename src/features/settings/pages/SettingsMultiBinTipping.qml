import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: qsTr("Bin tipping")

        SettingChoice {
            automationId: "ddBinTipFacility"
            items: root.vm.FacilityCollection
            key: "ID"
            name: "BinTippingFacilityId"
            text: qsTr("Bin Tip Facility")
        }
        SettingChoice {
            automationId: "ddBinTipGrader"
            displayMember: "Code"
            items: root.vm.GraderCollection
            key: "ID"
            name: "BinTippingGraderId"
            text: qsTr("Bin Tip Grader")
        }
        SettingSwitch { name: "EnableNFCReader"; text: qsTr("Enable NFC Reader") }
    }
}
