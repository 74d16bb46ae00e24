#pragma once

#include "server/BaseSwaggerClient.h"

/// Whether there is a server at the address. Its versions stand in the header "api-supported-versions".
struct HomeClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<FileResponse> IndexAsync() { return get("/api/v4/Home"); }
};
