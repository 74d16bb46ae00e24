import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers
import Quorvel.Pallets

/// The truck of a transfer, and the pallets that go onto it.
StackBox {
    id: panel

    required property PalletTransferViewModel vm

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        TransferLine {
            caption: "Trucking Co."

            TruckCompanySelect { StackBox.expand: true; automationId: "ddlTruckCompany"; truck: panel.vm.Truck }
        }
        TransferLine {
            caption: "Truck No"

            TruckNumberEntry {
                StackBox.expand: true
                StackBox.preferredWidth: 100
                automationId: "txtTruckNumber"
                nextField: temperature
                truck: panel.vm.Truck
            }
            CaptionLabel { text: "Temp" }
            EntryField {
                id: temperature

                StackBox.preferredWidth: 70
                automationId: "txtTemperature"
                longestScan: 6
                numericKeyboard: true
                text: panel.vm.Temperature
                onEdited: panel.vm.Temperature = text
            }
        }
        TransferLine {
            caption: "Notes"

            EntryField {
                StackBox.expand: true
                automationId: "txtNotes"
                text: panel.vm.Notes
                onEdited: panel.vm.Notes = text
            }
        }
        TransferPallets { vm: panel.vm }
    }
    ActionBar {
        AppButton {
            automationId: "btnSave"
            look: Theme.secondButtonStyle
            text: "Save"
            onClicked: panel.vm.ProcessSave()
        }
        AppButton {
            automationId: "btnClear"
            look: Theme.secondButtonStyle
            text: "Clear"
            onClicked: panel.vm.ProcessClear()
        }
        AppButton {
            automationId: "btnCommit"
            look: Theme.standardButtonStyle
            text: "Commit"
            onClicked: panel.vm.ProcessCommitAndPrint()
        }
    }
}
