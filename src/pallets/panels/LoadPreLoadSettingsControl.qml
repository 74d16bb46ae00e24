import Quorvel.Design

/// The settings of everything that leads a pallet onto a truck.
StackBox {
    padding: 10

    SettingsCard {
        title: "Preload"

        PreloadSettingsControl { mark: "" }
        SwitchRow {
            automationId: "chkBatchCameraScanningPalletPreload"
            name: "BatchScanningPalletPreload"
            text: "Batch Camera Scanning - Pallet Preload"
        }
    }
    SettingsCard {
        title: "Loadouts"

        LoadSettingsControl { mark: "" }
        SwitchRow {
            automationId: "swForcePalletScanning"
            name: "ForcePalletScanning"
            text: "Force pallet scanning"
        }
        SwitchRow {
            automationId: "chkBatchCameraScanningPalletValidation"
            name: "BatchCameraScanningPalletValidation"
            text: "Batch Camera Scanning - Pallet Validation"
        }
    }
    SettingsCard {
        title: "Pallet Transfer"

        SwitchRow {
            automationId: "swPalletTransferForcePalletScanning"
            name: "PalletTransferForcePalletScanning"
            text: "Force scanning of pallets"
        }
    }
}
