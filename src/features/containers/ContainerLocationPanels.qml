import QtQuick
import Quorvel.Design
import Quorvel.Features.Containers
import Quorvel.Locations

/// What is in the container, and where the pallet that was just added stands.
ScrollColumn {
    id: panels

    required property AssignPalletsToContainerViewModel vm

    Halves {
        SectionPanel {
            id: pallets

            StackBox.expand: expanded
            active: panels.vm.IsEnabledSecondPanel
            collapse: SectionPanel.PortraitOnly
            title: "Pallets"

            extras: CaptionLabel {
                automationId: "lblPalletCount"
                look: Theme.defaultBoldLabelStyle
                text: panels.vm.EnvelopeNumber === "" ? "" : grid.count
                textColor: pallets.headerInk
            }

            DataGrid {
                id: grid

                StackBox.expand: true
                StackBox.preferredHeight: 90
                objectName: "grdPallets"
                resizableColumns: true
                rowHeight: 30
                rows: panels.vm.EnvelopePallets
                selectionMode: DataGrid.Single
                sizer: GridColumn.Star
                sortable: true

                GridColumn {
                    header: "Location"
                    minimumWidth: 96
                    value: pallet => pallet.Room
                        ? [pallet.Room, pallet.Row, pallet.Column, pallet.Height].join("-") : ""
                }
                GridColumn { field: "PalletNumber"; header: "Pallet"; minimumWidth: 90 }
                GridColumn { field: "FruitSize"; header: "Size" }
                GridColumn {
                    header: "Pack Type"
                    minimumWidth: 85
                    value: pallet => (pallet.PackType ?? "").slice(0, 4)
                }
            }
        }
        SectionPanel {
            active: panels.vm.IsEnabledSecondPanel
            collapse: SectionPanel.PortraitOnly
            title: "Location"

            StarGrid {
                columns: "80,*,130"

                CaptionLabel { text: "Room" }
                EntryField {
                    StarGrid.column: 1
                    automationId: "txtRoom"
                    text: panels.vm.Room
                    upperCase: true
                    onCompleted: line => panels.vm.OnRoom_Completed(line)
                    onEdited: panels.vm.Room = text.toUpperCase()
                }
                CaptionLabel { StarGrid.row: 1; text: "Row" }
                EntryField {
                    StarGrid.column: 1
                    StarGrid.row: 1
                    automationId: "txtRow"
                    text: panels.vm.Row
                    onCompleted: line => panels.vm.OnRow_Completed(line)
                    onEdited: panels.vm.Row = text
                }
                CaptionLabel { StarGrid.row: 2; text: "Position" }
                EntryField {
                    StarGrid.column: 1
                    StarGrid.row: 2
                    automationId: "txtPosition"
                    text: panels.vm.Position
                    onCompleted: line => panels.vm.OnPosition_Completed(line)
                    onEdited: panels.vm.Position = text
                }
                CaptionLabel { StarGrid.row: 3; text: "Height" }
                EntryField {
                    StarGrid.column: 1
                    StarGrid.row: 3
                    automationId: "txtHeight"
                    text: panels.vm.Height
                    upperCase: true
                    onCompleted: line => panels.vm.OnHeight_Completed(line)
                    onEdited: panels.vm.Height = text
                }
                RoundBox {
                    StarGrid.column: 2
                    StarGrid.row: 2
                    color: queue.LocTransErrCount > 0 ? "red" : Theme.restingSectionHeader
                    radius: Theme.radius

                    CaptionLabel {
                        horizontalAlignment: Text.AlignHCenter
                        look: Theme.defaultBoldLabelStyle
                        text: "Error Count: " + queue.LocTransErrCount
                        textColor: queue.LocTransErrCount > 0 ? "white" : Theme.ink
                    }
                }
                AppButton {
                    StarGrid.column: 2
                    StarGrid.row: 3
                    automationId: "btnSaveLocation"
                    look: Theme.standardButtonStyle
                    text: "Save"
                    onClicked: panels.vm.Location_SaveCommand()
                }
            }
        }
    }
    QueueCounters {
        id: queue
    }
}
