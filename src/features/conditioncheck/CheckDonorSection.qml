import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck
import Quorvel.Pallets
import Quorvel.Rework

/// The pallet that makes up the packs of a passed line: which it is, its line, and the packs taken.
SectionPanel {
    id: donor

    required property ConditionCheckViewModel vm

    active: vm.IsDonorPalletEnabled
    automationId: "containerDonorPallet"
    extras: [
        CaptionLabel { bold: true; text: donor.vm.DonorDryMatter; textColor: donor.headerInk },
        SectionButton {
            automationId: "imgSearch"
            iconSource: "search"
            section: donor
            onClicked: donor.vm.ScannedPack_ViewCommand()
        }
    ]
    title: "DONOR PALLET"

    CheckPalletEntry {
        automationId: "txtDOnor"
        holdsId: "btnDonorHold"
        material: donor.vm.DonorMaterial
        number: donor.vm.DonorPalletNumber
        onCompleted: text => donor.vm.PalletNumber_CompletedCommand(text)
        onEdited: text => donor.vm.DonorPalletNumber = text
        onHoldsRequested: donor.vm.DonorPallet_HoldCommand()
    }
    StarGrid {
        columns: "*,*"

        InfoTile {
            backColor: "whitesmoke"
            caption: "Source Dry Matter"
            value: donor.vm.SourceDryMatter
            valueHeight: 36
            valueSize: 26
        }
        InfoTile {
            StarGrid.column: 1
            backColor: donor.vm.IsDryMatterDifferent ? "lightsalmon" : "whitesmoke"
            caption: "Donor Dry Matter"
            value: donor.vm.DonorDryMatter
            valueSize: 26
        }
    }
    CheckedLinesGrid {
        StackBox.expand: true
        hasStatusColours: false
        hasStatusColumn: false
        objectName: "gridDonorGrowerLines"
        rowHeight: 45
        rows: donor.vm.DonorGrowerLines
        selectedItem: donor.vm.SelectedDonorGrowerLine
        onSelected: row => donor.vm.DonorLineSelected(row)
    }
    StarGrid {
        columns: "auto,70,auto,*"

        CaptionLabel { text: "Seq No." }
        PackNumberEntry {
            StarGrid.column: 1
            automationId: "txtSeqNo"
            hasClearButton: true
            text: donor.vm.SeqNo
            onCompleted: text => donor.vm.PackNumber_CompletedCommand(text)
            onEdited: donor.vm.SeqNo = text
        }
        CaptionLabel { StarGrid.column: 2; text: "Pack No." }
        PackNumberEntry {
            StarGrid.column: 3
            automationId: "txtPackNumber"
            hasClearButton: true
            text: donor.vm.PackNo
            onCompleted: text => donor.vm.PackNumber_CompletedCommand(text)
            onEdited: donor.vm.PackNo = text
        }
    }
}
