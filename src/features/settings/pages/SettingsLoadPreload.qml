import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: "Preload"

        SettingSwitch { name: "IsPreLoadStrictValidation"; text: "Strict Validation" }
        SettingSwitch { name: "IsUseOrderManagement"; text: "Use Order Management" }
        SettingSwitch { name: "IsRemoveAllocatedStatus"; text: "Remove Allocated Status when UnPreloading" }
        SettingSwitch {
            automationId: "swBatchCameraScanningPalletPreload"
            name: "BatchScanningPalletPreload"
            text: "Batch Camera Scanning - Pallet Preload"
        }
    }
    SettingsCard {
        title: "Loadouts"

        SettingSwitch { name: "IsUseStillToLoad"; text: "Use Still To Load" }
        SettingSwitch {
            hint: "Off: Commit only saves the load and prints its note."
            name: "IsPromptUserToCommit"
            text: "Prompt User before Commit"
        }
        SettingSwitch { name: "ForcePalletScanning"; text: "Force pallet scanning" }
    }
    SettingsCard {
        title: "Transfers"

        SettingSwitch { name: "PalletTransferForcePalletScanning"; text: "Force Pallet Scanning" }
        SettingSwitch {
            name: "PalletTransferPreventSiteChangeAfterTransferNote"
            text: "Prevent Site Changes After Transfer Note Creation"
        }
    }
    SettingsCard {
        title: "Loadout Note"

        SettingSwitch {
            automationId: "swUseChecklistZovevaApprovedPersononLONote"
            name: "Loadout_UseChecklistZovevaApprovedPersonOnLoadoutNote"
            text: "Use Checklist Zoveva Approved Person on LO Note"
        }
    }
    SettingsCard {
        title: "Misc"

        SettingHeading { text: "PIPS Checklist Enforcement" }
        CaptionLabel {
            look: Theme.captionLabelStyle
            sidePadding: 3
            text: "Enforce on the selected material groups. Empty = off for all."
        }
        SettingTicks {
            automationId: "cvPipsChecklistEnforcementMaterialGroups"
            displayMember: "MaterialGroupCode"
            items: root.vm.PipsEnforcementMaterialGroups
        }
    }
}
