#pragma once

#include <QSize>
#include <QString>

/// The platform by whose name pages choose between values. The client is the Windows edition wherever it runs.
inline QString runtimePlatform()
{
    return "Windows";
}

/// What the client knows about the device that it runs on.
struct DeviceInfo {
    enum Idiom { Phone, Tablet, Desktop };

    /// The maker's name for it, such as the model of a handheld.
    QString model;
    /// The name that its owner gave it.
    QString name;
    Idiom idiom = Desktop;
    bool isVirtual = false;
    /// The main display in pixels, as it was at the start.
    QSize display;

    /// Read once, on first use.
    static const DeviceInfo &current();
    /// Another device, for tests and for pictures of it.
    static void setCurrent(const DeviceInfo &device);

    QString idiomName() const;
    /// One of the handhelds that pages are laid out for.
    bool isSupportedHandheld() const;
    /// Shows the layouts for small displays.
    bool isPhone() const;
    /// Whether the main display of this device has at most 768 by 1280 pixels, whatever the device is called.
    static bool IsSmallDevice() { return IsSmallDevice(current().display.width(), current().display.height()); }
    static bool IsSmallDevice(double width, double height) { return width <= 768 && height <= 1280; }
    bool isLandscape() const { return display.width() > display.height(); }
};
