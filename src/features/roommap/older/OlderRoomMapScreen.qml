pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Locations

/// What the first room map and its side view share: the filters, the forks, the foot and the popups.
WorkScreen {
    id: root

    readonly property RoomMapViewModel vm: page.viewModel as RoomMapViewModel
    /// The lists of the title bar narrow to what is typed into them.
    property bool areListsEditable: false
    property alias drawing: place.data
    /// Stand at the right end of the foot.
    property alias buttons: buttonRow.data

    component BarList: StackBox {
        id: list

        property alias caption: label.text
        required property RoomMapFilterField field
        readonly property var offered: Array.from(field.Choices).map(
            code => ({ Code: code, Description: field.Descriptions[code] ?? "" }))

        StackBox.expand: true
        StackBox.preferredWidth: 75
        spacing: 0

        CaptionLabel { id: label; fontSize: Theme.captionSize; lines: 1; textColor: "white" }
        ComboSelect {
            automationId: list.field.AutomationId
            columns: [{ member: "Code", suffix: " -" }, { member: "Description" }]
            displayMember: "Code"
            hasTokens: true
            isEditable: root.areListsEditable
            isMultiple: true
            items: list.offered
            listWidth: 280
            selectedItems: list.offered.filter(item => Array.from(list.field.Chosen).includes(item.Code))
            onEdited: {
                list.field.Chosen = Array.from(selectedItems).map(item => item.Code);
                root.vm.OnRefreshFilters();
            }
        }
    }

    choices: [
        BarList { caption: "Fruit Size"; field: root.vm.FruitSizes },
        BarList { caption: "Pack Style"; field: root.vm.PackStyles },
        BarList { caption: "Stack Config."; field: root.vm.StackingConfigurations }
    ]
    actions: IconButton {
        automationId: "imgShowFilter1"
        color: Theme.primaryTextColor
        iconSource: root.vm.ShowMainFilter ? "expand_less" : "expand_more"
        onClicked: root.vm.ShowMainFilter = !root.vm.ShowMainFilter
    }

    RoomMapMainFilter {
        id: mainFilter

        columns: "auto,*,auto"
        hasAutoUpdate: false
        isEarlier: true
        visible: root.vm.ShowMainFilter
        vm: root.vm

        CaptionLabel { StarGrid.row: 4; text: "Filter Type" }
        ComboSelect {
            StarGrid.column: 1
            StarGrid.row: 4
            automationId: "cboFilterType"
            displayMember: "Code"
            items: root.vm.FilterTypes
            selectedItem: root.vm.SelectedFilterType
            onEdited: root.vm.SelectedFilterType = selectedItem
        }
        IconButton {
            StarGrid.column: 2
            StarGrid.row: 4
            automationId: "imgRefreshOpenOrders"
            color: Theme.accent
            iconSource: "refresh"
            size: 30
            onClicked: root.vm.OnRefreshOpenOrders()
        }
        CaptionLabel { StarGrid.row: 5; text: "Order Number" }
        ComboSelect {
            StarGrid.column: 1
            StarGrid.row: 5
            automationId: "cboFilterValue"
            displayMember: "Description"
            isEditable: true
            items: root.vm.FilterValues
            selectedItem: root.vm.SelectedFilterValue
            onEdited: root.vm.SelectedFilterValue = selectedItem
        }
        AppButton {
            StarGrid.column: 2
            StarGrid.row: 5
            automationId: "btnClear"
            text: "Clear"
            onClicked: root.vm.SelectedFilterValue = undefined
        }
    }
    ScannedPalletDetailControl { vm: root.vm }
    RoundBox {
        id: place

        StackBox.expand: true
        StackBox.preferredHeight: 100
        padding: [4, 0]
        visible: !mainFilter.hidesMap
    }
    StarGrid {
        columns: "*,auto"
        padding: 6

        StackBox {
            StarGrid.columnSpan: root.width < 760 ? 2 : 1
            orientation: Qt.Horizontal

            CaptionLabel { text: "Filter/Highlight:" }
            CaptionLabel { text: root.vm.SelectedFilterType ? `${root.vm.SelectedFilterType.Description}:` : "" }
            CaptionLabel { bold: true; text: root.vm.SelectedFilterValue?.Code }
        }
        StackBox {
            id: buttonRow

            StarGrid.column: 1
            StarGrid.row: root.width < 760 ? 1 : 0
            orientation: Qt.Horizontal
        }
    }
    LocationHistoryPopup { history: root.vm.History }
}
