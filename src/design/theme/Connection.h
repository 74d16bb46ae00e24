#pragma once

#include "device/DeviceState.h"

#include <QtQml/qqmlregistration.h>

/// Whether there is a network, for the icons that show it.
class Connection : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool isThere READ isThere NOTIFY changed)

public:
    Connection() { connect(&DeviceState::instance(), &DeviceState::changedNetworkAccess, this, &Connection::changed); }
    bool isThere() const { return DeviceState::instance().isNetworkAvaiable(); }

Q_SIGNALS:
    void changed();
};
