#pragma once

#include <QObject>

#include <atomic>

/// How far the network reaches. Reading is safe from any thread.
class DeviceState : public QObject
{
    Q_OBJECT

public:
    enum NetworkAccess { None, Local, ConstrainedInternet, Internet };
    Q_ENUM(NetworkAccess)

    static DeviceState &instance();

    /// A device that can't tell counts as connected: a request that fails says more than one never made.
    NetworkAccess networkAccess() const;
    bool isNetworkAvaiable() const { return networkAccess() != None; }
    bool isInternetAvailable() const { return networkAccess() == Internet; }

    /// For sites whose server stands in their own network: reaching that one is then as good as the internet.
    void setLocalIsEnough(bool isEnough);

    /// Takes the place of what the operating system tells, from now on.
    void setReported(NetworkAccess access);

Q_SIGNALS:
    void changedNetworkAccess();

private:
    DeviceState();
    void readSystem();
    template <class T> void change(std::atomic<T> &value, T changed);

    std::atomic<NetworkAccess> m_reported{Internet};
    std::atomic<bool> m_isLocalEnough{false};
};
