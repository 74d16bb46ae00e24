import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    readonly property SettingsGeneral general: page as SettingsGeneral

    SettingsCard {
        title: "General settings"

        SettingSwitch {
            automationId: "swUpdateCheck"
            name: "IsSkipUpdatedAutoCheck"
            text: "Never check for Updates. Useful on devices with restricted internet access."
        }
        SettingChoice {
            automationId: "cmbScannerType"
            items: root.vm.ScannerTypeCollection
            key: "LookupKey"
            name: "ScannerType"
            text: "Scanner Type"
        }
    }
    SettingsCard {
        title: "Batched transactions"

        SettingNumber {
            hint: "Batched records process interval"
            name: "TaskTimerFrequency"
            source: root.vm
            text: "Retry Frequency"
        }
        SettingNumber {
            hint: "Record count processed in one group (in seconds)"
            name: "TaskTimerBatchGroup"
            text: "Batch Count"
        }
        SettingNumber {
            hint: "After Max Retries the transactions are no longer processed"
            name: "TaskTimerMaxRetries"
            text: "Max Retries"
        }
    }
    SettingsCard {
        title: "Vibrate"

        SettingSwitch { automationId: "swVibrate"; name: "IsVibrateOn"; text: "Vibrate on Error" }
        SettingNumber { name: "VibrateTimer"; text: "Time to vibrate in (seconds)" }
        SettingButtons {
            JexPrimaryButton {
                automationId: "btnVibrateTest"
                text: "Test"
                onClicked: root.general.TestVibration()
            }
        }
    }
    SettingsCard {
        title: "Timeout"

        SettingSwitch {
            automationId: "swLoggedout"
            name: "IsAutoLoggedOutOn"
            text: "Auto  Logged out after inactivity"
        }
        SettingNumber { name: "LoggedOutTimer"; text: "User Time out (in Minutes)" }
    }
    SettingsCard {
        title: "Orientation"

        SettingSegments {
            automationId: "segRotation"
            name: "LandscapeRotationType"
            text: "Rotate screen in Landscape mode:"
            texts: ["Anticlockwise", "Clockwise"]
        }
    }
    SettingsCard {
        title: "Background Task Logger"

        SettingSwitch {
            automationId: "swBackgroundWorker"
            name: "IsBackgroundWorkerOn"
            text: "Background Task Logger"
        }
        SettingButtons {
            JexPrimaryButton { text: "Info"; onClicked: root.general.ShowInfo() }
            JexDeleteButton { text: "Error"; onClicked: root.general.ShowError() }
            JexSecondaryButton { text: "Clear"; onClicked: root.general.ClearLogs() }
        }
    }
    SettingsCard {
        title: "Error Sound"

        SettingChoice {
            id: sound

            items: root.general.sounds
            name: "ErrorScanSound"
            text: "Error Sound Selection:"
        }
        SettingButtons {
            JexPrimaryButton { text: "Choose Sound"; onClicked: sound.open() }
            JexSecondaryButton { text: "Play Sound"; onClicked: root.general.PlaySound() }
        }
    }
    SettingsCard {
        title: "Orvanes Only"
        visible: root.vm.IsOrvanes

        SettingSwitch {
            name: "IsAllowComboboxFiltering"
            source: root.vm
            text: "Combo box - Allow filtering"
        }
    }
}
