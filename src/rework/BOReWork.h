#pragma once

#include "rework/pallet/PalletReader.h"
#include "server/Ask.h"
#include "server/records/CommonRecords.h"
#include "server/records/ReworkRecords.h"

#include <QCoroTask>

/// The operations of the server's rework area that are more than a call. All others are ReworkClient's own.
namespace BOReWork
{
/// Who books: the operator who is signed in.
QString userName();

/// One line that says what a pallet carries.
QString GetPalletMaterialDescription(const std::optional<wire::PalletdataHeader> &header);
/// Throws a CustomException about the first attribute that differs.
void CheckForMatchingReworkAndDonorPalletMaterials(
    const wire::PalletdataHeader &reworkHeader, const wire::PalletdataHeader &donorHeader);

/// The enquiry record of the pallet that a pack is on; nothing when it is on none.
QCoro::Task<std::optional<wire::EnquiryModel>> GetPackData(QString packNumber);
/// The materials that a pallet may be repacked as. Covers the page while it waits.
QCoro::Task<wire::PopulateRollingRepalMaterialResponse> GetValidMaterials(
    QString palletNumber, QString material, int coolstoreIntegrationId, bool isPackTransfer);
/// Throws when the server says that it knows, and then gives no flag.
QCoro::Task<bool> CheckIfPackTransferReasonRequired(int coolstoreIntegrationId);

/// Brings a deleted pack back at once; one that a save needs is a step of its SavePlan. Tells the operator why it
/// can't.
QCoro::Task<Asked<wire::GenericResponse>> SetPackAsNotDeleted(int coolstoreIntegrationId, QString packNumber);
/// Asks nothing of the server when there are none.
QCoro::Task<wire::WsResponseModel> DeletePacks(int coolstoreIntegrationId, QStringList packNumbers);
struct AttributesAnswer : wire::GenericResponse {
    /// Refused because another device has changed the pallet: the page has to read it again.
    bool isOutdated = false;
};
/// Sends all attributes of a pallet, also those that stay as they were `shown`. Where another device has changed one
/// since then, the answer is a refusal that names it. Throws a CustomException when it is on a load by now.
QCoro::Task<AttributesAnswer> SetPalletAttributes(
    wire::SetPalletAttributesRequest request, wire::PalletdataHeader shown, PalletReader reader);
/// A request without a time is sent with the present one.
QCoro::Task<wire::GenericResponse> SetRepackPalletAsync(wire::SetRepackPalletRequest request);
}
