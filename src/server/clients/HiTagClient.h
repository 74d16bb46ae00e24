#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/HiTagRecords.h"

/// The server holds which tag is on which pallet, and passes every change on to the tags' own platform.
struct HiTagClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::GetPalletOrHiTagDataResult> GetPalletOrHiTagDataAsync(
        std::optional<int> coolstoreIntegrationID, QString palletOrHiTagNumber)
    {
        return get("/api/v4/HiTag/getPalletOrHiTagData")
            .query("coolstoreIntegrationID", coolstoreIntegrationID)
            .query("palletOrHiTagNumber", palletOrHiTagNumber);
    }
    QCoro::Task<wire::WsResponseModel> SetPalletOrHiTagDataAsync(wire::SetPalletOrHiTagDataRequest request)
    {
        return post("/api/v4/HiTag").body(request);
    }
};
