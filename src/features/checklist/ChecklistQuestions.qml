import QtQuick
import Quorvel.Design
import Quorvel.Features.Checklist

/// The four parts of the checklist, each with its questions and a place for comments.
StackBox {
    id: list

    required property IndustryPIPSChecklistViewModel vm

    spacing: 2

    Band { title: "PALLETS" }
    Lines { model: list.vm.itemsOf(IndustryPIPSChecklistViewModel.PalletLists) }
    StarGrid {
        columns: "auto,auto,*"
        padding: [6, 2]

        CaptionLabel { text: "ZOVEVA approved person:" }
        CaptionLabel { StarGrid.column: 1; text: "Name" }
        EntryField {
            StarGrid.column: 2
            automationId: "txtZOVEVAApprovedPerson"
            maximumLength: 28
            placeholder: "Enter Name Here"
            text: list.vm.ZovevaApprovedPerson

            onEdited: list.vm.ZovevaApprovedPerson = text
        }
    }
    Comments {
        automationId: "txtPalletListComments"
        text: list.vm.PalletListComments

        onEdited: list.vm.PalletListComments = text
    }

    Band { title: "COOLSTORAGE/MARSHALLING/LOADING AREAS" }
    Lines { model: list.vm.itemsOf(IndustryPIPSChecklistViewModel.LoadingAreas) }
    Comments {
        automationId: "txtLoadingAreaComments"
        text: list.vm.LoadingAreasComments

        onEdited: list.vm.LoadingAreasComments = text
    }

    Band { title: "PALLET CHECKS" }
    Lines { model: list.vm.itemsOf(IndustryPIPSChecklistViewModel.PalletChecks) }
    Value { caption: "Temperature/s taken as required?"; value: list.vm.Temperature + " °C" }
    Comments {
        automationId: "txtPalletCHeckComments"
        text: list.vm.PalletCheckComments

        onEdited: list.vm.PalletCheckComments = text
    }

    Band { title: "PRODUCT - TRUCK / CONTAINER" }
    Lines { model: list.vm.itemsOf(IndustryPIPSChecklistViewModel.Transport) }
    StackBox {
        spacing: 2
        visible: list.vm.IsPointCheckCompletedVisible

        ChecklistLine { enabled: false; modelData: list.vm.PestProofing }
        Lines { model: list.vm.itemsOf(IndustryPIPSChecklistViewModel.PointCheck) }
        CaptionLabel {
            fontSize: Theme.captionSize
            text: "   -   Inside/outside doors" + "   -   Right side" + "   -   Left side" + "   -   Front wall"
                + "   -   Ceiling/Roof" + "   -   Floor (inside)" + "   -   Motor area"
        }
        Lines { model: list.vm.itemsOf(IndustryPIPSChecklistViewModel.ContainerSeal) }
        Value {
            caption: "Temperature logger placed in container - Temperature Recorder No."
            value: list.vm.Details.TempRecorderNumber
        }
        Value { caption: "Customs Approved Permanent / Temporary Seal No"; value: list.vm.Details.TempSealNumber }
    }
    Comments {
        automationId: "txtTruckContainerComments"
        text: list.vm.TruckContainerComments

        onEdited: list.vm.TruckContainerComments = text
    }

    component Band: StarGrid {
        property alias title: heading.text

        color: Theme.inputFill
        columns: "*,56,56"
        padding: 6

        CaptionLabel { id: heading; bold: true }
        CaptionLabel { StarGrid.column: 1; bold: true; horizontalAlignment: Text.AlignHCenter; text: "YES" }
        CaptionLabel { StarGrid.column: 2; bold: true; horizontalAlignment: Text.AlignHCenter; text: "NO" }
    }
    component Lines: Repeater {
        delegate: ChecklistLine {}
    }
    component Value: StarGrid {
        property alias caption: captionLabel.text
        property alias value: valueLabel.text

        columns: "*,118"
        padding: [6, 8]

        CaptionLabel { id: captionLabel }
        CaptionLabel { id: valueLabel; StarGrid.column: 1; bold: true; horizontalAlignment: Text.AlignHCenter }
    }
    component Comments: TextArea {
        placeholder: "Comments: (record observations/any action taken if NO)"
    }
}
