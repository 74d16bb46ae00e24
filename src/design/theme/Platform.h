#pragma once

#include "device/DeviceInfo.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// What layouts may ask about the device.
class Platform : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool isDesktop READ isDesktop CONSTANT)
    Q_PROPERTY(bool isPhone READ isPhone CONSTANT)
    Q_PROPERTY(bool isTablet READ isTablet CONSTANT)
    Q_PROPERTY(bool isHandheld READ isHandheld CONSTANT)

public:
    bool isDesktop() const { return DeviceInfo::current().idiom == DeviceInfo::Desktop; }
    bool isPhone() const { return DeviceInfo::current().isPhone(); }
    bool isTablet() const { return DeviceInfo::current().idiom == DeviceInfo::Tablet; }
    bool isHandheld() const { return DeviceInfo::current().isSupportedHandheld(); }
};
