#pragma once

#include <QNetworkAccessManager>

/// Sends requests and tells the server with each who asks, for which module and from which site: as it is at that
/// moment, so that a new token or site goes out with the next request.
class SessionHeaderHandler : public QNetworkAccessManager
{
protected:
    QNetworkReply *createRequest(Operation operation, const QNetworkRequest &request, QIODevice *body) override;
};
