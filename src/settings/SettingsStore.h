#pragma once

#include <QJsonObject>

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>

/// Flags, numbers and texts by name, kept in one file. Every function may be called from every thread.
///
/// The file is replaced as a whole and on disk before a write returns. The one before it is kept: it is used when the
/// file turns out damaged, which is then set aside under the name "….damaged".
class SettingsStore
{
public:
    enum Durability {
        OnDisk, ///< The write returns when the value is on disk.
        Soon, ///< The write returns at once and the value is on disk a second later.
    };
    using Change = std::function<QJsonValue(const QJsonValue &)>;

    explicit SettingsStore(const QString &file);
    ~SettingsStore();

    /// Undefined when the name was never written.
    QJsonValue value(QLatin1StringView name) const;
    /// Replaces a value by what `change` makes of it, with no other write in between. An undefined value removes the
    /// name. Returns whether there was anything to change; if not, it costs nothing.
    bool update(QLatin1StringView name, const Change &change, Durability durability = OnDisk);
    /// Forgets every name and returns what they held.
    QJsonObject clear();
    /// Returns when everything written so far is on disk.
    void flush();

private:
    void changed(std::unique_lock<std::mutex> &lock, Durability durability);
    void waitUntilSaved(std::unique_lock<std::mutex> &lock);
    void save();
    bool replaceFile(const QJsonObject &values) const;

    const QString m_file;
    mutable std::mutex m_mutex;
    std::condition_variable m_wake;
    std::condition_variable m_saved;
    QJsonObject m_values;
    quint64 m_version = 0;
    quint64 m_savedVersion = 0;
    int m_waiting = 0;
    bool m_ending = false;
    std::thread m_saver;
};
