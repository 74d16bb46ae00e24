import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalloadouts
import Quorvel.Pallets

/// The order, its envelope and its lines.
ScrollColumn {
    id: root

    required property LoadoutsViewModel vm

    function isTotal(line: var): bool {
        return line.Description.toLowerCase() === "total";
    }

    padding: 4

    Halves {
        spacing: 4

        SectionPanel {
            title: AppResources.ORDER_DETAILS

            FormGrid {
                columns: "40*,35*,25*"
                rows: "auto,auto,auto,auto,auto,auto"

                CaptionLabel { text: AppResources.Order_Number }
                AcceptedEntry {
                    StarGrid.columnSpan: 2
                    accepted: root.vm.OrderNumber
                    automationId: "txtOrderNumber"
                    maximumLength: 10
                    opensWork: true
                    onCompleted: text => root.vm.GetLoadoutData(text)
                }
                CaptionLabel { text: AppResources.Envelope_Number }
                CaptionLabel {
                    look: Theme.defaultBoldLabelStyle
                    text: root.vm.EnvelopeNumber
                }
                AppButton {
                    automationId: "btnCreateEnvelope"
                    text: AppResources.Create
                    onClicked: root.vm.CreateEnvelope()
                }
                CaptionLabel { text: AppResources.Date_Time }
                DateField {
                    StarGrid.columnSpan: 2
                    automationId: "calReceivedDate"
                    date: root.vm.LoadoutDateTime
                    onEdited: root.vm.LoadoutDateTime = date
                }
                CaptionLabel { text: AppResources.Shipment }
                CaptionLabel { StarGrid.columnSpan: 2; text: root.vm.Shipment }
                CaptionLabel { text: AppResources.Load_Port }
                CaptionLabel { StarGrid.columnSpan: 2; text: root.vm.LoadPort }
                CaptionLabel { text: AppResources.Dest_Port }
                CaptionLabel { StarGrid.columnSpan: 2; text: root.vm.DestPort }
            }
        }
        SectionPanel {
            StackBox.expand: true
            title: AppResources.LINE_DETAILS

            DataGrid {
                StackBox.expand: true
                StackBox.minimumHeight: 150
                objectName: "gridOrderLines"
                font.pixelSize: Theme.captionSize
                rowStyle: line => root.isTotal(line) ? { background: "whitesmoke", color: "black", bold: true }
                                                     : undefined
                rows: root.vm.OrderLines
                selectionMode: DataGrid.Single
                sizer: GridColumn.Auto

                GridColumn { alignment: Qt.AlignHCenter; field: "LineNo"; header: AppResources.Line_No_ }
                GridColumn { alignment: Qt.AlignHCenter; field: "Material"; header: AppResources.LMaterial }
                GridColumn {
                    alignment: Qt.AlignHCenter
                    field: "Description"
                    header: AppResources.Description
                    sizer: GridColumn.Fill
                    wrap: true
                }
                GridColumn { alignment: Qt.AlignHCenter; field: "Required"; header: AppResources.Required }
                GridColumn {
                    alignment: Qt.AlignHCenter
                    cellStyle: line => root.isTotal(line) ? undefined : { background: "lightblue", color: "black" }
                    field: "ToLoad"
                    header: AppResources.To_Load
                }
            }
        }
    }
}
