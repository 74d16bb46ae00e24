#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/PalletEnquiryMasterdata.h"

struct MasterdataPalletEnquiryClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataPalletEnquiryModel> MasterdataPalletEnquiryAsync(QString hash)
    {
        return get("/api/v4/MasterdataPalletEnquiry").query("hash", hash);
    }
};
