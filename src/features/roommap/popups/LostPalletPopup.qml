import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// The lost pallets, and beside them what the chosen one is and where it has been.
PopupFrame {
    id: popup

    required property LostPalletsViewModel vm
    readonly property var details: vm.SelectedDetails
    readonly property bool isWide: Window.width >= 760

    component Detail: StackBox {
        property alias caption: captionLabel.text
        property alias value: valueLabel.text

        orientation: Qt.Horizontal

        CaptionLabel { id: captionLabel; lines: 1 }
        CaptionLabel { id: valueLabel; StackBox.expand: true; lines: 1; look: Theme.defaultBoldLabelStyle }
    }

    busy: vm.IsBusy
    open: vm.IsOpen
    popupHeight: isWide ? 480 : 720
    popupWidth: 1000
    title: vm.LostPalletsTitle
    onEdited: vm.IsOpen = open

    footer: AppButton {
        automationId: "PopupCancel"
        look: Theme.standardButtonStyle
        text: " Close "
        onClicked: popup.close()
    }

    StarGrid {
        StackBox.expand: true
        columns: popup.isWide ? "42*,58*" : "*"
        rows: popup.isWide ? "*" : "40*,60*"
        spacing: 14

        DataGrid {
            headerHeight: 46
            objectName: "grdLostPallets"
            rows: popup.vm.LostPallets
            selectedItem: popup.vm.SelectedLostPallet
            selectionMode: DataGrid.Single
            sizer: GridColumn.Auto
            sortable: true
            onSelected: row => popup.vm.SelectedLostPallet = row

            GridColumn { header: "Pallet No"; field: "PalletNumber"; minimumWidth: 80 }
            GridColumn { header: "Loc. Date Time"; field: "LocationTime"; format: "dd/MM/yyyy HH:mm:ss" }
            GridColumn { header: "User Name"; field: "UserName"; sizer: GridColumn.Fill }
        }
        FormGrid {
            StarGrid.column: popup.isWide ? 1 : 0
            StarGrid.row: popup.isWide ? 0 : 1
            columns: "*,*"
            rows: "auto,auto,auto,auto,*"

            Detail {
                StarGrid.columnSpan: 2
                caption: "Material"
                value: popup.vm.SelectedLostPallet?.MaterialDescription
            }
            Detail { caption: "Exp ISO: "; value: popup.details?.OKUntilISO }
            Detail {
                caption: "Mat. Indr.:"
                value: popup.details?.MaturityIndicator
            }
            Detail { caption: "Store Char:"; value: popup.details?.StoringCharacteristic }
            Detail { caption: "LOP: "; value: popup.details?.LoadoutPriority }
            Detail { StarGrid.columnSpan: 2; caption: "Order: "; value: popup.details?.OrderNumber }
            DataGrid {
                StarGrid.columnSpan: 2
                objectName: "grdLostPalletHistory"
                rowHeight: 40
                rows: popup.vm.SelectedLostPalletLocationHistory
                selectionMode: DataGrid.Single
                sizer: GridColumn.Auto
                sortable: true

                GridColumn { header: "Room"; field: "LocationRoomCode" }
                GridColumn { header: "Row"; field: "LocationRowCode" }
                GridColumn { header: "Column"; field: "LocationColumn" }
                GridColumn { header: "Level"; field: "LocationHeight" }
                GridColumn { header: "Loc. Date Time"; field: "LocationTime"; format: "dd/MM/yyyy HH:mm" }
                GridColumn { header: "User Name"; field: "UserName"; minimumWidth: 90; sizer: GridColumn.Fill }
            }
        }
    }
}
