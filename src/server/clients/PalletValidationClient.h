#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/PalletValidationRecords.h"

/// The end of the packing line: a pallet is carded and handed to the coolstore. Refusals come with an ErrorMessage.
struct PalletValidationClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::GetPalletNumberForPackResponse> GetPalletNumberForPackAsync(QString packNumber)
    {
        return get("/api/v4/PalletValidation").query("packNumber", packNumber);
    }
    /// Cards it.
    QCoro::Task<wire::GenericResponse> ChangePalletStatusAsync(
        QString palletNumber, std::optional<int> siteId, std::optional<int> userId, QString userName, QString reference)
    {
        return post("/api/v4/PalletValidation/change")
            .query("palletNumber", palletNumber)
            .query("siteId", siteId)
            .query("userId", userId)
            .query("userName", userName)
            .query("reference", reference);
    }
    QCoro::Task<wire::GenericResponse> TransferPalletToCoolstoreAsync(
        QString palletNumber, std::optional<int> userId, QString userName, std::optional<bool> skipCardedCheck)
    {
        return post("/api/v4/PalletValidation/transfer")
            .query("palletNumber", palletNumber)
            .query("userId", userId)
            .query("userName", userName)
            .query("skipCardedCheck", skipCardedCheck);
    }
    QCoro::Task<wire::GenericResponse> TransferPalletToCoolstoreAndKeepAsync(
        QString palletNumber, std::optional<int> userId, QString userName)
    {
        return post("/api/v4/PalletValidation/transferandkeep")
            .query("palletNumber", palletNumber)
            .query("userId", userId)
            .query("userName", userName);
    }
};
