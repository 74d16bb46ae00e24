/*
 * Carries the requests of the rework pages to the server and prepares or interprets what goes back
 * and forth. Most methods are thin: they fill in a request, show a busy message or turn an answer
 * into a plain value. SetPalletAttributes does more, as it reads the pallet again first and holds
 * the request back if it would undo somebody else's change.
 */
#include "rework/BOReWork.h"

#include "core/dialogs/Dialogs.h"
#include "rework/pallet/PalletCheck.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"
#include "server/SharedRecord.h"
#include "settings/Settings.h"

namespace
{
/// As the operator calls it, as a pallet has it, and as a request to change that pallet says it.
struct Attribute {
    const char *name;
    QString wire::PalletdataHeader::*present;
    QString wire::SetPalletAttributesRequest::*wanted;
};
using Header = wire::PalletdataHeader;
using Wanted = wire::SetPalletAttributesRequest;
// changesOf() compares just the attributes in this table. One that a request can set but that has
// no row here would be overwritten without a word to the operator.
constexpr Attribute attributes[]{
    {"Material", &Header::Material, &Wanted::MaterialNumber},
    {"Pack Type", &Header::PackType, &Wanted::PackType},
    {"Plant", &Header::RuzPlant, &Wanted::Plant},
    {"Customer Label", &Header::CustomerLabel, &Wanted::CustomerLabel},
    {"Pack Label", &Header::PackLabel, &Wanted::PackLabel},
    {"Sub Brand", &Header::SubBrand, &Wanted::SubBrand},
    {"Conditioning Indicator", &Header::ConditioningIndicator, &Wanted::ConditioningIndicator},
    {"Labelling Indicator", &Header::LabellingIndicator, &Wanted::LabellingIndicator},
    {"Pack Indicator", &Header::PackIndicator, &Wanted::PackIndicator},
    {"Temperature Indicator", &Header::TemperatureIndicator, &Wanted::TemperatureIndicator},
    {"Trial Packing Indicator", &Header::TrialPackingIndicator, &Wanted::TrialPackagingIndicator},
};

/// What the request would take back of what others have made of the pallet since it was `shown`.
QStringList changesOf(const Header &now, const Header &shown, const Wanted &request)
{
    QStringList changes;
    // Say the page showed "A". If the pallet now has "B" and the request says "A" or "C", that is
    // reported; if the request says "B" too, both agree and nothing is. A pallet that still has
    // "A" is free to be changed.
    for (const auto &[name, present, wanted] : attributes)
        if (const QString &value = now.*present; value != shown.*present && value != request.*wanted)
            changes << QString("%1: %2").arg(name, value.isEmpty() ? "none" : value);
    return changes;
}
}

QString BOReWork::userName()
{
    return Settings::CurrentUser().UserName;
}

QString BOReWork::GetPalletMaterialDescription(const std::optional<wire::PalletdataHeader> &header)
{
    if (!header)
        return "N/A";
    // Variety, class and growing method form one word, such as "HW", "1" and "CK" in "HW1CK". An
    // empty field still leaves its space between the others.
    return QStringList{header->Material, header->Brand, header->Variety + header->FruitClass + header->GrowingMethod,
        header->FruitSize, header->PackType, header->LabellingIndicator}
        .join(' ');
}

void BOReWork::CheckForMatchingReworkAndDonorPalletMaterials(
    const wire::PalletdataHeader &reworkHeader, const wire::PalletdataHeader &donorHeader)
{
    const QString title = "Rework and Donor pallet are different";
    PalletCheck(donorHeader, title).sameMaterial(reworkHeader, title);
}

QCoro::Task<std::optional<wire::EnquiryModel>> BOReWork::GetPackData(QString packNumber)
{
    wire::EnquiryModel pallet = co_await EnquiryClient().EnquiryByPackAsync(packNumber);
    // An answer without a pallet number means that no pallet was found for the pack, and becomes
    // an empty optional.
    if (pallet.PalletNumber.trimmed().isEmpty())
        co_return std::nullopt;
    co_return pallet;
}

QCoro::Task<wire::PopulateRollingRepalMaterialResponse> BOReWork::GetValidMaterials(
    QString palletNumber, QString material, int coolstoreIntegrationId, bool isPackTransfer)
{
    const BusyMessage busy("Retrieving material data, please wait...");
    co_return co_await ReworkClient().PopulateRollingRepalMaterialAsync(
        {coolstoreIntegrationId, material, isPackTransfer, palletNumber});
}

QCoro::Task<bool> BOReWork::CheckIfPackTransferReasonRequired(int coolstoreIntegrationId)
{
    const wire::WsResponseModel answer
        = co_await ReworkClient().CheckIfPackTransferReasonRequiredAsync(coolstoreIntegrationId);
    // When the server reports no success, a reason counts as not required.
    if (!answer.Result)
        co_return false;
    const QString flag = QString::fromUtf8(answer.WsResult.content()).trimmed().toLower();
    // Case and surrounding blanks don't matter, so " True" passes. Other text throws, as reading
    // it as false would skip a reason that may be needed.
    if (flag != "true" && flag != "false")
        throw Exception("The server did not say whether a Pack Transfer Reason is required.");
    co_return flag == "true";
}

QCoro::Task<Asked<wire::GenericResponse>> BOReWork::SetPackAsNotDeleted(int coolstoreIntegrationId, QString packNumber)
{
    return ask(ReworkClient().SetPackAsNotDeletedAsync({coolstoreIntegrationId, packNumber, userName()}),
        {.busy = "Undeleting pack, please wait...", .title = "Oops", .refusalTitle = ""});
}

QCoro::Task<wire::WsResponseModel> BOReWork::DeletePacks(int coolstoreIntegrationId, QStringList packNumbers)
{
    // Nothing to delete is a success, and the server isn't asked.
    if (packNumbers.isEmpty())
        co_return {.Result = true};
    co_return co_await ReworkClient().PackTransferDeletePacksAsync({coolstoreIntegrationId, packNumbers});
}

QCoro::Task<BOReWork::AttributesAnswer> BOReWork::SetPalletAttributes(
    wire::SetPalletAttributesRequest request, wire::PalletdataHeader shown, PalletReader reader)
{
    // The references stay valid across the wait because request and reader are parameters by
    // value, which the coroutine keeps until it ends.
    const auto look = [&](std::stop_token limit) { return reader.fetch(request.PalletNumber, limit); };
    const auto now = co_await readAgain(look);
    QStringList changes;
    // Without a header there is nothing to compare, and the request goes out as it is.
    if (now && now->PalletData && !now->PalletData->PalletHeader.isEmpty()) {
        const Header &header = now->PalletData->PalletHeader.first();
        PalletCheck(header, "Validation Failed").notPreloaded().inStore(); // it may have been put on a load meanwhile
        changes = changesOf(header, shown, request);
    }
    // The request isn't sent in this case. The operator gets the present values, one to a line,
    // and must decide again.
    if (!changes.isEmpty())
        co_return {{.ErrorMessage = "Pallet " + request.PalletNumber + " was changed meanwhile:\n" + changes.join('\n')
                           + "\n\nPlease check what is chosen, and try again."},
            true};
    co_return {co_await ReworkClient().SetPalletAttributesAsync(request)};
}

QCoro::Task<wire::GenericResponse> BOReWork::SetRepackPalletAsync(wire::SetRepackPalletRequest request)
{
    // The minimum stands for a time that wasn't set; a time from the caller is kept. This isn't a
    // coroutine, so the time is that of the call, even if the task is awaited later.
    if (request.TransactionDateTime == DateTime::min())
        request.TransactionDateTime = DateTime::now();
    return ReworkClient().SetRepackPalletAsync(request);
}
