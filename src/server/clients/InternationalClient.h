#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/InternationalRecords.h"

#include <QUuid>

/// Orders, loadouts, repacks and condition checks of packhouses abroad. Lists of packs, pallets and codes travel as one
/// text with commas, loss codes with a blank behind each: "12 ,15 ".
struct InternationalClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;
    using Answer = QCoro::Task<wire::WsResponseModel>;

    // Orders. What was asked for stands in the answer's Data.

    Answer GetKestrovaOrdersAsync() { return get("/api/v4/International/GetKestrovaOrders"); }
    Answer GetKestrovaOrderLinesAsync(std::optional<int> orderId)
    {
        return get("/api/v4/International/GetKestrovaOrderLines").query("orderId", orderId);
    }
    Answer GetKestrovaArticlesAsync() { return get("/api/v4/International/GetKestrovaArticles"); }
    Answer GetKestrovaPalletAsync(QString itemNumber)
    {
        return get("/api/v4/International/GetKestrovaPallet").query("itemNumber", itemNumber);
    }
    Answer AllocatePalletToKestrovaOrderAsync(std::optional<int> preOrderId, std::optional<int> orderId,
        std::optional<QUuid> orderLineId, QString palletNumber)
    {
        return post("/api/v4/International/AllocatePalletToKestrovaOrder")
            .query("preOrderId", preOrderId)
            .query("orderId", orderId)
            .query("orderLineId", orderLineId)
            .body("palletNumber", palletNumber);
    }
    Answer ValidateKestrovaPackAsync(std::optional<int> preOrderId, QString packNumber)
    {
        return askByPost("/api/v4/International/ValidateKestrovaPack")
            .query("preOrderId", preOrderId)
            .body("packNumber", packNumber);
    }
    Answer ConsolidateKestrovaPalletAsync(
        std::optional<int> orderId, std::optional<QUuid> orderLineId, std::optional<int> appUserId, QString packNumbers)
    {
        return post("/api/v4/International/ConsolidateKestrovaPallet")
            .query("orderId", orderId)
            .query("orderLineId", orderLineId)
            .query("appUserId", appUserId)
            .body("packNumbers", packNumbers);
    }
    Answer DespatchKestrovaPalletsAsync(QString despatchReference, std::optional<DateTime> despatchDate,
        QString palletIds, std::optional<bool> orderComplete, int orderId)
    {
        return post("/api/v4/International/DespatchKestrovaPallets")
            .query("despatchReference", despatchReference)
            .query("despatchDate", despatchDate)
            .query("PalletIds", palletIds)
            .query("orderComplete", orderComplete)
            .body(orderId);
    }
    Answer MoveKestrovaPacksAsync(wire::MoveKestrovaPacksDataRequest dataRequest)
    {
        return post("/api/v4/International/MoveKestrovaPacks").body(dataRequest);
    }

    // Loadouts

    /// A GET, and yet it makes the envelope.
    Answer CreateEnvelopeAsync(QString appUserName, std::optional<int> orderId)
    {
        return bookByGet("/api/v4/International/CreateEnvelope")
            .query("appUserName", appUserName)
            .query("orderId", orderId);
    }
    QCoro::Task<wire::InternationalLoadoutsModel> GetLoadoutDataAsync(QString orderNumber)
    {
        return get("/api/v4/International/GetLoadoutData").query("orderNumber", orderNumber);
    }
    Answer PreloadPalletAsync(QString palletNumber, std::optional<int> palletId, QString appUserName,
        std::optional<bool> remove, int envelopeId)
    {
        return post("/api/v4/International/PreloadPallet")
            .query("palletNumber", palletNumber)
            .query("palletId", palletId)
            .query("appUserName", appUserName)
            .query("remove", remove)
            .body(envelopeId);
    }
    Answer PreloadLoadAsync(wire::InternationalLoadoutsModel request)
    {
        return post("/api/v4/International/PreloadLoad").body(request);
    }
    Answer CommitLoadAsync(wire::InternationalLoadoutsModel request)
    {
        return post("/api/v4/International/CommitLoad").body(request);
    }

    // Repacks and condition checks

    QCoro::Task<wire::ValidInternationalMaterials> GetValidMaterialsByPackCodeAsync(
        QString packCode, std::optional<int> materialGroup)
    {
        return get("/api/v4/International/GetValidMaterialsByPackCode")
            .query("packCode", packCode)
            .query("materialGroup", materialGroup);
    }
    Answer SaveRepackWithFruitLossAsync(QString donorPallet, QString lossPacks, QString movePacks,
        std::optional<int> fruitLossReasonId, QString fruitLossCodes, std::optional<int> appUserId,
        QString palletNumber)
    {
        return post("/api/v4/International/SaveRepackWithFruitLoss")
            .query("donorPallet", donorPallet)
            .query("lossPacks", lossPacks)
            .query("movePacks", movePacks)
            .query("fruitLossReasonId", fruitLossReasonId)
            .query("fruitLossCodes", fruitLossCodes)
            .query("appUserId", appUserId)
            .body("palletNumber", palletNumber);
    }
    Answer SaveRepackNoDonorAsync(QString lossPacks, std::optional<int> fruitLossReasonId, QString fruitLossCodes,
        std::optional<int> appUserId, QString palletNumber)
    {
        return post("/api/v4/International/SaveRepackNoDonor")
            .query("lossPacks", lossPacks)
            .query("fruitLossReasonId", fruitLossReasonId)
            .query("fruitLossCodes", fruitLossCodes)
            .query("appUserId", appUserId)
            .body("palletNumber", palletNumber);
    }
    Answer SaveConditionCheckLiteAsync(QString maturityIndicator, std::optional<int> appUserId, QString palletNumber)
    {
        return post("/api/v4/International/SaveConditionCheckLite")
            .query("maturityIndicator", maturityIndicator)
            .query("appUserId", appUserId)
            .body("palletNumber", palletNumber);
    }
    Answer SaveConditionCheckAsync(std::optional<int> appUserId, QList<wire::ConditionCheckModel> requests)
    {
        return post("/api/v4/International/SaveConditionCheck").query("appUserId", appUserId).body(requests);
    }
};
