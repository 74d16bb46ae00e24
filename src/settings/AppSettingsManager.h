#pragma once

#include <QJsonObject>
#include <QList>

/// What is fixed for a build or an installation. The build's values are part of the program; "appsettings.json" in the
/// data folder may add those that are no build's business: AppSecret, JWT:Key and JWT:Issuer.
class AppSettingsManager
{
public:
    static const AppSettingsManager &Settings();

    /// The text of a value, such as "JWT:Duration"; empty when there is none.
    QString operator[](const QString &name) const;

private:
    AppSettingsManager();

    QList<QJsonObject> m_sources;
};
