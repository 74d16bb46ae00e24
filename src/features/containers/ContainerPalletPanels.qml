import QtQuick
import Quorvel.Design
import Quorvel.Features.Containers
import Quorvel.Rework

/// The pallet, its order, and the container that it is to go into.
ScrollColumn {
    id: panels

    required property AssignPalletsToContainerViewModel vm
    readonly property var pallet: vm.SelectedPallet

    Halves {
        equal: false

        StackBox {
            StackBox.preferredWidth: 350

            SectionPanel {
                active: panels.vm.IsEnabledFirstPanel
                collapse: SectionPanel.PortraitOnly
                title: "Pallet Detail"

                FormGrid {
                    columns: "30*,70*"

                    CaptionLabel { fontSizeMode: Text.HorizontalFit; lines: 1; text: "Pallet Number" }
                    EntryField {
                        automationId: "txtPallet"
                        hasClearButton: true
                        numberLength: 8
                        numericKeyboard: true
                        text: panels.vm.PalletNumber
                        onCompleted: line => panels.vm.OnPalletNumber_Completed(line)
                        onEdited: panels.vm.PalletNumber = text
                    }
                    CaptionLabel { text: "Material" }
                    PalletMaterialStrip { pallet: panels.pallet }
                }
                StackBox {
                    equal: true
                    orientation: Qt.Horizontal

                    ColouredFact { caption: "LO Priority"; color: "orange"; value: panels.pallet?.LoadoutPriority }
                    ColouredFact { caption: "OK Until ISO "; color: "lightgreen"; value: panels.vm.OKUntilDate }
                }
            }
            SectionPanel {
                active: panels.vm.IsEnabledFirstPanel
                collapse: SectionPanel.PortraitOnly
                title: "Order Details"

                FormGrid {
                    columns: "*,*"

                    Fact { caption: "Allocated Order"; value: panels.pallet?.OrderNumber }
                    Fact { caption: "Shipment"; value: panels.pallet?.OrderShipment }
                    Fact { caption: "Destination"; value: panels.pallet?.OrderDestination }
                    Fact { caption: "Load End Date"; value: panels.vm.OrderLoadEndDate }
                }
            }
        }
        StackBox {
            StackBox.expand: true

            SectionPanel {
                active: panels.vm.IsEnabledFirstPanel
                collapse: SectionPanel.PortraitOnly
                title: "Order Summary"

                extras: AppButton {
                    StackBox.preferredWidth: 110
                    automationId: "btnPreloadPallet"
                    enabled: panels.vm.IsEnabledFirstPanel
                    look: Theme.secondButtonStyle
                    text: "Save"
                    onClicked: panels.vm.Pallet_PreloadedCommand()
                }

                StackBox {
                    id: container

                    orientation: Qt.Horizontal

                    CaptionLabel { text: "Container ID" }
                    EntryField {
                        StackBox.expand: true
                        StackBox.preferredWidth: 60
                        automationId: "txtContainerId"
                        readOnly: true
                        text: panels.vm.ContainerID
                    }
                    AppButton {
                        StackBox.preferredWidth: 52
                        automationId: "imgSearch"
                        iconSource: "search_white_18.png"
                        look: Theme.standardButtonStyle
                        onClicked: panels.vm.OnValidContainer_BrowsedCommand()
                    }
                    Fact {
                        StackBox.preferredWidth: container.width >= 600 ? 280 : 110
                        caption: "Envelope"
                        value: panels.vm.EnvelopeNumber
                    }
                }
            }
            DataGrid {
                StackBox.expand: true
                StackBox.preferredHeight: 140
                objectName: "grdOrderLine"
                headerHeight: 44
                resizableColumns: true
                rowHeight: 30
                rows: panels.vm.OrderlineCollection
                selectionMode: DataGrid.Single
                sizer: GridColumn.Star
                sortable: true

                GridColumn { field: "LineNumber"; header: "Line" }
                GridColumn { field: "FruitGroup"; header: "Fruit Group"; minimumWidth: 70 }
                GridColumn { field: "PackCategory"; header: "Pack Category"; minimumWidth: 82 }
                GridColumn { field: "LabelIndicator"; header: "Label Indr."; minimumWidth: 54 }
                GridColumn { field: "FruitSize"; header: "Size" }
                GridColumn { field: "RequestQuantity"; header: "Required"; minimumWidth: 82 }
                GridColumn {
                    field: "PreLoadedQuantity"
                    header: "Preloaded"
                    hidden: panels.vm.ShowStillToLoad
                    minimumWidth: 90
                }
                GridColumn {
                    field: "LoadedQuantity"
                    header: "Loaded"
                    hidden: panels.vm.ShowStillToLoad
                    minimumWidth: 70
                }
                GridColumn {
                    bold: true
                    header: "Still to load"
                    hidden: !panels.vm.ShowStillToLoad
                    minimumWidth: 58
                    value: line => panels.vm.StillToLoad(line)
                }
            }
        }
    }

    /// The value stands behind its caption where there is room, else under it.
    component Fact: StackBox {
        property alias caption: captionLabel.text
        property alias value: valueLabel.text

        equal: true
        orientation: width >= 270 ? Qt.Horizontal : Qt.Vertical
        spacing: 0

        CaptionLabel { id: captionLabel; fontSizeMode: Text.HorizontalFit; lines: 1 }
        CaptionLabel { id: valueLabel; fontSizeMode: Text.HorizontalFit; lines: 1; look: Theme.defaultBoldLabelStyle }
    }

    component ColouredFact: RoundBox {
        id: box

        property string caption
        property var value

        padding: [10, 8]
        radius: Theme.radius

        StackBox {
            orientation: Qt.Horizontal

            CaptionLabel { StackBox.expand: true; look: Theme.defaultBoldLabelStyle; text: box.caption }
            CaptionLabel { text: box.value }
        }
    }
}
