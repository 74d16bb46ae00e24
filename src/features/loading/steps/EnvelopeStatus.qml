import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// Where the open envelope stands, at a glance.
StarGrid {
    id: status

    required property PalletLoadPreLoadViewModel vm

    columns: "50*,50*"

    RoundBox {
        StarGrid.rowSpan: 2
        color: "mediumspringgreen"
        padding: 6
        radius: 6

        StackBox {
            spacing: 2

            CaptionLabel { horizontalAlignment: Text.AlignHCenter; text: "Preverified in Virelo" }
            CaptionLabel {
                StackBox.expand: true
                StackBox.minimumHeight: 26
                bold: true
                fontSize: 19
                horizontalAlignment: Text.AlignHCenter
                text: status.vm.Envelope.PreverificationStatus
            }
            StackBox {
                StackBox.align: Qt.AlignHCenter
                orientation: Qt.Horizontal

                CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "STATUS:" }
                CaptionLabel {
                    look: status.vm.StatusInError ? Theme.defaultBoldLabelStyleRed : Theme.defaultBoldLabelStyle
                    text: status.vm.PreverificationStatusVesk
                }
            }
        }
    }
    InfoTile {
        StarGrid.column: 1
        StarGrid.rowSpan: status.vm.LoadWeightVisible ? 1 : 2
        backColor: "paleturquoise"
        caption: "Envelope Type"
        value: status.vm.Envelope.GroupType
        valueSize: 19
    }
    InfoTile {
        StarGrid.column: 1
        StarGrid.row: 1
        automationId: "boxLoadWeight"
        backColor: status.vm.LoadWeightBackColor
        caption: "Load Weight (KG's)"
        value: status.vm.LoadWeight
        valueSize: 19
        visible: status.vm.LoadWeightVisible
    }
    InfoTile {
        StarGrid.row: 2
        caption: "Order Number: "
        value: status.vm.Envelope.DeliveryRequestNumber
        valueSize: 19
    }
    InfoTile {
        StarGrid.column: 1
        StarGrid.row: 2
        caption: "Container ID: "
        value: status.vm.Envelope.ContainerId
        valueSize: 19
    }
}
