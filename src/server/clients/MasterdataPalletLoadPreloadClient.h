#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/LoadoutMasterdata.h"

struct MasterdataPalletLoadPreloadClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataPalletLoadPreloadModel> GetMasterdataPalletLoadPreloadAsync(QString hash)
    {
        return get("/api/v4/MasterdataPalletLoadPreload").query("hash", hash);
    }
};
