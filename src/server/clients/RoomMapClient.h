#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/RoomMapRecords.h"

struct RoomMapClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// Of the rows that the request names; of the whole room when it names none.
    QCoro::Task<wire::GetPalletsForRoomResult> GetPalletsForRoomAsync(wire::GetPalletsForRoomRequest request)
    {
        return askByPost("/api/v4/RoomMap/getPalletsForRoom").body(request);
    }
    QCoro::Task<wire::GetBinsForRoomResult> GetBinsForRoomAsync(wire::GetBinsForRoomRequest request)
    {
        return get("/api/v4/RoomMap/getBinsForRoom").body(request);
    }
    QCoro::Task<wire::GetBinDetailResult> GetBinDetailsAsync(QString binNumber)
    {
        return get("/api/v4/RoomMap/getBinDetails").body("binNumber", binNumber);
    }
    /// How many pallets of each room meet the criteria.
    QCoro::Task<wire::GetRoomStatusResult> GetRoomStatusAsync(wire::GetRoomStatusRequest request)
    {
        return get("/api/v4/RoomMap/getRoomStatus").body(request);
    }
    QCoro::Task<wire::GetRoomStatusResult> GetBinRoomStatusAsync(wire::GetBinRoomStatusRequest request)
    {
        return get("/api/v4/RoomMap/getBinRoomStatus").body(request);
    }
    QCoro::Task<wire::GetOpenOrdersForSiteResult> GetOpenOrdersForSiteAsync(
        std::optional<int> coolstoreIntegrationId, QString coolstoreCode, QString produceCode)
    {
        return get("/api/v4/RoomMap/getOpenOrders")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("coolstoreCode", coolstoreCode)
            .query("produceCode", produceCode);
    }
    QCoro::Task<wire::GetPackrunsForCoolstoreResult> GetPackrunsForCoolstoreAsync(
        wire::GetPackrunsForCoolstoreRequest request)
    {
        return askByPost("/api/v4/RoomMap/getPackrunsForCoolstore").body(request);
    }
    /// Its Data is a list of VarietyComposition.
    QCoro::Task<wire::WsResponseModel> GetRoomVarietyCompositionsByCoolstoreCodeAsync(QString coolstoreCode)
    {
        return askByPost("/api/v4/RoomMap/getRoomVarietyCompositionsByCoolstoreCode")
            .body("coolstoreCode", coolstoreCode);
    }
    /// Its Data is one text: the numbers, with commas between them.
    QCoro::Task<wire::WsResponseModel> GetEnvelopesForCoolstoreAsync(
        std::optional<int> coolstoreIntegrationId, QString coolstoreCode, QString userName)
    {
        return get("/api/v4/RoomMap/getEnvelopes")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("coolstoreCode", coolstoreCode)
            .query("userName", userName);
    }
    /// Where pallets have been, as many places each as were asked for.
    QCoro::Task<wire::GetPalletsLastLocationTransactionsResult> GetPalletsLastLocationTransactionsAsync(
        wire::GetPalletsLastLocationTransactionsRequest request)
    {
        return askByPost("/api/v4/RoomMap/getPalletsLastLocationTransactions").body(request);
    }
};
