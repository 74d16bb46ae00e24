import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Connect
import Quorvel.Settings

Rectangle {
    id: root

    required property WebAPIUrl page
    readonly property ResetApiViewModel vm: page.viewModel

    color: Theme.page

    FocusSink {}
    ScrollColumn {
        anchors.fill: parent
        padding: 10

        StarGrid {
            StackBox.expand: true
            rows: `auto,1*,auto,${root.vm.LogoContainerFlexGrow}*,auto,${root.vm.InputContainerFlexGrow}*`
            spacing: 0

            JexDropdown {
                StarGrid.align: Qt.AlignRight
                StarGrid.preferredWidth: 150
                flyoutDataSource: root.vm.LanguageList
                headerText: " "
                labelText: "Language"
                selectedValue: root.vm.SelectedLanguage
                onEdited: root.vm.SelectedLanguage = selectedValue
            }
            JexIcon {
                StarGrid.align: Qt.AlignHCenter
                StarGrid.margins: [0, 10, 0, 20]
                StarGrid.row: 2
                automationId: "imgLogo"
                iconSource: root.vm.LogoIconSource
                pictureWidth: 272
                size: 64
            }
            StackBox {
                StarGrid.align: Qt.AlignHCenter
                StarGrid.preferredWidth: Math.min(515, root.width - 20)
                StarGrid.row: 4
                spacing: 15

                JexInputText {
                    automationId: "txtAPIAddress"
                    helperText: "https://packhouse.example.com:5001"
                    inputMethodHints: Qt.ImhUrlCharactersOnly
                    labelText: "Setup API"
                    text: root.vm.APIAddress
                    onCompleted: root.page.TxtAPIAddress_Completed()
                    onEdited: root.vm.APIAddress = text
                    onLostFocus: root.page.TxtAPIAddress_Completed()
                }
                JexButton {
                    buttonType: ControlType.JexButtonType.Secondary
                    objectName: "btnScanQrCode"
                    text: "Scan QR Code"
                    onClicked: root.vm.ScanQrCode_Clicked()
                }
                JexButton {
                    objectName: "btnConnect"
                    text: "Connect"
                    onClicked: root.vm.Connect_Clicked()
                }
            }
        }
    }
    IconButton {
        automationId: "btnBack"
        iconSource: "icon_back_dark_gray"
        visible: Settings.OnSiteAPIUrl !== ""
        x: Theme.padding
        y: Theme.padding
        onClicked: Navigator.back()
    }
}
