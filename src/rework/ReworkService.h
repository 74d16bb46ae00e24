#pragma once

#include "server/Ask.h"
#include "server/records/CommonRecords.h"
#include "server/records/ReworkRecords.h"

/// The server's operations for pages that restack and consolidate pallets, each under its own busy text. None throws:
/// when one ends the operator has dismissed the alert "Oops" about its failure, and the one about its refusal where
/// that has a title here. The other refusals are the caller's to tell.
namespace ReworkService
{
template <class T> using Result = QCoro::Task<Asked<T>>;

/// "Invalid Pallet"
Result<wire::PalletDataResponse> EnquiryByPallet(QString palletNo, int coolstoreIntegrationId);
Result<wire::PackDataResponse> EnquiryPackData(QString packNo, int coolstoreIntegrationId);
/// The packs of a pallet. "EnquiryByPack Error", for a failure too.
Result<wire::PalletPacks> EnquiryByPack(QString palletNumber, bool includeDeleted);
Result<wire::GetOrdersDataBySiteResponse> EnquiryOrder(int coolstoreIntegrationId, QString siteCode);
/// "GetValidMaterials Error"
Result<wire::PopulateRollingRepalMaterialResponse> GetValidMaterials(
    QString palletNumber, QString material, int coolstoreIntegrationId);

/// A move onto a pallet that exists, with the signed-in operator's name and none of the options that these pages don't
/// offer.
wire::MovePackBetweenPalletsRequest completed(wire::MovePackBetweenPalletsRequest move);
/// Sends the `completed` move. "PackMove Error"
Result<wire::MovePackBetweenPalletsResponse> PackMove(wire::MovePackBetweenPalletsRequest move);
Result<wire::GenericResponse> SetPackAsNotDeleted(QString packNo, int coolstoreIntegrationId);
Result<wire::GenericResponse> SetPalletAttributes(wire::SetPalletAttributesRequest request);
/// "CreateNewPallet Error"
Result<wire::PalletDataResponse> CreateNewPallet(wire::CreateAndGetNewPalletRequest request);
}
