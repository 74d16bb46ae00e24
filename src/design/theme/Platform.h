#pragma once

#include "device/DeviceInfo.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// What layouts may ask about the device. Which edition this is has one answer everywhere: no page tests it.
class Platform : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString name READ name CONSTANT)
    Q_PROPERTY(bool isPhone READ isPhone CONSTANT)
    Q_PROPERTY(bool isTablet READ isTablet CONSTANT)
    Q_PROPERTY(bool isHandheld READ isHandheld CONSTANT)
    Q_PROPERTY(bool IsSmallDevice READ IsSmallDevice CONSTANT)

public:
    QString name() const { return runtimePlatform(); }
    bool isPhone() const { return DeviceInfo::current().isPhone(); }
    bool isTablet() const { return DeviceInfo::current().idiom == DeviceInfo::Tablet; }
    bool isHandheld() const { return DeviceInfo::current().isSupportedHandheld(); }
    bool IsSmallDevice() const { return DeviceInfo::IsSmallDevice(); }

    /// A small display, whatever the device is called.
    Q_INVOKABLE bool isSmall(double width, double height) const { return DeviceInfo::IsSmallDevice(width, height); }
};
