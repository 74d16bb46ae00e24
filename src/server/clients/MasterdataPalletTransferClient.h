#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/LoadoutMasterdata.h"

struct MasterdataPalletTransferClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataPalletTransferModel> GetMasterdataPalletTransfersAsync(QString hash)
    {
        return get("/api/v4/MasterdataPalletTransfer").query("hash", hash);
    }
};
