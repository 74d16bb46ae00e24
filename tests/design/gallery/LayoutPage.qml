import QtQuick
import Quorvel.Design

StackBox {
    id: root
    color: Theme.page
    spacing: 0

    FocusSink { }
    PageTitleBar {
        busy: true
        canGoBack: true
        title: "Pallet consolidation"

        AppButton { StackBox.expand: true; look: Theme.secondaryButtonStyle; text: "Material group" }
        AppButton { StackBox.expand: true; look: Theme.secondaryButtonStyle; text: "Coolstore" }
    }
    ScrollColumn {
        StackBox.expand: true
        padding: 10

        SettingsCard {
            title: "SCANNING"

            SettingRow {
                hint: "The device vibrates when a scan is refused"
                text: "Vibrate on error"

                AppButton { text: "On" }
            }
            SettingRow {
                text: "A setting with so long a name that a handheld has to give it two lines"

                AppButton { text: "Off" }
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
