import Quorvel.Design

/// The settings of everything that leads a pallet onto a truck.
StackBox {
    padding: 10

    SettingsCard {
        title: "Preload"

        PreloadSettingsControl {}
        SwitchRow { name: "BatchScanningPalletPreload"; text: "Batch Camera Scanning - Pallet Preload" }
    }
    SettingsCard {
        title: "Loadouts"

        LoadSettingsControl {}
        SwitchRow { name: "ForcePalletScanning"; text: "Force pallet scanning" }
        SwitchRow {
            name: "BatchCameraScanningPalletValidation"
            text: "Batch Camera Scanning - Pallet Validation"
        }
    }
    SettingsCard {
        title: "Pallet Transfer"

        SwitchRow { name: "PalletTransferForcePalletScanning"; text: "Force scanning of pallets" }
    }
}
