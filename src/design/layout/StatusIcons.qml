import QtQuick
import Quorvel.Design
import Quorvel.Device
import Quorvel.Settings

/// Network, battery and scanner at the end of a title bar, each as the operator's settings have it.
StackBox {
    id: icons

    /// Opens the camera when the scanner is the camera.
    property BaseContentPage page: null
    property color color: "white"
    property bool hasScanner: true

    readonly property real chargeLevel: Battery.ChargeLevel
    readonly property string scannerPicture: {
        const type = Settings.ScannerType;
        return type === 1 ? "camera" : type >= 3 && type <= 6 ? "scan" : "";
    }

    signal scannerTapped

    orientation: Qt.Horizontal
    spacing: 10
    Component.onCompleted: ImageService.GetBatteryImage(chargeLevel)
    onChargeLevelChanged: ImageService.GetBatteryImage(chargeLevel)

    JexIcon {
        automationId: "imgWifiSignal"
        color: icons.color
        iconSource: Connection.isThere ? "wifi_on" : "wifi_off"
        visible: Settings.ShowWifiSignalStrength
    }
    JexIcon {
        automationId: "imgBattery"
        color: icons.color
        iconSource: Settings.BatteryImage
        visible: Settings.ShowBatteryStatus
    }
    IconButton {
        automationId: "imgScannerType"
        color: icons.color
        iconSource: icons.scannerPicture
        visible: icons.hasScanner && icons.scannerPicture !== ""

        onClicked: {
            icons.scannerTapped();
            icons.page?.OnScannerTypeTapped();
        }
    }
}
