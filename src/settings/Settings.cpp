#include "settings/Settings.h"

#include "device/DataFolder.h"
#include "device/ProtectedStorage.h"

#include <QCoreApplication>
#include <QJSEngine>
#include <QMetaProperty>
#include <QThread>

namespace
{
constexpr QLatin1StringView docketStartKey("AutoCreateDocketNumberStartNumber");
constexpr QLatin1StringView logKey("_logMessage");
constexpr QLatin1StringView pipsKey("PipsChecklistEnforcementMaterialGroups");
constexpr int longestLog = 4000;
thread_local int together = 0;

QList<int> idsFrom(const QString &text)
{
    QList<int> ids;
    for (const QString &part : text.split(',')) {
        bool isNumber = false;
        const int id = part.trimmed().toInt(&isNumber);
        if (isNumber)
            ids << id;
    }
    return ids;
}

QString textFrom(const QList<int> &ids)
{
    QStringList texts;
    for (const int id : ids)
        texts << QString::number(id);
    return texts.join(',');
}
}

Settings::Settings()
    : m_store(dataFolder() + "/settings.json")
    , m_currentUser(m_store, ProtectedStorage::instance())
{
    // The first reader may be a worker thread; signals belong to the UI thread all the same.
    if (qApp)
        moveToThread(qApp->thread());
}

Settings &Settings::instance()
{
    // Never destroyed, for jobs that end late. What isn't on disk by then follows when the application ends.
    static Settings *settings = [] {
        qAddPostRoutine([] { instance().m_store.flush(); });
        return new Settings;
    }();
    return *settings;
}

Settings *Settings::create(QQmlEngine *, QJSEngine *)
{
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

void Settings::ClearAllData()
{
    Settings &settings = instance();
    settings.m_store.clear();
    settings.m_currentUser.forget();
    QMetaObject::invokeMethod(&settings, [&settings] {
        for (int i = staticMetaObject.propertyOffset(); i < staticMetaObject.propertyCount(); ++i)
            staticMetaObject.property(i).notifySignal().invoke(&settings);
    });
}

CurrentAppUser Settings::CurrentUser()
{
    return instance().m_currentUser.user();
}

void Settings::setCurrentUser(const CurrentAppUser &user)
{
    instance().m_currentUser.setUser(user);
    QMetaObject::invokeMethod(&instance(), &Settings::changedCurrentUser);
}

bool Settings::CurrentUserHasPermission(const QString &permissionName)
{
    return CurrentUser().Permissions.contains(permissionName);
}

int Settings::AutoCreateDocketNumberStartNumber()
{
    return read(docketStartKey, 0);
}

void Settings::setAutoCreateDocketNumberStartNumber(int number)
{
    const Together together;
    write(docketStartKey, number, 0, SettingsStore::OnDisk, &Settings::changedAutoCreateDocketNumberStartNumber);
    setAutoCreateDocketNumberCurrentNumber(number);
}

QStringList Settings::LogMessageForBackgroundTask()
{
    const QString text = read(logKey, QString());
    return text.isEmpty() ? QStringList() : text.split(',');
}

void Settings::AddLogMessage(const QString &message)
{
    if (!IsLoggingForBackgroundTask())
        return;
    const QString entry = message + " at " + DateTime::now().toString("dd/MM/yyyy hh:mm:ss tt");
    const auto add = [&entry](const QJsonValue &before) {
        QString text = before.toString();
        text += text.isEmpty() ? entry : ',' + entry;
        while (text.size() > longestLog) {
            const qsizetype end = text.indexOf(',');
            text = end < 0 ? QString() : text.sliced(end + 1);
        }
        return text;
    };
    update(logKey, add, SettingsStore::Soon, &Settings::changedLogMessageForBackgroundTask);
}

void Settings::ClearLogMessage()
{
    write(logKey, QString(), QString(), SettingsStore::Soon, &Settings::changedLogMessageForBackgroundTask);
}

QList<int> Settings::PipsChecklistEnforcementMaterialGroups()
{
    return idsFrom(read(pipsKey, QString()));
}

void Settings::setPipsChecklistEnforcementMaterialGroups(const QList<int> &ids)
{
    write(pipsKey, textFrom(ids), QString(), SettingsStore::OnDisk,
        &Settings::changedPipsChecklistEnforcementMaterialGroups);
}

void Settings::setPipsChecklistEnforced(int materialGroupId, bool enforced)
{
    const auto change = [=](const QJsonValue &before) {
        QList<int> ids = idsFrom(before.toString());
        if (!enforced) {
            ids.removeAll(materialGroupId);
            return textFrom(ids);
        }
        ids << materialGroupId;
        std::sort(ids.begin(), ids.end());
        ids.erase(std::unique(ids.begin(), ids.end()), ids.end());
        return textFrom(ids);
    };
    update(pipsKey, change, SettingsStore::OnDisk, &Settings::changedPipsChecklistEnforcementMaterialGroups);
}

Settings::Together::Together()
{
    ++together;
}

Settings::Together::~Together()
{
    if (--together == 0)
        instance().m_store.flush();
}

bool Settings::read(QLatin1StringView key, bool fallback)
{
    return instance().m_store.value(key).toBool(fallback);
}

int Settings::read(QLatin1StringView key, int fallback)
{
    return instance().m_store.value(key).toInt(fallback);
}

QString Settings::read(QLatin1StringView key, const QString &fallback)
{
    const QString text = instance().m_store.value(key).toString(fallback);
    return text.isNull() ? "" : text;
}

DateTime Settings::read(QLatin1StringView key, const DateTime &fallback)
{
    const QByteArray text = instance().m_store.value(key).toString().toLatin1();
    return DateTime::fromWire({text.constData(), size_t(text.size())}).value_or(fallback);
}

void Settings::write(QLatin1StringView key, const QJsonValue &value, const QJsonValue &fallback,
    SettingsStore::Durability durability, Signal signal)
{
    const auto change = [&](const QJsonValue &before) {
        // Writing the first value to what was never written changes nothing.
        return before.isUndefined() && value == fallback ? before : value;
    };
    update(key, change, durability, signal);
}

void Settings::update(
    QLatin1StringView key, const SettingsStore::Change &change, SettingsStore::Durability durability, Signal signal)
{
    if (instance().m_store.update(key, change, together > 0 ? SettingsStore::Soon : durability))
        QMetaObject::invokeMethod(&instance(), signal);
}
