#include "rework/BOReWork.h"

#include "core/dialogs/Dialogs.h"
#include "rework/pallet/PalletCheck.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"
#include "settings/Settings.h"

QString BOReWork::userName()
{
    return Settings::CurrentUser().UserName;
}

QString BOReWork::GetPalletMaterialDescription(const std::optional<wire::PalletdataHeader> &header)
{
    if (!header)
        return "N/A";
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
    if (!answer.Result)
        co_return false;
    const QString flag = QString::fromUtf8(answer.WsResult.content()).trimmed().toLower();
    if (flag != "true" && flag != "false")
        throw Exception("The server did not say whether a Pack Transfer Reason is required.");
    co_return flag == "true";
}

QCoro::Task<Asked<wire::GenericResponse>> BOReWork::SetPackAsNotDeleted(int coolstoreIntegrationId, QString packNumber)
{
    return ask(ReworkClient().SetPackAsNotDeletedAsync({coolstoreIntegrationId, packNumber, userName()}),
        {.busy = "Undeleting pack, please wait...", .title = "Oops", .refusalTitle = ""});
}

QCoro::Task<wire::GenericResponse> BOReWork::SetRepackPalletAsync(wire::SetRepackPalletRequest request)
{
    if (request.TransactionDateTime == DateTime::min())
        request.TransactionDateTime = DateTime::now();
    return ReworkClient().SetRepackPalletAsync(request);
}
