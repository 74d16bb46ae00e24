import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    readonly property SettingsGeneral general: page as SettingsGeneral

    SettingsCard {
        title: qsTr("General settings")

        SettingSwitch {
            automationId: "swUpdateCheck"
            name: "IsSkipUpdatedAutoCheck"
            text: qsTr("Never check for Updates. Useful on devices with restricted internet access.")
        }
        SettingChoice {
            automationId: "cmbScannerType"
            items: root.vm.ScannerTypeCollection
            key: "LookupKey"
            name: "ScannerType"
            text: qsTr("Scanner Type")
        }
    }
    SettingsCard {
        title: qsTr("Batched transactions")

        SettingNumber {
            hint: qsTr("Batched records process interval")
            name: "TaskTimerFrequency"
            source: root.vm
            text: qsTr("Retry Frequency")
        }
        SettingNumber {
            hint: qsTr("Record count processed in one group (in seconds)")
            name: "TaskTimerBatchGroup"
            text: qsTr("Batch Count")
        }
        SettingNumber {
            hint: qsTr("After Max Retries the transactions are no longer processed")
            name: "TaskTimerMaxRetries"
            text: qsTr("Max Retries")
        }
    }
    SettingsCard {
        title: qsTr("Vibrate")

        SettingSwitch { automationId: "swVibrate"; name: "IsVibrateOn"; text: qsTr("Vibrate on Error") }
        SettingNumber { name: "VibrateTimer"; text: qsTr("Time to vibrate in (seconds)") }
        SettingButtons {
            JexPrimaryButton {
                automationId: "btnVibrateTest"
                text: qsTr("Test")
                onClicked: root.general.TestVibration()
            }
        }
    }
    SettingsCard {
        title: qsTr("Timeout")

        SettingSwitch {
            automationId: "swLoggedout"
            name: "IsAutoLoggedOutOn"
            text: qsTr("Auto  Logged out after inactivity")
        }
        SettingNumber { name: "LoggedOutTimer"; text: qsTr("User Time out (in Minutes)") }
    }
    SettingsCard {
        title: qsTr("Orientation")

        SettingSegments {
            automationId: "segRotation"
            name: "LandscapeRotationType"
            text: qsTr("Rotate screen in Landscape mode:")
            texts: [qsTr("Anticlockwise"), qsTr("Clockwise")]
        }
    }
    SettingsCard {
        title: qsTr("Background Task Logger")

        SettingSwitch {
            automationId: "swBackgroundWorker"
            name: "IsBackgroundWorkerOn"
            text: qsTr("Background Task Logger")
        }
        SettingButtons {
            JexPrimaryButton { text: qsTr("Info"); onClicked: root.general.ShowInfo() }
            JexDeleteButton { text: qsTr("Error"); onClicked: root.general.ShowError() }
            JexSecondaryButton { text: qsTr("Clear"); onClicked: root.general.ClearLogs() }
        }
    }
    SettingsCard {
        title: qsTr("Error Sound")

        SettingChoice {
            id: sound

            items: root.general.sounds
            name: "ErrorScanSound"
            text: qsTr("Error Sound Selection:")
        }
        SettingButtons {
            JexPrimaryButton { text: qsTr("Choose Sound"); onClicked: sound.open() }
            JexSecondaryButton { text: qsTr("Play Sound"); onClicked: root.general.PlaySound() }
        }
    }
    SettingsCard {
        title: qsTr("Orvanes Only")
        visible: root.vm.IsOrvanes

        SettingSwitch {
            name: "IsAllowComboboxFiltering"
            source: root.vm
            text: qsTr("Combo box - Allow filtering")
        }
    }
}
