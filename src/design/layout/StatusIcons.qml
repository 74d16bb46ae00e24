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

    readonly property string batteryPicture: {
        const level = Battery.ChargeLevel;
        return level > 0.6 ? "battery_full" : level > 0.4 ? "battery_60" : level > 0.2 ? "battery_40" : "battery_20";
    }
    readonly property string scannerPicture: {
        const type = Settings.ScannerType;
        return type === 1 ? "camera" : type >= 3 && type <= 6 ? "scan" : "";
    }

    orientation: Qt.Horizontal
    spacing: 10

    JexIcon {
        automationId: "imgWifiSignal"
        color: icons.color
        iconSource: Connection.isThere ? "wifi_on" : "wifi_off"
        visible: Settings.ShowWifiSignalStrength
    }
    JexIcon {
        automationId: "imgBattery"
        color: icons.color
        iconSource: icons.batteryPicture
        visible: Settings.ShowBatteryStatus
    }
    IconButton {
        automationId: "imgScannerType"
        color: icons.color
        iconSource: icons.scannerPicture
        visible: icons.hasScanner && icons.scannerPicture !== ""

        onClicked: icons.page?.OnScannerTypeTapped()
    }
}
