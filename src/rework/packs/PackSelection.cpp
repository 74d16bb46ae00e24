#include "rework/packs/PackSelection.h"

#include "core/dialogs/Refusals.h"
#include "device/AudioService.h"
#include "device/Notices.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "server/clients/EnquiryClient.h"

void PackSelection::beginEntry()
{
    if (m_CanShowPackSelectionPopup)
        Utils::TellUnusedScan(QString::number(m_PackCollection.first().Sequence));
    m_entry.end();
}

QCoro::Task<std::optional<PalletPacksModel>> PackSelection::find(
    QString text, QList<PalletPacksModel> packs, int groupId, QString palletNumber)
{
    const ScannedCode code(text);
    packs.removeIf([&](const PalletPacksModel &pack) {
        return code.isPack() ? pack.PackNumber != code.number : QString::number(pack.Sequence) != text;
    });
    if (packs.size() > 1 && !code.isPack()) {
        offer(packs);
        co_return std::nullopt;
    }
    if (!code.isPack())
        setSeqNo(text);
    if (packs.isEmpty())
        co_await refuseStray(text, groupId, palletNumber);
    co_return firstOf(packs);
}

QCoro::Task<bool> PackSelection::undelete(PalletPacksModel pack, int groupId)
{
    if (!pack.IsDeleted)
        co_return true;
    co_return bool(co_await BOReWork::SetPackAsNotDeleted(groupId, pack.PackNumber));
}

bool PackSelection::showAsNew(const PalletPacksModel &pack)
{
    setPackNo(pack.PackNumber);
    setSeqNo(QString::number(pack.Sequence));
    setShowDuplicatePackIcon(firstWith(m_PackScannedCollection, &Line::PackNumber, pack.PackNumber).has_value());
    if (m_ShowDuplicatePackIcon)
        AudioService::PlayDefaultRingtone();
    return !m_ShowDuplicatePackIcon;
}

void PackSelection::showScanned(const QList<PalletPacksModel> &packs)
{
    QList<Line> rows;
    for (const PalletPacksModel &pack : packs)
        rows.append({.Packrun = pack.Packrun,
            .Grower = pack.GrowerCode,
            .Packs = 1,
            .ToMove = true,
            .PackNumber = pack.PackNumber,
            .SeqNo = pack.Sequence,
            .SourcePalletNumber = pack.PalletNumber});
    m_PackScannedCollection.replaceRange(rows);
}

void PackSelection::PackSelection_CloseCommand()
{
    setCanShowPackSelectionPopup(false);
    if (m_SelectedPack)
        Q_EMIT entered(QString(m_SelectedPack->PackNumber));
}

void PackSelection::offer(const QList<PalletPacksModel> &packs)
{
    QList<wire::Pack> rows;
    for (const PalletPacksModel &pack : packs)
        rows.append({.PackNumber = pack.PackNumber,
            .Packrun = pack.Packrun,
            .PalletNumber = pack.PalletNumber,
            .Sequence = pack.Sequence});
    setSelectedPack({});
    m_PackCollection.replaceRange(rows);
    setCanShowPackSelectionPopup(true);
    RefusalsSince::note(); // no pack is entered before the operator chooses
}

QCoro::Task<> PackSelection::refuseStray(QString text, int groupId, QString palletNumber)
{
    const auto asked = co_await ask(EnquiryClient().PackdataFromCoolstoreAsync(text, groupId),
        {.busy = "Retrieving pack data, please wait...", .title = "Oops", .tells = Asking::FailureOnly});
    if (!asked.answer)
        co_return;
    const auto &found = asked->PackData;
    if (found && !found->PalletNumber.isEmpty())
        m_ErrorCollection.append("Pack " + text + " has a Packrun of " + found->Packrun + ", is attached to Pallet "
            + found->PalletNumber + " and cannot be moved onto Pallet " + palletNumber);
    else
        m_ErrorCollection.append((ScannedCode(text).isPack() ? "Invalid pack number - " : "Invalid seq no - ") + text);
    // As for a PackEntry: the icon goes with the next pack.
    AudioService::PlayDefaultRingtone();
    RefusalsSince::note();
    setShowErrorIcon(true);
}
