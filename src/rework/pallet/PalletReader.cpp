#include "rework/pallet/PalletReader.h"

#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"

QCoro::Task<wire::PalletDataResponse> PalletReader::fetch(QString palletNumber, std::stop_token cancellation) const
{
    return palletRoute == Rework
        ? ReworkClient(cancellation).GetReworkPalletDataAsync(palletNumber, coolstoreIntegrationId)
        : EnquiryClient(cancellation).PalletdataFromCoolstoreAsync(palletNumber, coolstoreIntegrationId);
}

QCoro::Task<ReworkPallet> PalletReader::read(QString palletNumber, Refusal unknown, QString noHeaderTitle) const
{
    const wire::PalletDataResponse answer = co_await fetch(palletNumber);
    if (!answer.ErrorMessage.trimmed().isEmpty())
        unknown.raise({{"pallet", palletNumber}, {"error", answer.ErrorMessage}});
    co_return ReworkPallet::of(answer.PalletData, noHeaderTitle);
}

QCoro::Task<ReworkPallet> PalletReader::withPacks(
    ReworkPallet pallet, Packs which, std::optional<Refusal> none, Refusal refused) const
{
    const bool withDeleted = which == WithDeletedPacks;
    auto request = packRoute == Rework
        ? ReworkClient().GetPacksForPalletAsync(coolstoreIntegrationId, pallet.number(), withDeleted)
        : EnquiryClient().GetPalletPacksAsync(pallet.number(), withDeleted);
    const wire::PalletPacks answer = co_await std::move(request);
    if (!answer.ErrorMessage.trimmed().isEmpty())
        refused.raise({{"pallet", pallet.number()}, {"error", answer.ErrorMessage}});
    if (none && answer.Packs.isEmpty())
        none->raise({{"pallet", pallet.number()}});
    pallet.setPacks(answer.Packs);
    co_return pallet;
}

QCoro::Task<QStringList> PalletReader::stillOn(QString palletNumber, QStringList packNumbers) const
{
    ReworkPallet pallet{{.PalletNumber = palletNumber}, {}, {}, {}};
    pallet = co_await withPacks(pallet, WithDeletedPacks);
    packNumbers.removeIf([&](const QString &number) { return !pallet.pack(number); });
    co_return packNumbers;
}
