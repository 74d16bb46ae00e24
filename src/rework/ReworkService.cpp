#include "rework/ReworkService.h"

#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"
#include "settings/Settings.h"

namespace ReworkService
{
namespace
{
Asking doing(const QString &what, const QString &refusalTitle = {})
{
    return {.busy = what + ", please wait...",
        .title = "Oops",
        .refusalTitle = refusalTitle,
        .tells = refusalTitle.isEmpty() ? Asking::FailureOnly : Asking::FailureAndRefusal};
}
}

Result<wire::PalletDataResponse> EnquiryByPallet(QString palletNo, int coolstoreIntegrationId)
{
    return ask(EnquiryClient().PalletdataFromCoolstoreAsync(palletNo, coolstoreIntegrationId),
        doing("Retrieving pallet data", "Invalid Pallet"));
}

Result<wire::PackDataResponse> EnquiryPackData(QString packNo, int coolstoreIntegrationId)
{
    return ask(
        EnquiryClient().PackdataFromCoolstoreAsync(packNo, coolstoreIntegrationId), doing("Retrieving pack data"));
}

Result<wire::PalletPacks> EnquiryByPack(QString palletNumber, bool includeDeleted)
{
    return ask(EnquiryClient().GetPalletPacksAsync(palletNumber, includeDeleted),
        {.busy = "Retrieving pack data, please wait...", .title = "EnquiryByPack Error"});
}

Result<wire::GetOrdersDataBySiteResponse> EnquiryOrder(int coolstoreIntegrationId, QString siteCode)
{
    return ask(ReworkClient().GetOrdersDataBySiteAsync(coolstoreIntegrationId, siteCode), doing("Browsing order data"));
}

Result<wire::PopulateRollingRepalMaterialResponse> GetValidMaterials(
    QString palletNumber, QString material, int coolstoreIntegrationId)
{
    return ask(ReworkClient().PopulateRollingRepalMaterialAsync({.CoolstoreIntegrationId = coolstoreIntegrationId,
                   .MaterialNumber = material,
                   .IsPackTransfer = false,
                   .SourcePalletNumber = palletNumber}),
        doing("Retrieving material data", "GetValidMaterials Error"));
}

wire::MovePackBetweenPalletsRequest completed(wire::MovePackBetweenPalletsRequest move)
{
    move.AppUserName = Settings::CurrentUser().UserName;
    move.Reason = move.AutoLocateWarmRoomCode = move.AutoLocateWarmRowCode = move.OrderNumber = "";
    move.IsNewPallet = move.AutoLiftInternalHolds = false;
    return move;
}

Result<wire::MovePackBetweenPalletsResponse> PackMove(wire::MovePackBetweenPalletsRequest move)
{
    return ask(
        ReworkClient().MovePackBetweenPalletsAsync(completed(move)), doing("Moving pack data", "PackMove Error"));
}

Result<wire::GenericResponse> SetPackAsNotDeleted(QString packNo, int coolstoreIntegrationId)
{
    return ask(
        ReworkClient().SetPackAsNotDeletedAsync({coolstoreIntegrationId, packNo, Settings::CurrentUser().UserName}),
        doing("Undeleting pack"));
}

Result<wire::GenericResponse> SetPalletAttributes(wire::SetPalletAttributesRequest request)
{
    return ask(ReworkClient().SetPalletAttributesAsync(request), doing("Changing pack type data"));
}

Result<wire::PalletDataResponse> CreateNewPallet(wire::CreateAndGetNewPalletRequest request)
{
    return ask(
        ReworkClient().CreateAndGetNewPalletAsync(request), doing("Creating pallet data", "CreateNewPallet Error"));
}
}
