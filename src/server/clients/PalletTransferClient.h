#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/PalletTransferRecords.h"

/// Pallets that travel from one site to another.
struct PalletTransferClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::CreatePalletTransferResponse> CreateTransferAsync(wire::CreatePalletTransferRequest request)
    {
        return post("/api/v4/PalletTransfer/create").body(request);
    }
    QCoro::Task<wire::PreloadPalletToTransferResponse> PreloadPalletToTransferAsync(
        wire::PreloadPalletToTransferRequest request)
    {
        return post("/api/v4/PalletTransfer/preload").body(request);
    }
    QCoro::Task<wire::CommitTransferResponse> SaveTransferAsync(wire::CommitTransferRequest request)
    {
        return post("/api/v4/PalletTransfer/save").body(request);
    }
    QCoro::Task<wire::CommitTransferResponse> CommitTransferAsync(wire::CommitTransferRequest request)
    {
        return post("/api/v4/PalletTransfer/commit").body(request);
    }
    QCoro::Task<wire::GetTransferResponse> GetTransferAsync(std::optional<int> coolstoreIntegrationId,
        QString appUserName, QString transferNumber, QString receivingSite, std::optional<bool> receiptData)
    {
        return get("/api/v4/PalletTransfer/details")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("appUserName", appUserName)
            .query("transferNumber", transferNumber)
            .query("receivingSite", receivingSite)
            .query("receiptData", receiptData);
    }
    QCoro::Task<wire::ReceiptTransferResponse> ReceiptTransferAsync(wire::ReceiptTransferRequest request)
    {
        return post("/api/v4/PalletTransfer/receipt").body(request);
    }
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
