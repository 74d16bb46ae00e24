pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property JexDesignPillPageViewModel vm: page.viewModel as JexDesignPillPageViewModel

    spacing: 4

    Caption { text: "Item select" }
    SportPill { StackBox.align: Qt.AlignLeft; automationId: "pillSport"; title: "Item Title" }
    JexLabel { automationId: "lblSport"; text: root.vm.SportsSelectedItem?.Description }

    Caption { text: "Date select" }
    DatePill { StackBox.align: Qt.AlignLeft; automationId: "pillDate" }
    JexLabel { automationId: "lblDate"; text: root.vm.SelectedDate?.format("d") }

    Caption { text: "Item select single item" }
    JexPillItemSelect {
        StackBox.align: Qt.AlignLeft
        flyoutDataSource: root.vm.SportsListSingleItem
        flyoutTitle: "Select a sport"
        title: "Item Title"
    }

    Caption { text: "Date select disabled" }
    JexPillDateSelect {
        StackBox.align: Qt.AlignLeft
        pillState: ControlState.JexPillState.Disabled
        selectedDate: root.vm.DisabledDateValue
        title: "Select date"
    }

    Caption { text: "Pill scroll container" }
    JexPillContainer {
        SportPill { automationId: "pillSportInRow"; title: "Select a sport" }
        DatePill { automationId: "pillDateInRow" }
        JexPillItemSelect {
            automationId: "pillChocolate"
            flyoutDataSource: root.vm.ChocolateListItems
            flyoutTitle: "Select a chocolate"
            selectedValue: root.vm.ChocolateSelectedItem
            title: "Select a chocolate"
            onEdited: root.vm.ChocolateSelectedItem = selectedValue ?? null
        }
        JexPillDateSelect {
            selectedDate: root.vm.SelectedDate2
            title: "Select a date"
            onEdited: root.vm.SelectedDate2 = selectedDate
        }
    }

    component Caption: JexLabel { StackBox.margins: [0, 12, 0, 0]; bold: true }
    component SportPill: JexPillItemSelect {
        flyoutDataSource: root.vm.SportsListMultipleItems
        flyoutTitle: "Select a sport"
        selectedValue: root.vm.SportsSelectedItem
        onEdited: root.vm.SportsSelectedItem = selectedValue ?? null
    }
    component DatePill: JexPillDateSelect {
        selectedDate: root.vm.SelectedDate
        title: "Date Title"
        onEdited: root.vm.SelectedDate = selectedDate
    }
}
