import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Enquiry
import Quorvel.Pallets

/// The packs of the pallet, to be ticked off or chosen for printing.
StackBox {
    id: tab

    required property EnquiryViewModel vm

    padding: 10

    Connections {
        target: tab.vm
        function onScrollToPack(pack: PackViewModel) {
            packs.scrollToItem(pack);
        }
    }
    Halves {
        StackBox.expand: false
        equal: false

        StackBox {
            orientation: Qt.Horizontal

            CaptionLabel {
                StackBox.align: Qt.AlignVCenter
                text: AppResources.Seq__No_
            }
            PackNumberEntry {
                id: sequence

                StackBox.preferredWidth: 80
                automationId: "txtSequenceNo"
                onCompleted: text => {
                    tab.vm.OnSequenceNo_Completed(text);
                    sequence.clear();
                }
            }
            RoundBox {
                StackBox.preferredWidth: 90
                borderColor: "#d8dfe5"
                borderWidth: 1
                color: "gold"
                radius: 6

                CaptionLabel {
                    automationId: "lblPackCount"
                    fontSize: 26
                    horizontalAlignment: Text.AlignHCenter
                    text: tab.vm.PackCount
                }
            }
            SegmentBar {
                automationId: "segmentMode"
                selectedIndex: tab.vm.SelectedMode
                texts: [AppResources.Validate, AppResources.View_Print]
                onEdited: tab.vm.SelectedMode = selectedIndex
            }
        }
        JexPillContainer {
            StackBox.expand: true
            visible: tab.vm.Pallet.IsPackhouse

            JexPillItemSelect {
                automationId: "ddlPrinterGroup"
                flyoutDataSource: tab.vm.TarselPrinterGroupCollection
                selectedValue: tab.vm.SelectedTarselPrinterGroup
                onEdited: tab.vm.SelectedTarselPrinterGroup = selectedValue
            }
        }
    }
    StackBox {
        orientation: Qt.Horizontal

        TickBox {
            StackBox.expand: true
            automationId: "chkIsSelectedPacks"
            checked: tab.vm.IsSelectedPacks
            text: AppResources.Show_Selected_Packs_Only
            onEdited: tab.vm.IsSelectedPacks = checked
        }
        AppButton {
            automationId: "btnClear"
            look: Theme.linkButtonStyle
            text: AppResources.Clear
            onClicked: tab.vm.OnReset_Selection()
        }
        AppButton {
            automationId: "btnPrint"
            text: AppResources.PRINT
            onClicked: tab.vm.OnPacks_PrintButtonClicked()
        }
    }
    DataGrid {
        id: packs

        StackBox.expand: true
        objectName: "grdAllPacks"
        filter: {
            tab.vm.FilterText; // a change of it asks for every row again
            return row => tab.vm.FilterRecords(row);
        }
        frozenColumns: 2
        rowStyle: row => row.IsSelected ? Theme.gridActiveRowColor : undefined
        rows: tab.vm.Transactions
        sortable: true
        onTapped: row => {
            row.IsSelected = !row.IsSelected;
            tab.vm.OnRefresh_PackCount();
        }

        GridColumn { field: "IsSelected"; kind: GridColumn.Check; sortable: false; width: 50 }
        GridColumn { header: AppResources.Seq__; field: "Sequence"; width: 70 }
        GridColumn { header: AppResources.Pack_No; field: "PackNumber"; minimumWidth: 150; sizer: GridColumn.Fill }
        GridColumn { header: AppResources.Packrun; field: "Packrun"; minimumWidth: 120 }
        GridColumn { header: AppResources.Grower; field: "Grower"; minimumWidth: 100 }
        GridColumn { header: AppResources.MA; field: "MaturityArea" }
    }
}
