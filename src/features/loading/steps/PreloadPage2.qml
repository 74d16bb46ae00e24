import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// The pallet step of the preload: where pallets are put, and which are on the envelope.
StackBox {
    id: step

    required property PalletLoadPreLoadViewModel vm
    readonly property PreloadLocation location: vm.Location

    padding: 10

    StarGrid {
        columns: "auto,*,auto"

        CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "Location" }
        StackBox {
            StarGrid.column: 1
            orientation: Qt.Horizontal
            spacing: 3

            Part { automationId: "lblRoom"; name: "Room"; text: step.location.RoomText }
            Part { text: "/" }
            Part { automationId: "lblRow"; name: "Row"; text: step.location.RowText }
            Part { text: "/" }
            Part { automationId: "lblLevel"; name: "Level"; text: step.location.LevelText }
            Part { text: "/" }
            Part { automationId: "lblColumn"; name: "Column"; text: step.location.ColumnText }
            JexIcon { color: Theme.accent; iconSource: "check"; size: 20; visible: step.location.IsInForce }
        }
        AppButton {
            StarGrid.column: 2
            StarGrid.preferredWidth: 52
            automationId: "btnManualLocation"
            enabled: step.vm.IsNotBusy
            iconSource: "keyboard.png"
            look: Theme.secondButtonStyle

            onClicked: step.location.SetManualLocation()
        }
        CaptionLabel {
            StarGrid.align: Qt.AlignLeft
            StarGrid.preferredWidth: 58
            StarGrid.row: 1
            look: Theme.defaultBoldLabelStyle
            text: "Pallet"

            CountBadge { count: step.vm.TotalPallets }
        }
        EnvelopePalletEntry { StarGrid.column: 1; StarGrid.columnSpan: 2; StarGrid.row: 1; vm: step.vm }
    }
    EnvelopePalletGrid {
        id: pallets

        readonly property bool isNarrow: width < 450

        StackBox.expand: true
        headerHeight: isNarrow ? 44 : 30
        vm: step.vm

        GridColumn { field: "PalletNumber"; header: "Pallet"; minimumWidth: 92 }
        GridColumn { field: "LoadoutPriority"; header: "LOP"; minimumWidth: 44 }
        GridColumn { field: "CurrentProtocolCode"; header: "Protocol"; minimumWidth: 76 }
        GridColumn { field: "PackCategory"; header: "Pack Cat"; minimumWidth: pallets.isNarrow ? 54 : 80 }
        GridColumn { field: "FruitSize"; header: "Size"; minimumWidth: 44 }
        GridColumn {
            alignment: Qt.AlignHCenter
            field: "PackStatusImage"
            header: "Pack Status"
            kind: GridColumn.Image
            minimumWidth: pallets.isNarrow ? 62 : 104
        }
    }
    AppButton {
        StackBox.align: Qt.AlignRight
        StackBox.minimumWidth: 140
        automationId: "btnPreverify"
        text: "Preverify"

        onClicked: step.vm.OnPreverifyCommand()
    }

    /// Pale while it shows only its own name.
    component Part: CaptionLabel {
        property string name: "/"

        bold: text !== name
        lines: 1
        textColor: text === name ? Theme.mutedInk : Theme.ink
    }
}
