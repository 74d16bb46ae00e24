#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BinReceiptRecords.h"
#include "server/records/CommonRecords.h"

/// Truck dockets of field bins: the site's own system receives them, the central one keeps those sent ahead.
struct BinReceiptClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// To the site. WsResult lists the bins that it has taken; an ErrorMessage that begins with "**" is a question.
    QCoro::Task<wire::WsResponseModel> SendBinReceiptsAsync(wire::BinReceiptRequestBundle bundle)
    {
        return post("/api/v4/BinReceipt").body(bundle);
    }
    /// To the central system.
    QCoro::Task<wire::WsResponseModel> SetBinReceiptAsync(wire::BinReceipt binReceipt)
    {
        return post("/api/v4/BinReceipt/SetBinReceipt").body(binReceipt);
    }
    /// Data is a wire::BinReceipt.
    QCoro::Task<wire::WsResponseModel> GetDocketDetailsAsync(QString docketNumber)
    {
        return get("/api/v4/BinReceipt/GetDocketDetails").query("docketNumber", docketNumber);
    }
    /// Claims a central docket for this site. Data is a wire::BinReceipt.
    QCoro::Task<wire::WsResponseModel> ProcessDocketAsync(QString docketNumber, QString site, QString user)
    {
        return bookByGet("/api/v4/BinReceipt/ProcessDocket")
            .query("docketNumber", docketNumber)
            .query("site", site)
            .query("user", user);
    }
    QCoro::Task<wire::GetBinReceiptSummaryResponse> GetBinReceiptSummaryAsync(wire::BinReceiptSummaryRequest request)
    {
        return askByPost("/api/v4/BinReceipt/GetBinReceiptSummary").body(request);
    }
};
