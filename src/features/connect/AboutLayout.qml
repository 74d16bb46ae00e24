import QtQuick
import Quorvel.Design
import Quorvel.Features.Connect

BasePage {
    id: root

    required property About page
    readonly property AboutViewModel vm: page.viewModel

    component Fact: StackBox {
        id: fact

        required property string caption
        required property string value

        spacing: 2

        CaptionLabel {
            look: Theme.defaultBoldLabelStyle
            text: fact.caption
        }
        JexLabel {
            text: fact.value
        }
    }

    shownPage: page
    title: "About"

    ScrollColumn {
        id: facts

        anchors.fill: parent
        spacing: 12

        Fact { caption: "Logged in person:"; value: root.vm.LoggedInUser }
        Fact { caption: "Application Name:"; value: root.vm.AppName }
        Fact { caption: "Package Name:"; value: root.vm.PackageName }
        Fact { caption: "Version Number:"; value: root.vm.VersionNumber }
        Fact { caption: "Version No Webservice:"; value: root.vm.APIVersionNo }
        Fact { caption: "Build Number:"; value: root.vm.BuildNumber }
        Fact { caption: "Location:"; value: root.vm.Location }
        Fact { caption: "API URL:"; value: root.vm.OnSiteApiUrl }
        Fact { caption: "Module:"; value: root.vm.Module }
        Fact { caption: "Site:"; value: root.vm.Site }
        Fact { caption: "Device Culture Info:"; value: root.vm.DeviceCultureInfo }
        Fact { caption: "Database Version:"; value: root.vm.DatabaseVersion }
        Fact { caption: "Backend Service Version:"; value: root.vm.BackendUrlVersionNo }
        Fact { caption: "Device Model:"; value: root.vm.DeviceModel }

        JexButton {
            StackBox.align: Qt.AlignLeft
            buttonType: ControlType.JexButtonType.Secondary
            objectName: "btnShowCrashLog"
            text: "Show Crash Log"
            onClicked: {
                root.vm.ShowCrashLog_Clicked();
                crashLog.parent.ensurePolished();
                // Below the foot of the window nobody would see that the button has done anything.
                if (crashLog.visible)
                    facts.reveal(crashLog);
            }
        }
        StackBox {
            id: crashLog

            spacing: 8
            visible: root.vm.IsCrashLogVisible

            JexButton {
                StackBox.align: Qt.AlignLeft
                buttonType: ControlType.JexButtonType.Secondary
                objectName: "btnClearCrashLog"
                text: "Clear Log"
                onClicked: root.vm.ClearCrashLog_Clicked()
            }
            FrameBox {
                padding: 8

                CaptionLabel {
                    fontSize: 11
                    objectName: "lblCrashLog"
                    text: root.vm.CrashLogText
                }
            }
        }
    }
}
