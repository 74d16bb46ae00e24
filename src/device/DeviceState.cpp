#include "device/DeviceState.h"

#include <QNetworkInformation>

namespace
{
DeviceState::NetworkAccess accessBySystem(const QNetworkInformation &network)
{
    switch (network.reachability()) {
    case QNetworkInformation::Reachability::Disconnected:
        return DeviceState::None;
    case QNetworkInformation::Reachability::Local:
    case QNetworkInformation::Reachability::Site:
        return DeviceState::Local;
    case QNetworkInformation::Reachability::Unknown:
    case QNetworkInformation::Reachability::Online:
        break;
    }
    return network.isBehindCaptivePortal() ? DeviceState::ConstrainedInternet : DeviceState::Internet;
}
}

DeviceState &DeviceState::instance()
{
    static DeviceState state;
    return state;
}

void DeviceState::followSystem()
{
    if (std::exchange(m_isTold, true))
        return;
    // Others read the state once, and never notice that the network is back. Without this one requests themselves tell.
    if (QNetworkInformation::loadBackendByName(u"networkmanager")) {
        const QNetworkInformation *network = QNetworkInformation::instance();
        connect(network, &QNetworkInformation::reachabilityChanged, this, &DeviceState::readSystem);
        connect(network, &QNetworkInformation::isBehindCaptivePortalChanged, this, &DeviceState::readSystem);
        readSystem();
    }
    Q_EMIT told();
}

void DeviceState::onceTold(const QObject *owner, const std::function<void()> &work)
{
    if (m_isTold)
        work();
    else
        connect(this, &DeviceState::told, owner, work, Qt::SingleShotConnection);
}

void DeviceState::readSystem()
{
    change(m_reported, accessBySystem(*QNetworkInformation::instance()));
}

DeviceState::NetworkAccess DeviceState::networkAccess() const
{
    const NetworkAccess access = m_reported;
    return access != None && m_isLocalEnough ? Internet : access;
}

void DeviceState::setLocalIsEnough(bool isEnough)
{
    change(m_isLocalEnough, isEnough);
}

void DeviceState::setReported(NetworkAccess access)
{
    m_isTold = true;
    if (const QNetworkInformation *network = QNetworkInformation::instance())
        disconnect(network, nullptr, this, nullptr);
    change(m_reported, access);
    Q_EMIT told();
}

template <class T> void DeviceState::change(std::atomic<T> &value, T changed)
{
    const NetworkAccess before = networkAccess();
    value = changed;
    if (networkAccess() != before)
        Q_EMIT changedNetworkAccess();
}
