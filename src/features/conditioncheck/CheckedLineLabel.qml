import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck
import Quorvel.Pallets

/// Names the pallet and the line that are judged, in the header of a section.
CaptionLabel {
    required property ConditionCheckViewModel vm
    required property SectionPanel section
    readonly property CCKGrowerLine line: vm.SelectedPalletGrowerLine

    bold: true
    text: line ? `${vm.SourcePalletNumber} / ${line.Packrun}` : ""
    textColor: section.headerInk
    visible: line !== null
}
