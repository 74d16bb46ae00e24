#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/PrintRecords.h"

/// Lets the server print. What it refuses to print comes back with an ErrorMessage.
struct PrintClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::PrintResponse> PrintPalletCardAsync(QString palletNumber, QString uncPath)
    {
        return post("/api/v4/Print/PrintPalletCard").query("palletNumber", palletNumber).query("uncPath", uncPath);
    }
    QCoro::Task<wire::PrintResponse> PrintBaseLabelAsync(wire::PrintLabelRequest request)
    {
        return post("/api/v4/Print/PrintBaseLabel").body(request);
    }
    QCoro::Task<wire::PrintResponse> PrintGrowerSummaryAsync(wire::PrintLabelRequest request)
    {
        return post("/api/v4/Print/PrintGrowerSummary").body(request);
    }
    QCoro::Task<wire::PrintResponse> PrintCornerBoardAsync(wire::PrintLabelRequest request)
    {
        return post("/api/v4/Print/PrintCornerBoard").body(request);
    }
    QCoro::Task<wire::PrintResponse> PrintEANLabelAsync(wire::PrintEANLabelRequest request)
    {
        return post("/api/v4/Print/PrintEANLabel").body(request);
    }
    QCoro::Task<wire::PrintResponse> PrintTransferNoteAsync(wire::PrintTransferNoteRequest request)
    {
        return post("/api/v4/Print/PrintTransferNote").body(request);
    }
    QCoro::Task<wire::PrintResponse> PrintRequestAsync(wire::PrintRequestModel request)
    {
        return put("/api/v4/Print/PrintRequest").body(request);
    }
};
