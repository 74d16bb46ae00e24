pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Signin
import Quorvel.Settings

Rectangle {
    id: root

    required property LoginPage page
    readonly property LoginViewModel vm: page.viewModel

    color: Theme.page

    ScrollColumn {
        anchors.fill: parent
        padding: Platform.isPhone ? 5 : 0

        StarGrid {
            StackBox.expand: true
            rows: "*,auto,auto,*"
            spacing: 0

            JexIcon {
                StarGrid.align: Qt.AlignHCenter
                StarGrid.margins: [0, root.height < Theme.lowHeight ? 0 : 10]
                StarGrid.row: 1
                automationId: "imgLogo"
                iconSource: root.vm.LogoIconSource
                pictureWidth: 272
                size: 64
            }
            StackBox {
                StarGrid.align: Qt.AlignHCenter
                StarGrid.margins: [0, 0, 0, 10]
                StarGrid.preferredWidth: Math.min(380, root.width - 32)
                StarGrid.row: 2
                spacing: 10

                JexLabel {
                    StackBox.align: Qt.AlignRight
                    objectName: "lblAbout"
                    text: "About"
                    underline: true

                    MouseArea {
                        anchors.fill: parent
                        anchors.margins: -12
                        onClicked: root.vm.About_Command(true)
                    }
                }
                JexDropdown {
                    automationId: "cmbBackendType"
                    flyoutDataSource: root.vm.BackendTypesLookup
                    headerText: AppResources.System
                    labelText: AppResources.System_Label_Text
                    selectedValue: root.vm.SelectedBackendTypeLookup
                    visible: root.vm.IsModuleVisible
                    onEditValueChanged: root.vm.ShowHideSwitch_Command()
                    onEdited: root.vm.SelectedBackendTypeLookup = selectedValue
                }
                JexTabSwitch {
                    StackBox.margins: [0, 10]
                    automationId: "swiToggleDetails"
                    checkedText: "Login details"
                    isChecked: root.vm.LoginWithPassword
                    uncheckedText: "PIN"
                    visible: root.vm.CanLoginWithPin
                    onCheckChanged: root.vm.OnLoginModeChanged()
                    onEdited: root.vm.LoginWithPassword = isChecked
                }
                JexInputText {
                    automationId: "txtPin"
                    isPassword: true
                    labelText: "PIN"
                    maxLength: 4
                    numericKeyboard: true
                    text: root.vm.Pin
                    visible: root.vm.IsVisiblePin
                    onCompleted: root.vm.LoginPage_Command()
                    onEdited: root.vm.Pin = text
                }
                JexInputText {
                    automationId: "txtUsername"
                    labelText: AppResources.Username
                    nextField: password
                    text: root.vm.UserName
                    visible: root.vm.IsVisibleUserName
                    onEdited: root.vm.UserName = text
                }
                JexInputText {
                    id: password

                    automationId: "txtPassword"
                    isPassword: true
                    labelText: AppResources.Password
                    text: root.vm.Password
                    visible: root.vm.IsVisiblePassword
                    onCompleted: root.vm.LoginPage_Command()
                    onEdited: root.vm.Password = text
                }
                JexButton {
                    StackBox.margins: [0, 10, 0, 0]
                    enabled: root.vm.IsNotBusy
                    objectName: "btnLogin"
                    text: AppResources.Login
                    onClicked: root.vm.LoginPage_Command()
                }
                JexButton {
                    buttonType: ControlType.JexButtonType.Secondary
                    objectName: "btnResetAPI"
                    text: AppResources.Reset_API
                    onClicked: root.vm.OnResetApiButton_Clicked()
                }
            }
        }
    }
    IconButton {
        automationId: "btnBack"
        iconSource: "icon_back_dark_gray"
        visible: Settings.PrintOnlineDualDropMode
        x: Theme.padding
        y: Theme.padding
        onClicked: Navigator.back()
    }
    OnDemand {
        when: root.vm.CanShowPopup

        AboutPopup { vm: root.vm }
    }
}
