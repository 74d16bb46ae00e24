import QtQuick
import Quorvel.Design
import Quorvel.Features.Partner

/// What the store knows of an item, and where it is to go.
SectionPanel {
    id: panel

    required property ReceiptTransferViewModel vm
    readonly property var facts: vm.Facts

    title: "LOCATIONS"

    Halves {
        StackBox {
            PartnerField {
                caption: "Item Number"

                PartnerEntry {
                    automationId: "txtItemNumber"
                    numberLength: 8
                    submits: save
                    text: panel.vm.ItemNumber
                    onCompleted: text => panel.vm.LocationItemScanned(text)
                    onEdited: panel.vm.ItemNumber = text
                }
            }
            StorePlaceFields { submits: save; vm: panel.vm }
            StarGrid {
                columns: "auto,*,130"

                CaptionLabel { text: "Error" }
                CaptionLabel {
                    StarGrid.column: 1
                    automationId: "txtError"
                    bold: true
                    text: panel.vm.LocationsError
                    textColor: Theme.dark ? "salmon" : "red"
                }
                AppButton {
                    id: save

                    StarGrid.column: 2
                    automationId: "btnReturnSave"
                    enabled: panel.vm.IsEnabledLocationPanelSave
                    look: Theme.standardButtonStyle
                    text: "Save"
                    onClicked: panel.vm.SendItemLocationDataToTarsel()
                }
            }
        }
        FormGrid {
            StackBox.expand: true
            columns: "33*,33*,43*"
            rows: "*,*,*"

            Fact { StarGrid.columnSpan: 2; backColor: "burlywood"; caption: "Facility"; value: panel.facts.Facility }
            Fact {
                automationId: "tileStatus"
                backColor: panel.facts.LocationStatusBackColor
                caption: "Status"
                value: panel.facts.LocationStatus
                valueColor: panel.facts.LocationStatusForeColor
            }
            Fact { backColor: "skyblue"; caption: "Docket"; value: panel.facts.Docket }
            Fact {
                backColor: "paleturquoise"
                caption: "Receipt Date"
                value: panel.facts.ReceiptDate
            }
            Fact {
                backColor: "lemonchiffon"
                caption: "Order Number"
                value: panel.facts.OrderNumber
            }
            Fact {
                StarGrid.columnSpan: 3
                backColor: "gold"
                caption: "Picklist Type"
                value: panel.facts.PickListType
            }
        }
    }

    component Fact: InfoTile {
        valueSize: width > 170 ? Theme.mediumSize : width > 120 ? Theme.smallSize : Theme.defaultSize
    }
}
