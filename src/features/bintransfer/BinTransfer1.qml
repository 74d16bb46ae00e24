import QtQuick
import Quorvel.Design
import Quorvel.Features.Bintransfer

/// The details of the docket.
ScrollColumn {
    id: step

    required property BinTransferViewModel vm

    component DescribedSelect: ComboSelect {
        StarGrid.column: 1
        displayMember: "Description"
    }

    StarGrid {
        columns: "35*,65*"
        padding: 10
        rowSpacing: 10

        CaptionLabel { text: "Transfer Type" }
        OptionGroup {
            StarGrid.column: 1
            automationId: "rdoTransferType"
            items: step.vm.TransferTypeCollection
            selectedItem: step.vm.TransferTypeCollection[step.vm.SelectedTransferType]
            onEdited: step.vm.SelectedTransferType = Array.from(items).indexOf(selectedItem)
        }
        CaptionLabel { StarGrid.row: 1; text: "Site From" }
        DescribedSelect {
            StarGrid.row: 1
            automationId: "ddlSiteFrom"
            items: step.vm.SiteCollection
            selectedItem: step.vm.SelectedSiteFrom
            watermark: "Select Site"
            onEdited: step.vm.SelectedSiteFrom = selectedItem
        }
        CaptionLabel { StarGrid.row: 2; text: "Site To" }
        DescribedSelect {
            StarGrid.row: 2
            automationId: "ddlSiteTo"
            items: step.vm.ReceivingSiteCollection
            selectedItem: step.vm.SelectedSiteTo
            visible: !step.vm.IsLoadout
            onEdited: step.vm.SelectedSiteTo = selectedItem
        }
        DescribedSelect {
            StarGrid.row: 2
            automationId: "ddlThirdParty"
            items: step.vm.ThirdPartyCollection
            selectedItem: step.vm.SelectedThirdParty
            visible: step.vm.IsLoadout
            onEdited: step.vm.SelectedThirdParty = selectedItem
        }
        CaptionLabel { StarGrid.row: 3; text: "Trucking Co." }
        DescribedSelect {
            StarGrid.row: 3
            automationId: "ddlTruckingCompany"
            items: step.vm.TruckingCompaniesCollection
            selectedItem: step.vm.SelectedTruckingCompany
            watermark: "Select Trucking Company"
            onEdited: step.vm.SelectedTruckingCompany = selectedItem
        }
        CaptionLabel { StarGrid.row: 4; text: "Docket Number" }
        EntryField {
            StarGrid.column: 1
            StarGrid.row: 4
            automationId: "txtDocketNumber"
            numericKeyboard: true
            placeholder: "Enter Docket Number"
            text: step.vm.DocketNumber
            onEdited: step.vm.DocketNumber = text
        }
        CaptionLabel { StarGrid.row: 5; text: "Load Date" }
        DateField {
            StarGrid.column: 1
            StarGrid.row: 5
            automationId: "dtpLoadDate"
            date: step.vm.LoadDate
            onEdited: if (!Dates.isNone(date)) step.vm.LoadDate = date
        }
        CaptionLabel { StarGrid.row: 6; text: "Note" }
        EntryField {
            StarGrid.column: 1
            StarGrid.row: 6
            automationId: "txtNote"
            text: step.vm.Note
            onEdited: step.vm.Note = text
        }
    }
}
