#include "server/SessionHeaderHandler.h"

#include "settings/Settings.h"

#include <QNetworkRequest>

static void add(QNetworkRequest &request, const char *name, const QString &value, const char *prefix = "")
{
    QByteArray text = value.toUtf8();
    text.replace('\r', "").replace('\n', "");
    if (!text.isEmpty())
        request.setRawHeader(name, prefix + text);
}

QNetworkReply *SessionHeaderHandler::createRequest(Operation operation, const QNetworkRequest &request, QIODevice *body)
{
    const CurrentAppUser user = Settings::CurrentUser();
    QNetworkRequest complete = request;
    add(complete, "Authorization", user.AccessToken, "bearer ");
    add(complete, "RearEndToken", user.RearEndToken);
    add(complete, "RearEnd", Settings::Module());
    add(complete, "Site", Settings::SiteCode());
    return QNetworkAccessManager::createRequest(operation, complete, body);
}
