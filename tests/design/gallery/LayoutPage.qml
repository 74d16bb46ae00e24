import QtQuick
import Quorvel.Design
import Quorvel.Settings

StackBox {
    id: root
    color: Theme.page
    spacing: 0

    Component.onCompleted: {
        Settings.ShowBatteryStatus = true;
        Settings.ShowWifiSignalStrength = true;
        Settings.ScannerType = 1;
    }

    FocusSink { }
    PageTitleBar {
        busy: true
        canGoBack: true
        title: "Pallet consolidation"

        HintFrame {
            StackBox.expand: true
            hint: "Material group"
            isOnBar: true

            ComboSelect { isCompact: true; items: ["Kiwifruit Green"]; selectedItem: "Kiwifruit Green" }
        }
        HintFrame {
            StackBox.expand: true
            hint: "Coolstore"
            isOnBar: true

            ComboSelect { isCompact: true; items: ["Te Puke"]; selectedItem: "Te Puke" }
        }
    }
    ScrollColumn {
        StackBox.expand: true
        padding: 10

        SettingsCard {
            title: "SCANNING"

            SettingRow {
                hint: "The device vibrates when a scan is refused"
                text: "Vibrate on error"

                ToggleSwitch { checked: true }
            }
            SettingRow {
                text: "A setting with so long a name that a handheld has to give it two lines"

                EntryField { implicitWidth: 100; text: "300" }
            }
        }
        SectionPanel {
            StackBox.expand: true
            title: "PALLETS"

            CaptionLabel { text: "fills what is left" }
        }
    }
    ActionBar {
        AppButton { look: Theme.secondButtonStyle; text: "Clear" }
        AppButton { look: Theme.standardButtonStyle; text: "Save" }
    }
}
