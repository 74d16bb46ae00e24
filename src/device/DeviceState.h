#pragma once

#include <QObject>

#include <atomic>
#include <functional>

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

    /// Takes what the operating system tells, from now on. To ask it takes as long as to open a page.
    void followSystem();
    /// Does `work` once the state has been told, unless `owner` is gone by then.
    void onceTold(const QObject *owner, const std::function<void()> &work);

    /// Takes the place of what the operating system tells, from now on.
    void setReported(NetworkAccess access);

Q_SIGNALS:
    void changedNetworkAccess();
    void told();

private:
    DeviceState() = default;
    void readSystem();
    template <class T> void change(std::atomic<T> &value, T changed);

    std::atomic<NetworkAccess> m_reported{Internet};
    std::atomic<bool> m_isLocalEnough{false};
    bool m_isTold = false; ///< by the system, or by setReported()
};
