pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Fruitloss
import Quorvel.Rework

/// What is booked for the chosen line: function and reasons, and the quantities.
StackBox {
    id: column

    required property FruitLossViewModel vm

    /// An emptied one counts as 0.
    component Quantity: NumberField {
        isOptional: true
        onCompleted: column.vm.IsMovementValid()
    }

    SectionPanel {
        active: column.vm.IsUserSelectionEnabled && !column.vm.IsSaveUnfinished
        title: "USER SELECTION"

        FormGrid {
            columns: "35*,65*"

            CaptionLabel { text: "Function" }
            ComboSelect {
                automationId: "cmbFunction"
                displayMember: "Description"
                items: column.vm.RepackTypes
                listWidth: 260
                selectedItem: column.vm.SelectedRepackType
                watermark: "Select Repack Function"
                onEdited: {
                    column.vm.SelectedRepackType = selectedItem;
                    column.vm.IsUserSelectionValid();
                }
            }
            CaptionLabel { text: "Loss Code(s):" }
            LossCodeSelect { losses: column.vm.Losses }
            CaptionLabel { text: "Loss Reason:" }
            LossReasonSelect { losses: column.vm.Losses }
            CaptionLabel { text: "Abandon" }
            ComboSelect {
                automationId: "cmbAbandon"
                displayMember: "Code"
                hasCodeColumn: true
                items: column.vm.Abandons
                selectedItem: column.vm.SelectedAbandon
                watermark: "Select Abandon"
                onEdited: {
                    column.vm.SelectedAbandon = selectedItem;
                    column.vm.AdandonCheck();
                }
            }
            CaptionLabel { text: "Reason" }
            TextArea {
                automationId: "txtNotes"
                text: column.vm.Notes
                onEdited: column.vm.Notes = text
            }
            TickBox {
                StarGrid.columnSpan: 2
                automationId: "chkDonor"
                checked: column.vm.IsDonor
                text: "Donor"
                onEdited: column.vm.IsDonor = checked
            }
        }
    }
    SectionPanel {
        active: column.vm.IsMovementEnabled && !column.vm.IsSaveUnfinished
        title: "MOVEMENT"

        StarGrid {
            columns: "30*,35*,35*"

            CaptionLabel { StarGrid.column: 1; text: "Full Packs" }
            CaptionLabel { StarGrid.column: 2; text: "Fruit Pieces" }
            CaptionLabel { StarGrid.row: 1; text: "CHECKED" }
            Quantity {
                StarGrid.column: 1
                StarGrid.row: 1
                automationId: "txtFullPacksChecked"
                number: column.vm.FullPacksChecked
                onEdited: column.vm.FullPacksChecked = number ?? 0
            }
            Quantity {
                StarGrid.column: 2
                StarGrid.row: 1
                automationId: "txtFruitPiecesChecked"
                number: column.vm.FruitPiecesChecked
                onEdited: column.vm.FruitPiecesChecked = number ?? 0
            }
            CaptionLabel { StarGrid.row: 2; text: "LOSS" }
            Quantity {
                StarGrid.column: 1
                StarGrid.row: 2
                automationId: "txtFullPacksLoss"
                number: column.vm.FullPacksLoss
                onEdited: column.vm.FullPacksLoss = number ?? 0
            }
            Quantity {
                StarGrid.column: 2
                StarGrid.row: 2
                automationId: "txtFruitPiecesLoss"
                number: column.vm.FruitPiecesLoss
                onEdited: column.vm.FruitPiecesLoss = number ?? 0
            }
        }
    }
}
