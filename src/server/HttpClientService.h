#pragma once

#include "server/HttpClient.h"

/// Another HTTP client, made on first use, that knows neither operator nor packhouse.
class HttpClientService
{
public:
    static HttpClientService &Instance();

    /// What the client sends its requests with: a QNetworkAccessManager, set once and before the first use.
    static void setHttpClientHandler(std::unique_ptr<QObject> handler);

    const std::shared_ptr<::HttpClient> HttpClient;

private:
    HttpClientService();
};
