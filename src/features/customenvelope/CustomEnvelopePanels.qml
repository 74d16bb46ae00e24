import QtQuick
import Quorvel.Design
import Quorvel.Features.Customenvelope

/// Which envelope, where it goes, and on which truck.
ScrollColumn {
    id: panels

    required property MultiGrowerLoadoutViewModel vm
    readonly property var header: vm.LoadedHeader

    spacing: 4

    SectionPanel {
        title: "ENVELOPE"

        Line {
            caption: "Envelope No"

            EntryField {
                StackBox.expand: true
                automationId: "txtEnvelope"
                numericKeyboard: true
                opensWork: true
                placeholder: "Enter envelope number"
                text: panels.vm.EnvelopeNo
                onCompleted: line => panels.vm.EnvelopeNoCompletedCommand(line)
                onEdited: panels.vm.EnvelopeNo = text
            }
            IconButton {
                automationId: "imgFetchEnvelopes"
                iconSource: "refresh.png"
                size: 32
                onClicked: panels.vm.FetchEnvelopesCommand()
            }
        }
    }
    SectionPanel {
        StackBox.expand: true
        title: "SHIPMENT DETAILS"

        Fact { caption: "Reference No"; value: panels.header?.Reference }
        Fact { caption: "Customer"; value: panels.header?.CustomerName }
        Fact { caption: "Description"; value: panels.header?.ShipmentDescription }
        Fact { caption: "Shipment No"; value: panels.header?.ShipmentCode }
        Fact { caption: "Load Port"; value: panels.header?.LoadPortDescription }
        Fact { caption: "Dest Port"; value: panels.header?.DestinationPortDescription }
    }
    StackBox {
        padding: [6, 4]

        Line {
            caption: "Trucking Company"

            ComboSelect {
                StackBox.expand: true
                automationId: "cboTrucking"
                displayMember: "TruckingCompanyDescription"
                items: panels.vm.TruckingCompanies
                selectedItem: panels.vm.SelectedTruckingCompany
                onEdited: panels.vm.SelectedTruckingCompany = selectedItem
            }
        }
        Line {
            caption: "Truck Number"

            EntryField {
                StackBox.expand: true
                automationId: "txtTruckNumber"
                longestScan: 6
                text: panels.vm.TruckNumber
                onEdited: panels.vm.TruckNumber = text
            }
        }
        Line {
            caption: "Loadout Temp"

            EntryField {
                StackBox.expand: true
                automationId: "txtLoadoutTemp"
                longestScan: 6
                numericKeyboard: true
                text: panels.vm.LoadoutTemp
                onEdited: panels.vm.LoadoutTemp = text
            }
        }
    }

    component Line: StackBox {
        property alias caption: captionLabel.text

        orientation: Qt.Horizontal

        CaptionLabel { id: captionLabel; StackBox.preferredWidth: 150 }
    }

    component Fact: Line {
        property alias value: valueLabel.text

        CaptionLabel { id: valueLabel; StackBox.expand: true; look: Theme.defaultBoldLabelStyle }
    }
}
