import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers
import Quorvel.Pallets

/// From where to where a transfer goes, its number and its signatures.
ScrollColumn {
    id: panel

    required property PalletTransferViewModel vm

    padding: 10

    onVisibleChanged: toTop()

    TransferLine {
        caption: "Transfer Type"

        OptionGroup {
            StackBox.expand: true
            automationId: "rgTransferType"
            enabled: panel.vm.TransferFieldsEditable
            items: ["Internal", "External"]
            selectedItem: panel.vm.IsExternal ? "External" : "Internal"
            onEdited: panel.vm.IsExternal = selectedItem === "External"
        }
        IconButton {
            automationId: "imgPIPSChecklist"
            enabled: panel.vm.IsPIPSChecklistEnabled
            iconSource: "checklist_colour.png"
            size: 32
            onClicked: panel.vm.OpenChecklist()
        }
    }
    TransferLine {
        caption: "Src. Site"

        TransferChoice {
            automationId: "ddlSendingSite"
            enabled: panel.vm.TransferFieldsEditable
            items: panel.vm.SiteCollection
            selectedItem: panel.vm.SendingSite
            onEdited: panel.vm.SendingSite = selectedItem
        }
    }
    TransferLine {
        caption: "Src. Supplier"

        TransferChoice {
            automationId: "ddlSendingSupplier"
            enabled: false
            items: panel.vm.SupplierCollection
            selectedItem: panel.vm.SendingSupplier
        }
    }
    TransferLine {
        caption: "Dest. Site"

        TransferChoice {
            automationId: "ddlReceivingSite"
            enabled: panel.vm.TransferFieldsEditable || !panel.vm.ReceivingSite // a transfer looked up may have none
            items: panel.vm.SiteCollectionExcludingSource
            selectedItem: panel.vm.ReceivingSite
            visible: panel.vm.IsInternal
            onEdited: panel.vm.ReceivingSite = selectedItem
        }
        TransferChoice {
            automationId: "ddlExReceivingSite"
            items: panel.vm.ExSiteCollectionExcludingSource
            selectedItem: panel.vm.ExReceivingSite
            visible: panel.vm.IsExternal
            onEdited: panel.vm.ExReceivingSite = selectedItem
        }
    }
    TransferLine {
        caption: "Dest. Supplier"

        TransferChoice {
            automationId: "ddlReceivingSupplier"
            enabled: false
            items: panel.vm.SupplierCollection
            selectedItem: panel.vm.ReceivingSupplier
        }
    }
    TransferLine {
        caption: "Pallet Count"

        NumberField {
            StackBox.expand: true
            automationId: "txtPalletCount"
            number: panel.vm.PalletCount
            onEdited: panel.vm.PalletCount = number
        }
    }
    TransferLine {
        caption: "Transfer No."
        enabled: panel.vm.EnableCreate

        TransferNumberEntry { submits: create; vm: panel.vm }
        AppButton {
            id: create

            StackBox.preferredWidth: 70
            automationId: "btnCreate"
            look: Theme.standardButtonStyle
            text: "New"
            onClicked: panel.vm.ProcessCreate()
        }
    }
    StackBox {
        enabled: panel.vm.IsNotBusy

        SignatureBlock {
            caption: "Driver signature (Only sent on Commit)"
            sheet: panel.vm.Signatures
            type: SignatureSheet.Driver
        }
        SignatureBlock {
            caption: "Prepared By (Only sent on Commit)"
            sheet: panel.vm.Signatures
            type: SignatureSheet.PreparedBy
        }
        SignatureBlock {
            caption: "PIPS Verified (Only sent on Commit)"
            sheet: panel.vm.Signatures
            type: SignatureSheet.PIPSVerified
        }
    }
}
