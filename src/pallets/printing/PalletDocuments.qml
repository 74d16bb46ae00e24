import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The documents of a pallet, each with a tick when it is to be printed.
StackBox {
    id: documents

    required property PalletPrintingViewModel vm

    spacing: 12

    TickBox {
        automationId: "chkPalletCard"
        text: "Pallet Card"
        checked: documents.vm.IsPrintPalletCard
        onEdited: documents.vm.IsPrintPalletCard = checked
    }
    TickBox {
        automationId: "chkGrower"
        text: "Grower Summary"
        checked: documents.vm.IsPrintGrowerSummary
        onEdited: documents.vm.IsPrintGrowerSummary = checked
    }
    TickBox {
        automationId: "chkBaseLabel"
        text: "Base Label"
        visible: documents.vm.ShowBaseLabel
        checked: documents.vm.IsPrintBaseLabel
        onEdited: documents.vm.IsPrintBaseLabel = checked
    }
    TickBox {
        automationId: "chkCornerBoard"
        text: "Corner Board"
        checked: documents.vm.IsPrintCornerBoard
        onEdited: documents.vm.IsPrintCornerBoard = checked
    }
}
