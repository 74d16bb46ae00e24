#include "server/HttpClientService.h"

static QPointer<QNetworkAccessManager> chosenHandler;

HttpClientService &HttpClientService::Instance()
{
    static HttpClientService service;
    return service;
}

HttpClientService::HttpClientService()
    : HttpClient(std::make_shared<::HttpClient>(
        std::unique_ptr<QNetworkAccessManager>(chosenHandler ? chosenHandler.get() : new QNetworkAccessManager)))
{
}

void HttpClientService::setHttpClientHandler(std::unique_ptr<QObject> handler)
{
    if (chosenHandler)
        throw Exception("HttpClientHandler is already setup!");
    chosenHandler = qobject_cast<QNetworkAccessManager *>(handler.get());
    if (!chosenHandler)
        throw Exception("HttpClientHandler incorrect type!");
    handler.release()->setParent(qApp);
}
