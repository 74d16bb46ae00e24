#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/PrintOnlineMasterdata.h"

struct MasterdataPrintingStationClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<QList<wire::MasterdataPrintingStationModel>> GetMasterdataPrintingStationsAsync()
    {
        return get("/api/v4/MasterdataPrintingStation/GetMasterdataPrintingStations");
    }
    QCoro::Task<wire::MasterdataPrintingStationModel> GetMasterdataPrintingStationAsync(std::optional<int> stationId)
    {
        return get("/api/v4/MasterdataPrintingStation/GetMasterdataPrintingStation").query("stationId", stationId);
    }
};
