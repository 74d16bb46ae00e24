#include "settings/AppSettingsManager.h"

#include "device/DataFolder.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>

AppSettingsManager::AppSettingsManager()
{
    for (const QString &path :
        QStringList{":/qt/qml/Quorvel/Settings/appsettings.json", dataFolder() + "/appsettings.json"})
        if (QFile file(path); file.open(QIODevice::ReadOnly))
            m_sources << QJsonDocument::fromJson(file.readAll()).object();
}

const AppSettingsManager &AppSettingsManager::Settings()
{
    static const AppSettingsManager manager;
    return manager;
}

QString AppSettingsManager::operator[](const QString &name) const
{
    for (const QJsonObject &source : m_sources) {
        QJsonValue value = source;
        for (const QString &member : name.split(':'))
            value = value.toObject().value(member);
        if (value.isObject() || value.isArray())
            return QString::fromUtf8(QJsonDocument::fromVariant(value.toVariant()).toJson()).trimmed();
        if (!value.isUndefined())
            return value.toVariant().toString();
    }
    return "";
}
