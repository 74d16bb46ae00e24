#include "settings/Settings.h"

#include "device/DataFolder.h"

#include <QCoreApplication>
#include <QJSEngine>
#include <QMetaProperty>
#include <QThread>

Settings::Settings()
    : m_store(dataFolder() + QStringLiteral("/settings.json"))
{
    // The first reader may be a worker thread; signals belong to the UI thread all the same.
    if (qApp)
        moveToThread(qApp->thread());
}

Settings &Settings::instance()
{
    // Never destroyed: jobs that end late still read settings. What isn't on disk yet follows when the application
    // ends.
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
    const QJsonObject before = instance().m_store.clear();
    if (before.isEmpty())
        return;
    QMetaObject::invokeMethod(&instance(), [] {
        for (int i = staticMetaObject.propertyOffset(); i < staticMetaObject.propertyCount(); ++i)
            staticMetaObject.property(i).notifySignal().invoke(&instance());
    });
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
    return text.isNull() ? QLatin1StringView("") : text;
}

void Settings::write(QLatin1StringView key, const QJsonValue &value, const QJsonValue &fallback,
    SettingsStore::Durability durability, Signal signal)
{
    const bool changed = instance().m_store.update(
        key,
        [&](const QJsonValue &before) {
            // Writing the first value to what was never written changes nothing.
            return before.isUndefined() && value == fallback ? before : value;
        },
        durability);
    if (changed)
        QMetaObject::invokeMethod(&instance(), signal);
}
