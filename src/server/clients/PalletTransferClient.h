#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/PalletTransferRecords.h"

/// Pallets that travel from one site to another.
struct PalletTransferClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::WsResponseModel> GetTransferChecklistAsync(
        QString errorMessage, std::optional<int> coolstoreIntegrationId, std::optional<int> transferId)
    {
        return get("/api/v4/PalletTransfer/getTransferChecklist")
            .query("errorMessage", errorMessage)
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("transferId", transferId);
    }

    QCoro::Task<wire::WsResponseModel> SaveTransferChecklistAsync(
        QString errorMessage, std::optional<int> coolstoreIntegrationId, wire::CoolstoreTransferChecklistModel request)
    {
        return post("/api/v4/PalletTransfer/saveTransferChecklist")
            .query("errorMessage", errorMessage)
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .body(request);
    }
};
