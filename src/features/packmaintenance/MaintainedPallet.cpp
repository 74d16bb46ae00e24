#include "features/packmaintenance/MaintainedPallet.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "pallets/header/FirstWith.h"
#include "server/clients/ReworkClient.h"

namespace
{
std::shared_ptr<PalletPack> rowOf(const wire::Pack &record, MaintainedPallet::Role role)
{
    const auto pack = std::make_shared<PalletPack>();
    pack->SeqNumber = record.Sequence;
    pack->PackNumber = record.PackNumber;
    pack->PackRun = record.Packrun;
    pack->PackId = record.PackId;
    if (role == MaintainedPallet::WorkedOn)
        pack->Status = record.PackStatus;
    return pack;
}

QList<MaintainedLine> linesOf(const wire::EnquiryModel &record, const PalletPackList &packs)
{
    QList<MaintainedLine> lines;
    MaintainedLine total{.Packrun = MaintainedLine::Total, .Packs = 0, .Fruit = 0, .PackRecords = 0};
    for (const wire::GrowerLine &line : record.Lines) {
        const int records = int(std::ranges::count_if(
            packs, [&](const auto &pack) { return isLive(*pack) && pack->PackRun == line.Packrun; }));
        if (!firstWith(lines, &MaintainedLine::Packrun, line.Packrun)) // lines of one packrun share them
            *total.PackRecords += records;
        lines.append(
            {line.Packrun, line.GrowerLineTransactionID, line.PackrunBatchId, line.Packs, line.Fruit, records});
        *total.Packs += line.Packs;
        *total.Fruit += line.Fruit;
    }
    return lines << MaintainedLine{.Packrun = ""} << total;
}
}

QCoro::Task<MaintainedPallet> MaintainedPallet::read(wire::EnquiryModel record, Role role)
{
    const BusyMessage busy("Retrieving pallet data, please wait...");
    const wire::PalletPacks answer = co_await ReworkClient().GetPacksForPalletAsync(
        AnyCoolstoreIntegration, record.PalletNumber, role == WorkedOn);
    if (!answer.ErrorMessage.isEmpty())
        throw CustomException(answer.ErrorMessage, "Error getting Packs for Pallet " + record.PalletNumber);
    if (answer.Packs.isEmpty())
        throw CustomException("No packs on the pallet", "Empty Pallet " + record.PalletNumber);

    PalletPackList packs;
    for (const wire::Pack &pack : answer.Packs)
        packs << rowOf(pack, role);
    if (role == WorkedOn)
        std::stable_sort(
            packs.begin(), packs.end(), [](const auto &a, const auto &b) { return a->SeqNumber < b->SeqNumber; });
    co_return MaintainedPallet{record, packs, linesOf(record, packs)};
}
