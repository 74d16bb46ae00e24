#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/MaterialGroupMasterdata.h"

struct MasterdataMaterialGroupClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataMaterialGroupModel> MasterdataMaterialGroupsAsync(QString hash)
    {
        return get("/api/v4/MasterdataMaterialGroup").query("hash", hash);
    }
};
