import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar

WorkScreen {
    id: root

    readonly property ScanOutViewModel vm: page.viewModel as ScanOutViewModel
    readonly property string receiver:
        vm.SelectedTransactionType === ScanOutViewModel.Loadout && vm.SelectedKpin ? " " + vm.SelectedKpin.Code : ""

    PanelColumns {
        StackBox.expand: true
        shares: [45, 55]
        // What is booked, and for whom, is named also while that panel is out of sight.
        titles: [root.vm.TransactionTypeCollection[root.vm.SelectedTransactionType] + root.receiver, "Sleeves"]
        working: root.vm.SleeveCount > 0 ? 1 : 0

        SectionPanel {
            title: "Transaction"

            RadidarLine {
                caption: "Transaction type:"

                SegmentBar {
                    StackBox.expand: true
                    automationId: "segTransactionType"
                    implicitWidth: 100
                    segmentWidth: (width - 4) / 3
                    selectedIndex: root.vm.SelectedTransactionType
                    texts: root.vm.TransactionTypeCollection
                    onEdited: root.vm.OnTransactionTypeChosen(selectedIndex)
                }
            }
            RadidarLine {
                caption: "Kpin:"

                ComboSelect {
                    StackBox.expand: true
                    automationId: "cboKpin"
                    displayMember: "Description"
                    enabled: root.vm.SelectedTransactionType !== ScanOutViewModel.CaneLoss
                    isEditable: true
                    items: root.vm.Kpins
                    selectedItem: root.vm.SelectedKpin
                    watermark: "Select Kpin"
                    onEdited: root.vm.OnKpinChosen(selectedItem)
                }
            }
            RadidarLine {
                caption: "Date:"

                DateField {
                    StackBox.expand: true
                    automationId: "txtLoDate"
                    date: root.vm.LoadoutDate
                    format: "dd/MMM/yyyy"
                    onEdited: root.vm.LoadoutDate = Dates.dayOf(date)
                }
            }
            RadidarEntry {
                automationId: "txtCollectedBy"
                caption: "Collected By:"
                placeholder: "Enter Collected By Name"
                text: root.vm.CollectedBy
                onEdited: text => root.vm.CollectedBy = text
            }
            RadidarEntry {
                automationId: "txtItemScan"
                caption: "Scan:"
                numberLength: 8
                placeholder: "Enter or Scan a Bin/Sleeve here"
                text: root.vm.ScanItem
                onCompleted: text => root.vm.OnItemEntered(text)
                onEdited: text => root.vm.ScanItem = text
            }
        }
        SectionPanel {
            StarGrid.column: 1
            title: "Sleeves"

            DataGrid {
                StackBox.expand: true
                objectName: "gridSleeves"
                rowHeight: 36
                rowStyle: row => row.IsSaveError ? { background: "palevioletred", color: "white" }
                    : row.IsSaved ? { color: Theme.dark ? "darkgray" : "gray" } : undefined
                rows: root.vm.Sleeves
                selectionMode: DataGrid.Single
                sizer: GridColumn.Star
                onLongPressed: row => root.vm.OnShowSaveMessage(row)

                GridColumn { field: "BinNumber"; header: "Bin No"; minimumWidth: 82 }
                GridColumn { field: "SleeveNumber"; header: "Sleeve No"; minimumWidth: 97 }
                GridColumn { field: "VarietyCode"; header: "Variety"; minimumWidth: 62 }
                GridColumn { field: "Kpin"; header: "Src. Kpin"; minimumWidth: 74 }
                GridColumn { field: "HarvestDate"; header: "Harvest Date"; minimumWidth: 105 }
            }
            StarGrid {
                columns: "*,*,*"

                StackBox {
                    spacing: 2

                    CaptionLabel { horizontalAlignment: Text.AlignHCenter; text: "Kpins: " }
                    KpinSummary { StackBox.expand: true; rows: root.vm.KpinSmys }
                }
                RadidarCount {
                    StarGrid.column: 1
                    automationId: "lblSleeveCount"
                    caption: "Sleeve cnt:"
                    value: root.vm.SleeveCount
                }
                RadidarCount {
                    StarGrid.column: 2
                    automationId: "lblBudCount"
                    caption: "Bud cnt:"
                    fill: "lightcyan"
                    value: root.vm.BudCount
                }
            }
        }
    }
    ActionBar {
        AppButton {
            automationId: "btnSave"
            look: Theme.primaryButtonStyle
            text: "  Save  "
            onClicked: root.vm.OnSave()
        }
    }
}
