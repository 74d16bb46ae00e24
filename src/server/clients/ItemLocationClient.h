#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/ItemLocationRecords.h"

struct ItemLocationClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// The answer's data holds the same records, each with "Y" or with what is wrong with it.
    QCoro::Task<wire::WsResponseModel> SetItemLocationTransactionAsync(wire::ItemLocationTransactionsModel items)
    {
        return post("/api/v4/ItemLocation").body(items);
    }
};
