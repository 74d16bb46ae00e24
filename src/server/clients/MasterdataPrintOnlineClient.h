#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/PrintOnlineMasterdata.h"

struct MasterdataPrintOnlineClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataPrintOnlineModel> MasterdataPrintOnlineAsync(QString hash)
    {
        return get("/api/v4/MasterdataPrintOnline").query("hash", hash);
    }
};
