/*
 * Loads one language's texts from a JSON resource and looks each text up there, with the given
 * English wherever the lookup finds no string.
 */
#include "core/text/AppResources.h"

#include <QFile>
#include <QJSEngine>
#include <QJsonDocument>
#include <QLocale>

AppResources::AppResources()
{
    load({});
}

AppResources &AppResources::instance()
{
    static AppResources resources;
    return resources;
}

AppResources *AppResources::create(QQmlEngine *, QJSEngine *)
{
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

void AppResources::setCulture(const QString &language)
{
    instance().load(language);
    // Only after the load: bindings read their texts again as soon as this arrives.
    Q_EMIT instance().changedCulture();
}

void AppResources::load(const QString &language)
{
    // "fr-CA" and "fr_CA" are both in use.
    QString name = language.isEmpty() ? QLocale::system().name() : language;
    // With "_" turned into "-" first, one cut serves both forms: "fr_CA" gives "fr".
    name = name.replace('_', '-').section('-', 0, 0).toLower();
    QFile file(QString(":/qt/qml/Quorvel/Core/languages/%1.json").arg(name));
    m_texts = file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll()).object() : QJsonObject();
}

QString AppResources::text(QLatin1StringView name, const QString &english)
{
    return instance().m_texts.value(name).toString(english);
}
