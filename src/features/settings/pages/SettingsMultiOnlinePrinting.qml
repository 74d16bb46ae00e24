import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: qsTr("Online printing")

        SettingChoice {
            automationId: "ddOnlinePrintingGrader"
            displayMember: "Code"
            items: root.vm.GraderCollection
            key: "ID"
            name: "OnlinePrintingGraderId"
            text: qsTr("Select Grader")
        }
        SettingChoice {
            automationId: "ddOnlinePrintingStation"
            displayMember: "PrintingStationCode"
            items: root.vm.PrintingStationCollection
            key: "PrintingStationId"
            name: "OnlinePrintingStationId"
            text: qsTr("Select Printing Station")
        }
        SettingSwitch { name: "ReverseStationDisplay"; text: qsTr("Reverse Station Display") }
    }
}
