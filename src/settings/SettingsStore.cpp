#include "settings/SettingsStore.h"

#include "core/errors/Exception.h"
#include "device/Crashes.h"

#include <QDir>
#include <QFileInfo>
#include <QJsonDocument>
#include <QSaveFile>

#include <filesystem>
#include <optional>

#ifdef Q_OS_UNIX
#include <fcntl.h>
#include <unistd.h>
#endif

namespace
{
constexpr std::chrono::seconds soon(1);
/// After the disk has refused.
constexpr std::chrono::seconds later(30);

QString previous(const QString &file)
{
    return file + ".previous";
}

bool move(const QString &from, const QString &to)
{
    std::error_code error;
    std::filesystem::rename(from.toStdU16String(), to.toStdU16String(), error);
    return !error;
}

std::optional<QJsonObject> readObject(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        return std::nullopt;
    const QJsonDocument document = QJsonDocument::fromJson(file.readAll());
    return document.isObject() ? std::optional(document.object()) : std::nullopt;
}

QJsonObject load(const QString &file)
{
    if (auto values = readObject(file))
        return *values;
    if (QFileInfo::exists(file)) {
        Crashes::TrackError(Exception("The settings are damaged; the last good copy is used."));
        move(file, file + ".damaged");
    }
    return readObject(previous(file)).value_or(QJsonObject());
}

void syncFolder([[maybe_unused]] const QString &folder)
{
#ifdef Q_OS_UNIX
    const int descriptor = open(QFile::encodeName(folder).constData(), O_RDONLY | O_DIRECTORY);
    if (descriptor < 0)
        return;
    fsync(descriptor);
    close(descriptor);
#endif
}
}

SettingsStore::SettingsStore(const QString &file)
    : m_file(file)
    , m_values(load(file))
    , m_saver([this] { save(); })
{
}

SettingsStore::~SettingsStore()
{
    {
        const std::lock_guard lock(m_mutex);
        m_ending = true;
    }
    m_wake.notify_one();
    m_saver.join();
}

QJsonValue SettingsStore::value(QLatin1StringView name) const
{
    const std::lock_guard lock(m_mutex);
    return m_values.value(name);
}

bool SettingsStore::update(QLatin1StringView name, const Change &change, Durability durability)
{
    std::unique_lock lock(m_mutex);
    const QJsonValue before = m_values.value(name);
    const QJsonValue after = change(before);
    if (after == before)
        return false;
    if (after.isUndefined())
        m_values.remove(name);
    else
        m_values.insert(name, after);
    changed(lock, durability);
    return true;
}

QJsonObject SettingsStore::clear()
{
    std::unique_lock lock(m_mutex);
    if (m_values.isEmpty())
        return {};
    const QJsonObject before = std::exchange(m_values, {});
    changed(lock, OnDisk);
    QFile::remove(previous(m_file)); // or a damaged file would bring everything back
    return before;
}

void SettingsStore::flush()
{
    std::unique_lock lock(m_mutex);
    if (m_savedVersion < m_version)
        ++m_version; // a write that is under way may just have met a full disk
    waitUntilSaved(lock);
}

void SettingsStore::changed(std::unique_lock<std::mutex> &lock, Durability durability)
{
    ++m_version;
    if (durability == OnDisk)
        waitUntilSaved(lock);
    else
        m_wake.notify_one();
}

void SettingsStore::waitUntilSaved(std::unique_lock<std::mutex> &lock)
{
    ++m_waiting;
    m_wake.notify_one();
    m_saved.wait(lock, [this, version = m_version] { return m_savedVersion >= version; });
    --m_waiting;
}

// One thread writes for all, so that writes at the same time share one replacement of the file.
void SettingsStore::save()
{
    std::unique_lock lock(m_mutex);
    for (bool isRefused = false;;) {
        m_wake.wait(lock, [this] { return m_ending || m_savedVersion < m_version; });
        if (m_savedVersion == m_version)
            return;
        m_wake.wait_for(lock, isRefused ? later : soon, [this] { return m_ending || m_waiting > 0; });
        const quint64 version = m_version;
        const QJsonObject values = m_values;
        lock.unlock();
        const bool wasRefused = std::exchange(isRefused, !replaceFile(values));
        if (isRefused && !wasRefused)
            Crashes::TrackError(Exception("The settings can't be written to " + m_file));
        lock.lock();
        m_savedVersion = version;
        // Nobody waits for a full disk, but what stands only in memory isn't forgotten.
        if (isRefused && !m_ending)
            ++m_version;
        m_saved.notify_all();
    }
}

bool SettingsStore::replaceFile(const QJsonObject &values) const
{
    const QString folder = QFileInfo(m_file).path();
    QDir().mkpath(folder);
    QSaveFile file(m_file);
    if (!file.open(QIODevice::WriteOnly))
        return false;
    const QByteArray text = QJsonDocument(values).toJson();
    if (file.write(text) != text.size() || !file.flush())
        return false;
    move(m_file, previous(m_file));
    const bool done = file.commit();
    syncFolder(folder);
    return done;
}
