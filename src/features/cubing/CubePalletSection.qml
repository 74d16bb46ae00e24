import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Cubing

/// The source or the destination: its entry, dry matter, packs and material. What is placed in it stands below them.
SectionPanel {
    id: section

    required property CubingViewModel vm
    required property bool isSource
    property string caption: "Pallet"
    /// Stands beside the entry.
    property alias button: buttonRow.data

    readonly property var pallet: isSource ? vm.SelectedSourcePallet : vm.SelectedDestPallet

    extras: [
        DryMatterChip {
            automationId: section.isSource ? "lblSourceDryMatter" : "lblDestDryMatter"
            isSame: section.vm.IsSameDryMatter
            pallet: section.pallet
        },
        CaptionLabel {
            StackBox.minimumWidth: 40
            automationId: section.isSource ? "lblSourcePacks" : "lblDestPacksString"
            horizontalAlignment: Text.AlignRight
            look: Theme.defaultBoldLabelStyle
            text: section.isSource ? section.vm.SourcePalletPacks : section.vm.DestPalletPacks
            textColor: section.headerInk
        }
    ]

    StackBox {
        orientation: Qt.Horizontal

        CaptionLabel { text: section.caption }
        PalletNumberEntry {
            StackBox.expand: true
            automationId: section.isSource ? "txtSourcePallet" : "txtDestPallet"
            hasClearButton: true
            text: section.isSource ? section.vm.SourcePalletNumber : section.vm.DestPalletNumber
            onCompleted: text => section.isSource ? section.vm.SourcePalletNumber_CompletedCommand(text)
                                                  : section.vm.DestPalletNumber_CompletedCommand(text)
            onEdited: section.vm[section.isSource ? "SourcePalletNumber" : "DestPalletNumber"] = text
        }
        StackBox {
            id: buttonRow

            visible: children.length > 0
        }
    }
    CaptionLabel { look: Theme.captionBoldLabelStyle; text: "Material" }
    PalletMaterialStrip { pallet: section.pallet }
}
