#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BinAuditRecords.h"

/// Only an ErrorMessage that is there and empty accepts.
struct BinAuditClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// The row's code has that of its room before it.
    QCoro::Task<wire::BinAuditSummaryResponse> GetSummaryDataAsync(
        std::optional<int> appUserId, QString siteCode, QString roomCode, QString rowCode)
    {
        return get("/api/v4/BinAudit/Summary")
            .query("appUserId", appUserId)
            .query("siteCode", siteCode)
            .query("roomCode", roomCode)
            .query("rowCode", rowCode);
    }
    QCoro::Task<wire::BinAuditSummaryResponse> SendBinAuditAsync(wire::BinAuditSendRequest request)
    {
        return post("/api/v4/BinAudit/Send").body(request);
    }
};
