#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/PalletTemperatureMasterdata.h"

struct MasterdataPalletTemperatureClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataPalletTemperatureModel> GetMasterdataPalletTemperatureAsync(QString hash)
    {
        return get("/api/v4/MasterdataPalletTemperature").query("hash", hash);
    }
};
