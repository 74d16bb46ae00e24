#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/RoomMapRecords.h"

struct RoomMapClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// Where pallets have been, as many places each as were asked for.
    QCoro::Task<wire::GetPalletsLastLocationTransactionsResult> GetPalletsLastLocationTransactionsAsync(
        wire::GetPalletsLastLocationTransactionsRequest request)
    {
        return post("/api/v4/RoomMap/getPalletsLastLocationTransactions").body(request);
    }
};
