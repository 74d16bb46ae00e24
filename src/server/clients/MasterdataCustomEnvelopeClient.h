#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CustomEnvelopeRecords.h"

struct MasterdataCustomEnvelopeClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataCustomEnvelopeModel> GetMasterdataCustomEnvelopeAsync(QString hash)
    {
        return get("/api/v4/MasterdataCustomEnvelope").query("hash", hash);
    }
};
