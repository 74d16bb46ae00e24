/*
 * Reads orders, pallets and packs for rework and sends the changes to them: new pallets, holds,
 * and packs that are moved, created, deleted or reinstated. Each method turns its arguments into
 * one request and returns it as a task, so the caller alone decides the order of the steps.
 * Lookups use get, or askByPost where the question needs a body; what changes stock or prints
 * labels uses post. Some answers are typed records, while others are a WsResponseModel whose Data
 * the caller has to convert.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/ReworkRecords.h"

/// Moves packs and fruit between pallets and books what is lost. The server books a request as often as it gets it.
struct ReworkClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    // Not a coroutine itself, as it has no co_await or co_return: it hands back a task made from
    // the request. The parameters end with the call, so whatever the request still needs later has
    // to live in the returned task.
    QCoro::Task<wire::GetOrdersDataBySiteResponse> GetOrdersDataBySiteAsync(
        std::optional<int> coolstoreIntegrationId, QString siteCode)
    {
        return get("/api/v4/Rework/GetOrdersDataBySite")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("siteCode", siteCode);
    }
    // The pallet arrives inside Data of the common answer, so the compiler cannot check what type
    // the caller reads it as.
    QCoro::Task<wire::WsResponseModel> GetPalletModelAsync(QString palletNumber, std::optional<int> materialGroupId)
    {
        return get("/api/v4/Rework/GetPalletModel")
            .query("palletNumber", palletNumber)
            .query("materialGroupId", materialGroupId);
    }
    // An empty includeDeletedPacks is neither true nor false. Pass a value when it matters whether
    // deleted packs are in the list.
    QCoro::Task<wire::PalletPacks> GetPacksForPalletAsync(
        std::optional<int> coolstoreIntegrationId, QString palletNumber, std::optional<bool> includeDeletedPacks)
    {
        return get("/api/v4/Rework/GetPacksForPallet")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("palletNumber", palletNumber)
            .query("includeDeletedPacks", includeDeletedPacks);
    }
    QCoro::Task<wire::PalletDataResponse> GetReworkPalletDataAsync(
        QString palletNumber, std::optional<int> coolstoreIntegrationId)
    {
        return get("/api/v4/Rework/GetReworkPalletData")
            .query("palletNumber", palletNumber)
            .query("coolstoreIntegrationId", coolstoreIntegrationId);
    }
    // Takes nothing but the integration id, so a caller can ask before any pallet or pack is
    // known.
    QCoro::Task<wire::WsResponseModel> CheckIfPackTransferReasonRequiredAsync(std::optional<int> coolstoreIntegrationId)
    {
        return get("/api/v4/Rework/CheckIfPackTransferReasonRequired")
            .query("coolstoreIntegrationId", coolstoreIntegrationId);
    }
    // Goes with the check above and takes the same id; the reasons come in Data.
    QCoro::Task<wire::WsResponseModel> GetPackTransferReasonsAsync(std::optional<int> coolstoreIntegrationId)
    {
        return get("/api/v4/Rework/GetPackTransferReasons").query("coolstoreIntegrationId", coolstoreIntegrationId);
    }

    // The one POST in this class that goes through askByPost, so it counts as a question and not
    // as a booking. Keep that split when adding methods.
    QCoro::Task<wire::PopulateRollingRepalMaterialResponse> PopulateRollingRepalMaterialAsync(
        wire::PopulateRollingRepalMaterialRequest request)
    {
        return askByPost("/api/v4/Rework/PopulateRollingRepalMaterial").body(request);
    }
    // Answers with the same PalletDataResponse as GetReworkPalletDataAsync, so the new pallet can
    // be shown without a second request. Sending it again after a lost answer can leave two new
    // pallets.
    QCoro::Task<wire::PalletDataResponse> CreateAndGetNewPalletAsync(wire::CreateAndGetNewPalletRequest request)
    {
        return post("/api/v4/Rework/CreateAndGetNewPallet").body(request);
    }
    QCoro::Task<wire::GenericResponse> SetPalletAttributesAsync(wire::SetPalletAttributesRequest request)
    {
        return post("/api/v4/Rework/SetPalletAttributes").body(request);
    }
    QCoro::Task<wire::WsResponseModel> SetPalletInternalHoldsAsync(wire::SetPalletInternalHoldsRequest request)
    {
        return post("/api/v4/Rework/SetPalletInternalHolds").body(request);
    }
    QCoro::Task<wire::MovePackBetweenPalletsResponse> MovePackBetweenPalletsAsync(
        wire::MovePackBetweenPalletsRequest request)
    {
        return post("/api/v4/Rework/MovePackBetweenPallets").body(request);
    }
    // Takes its own request and answer types, which cannot be swapped with those of
    // MovePackBetweenPalletsAsync above.
    QCoro::Task<wire::MovePacksBetweenRollingPalletsResponse> MovePacksBetweenRollingPalletsAsync(
        wire::MovePacksBetweenRollingPalletsRequest request)
    {
        return post("/api/v4/Rework/MovePacksBetweenRollingPallets").body(request);
    }
    QCoro::Task<wire::GenericResponse> SetRepackPalletAsync(wire::SetRepackPalletRequest request)
    {
        return post("/api/v4/Rework/SetRepackPallet").body(request);
    }
    // Reports success in GenericResult, whereas PackMaintenanceCreatePacks2Async, which also
    // brings packs back, reports it in Result. Read the flag that belongs to the answer's type.
    QCoro::Task<wire::GenericResponse> SetPackAsNotDeletedAsync(wire::SetPackAsNotDeletedRequest request)
    {
        return post("/api/v4/Rework/SetPackAsNotDeleted").body(request);
    }
    QCoro::Task<wire::CreateUnpalletisedPacksResponse> CreateUnpalletisedPacksAsync(
        wire::CreateUnpalletisedPacksRequest request)
    {
        return post("/api/v4/Rework/CreateUnpalletisedPacks").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PrintUnpalletisedEanLabelsAsync(wire::PrintUnpalletisedEanLabelsRequest request)
    {
        return post("/api/v4/Rework/PrintUnpalletisedEanLabels").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PalletisePacksAsync(wire::PalletisePacksRequest request)
    {
        return post("/api/v4/Rework/PalletisePacks").body(request);
    }
    QCoro::Task<wire::WsResponseModel> SavePackTransferAsync(wire::PackTransfer_SaveTransferRequest request)
    {
        return post("/api/v4/Rework/SavePackTransfer").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PackTransferMoveFruitAsync(wire::PackTransferMoveFruitRequest request)
    {
        return post("/api/v4/Rework/PackTransferMoveFruit").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PackTransferDeletePacksAsync(wire::DeletePacksFromPalletRequest request)
    {
        return post("/api/v4/Rework/PackTransferDeletePacks").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PackMaintenanceMovePacksAsync(wire::PackMaintenanceMovePacksRequest request)
    {
        return post("/api/v4/Rework/PackMaintenanceMovePacks").body(request);
    }
    // Differs from the next method by one digit in the name, but the request types differ, so a
    // mix-up does not compile.
    QCoro::Task<wire::WsResponseModel> PackMaintenanceCreatePacksAsync(wire::PackMaintenanceCreatePacksRequest request)
    {
        return post("/api/v4/Rework/PackMaintenanceCreatePacks").body(request);
    }
    /// Brings deleted packs back.
    QCoro::Task<wire::WsResponseModel> PackMaintenanceCreatePacks2Async(
        wire::PackMaintenanceReinstatePacksRequest request)
    {
        // The path tells what happens, not the method's name: existing packs are reinstated and
        // none are made.
        return post("/api/v4/Rework/PackMaintenanceReinstatePacks").body(request);
    }
};
