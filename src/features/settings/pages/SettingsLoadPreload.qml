import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: qsTr("Preload")

        SettingSwitch { name: "IsPreLoadStrictValidation"; text: qsTr("Strict Validation") }
        SettingSwitch { name: "IsUseOrderManagement"; text: qsTr("Use Order Management") }
        SettingSwitch { name: "IsRemoveAllocatedStatus"; text: qsTr("Remove Allocated Status when UnPreloading") }
        SettingSwitch {
            automationId: "swBatchCameraScanningPalletPreload"
            name: "BatchScanningPalletPreload"
            text: qsTr("Batch Camera Scanning - Pallet Preload")
        }
    }
    SettingsCard {
        title: qsTr("Loadouts")

        SettingSwitch { name: "IsUseStillToLoad"; text: qsTr("Use Still To Load") }
        SettingSwitch {
            hint: qsTr("Off: Commit only saves the load and prints its note.")
            name: "IsPromptUserToCommit"
            text: qsTr("Prompt User before Commit")
        }
        SettingSwitch { name: "ForcePalletScanning"; text: qsTr("Force pallet scanning") }
    }
    SettingsCard {
        title: qsTr("Transfers")

        SettingSwitch { name: "PalletTransferForcePalletScanning"; text: qsTr("Force Pallet Scanning") }
        SettingSwitch {
            name: "PalletTransferPreventSiteChangeAfterTransferNote"
            text: qsTr("Prevent Site Changes After Transfer Note Creation")
        }
    }
    SettingsCard {
        title: qsTr("Loadout Note")

        SettingSwitch {
            automationId: "swUseChecklistZovevaApprovedPersononLONote"
            name: "Loadout_UseChecklistZovevaApprovedPersonOnLoadoutNote"
            text: qsTr("Use Checklist Zoveva Approved Person on LO Note")
        }
    }
    SettingsCard {
        title: qsTr("Misc")

        SettingHeading { text: qsTr("PIPS Checklist Enforcement") }
        CaptionLabel {
            look: Theme.captionLabelStyle
            sidePadding: 3
            text: qsTr("Enforce on the selected material groups. Empty = off for all.")
        }
        SettingTicks {
            automationId: "cvPipsChecklistEnforcementMaterialGroups"
            displayMember: "MaterialGroupCode"
            items: root.vm.PipsEnforcementMaterialGroups
        }
    }
}
