import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers
import Quorvel.Pallets

/// Which transfer arrives, and what its sender has said of it.
ScrollColumn {
    id: panel

    required property PalletTransferViewModel vm

    padding: 10

    TransferLine {
        caption: "Rec. Site"

        TransferChoice {
            automationId: "ddlReceivingSite"
            items: panel.vm.SiteCollection
            selectedItem: panel.vm.ReceivingSite
            onEdited: panel.vm.ReceivingSite = selectedItem
        }
    }
    TransferLine {
        caption: "Transfer No."

        TransferNumberEntry { vm: panel.vm }
    }
    TransferLine {
        caption: "Rec. Transfer No."

        Shown { automationId: "txtReceiptNumber"; text: panel.vm.ReceiptNumber }
    }
    TransferLine {
        caption: "Send Site"

        TransferChoice {
            automationId: "ddlSendingSite"
            items: panel.vm.SiteCollection
            selectedItem: panel.vm.SendingSite
            onEdited: panel.vm.SendingSite = selectedItem
        }
    }
    TransferLine {
        caption: "Send Supplier"

        TransferChoice {
            automationId: "ddlSendingSupplier"
            enabled: false
            items: panel.vm.SupplierCollection
            selectedItem: panel.vm.SendingSupplier
        }
    }
    TransferLine {
        caption: "Received Date"

        Shown { automationId: "txtTransferDateDesc"; text: panel.vm.TransferDateDesc }
    }
    TransferLine {
        caption: "Trucking Co."

        TruckCompanySelect {
            StackBox.expand: true
            automationId: "ddlTruckCompany"
            columns: [{ member: "Description" }]
            displayMember: "Description"
            isEditable: false
            truck: panel.vm.Truck
        }
    }
    TransferLine {
        caption: "Truck Number"

        TruckNumberEntry {
            StackBox.expand: true
            automationId: "txtTruckNumber"
            readOnly: true
            truck: panel.vm.Truck
        }
    }
    TransferLine {
        caption: "Temperature"

        Shown { automationId: "txtTemperature"; enabled: false; text: panel.vm.Temperature }
    }
    TransferLine {
        caption: "Notes"

        TextArea {
            StackBox.expand: true
            automationId: "txtNotes"
            leastHeight: 100
            readOnly: true
            text: panel.vm.Notes
        }
    }

    component Shown: EntryField {
        StackBox.expand: true
        readOnly: true
    }
}
