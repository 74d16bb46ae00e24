#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/PalletTemperatureRecords.h"

struct PalletTemperatureClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// One batch. Nothing in it marks a repeat.
    QCoro::Task<wire::SetPalletTemperaturesAPIResponse> SetPalletTemperatureAsync(
        wire::SetPalletTemperatureRequest request)
    {
        return post("/api/v4/PalletTemperature/settemperature").body(request);
    }
};
