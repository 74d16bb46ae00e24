pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Temperatures
import Quorvel.Locations

/// Pallet after pallet with its temperatures, and the batches that wait.
ScrollColumn {
    id: root

    required property PalletTemperatureViewModel vm

    component TemperatureField: NumberField {
        decimals: 4
        isOptional: true
        onCompleted: text => {
            if (!root.vm.isLabel(text))
                return;
            clear();
            Entries.handOverAsScan(text);
        }
    }

    padding: 6

    SectionPanel {
        title: "Pallet/Location"

        StarGrid {
            columns: "auto,*,auto,*"

            CaptionLabel { text: "Pallet No." }
            EntryField {
                function lookUpIfLeft() {
                    if (!activeFocus && isUnfinished && root.vm.isLabel(typed))
                        finish(typed);
                }

                StarGrid.column: 1
                automationId: "txtPalletNumber"
                lineIsScan: true
                numberLength: 8
                numericKeyboard: true
                text: root.vm.PalletNumber
                // The temperatures typed next are its own, with or without Return. The tap that begins them comes first:
                // the look-up covers the page.
                onActiveFocusChanged: Qt.callLater(lookUpIfLeft) // qmllint disable
                onEdited: root.vm.OnPalletNumber_Edited(text)
            }
            CaptionLabel { StarGrid.column: 2; text: "Location" }
            RoundBox {
                StarGrid.column: 3
                color: "orange"
                padding: [4, 0]
                radius: Theme.radius

                CaptionLabel {
                    automationId: "txtLocation"
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                    text: root.vm.Location
                    textColor: "black"
                }
            }
        }
    }
    SectionPanel {
        StackBox.expand: true
        title: "Temperatures"

        StarGrid {
            columns: "auto,*,auto,*,auto"

            CaptionLabel { text: "Int." }
            TemperatureField {
                StarGrid.column: 1
                automationId: "txtInternal"
                nextField: external
                number: root.vm.Internal
                onEdited: root.vm.Internal = number
            }
            CaptionLabel { StarGrid.column: 2; text: "Ext." }
            TemperatureField {
                id: external

                StarGrid.column: 3
                automationId: "txtExternal"
                number: root.vm.External
                onEdited: root.vm.External = number
            }
            AppButton {
                StarGrid.column: 4
                StarGrid.minimumWidth: 80
                automationId: "btnAddPallet"
                look: Theme.secondButtonStyle
                text: "Add"
                onClicked: root.vm.OnPallet_Added()
            }
        }
        TemperatureGrid {
            objectName: "gridScannedPallet"
            followsLast: true
            rows: root.vm.ScannedPalletList
            onDeleted: row => root.vm.OnPalletDeleteCommand(row)

            GridColumn { field: "PalletNumber"; header: "Pallet Number" }
            GridColumn { header: "Ext."; value: row => Numbers.show(row.External) }
            GridColumn { header: "Int."; value: row => Numbers.show(row.Internal) }
        }
    }
    SectionPanel {
        title: "Batched"

        StarGrid {
            columns: "40*,30*,30*"

            CountBox {
                automationId: "lblBatchAll"
                caption: "Batched Count:"
                color: "lightyellow"
                value: root.vm.BatchCount
                onTapped: root.vm.ShowBatchedPopup()
            }
            AppButton {
                StarGrid.column: 1
                automationId: "btnSave"
                look: Theme.secondButtonStyle
                text: "Save"
                onClicked: root.vm.PalletTemp_SaveCommand()
            }
            AppButton {
                StarGrid.column: 2
                automationId: "btnSendAll"
                look: Theme.standardButtonStyle
                text: "Send All"
                onClicked: root.vm.PalletTemp_SendAllCommand()
            }
        }
    }
}
