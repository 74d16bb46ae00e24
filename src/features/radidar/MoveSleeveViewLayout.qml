import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar

WorkScreen {
    id: root

    readonly property MoveSleeveViewModel vm: page.viewModel as MoveSleeveViewModel
    readonly property bool isWide: width >= 800

    ScrollColumn {
        StackBox.expand: true
        padding: 6

        StackBox {
            equal: root.isWide
            orientation: root.isWide ? Qt.Horizontal : Qt.Vertical

            SectionPanel {
                bodySpacing: 4
                title: "Source"

                RadidarEntry {
                    automationId: "txtSleeveNo"
                    caption: "Sleeve No."
                    numberLength: 10
                    text: root.vm.SleeveNo
                    onCompleted: text => root.vm.OnSleeveNo_Completed(text)
                    onEdited: text => root.vm.SleeveNo = text
                }
                RadidarValue { automationId: "lblSourceBin"; caption: "Source Bin No."; text: root.vm.Bin?.BinNumber }
                MoveBinPanel { bin: root.vm.Bin; spacing: 4 }
            }
            SectionPanel {
                bodySpacing: 4
                title: "Destination"

                RadidarEntry {
                    automationId: "txtDestBinNo"
                    caption: "Dest Bin No."
                    numberLength: 8
                    text: root.vm.DestBinNo
                    onCompleted: text => root.vm.OnDestBinNo_Completed(text)
                    onEdited: text => root.vm.DestBinNo = text
                }
                MoveBinPanel { bin: root.vm.DestBin; spacing: 4 }
            }
        }
    }
    ActionBar {
        AppButton {
            automationId: "btnCancel"
            look: Theme.secondButtonStyle
            text: "Cancel"
            onClicked: root.vm.OnCancel()
        }
        AppButton {
            automationId: "btnSave"
            look: Theme.standardButtonStyle
            text: "Save"
            onClicked: root.vm.OnProcessMovedSleeve()
        }
    }
}
