import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Holds

WorkScreen {
    id: root

    readonly property PalletInternalHoldsViewModel vm: page.viewModel as PalletInternalHoldsViewModel
    readonly property bool isLow: Window.height < Theme.lowHeight
    readonly property int switchWidth: width < 1000 ? 80 : 150

    choices: BarPicker {
        automationId: "cboMaterialGroup"
        displayMember: "MaterialGroupDescription"
        hint: "Material Group"
        items: root.vm.Header.MaterialGroups
        selectedItem: root.vm.Header.SelectedMaterialGroup
        watermark: "Select Material Group"
        onChosen: item => root.vm.Header.SelectedMaterialGroup = item
    }

    PanelColumns {
        id: panels

        StackBox.expand: true
        shares: root.isLow ? [40, 60] : [33, 67]
        // The title names the pallet that was scanned: its holds may stay in front.
        scanned: panels.shown
        titles: [root.vm.ShownPalletNumber || "Pallet", "Holds"]

        ScrollColumn {
            padding: 0

            SectionPanel {
                automationId: "containerPallet"
                title: "PALLET DETAILS"

                StarGrid {
                    columns: "30*,70*"

                    CaptionLabel { text: "Pallet" }
                    EntryField {
                        StarGrid.column: 1
                        automationId: "txtPallet"
                        numberLength: 8
                        numericKeyboard: true
                        text: root.vm.PalletNumber
                        onCompleted: text => root.vm.OnPalletNumber_Completed(text)
                        onEdited: root.vm.PalletNumber = text
                    }
                }
                MaterialStrip { text: root.vm.Material }
                StackBox {
                    equal: true
                    orientation: Qt.Horizontal

                    Tile { backColor: "gold"; caption: "Pack Count"; value: root.vm.PackCount }
                    Tile { backColor: "palegreen"; caption: "OK Until ISO"; value: root.vm.OkUntilISO }
                }
            }
            // The holds come first where the lines would push them out of sight.
            StarGrid {
                StackBox.expand: true
                rows: root.isLow ? "auto,*" : "*,auto"

                SectionPanel {
                    StarGrid.row: root.isLow ? 1 : 0
                    automationId: "containerGrowerLines"
                    title: "GROWER LINES"

                    DataGrid {
                        StackBox.expand: true
                        fitContent: true
                        objectName: "gridGrowerLines"
                        rowHeight: root.isLow ? 30 : Theme.gridRowHeight
                        rows: root.vm.GrowerLines
                        selectionMode: DataGrid.Single
                        sizer: GridColumn.Star

                        GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: "Packrun"; minimumWidth: 60 }
                        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs"; minimumWidth: 40 }
                        GridColumn { alignment: Qt.AlignHCenter; field: "Fruit"; header: "Fruit"; minimumWidth: 40 }
                    }
                }
                SectionPanel {
                    StarGrid.row: root.isLow ? 0 : 1
                    automationId: "containerCurrentHolds"
                    title: "CURRENT HOLDS"

                    Tile { backColor: "lightblue"; caption: "Internal"; value: root.vm.InternalHoldsString }
                }
            }
        }
        SectionPanel {
            StarGrid.column: 1
            active: root.vm.ShownPalletNumber !== ""
            automationId: "containerUserSelection"
            title: "OPTIONS"

            DataGrid {
                StackBox.expand: true
                objectName: "gridInternalHolds"
                rowHeight: root.isLow ? Theme.touchHeight : Theme.gridRowHeight
                rows: root.vm.InternalHolds

                GridColumn { field: "Code"; header: "Code"; sizer: GridColumn.Fixed; width: panels.isNarrow ? 80 : 100 }
                GridColumn { field: "Description"; header: "Description"; sizer: GridColumn.Fill }
                HoldSwitch {
                    field: "IsAdded"
                    header: "Add"
                    width: root.switchWidth
                    onEdited: row => root.vm.OnHoldSwitched(row.ID)
                }
                HoldSwitch {
                    field: "IsRemoved"
                    header: "Remove"
                    width: root.switchWidth
                    onEdited: row => root.vm.OnHoldSwitched(row.ID)
                }
            }
            StackBox {
                equal: true
                orientation: root.isLow ? Qt.Horizontal : Qt.Vertical

                Tile { backColor: "lightgreen"; caption: "Add"; value: root.vm.InternalHoldsAdded }
                Tile { backColor: "lightcyan"; caption: "Remove"; value: root.vm.InternalHoldsRemoved }
            }
            ClearAndSave {
                clearId: "btnClearAll"
                onClearClicked: root.vm.ClearAllHolds()
                onSaveClicked: root.vm.SetPalletInternalHolds()
            }
        }
    }

    component Tile: InfoTile {
        valueHeight: 38
        valueSize: 26
    }
    component HoldSwitch: GridColumn {
        alignment: Qt.AlignHCenter
        editable: true
        kind: GridColumn.Switch
        sizer: GridColumn.Fixed
    }
}
