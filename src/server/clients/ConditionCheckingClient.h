/*
 * Asks whether a pallet may be checked, asks whether the defects found call for a donor, and sends
 * the finished check. The two questions are GETs with their input in the query; only the save is a
 * POST with a request record as its body.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/ConditionCheckingRecords.h"

/// Hands condition checks of grower lines to the quality system.
struct ConditionCheckingClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// Where Result is false, WsResult holds a warning for the checker.
    QCoro::Task<wire::WsResponseModel> CheckPalletIsOkToCCKAsync(QString palletNumber, QString packRun,
        std::optional<int> sampleTypeID, QString messageToUser, QString errorMessage,
        std::optional<qint64> delReqNumber)
    {
        // Both message strings are input, passed by value: nothing is written back to them, and
        // the outcome is in the returned model alone.
        return get("/api/v4/ConditionChecking/CheckPalletIsOkToCCK")
            .query("palletNumber", palletNumber)
            .query("packRun", packRun)
            .query("sampleTypeID", sampleTypeID)
            .query("messageToUser", messageToUser)
            .query("errorMessage", errorMessage)
            .query("delReqNumber", delReqNumber);
    }
    /// `defects` are ids with their counts: "12 = 3,15 = 1".
    QCoro::Task<wire::ConditionCheckDonorRequiredModel> DoINeedADonorAsync(
        QString defects, std::optional<int> sampleTypeID)
    {
        // The list travels as one string in one parameter: "12 = 3,15 = 1" is defect 12 three
        // times and defect 15 once.
        return get("/api/v4/ConditionChecking/DoINeedADonor")
            .query("defects", defects)
            .query("sampleTypeID", sampleTypeID);
    }
    QCoro::Task<wire::WsResponseModel> SendCCKDataToQMAsync(wire::ConditionCheckSaveRequest request)
    {
        return post("/api/v4/ConditionChecking/SendCCKDataToQM").body(request);
    }
};
