#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/MissionRequestRecords.h"

/// What forklift drivers have been asked to fetch.
struct MissionRequestClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MissionResponse> GetNonCompletedMissionRequestsBySiteAsync(
        std::optional<int> coolstoreIntegrationId, QString userName, QString siteCode)
    {
        return askByPost("/api/v4/MissionRequest/MissionList")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("userName", userName)
            .query("siteCode", siteCode);
    }
    QCoro::Task<wire::MissionDetailResponse> GetMissionRequestDetailByRequestNumberAsync(
        std::optional<int> coolstoreIntegrationId, QString userName, QString siteCode, QString requestNumber)
    {
        return askByPost("/api/v4/MissionRequest/MissionDetail")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("userName", userName)
            .query("siteCode", siteCode)
            .query("requestNumber", requestNumber);
    }
};
