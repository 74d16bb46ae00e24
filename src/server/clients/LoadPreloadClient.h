#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/LoadPreloadRecords.h"

/// Export envelopes: pallets are put on them, and they are checked, committed and printed.
struct LoadPreloadClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::GetEnvelopeDataResult> GetEnvelopeDetailAsync(
        QString siteCode, QString envelopeNumber, std::optional<int> coolstoreIntegrationID)
    {
        return get("/api/v4/LoadPreload/getEnvelopeDetail")
            .query("siteCode", siteCode)
            .query("envelopeNumber", envelopeNumber)
            .query("coolstoreIntegrationID", coolstoreIntegrationID);
    }

    QCoro::Task<wire::GetEnvelopeDataResult> GetEnvelopeDataAsync(
        QString siteCode, QString envelopeNumber, std::optional<int> coolstoreIntegrationID)
    {
        return get("/api/v4/LoadPreload/getEnvelopeData")
            .query("siteCode", siteCode)
            .query("envelopeNumber", envelopeNumber)
            .query("coolstoreIntegrationID", coolstoreIntegrationID);
    }

    QCoro::Task<wire::GetCurrentEnvelopesForSiteResult> GetCurrentEnvelopesForSiteAsync(
        QString siteCode, std::optional<int> coolstoreIntegrationID, QString materialGroupCode)
    {
        return get("/api/v4/LoadPreload/getCurrentEnvelopesForSite")
            .query("siteCode", siteCode)
            .query("coolstoreIntegrationID", coolstoreIntegrationID)
            .query("materialGroupCode", materialGroupCode);
    }

    QCoro::Task<wire::EnvelopesByOrderSiteResult> GetEnvelopesByOrderSiteAsync(
        std::optional<int> coolstoreIntegrationId, QString appUserName, QString siteCode, QString orderNumber)
    {
        return get("/api/v4/LoadPreload/GetEnvelopesByOrderSite")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("appUserName", appUserName)
            .query("siteCode", siteCode)
            .query("orderNumber", orderNumber);
    }

    QCoro::Task<wire::GetPreLoadOrderDataResult> GetPreLoadOrderDataAsync(
        QString siteCode, QString deliveryRequestNo, QString envelopeNumber, std::optional<int> coolstoreIntegrationId)
    {
        return get("/api/v4/LoadPreload/getPreLoadOrderData")
            .query("siteCode", siteCode)
            .query("deliveryRequestNo", deliveryRequestNo)
            .query("envelopeNumber", envelopeNumber)
            .query("coolstoreIntegrationId", coolstoreIntegrationId);
    }

    QCoro::Task<wire::GetPreLoadOrderDataResult> GetOrderLineAllocationsByEnvelopeNumberAsync(
        QString siteCode, QString envelopeNumber, std::optional<int> coolstoreIntegrationId)
    {
        return get("/api/v4/LoadPreload/GetOrderLineAllocationsByEnvelopeNumber")
            .query("siteCode", siteCode)
            .query("envelopeNumber", envelopeNumber)
            .query("coolstoreIntegrationId", coolstoreIntegrationId);
    }

    QCoro::Task<wire::SetPreLoadPalletResult> SetPalletAsPreloadedAsync(wire::SetPreLoadedPalletRequest request)
    {
        return post("/api/v4/LoadPreload/preloadPallet").body(request);
    }

    QCoro::Task<wire::WsResponseModel> PreverifyAsync(wire::PreverificationRequest request)
    {
        return post("/api/v4/LoadPreload/Preverify").body(request);
    }

    QCoro::Task<wire::WsResponseModel> GetEnvelopeChecklistAsync(
        QString errorMessage, std::optional<int> coolstoreIntegrationId, std::optional<int> envelopeId)
    {
        return get("/api/v4/LoadPreload/getEnvelopeChecklist")
            .query("errorMessage", errorMessage)
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("envelopeId", envelopeId);
    }

    QCoro::Task<wire::WsResponseModel> SaveEnvelopeChecklistAsync(
        QString errorMessage, std::optional<int> coolstoreIntegrationId, wire::CoolstoreEnvelopeChecklistModel request)
    {
        return post("/api/v4/LoadPreload/saveEnvelopeChecklist")
            .query("errorMessage", errorMessage)
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .body(request);
    }

    QCoro::Task<wire::WsResponseModel> IsCoolstoreSetUpForELNServiceAsync(
        wire::IsCoolstoreSetUpForELNServiceRequest request)
    {
        return askByPost("/api/v4/LoadPreload/isCoolstoreSetUpForELNService").body(request);
    }

    QCoro::Task<wire::WsResponseModel> IsValidTemperatureRecorderAsync(wire::IsValidTemperatureRecorderRequest request)
    {
        return askByPost("/api/v4/LoadPreload/isValidTemperatureRecorder").body(request);
    }

    QCoro::Task<wire::IsValidLoadoutResult> IsValidLoadoutAsync(wire::IsValidLoadoutRequest request)
    {
        return askByPost("/api/v4/LoadPreload/isValidLoadout").body(request);
    }

    QCoro::Task<wire::WsResponseModel> SetLoadoutHeaderDetailsAndPalletsAsLoadedAsync(
        wire::SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest request)
    {
        return post("/api/v4/LoadPreload/setEnvelopeAndPalletsAsLoaded").body(request);
    }

    QCoro::Task<wire::WsResponseModel> SetLoadoutAsCommittedAsync(wire::SetLoadoutAsCommittedRequest request)
    {
        return post("/api/v4/LoadPreload/commitLoadout").body(request);
    }

    QCoro::Task<wire::WsResponseModel> PrintLoadoutNoteReportFromCoolstoreAsync(
        wire::PrintLoadoutNoteReportFromCoolstoreRequest request)
    {
        return post("/api/v4/LoadPreload/printLoadoutReport").body(request);
    }

    QCoro::Task<wire::WsResponseModel> RePrintLoadoutNoteReportFromCoolstoreAsync(
        wire::RePrintLoadoutNoteReportFromCoolstoreRequest request)
    {
        return post("/api/v4/LoadPreload/reprintLoadoutReport").body(request);
    }

    /// The document stands in Data, as Base64.
    QCoro::Task<wire::WsResponseModel> GetEnvelopePDFReportStreamAsync(
        std::optional<int> coolstoreIntegrationId, std::optional<int> envelopeId, QString userName)
    {
        return get("/api/v4/LoadPreload/getEnvelopePDFReportStream")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("envelopeId", envelopeId)
            .query("userName", userName);
    }
};
