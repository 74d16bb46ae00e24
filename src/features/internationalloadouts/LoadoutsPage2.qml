import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalloadouts

/// The pallets on the envelope.
StackBox {
    id: root

    required property LoadoutsViewModel vm

    padding: 4

    SectionPanel {
        StackBox.expand: true
        title: AppResources.PALLET_DETAILS

        StarGrid {
            columns: "25*,35*,40*"

            CaptionLabel { text: AppResources.Pallet_Number }
            StackBox {
                StarGrid.column: 1
                orientation: Qt.Horizontal

                EntryField {
                    StackBox.align: Qt.AlignVCenter
                    StackBox.expand: true
                    automationId: "txtPalletNumber"
                    maximumLength: 8
                    numberLength: 8
                    numericKeyboard: true
                    text: root.vm.PalletNumber
                    onCompleted: text => root.vm.PreloadPallet(text)
                    onEdited: root.vm.PalletNumber = text
                }
            }
            InfoTile {
                StarGrid.column: 2
                backColor: "turquoise"
                caption: AppResources.Scanned
                value: root.vm.XofY
                valueSize: 26
            }
        }
        DataGrid {
            StackBox.expand: true
            objectName: "gridPallets"
            followsLast: true
            rows: root.vm.Pallets
            selectionMode: DataGrid.Single
            sizer: GridColumn.Star

            GridColumn {
                alignment: Qt.AlignHCenter
                field: "PalletNumber"
                header: AppResources.Pallet_Number
                minimumWidth: 120
            }
            GridColumn { alignment: Qt.AlignHCenter; field: "Material"; header: AppResources.LMaterial }
            GridColumn { alignment: Qt.AlignHCenter; field: "Size"; header: AppResources.Size }
            GridColumn { alignment: Qt.AlignHCenter; field: "PackType"; header: AppResources.Pack_Type }
        }
    }
}
