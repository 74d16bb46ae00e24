import QtQuick
import Quorvel.Design
import Quorvel.Features.Checklist

WorkScreen {
    id: root

    readonly property IndustryPIPSChecklistViewModel vm: page.viewModel as IndustryPIPSChecklistViewModel
    readonly property var details: vm.Details

    ScrollColumn {
        StackBox.expand: true
        padding: 6

        SectionPanel {
            bodyColor: Theme.page
            title: root.details.IsEnvelope ? "ORDER/ENVELOPE DETAILS" : "TRANSFER DETAILS"

            StarGrid {
                id: facts

                readonly property bool isWide: width >= 640

                columns: isWide ? "*,*" : "*"

                StackBox {
                    Fact { caption: "Supplier Code"; value: root.details.Supplier }
                    Fact { caption: "Coolstore Code"; value: root.details.CoolstoreCode }
                    Fact { caption: "Loadout DateTime"; value: Dates.show(root.details.DateAndTime, "dd/MM/yyyy hh:mm tt") }
                    Fact { caption: "Loadout Note Number"; value: root.details.LoadoutNoteNumber }
                }
                StackBox {
                    StarGrid.column: facts.isWide ? 1 : 0
                    StarGrid.row: facts.isWide ? 0 : 1

                    Fact {
                        caption: root.details.IsEnvelope ? "Destination Port" : "Destination Coolstore"
                        value: root.details.Destination
                    }
                    Fact { caption: "Shipment Type"; value: root.details.ShipmentType }
                    Fact { caption: "Vessel Name"; value: root.details.Shipment; visible: root.details.IsEnvelope }
                    Fact {
                        caption: "Delivery Instruction No."
                        value: root.details.OrderNumber
                        visible: root.details.IsEnvelope
                    }
                }
            }
            Fact { caption: "Global Text"; value: root.details.GlobalText }
        }
        SectionPanel {
            bodyColor: Theme.page
            title: "CHECKLIST"

            ChecklistQuestions {
                enabled: root.details.IsNotReadOnly
                vm: root.vm
            }
        }
    }
    StackBox {
        padding: 6

        SectionPanel {
            bodyColor: Theme.page
            title: "SIGNATURE"

            CaptionLabel {
                look: Theme.captionBoldLabelStyle
                text: "PIPS HAS BEEN MAINTAINED: ZOZ CCP6 (name and signature)"
            }
            StackBox {
                orientation: Qt.Horizontal

                CaptionLabel { text: "Name" }
                EntryField {
                    StackBox.expand: true
                    StackBox.preferredWidth: 100
                    automationId: "txtName"
                    text: root.vm.Name

                    onEdited: root.vm.Name = text
                }
                AppButton {
                    StackBox.minimumWidth: 80
                    automationId: "btnClear"
                    enabled: root.vm.AllowClearSave
                    look: Theme.secondButtonStyle
                    text: "Clear"

                    onClicked: root.vm.Clear()
                }
                AppButton {
                    StackBox.minimumWidth: 80
                    automationId: "btnSave"
                    enabled: root.vm.AllowClearSave
                    look: Theme.standardButtonStyle
                    text: "Save"

                    onClicked: root.vm.Save()
                }
            }
        }
    }

    component Fact: StarGrid {
        property alias caption: captionLabel.text
        property alias value: valueLabel.text

        columns: "180,*"

        CaptionLabel { id: captionLabel }
        CaptionLabel { id: valueLabel; StarGrid.column: 1; bold: true }
    }
}
