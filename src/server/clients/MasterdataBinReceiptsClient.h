#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BinReceiptMasterdata.h"

struct MasterdataBinReceiptsClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataBinReceiptsModel> MasterdataBinReceiptsAsync(QString hash)
    {
        return get("/api/v4/MasterdataBinReceipts").query("hash", hash);
    }
};
