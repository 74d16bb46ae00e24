/*
 * Looks up pallets, packs, bins and bin counts, by GET throughout, so nothing here sends a body.
 * The methods differ in which number they take, which endpoint they ask and which record comes
 * back. Some also take an optional coolstoreIntegrationId, which callers may leave out because it
 * defaults to empty. Query names are spelled as the endpoint has them, so itemnumber and
 * packnumber are lower case where packNo is not.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/EnquiryRecords.h"

/// Finds pallets, packs and bins by their numbers. Why there is none stands in the ErrorMessage of an answer.
struct EnquiryClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::EnquiryModel> EnquiryAsync(QString itemnumber)
    {
        return get("/api/v4/Enquiry").query("itemnumber", itemnumber);
    }
    QCoro::Task<wire::EnquiryModel> EnquiryByPackAsync(QString packNo)
    {
        return get("/api/v4/Enquiry/EnquiryByPack").query("packNo", packNo);
    }
    QCoro::Task<wire::BinResultModel> EnquiryByBinNoAsync(QString binNo)
    {
        return get("/api/v4/Enquiry/EnquiryByBinNo").query("binNo", binNo);
    }
    QCoro::Task<wire::GetBinCountsByRoomRowResult> GetBinCountsByRoomRowAsync(QString roomCode, QString rowCode)
    {
        return get("/api/v4/Enquiry/GetBinCountsByRoomRow").query("roomCode", roomCode).query("rowCode", rowCode);
    }
    QCoro::Task<wire::PalletPacks> GetPalletPacksAsync(
        QString palletNumber, std::optional<bool> includeDeletedPacks = {})
    {
        // The pallet number is part of the path here, not of the query. The name given to path()
        // has to match the one in braces: for pallet 123 the request goes to
        // /api/v4/Enquiry/Packs/123.
        return get("/api/v4/Enquiry/Packs/{palletNumber}")
            .path("palletNumber", palletNumber)
            .query("includeDeletedPacks", includeDeletedPacks);
    }
    QCoro::Task<wire::PalletDataResponse> PalletdataFromCoolstoreAsync(
        QString itemnumber, std::optional<int> coolstoreIntegrationId = {})
    {
        // The same record as PalletDataFromPackhouseAsync brings, but asked of another endpoint.
        return get("/api/v4/Enquiry/PalletData")
            .query("itemnumber", itemnumber)
            .query("coolstoreIntegrationId", coolstoreIntegrationId);
    }
    QCoro::Task<wire::PackDataResponse> PackdataFromCoolstoreAsync(
        QString packnumber, std::optional<int> coolstoreIntegrationId = {})
    {
        return get("/api/v4/Enquiry/PackData")
            .query("packnumber", packnumber)
            .query("coolstoreIntegrationId", coolstoreIntegrationId);
    }
    /// By the number of the pallet or of one of its packs.
    QCoro::Task<wire::PalletValidationDataResponse> PalletValidationEnquiryAsync(QString palletNumber,
        QString packNumber, std::optional<int> coolstoreIntegrationId = {}, std::optional<bool> allowCarded = {})
    {
        return get("/api/v4/Enquiry/PalletValidationData")
            .query("palletNumber", palletNumber)
            .query("packNumber", packNumber)
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("allowCarded", allowCarded);
    }
    QCoro::Task<wire::PalletDataResponse> PalletDataFromPackhouseAsync(QString itemnumber)
    {
        // Takes no coolstoreIntegrationId, unlike the coolstore's counterpart.
        return get("/api/v4/Enquiry/PackhousePalletData").query("itemnumber", itemnumber);
    }
    QCoro::Task<wire::WsResponseModel> GetEmptyPalletBaseDataAsync(QString palletNumber)
    {
        // Answers with the general WsResponseModel, not with a pallet record of its own.
        return get("/api/v4/Enquiry/GetEmptyPalletBaseData").query("palletNumber", palletNumber);
    }
};
