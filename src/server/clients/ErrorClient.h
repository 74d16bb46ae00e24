/*
 * Fetches the server's /error page, outside /api/v4, as a FileResponse.
 */
#pragma once

#include "server/BaseSwaggerClient.h"

struct ErrorClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<FileResponse> ErrorAsync(QString api_version = {})
    {
        return get("/error").query("api-version", api_version);
    }
};
