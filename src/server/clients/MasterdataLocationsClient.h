#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/LocationMasterdata.h"

struct MasterdataLocationsClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// The rooms of one site, or of all for an empty code.
    QCoro::Task<wire::MasterdataLocationModel> MasterdataLocationAsync(
        QString hash, QString coolstoreCode, std::optional<bool> tarselOnly)
    {
        return get("/api/v4/MasterdataLocations")
            .query("hash", hash)
            .query("coolstoreCode", coolstoreCode)
            .query("tarselOnly", tarselOnly);
    }
};
