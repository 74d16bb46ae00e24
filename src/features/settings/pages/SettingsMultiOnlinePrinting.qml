import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: "Online printing"

        SettingChoice {
            automationId: "ddOnlinePrintingGrader"
            displayMember: "Code"
            items: root.vm.GraderCollection
            key: "ID"
            name: "OnlinePrintingGraderId"
            text: "Select Grader"
        }
        SettingChoice {
            automationId: "ddOnlinePrintingStation"
            displayMember: "PrintingStationCode"
            items: root.vm.PrintingStationCollection
            key: "PrintingStationId"
            name: "OnlinePrintingStationId"
            text: "Select Printing Station"
        }
        SettingSwitch { name: "ReverseStationDisplay"; text: "Reverse Station Display" }
    }
}
