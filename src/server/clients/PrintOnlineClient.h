#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/PrintRecords.h"

/// What the drops of a grader pack, and the pallets that are built from their loose packs.
struct PrintOnlineClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::PrintOnlineGraderDropDataModel> GetGraderDropDataAsync(
        std::optional<int> nProductionFacilityID, std::optional<int> nGraderID, std::optional<int> nGraderDropID)
    {
        return get("/api/v4/PrintOnline")
            .query("nProductionFacilityID", nProductionFacilityID)
            .query("nGraderID", nGraderID)
            .query("nGraderDropID", nGraderDropID);
    }
    /// Data holds the PalletNumber and the PackCount of the new pallet.
    QCoro::Task<wire::WsResponseModel> CreateUnpalletisedPalletAsync(
        std::optional<int> graderId, std::optional<int> graderDropId, std::optional<int> appUserId)
    {
        return post("/api/v4/PrintOnline/CreateUnpalletisedPallet")
            .query("graderId", graderId)
            .query("graderDropId", graderDropId)
            .query("appUserId", appUserId);
    }
    /// Data is the pallet's new pack count: "12 of 20".
    QCoro::Task<wire::WsResponseModel> AttachUnpalletisedPacksToPalletAsync(QString palletNumber,
        std::optional<int> graderId, std::optional<int> graderDropId, std::optional<int> appUserId, QString packData,
        QList<QString> packNumbers)
    {
        return post("/api/v4/PrintOnline/AttachUnpalletisedPacksToPallet")
            .query("palletNumber", palletNumber)
            .query("graderId", graderId)
            .query("graderDropId", graderDropId)
            .query("appUserId", appUserId)
            .query("packData", packData)
            .body(packNumbers);
    }
};
