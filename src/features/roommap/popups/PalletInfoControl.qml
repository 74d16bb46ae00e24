import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Pallets

/// All that is known of one of a location's pallets.
ScrollColumn {
    id: panel

    required property PalletInfoPopupViewModel vm
    readonly property var pallet: vm.PalletInfo
    readonly property bool isWide: width >= 600

    component Tile: IndicatorTile {
        StackBox.preferredHeight: 106
    }
    component Tiles: StackBox {
        equal: true
        orientation: Qt.Horizontal
        spacing: 4
    }
    component Holds: StackBox {
        property alias caption: captionLabel.text
        property alias holds: holdsLabel.text

        color: "#597eaa"
        orientation: Qt.Horizontal
        padding: 6

        CaptionLabel { id: captionLabel; StackBox.preferredWidth: 130; textColor: "white" }
        CaptionLabel {
            id: holdsLabel
            StackBox.expand: true
            bold: true
            fontSize: Theme.smallSize
            textColor: "white"
        }
    }

    spacing: 4

    StarGrid {
        columns: "auto,180,*,auto"

        CaptionLabel { bold: true; fontSize: Theme.smallSize; text: "Pallet: " }
        ComboSelect {
            StarGrid.column: 1
            automationId: "cbo"
            displayMember: "PalletNumber"
            fontSize: Theme.smallSize
            isEditable: false
            items: panel.vm.Pallets
            selectedItem: panel.vm.SelectedPallet
            onEdited: panel.vm.SelectedPallet = selectedItem
        }
        BusyDot { StarGrid.align: Qt.AlignLeft | Qt.AlignVCenter; StarGrid.column: 2; running: panel.vm.IsBusy }
        RMMaterialMnemonicControl {
            StarGrid.column: panel.isWide ? 3 : 0
            StarGrid.columnSpan: panel.isWide ? 1 : 4
            StarGrid.row: panel.isWide ? 0 : 1
            context: panel.pallet
        }
    }
    Tiles {
        Tile { caption: "LO Priority"; color: "#008000"; value: panel.pallet.LoadoutPriority }
        Tile { caption: "Dry Matter"; color: "#0000cd"; value: panel.pallet.DryMatter }
        Tile { caption: "Stor Char"; color: "#b8860b"; value: panel.pallet.StoringCharacteristic }
        Tile { caption: "Mat Ind"; color: "#9933ff"; value: panel.pallet.MaturityIndicator }
        Tile { caption: "LO Status"; color: "#c27ba0"; value: panel.pallet.LOStatus }
    }
    Tiles {
        Tile { caption: "RK Status"; color: "#3399cc"; value: panel.pallet.RKStatus }
        Tile { caption: "CC Status"; color: "#ef9a99"; value: panel.pallet.CCStatus }
        Tile { caption: "Pack Wk ISO"; color: "#e1bee7"; value: panel.pallet.PackISOWk }
        Tile { caption: "OK Until ISO Wk"; color: "#e06666"; value: panel.pallet.OkUntilISOWk }
        Tile { caption: "OK China ISO Wk"; color: "lightgreen"; value: panel.pallet.OKChinaISOWK }
        Tile { caption: "Order"; color: "#f6b26b"; note: panel.pallet.EnvelopeNumber; value: panel.pallet.OrderNumber }
    }
    Holds { caption: "  Market Holds"; holds: panel.pallet.MarketHolds }
    Holds { caption: "  Internal Holds"; holds: panel.pallet.InternalHolds }
    Holds { caption: "  Block Holds"; holds: panel.pallet.BlockHolds }
    DataGrid {
        StackBox.expand: true
        StackBox.preferredHeight: 155
        headerHeight: 28
        objectName: "grdGrowerInfo"
        resizableColumns: true
        rows: panel.vm.GrowerInfo
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star

        GridColumn { header: "Packrun"; field: "Packrun"; minimumWidth: 80 }
        GridColumn { header: "Grower"; field: "Grower" }
        GridColumn { header: "MA"; field: "MaturityArea"; minimumWidth: 40 }
        GridColumn { header: "Pack Date"; field: "PackDate"; minimumWidth: 100 }
        GridColumn { header: "Packs"; field: "Packs"; minimumWidth: 50 }
        GridColumn { header: "Fruit"; field: "Fruit"; minimumWidth: 40 }
    }
}
