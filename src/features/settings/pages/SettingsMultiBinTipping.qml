import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: "Bin tipping"

        SettingChoice {
            automationId: "ddBinTipFacility"
            items: root.vm.FacilityCollection
            key: "ID"
            name: "BinTippingFacilityId"
            text: "Bin Tip Facility"
        }
        SettingChoice {
            automationId: "ddBinTipGrader"
            displayMember: "Code"
            items: root.vm.GraderCollection
            key: "ID"
            name: "BinTippingGraderId"
            text: "Bin Tip Grader"
        }
        SettingSwitch { name: "EnableNFCReader"; text: "Enable NFC Reader" }
    }
}
