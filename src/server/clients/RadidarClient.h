#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/RadidarRecords.h"

struct RadidarClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// The answer's data holds the bins that could not be located; all others were.
    QCoro::Task<wire::WsResponseModel> LocateBinsAsync(QList<wire::RadidarBinLocation> binTransactions)
    {
        return post("/api/v4/Radidar/LocateBins").body(binTransactions);
    }
};
