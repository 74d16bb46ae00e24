#include "features/packmaintenance/PackMaintenanceViewModel.h"

#include "device/Notices.h"
#include "pallets/ScannedCode.h"

// What is listed

const MaintainedPallet &PackMaintenanceViewModel::listedPallet() const
{
    return m_option->lists == Option::SourcePacks && m_source->isThere() ? *m_source : *m_pallet;
}

bool PackMaintenanceViewModel::isOfChosenLine(const PalletPack &pack) const
{
    const auto &line = m_option->lists == Option::SourcePacks ? m_SelectedSourceGrowerLine : m_SelectedGrowerLine;
    return !line || pack.PackRun == line->Packrun;
}

/// A marked pack stays in sight when another line is chosen: Save is for all that are marked.
bool PackMaintenanceViewModel::isListed(const PalletPack &pack) const
{
    switch (m_option->lists) {
    case Option::LivePacks:
        return isLive(pack) && (isOfChosenLine(pack) || pack.getSelected());
    case Option::PacksToValidate:
        return isLive(pack) && isOfChosenLine(pack) && !pack.getSelected();
    case Option::DeletedPacks:
        return !isLive(pack);
    case Option::SourcePacks:
        return m_source->isThere() && (isOfChosenLine(pack) || pack.getSelected());
    }
    return false;
}

void PackMaintenanceViewModel::listPacks()
{
    PalletPackList listed = listedPallet().packs;
    listed.removeIf([this](const auto &pack) { return !isListed(*pack); });
    if (listed != m_Packs.rows())
        m_Packs.replaceRange(listed);
    Q_EMIT changedState();
}

PalletPackList PackMaintenanceViewModel::markedPacks() const
{
    return markedAmong(m_Packs.rows());
}

bool PackMaintenanceViewModel::isPackMissing() const
{
    QSet<QString> begun;
    for (const auto &pack : markedAmong(m_pallet->packs))
        begun << pack->PackRun;
    const auto isMissing
        = [&](const auto &pack) { return isLive(*pack) && !pack->getSelected() && begun.contains(pack->PackRun); };
    return !m_Packs.isEmpty() || std::ranges::any_of(m_pallet->packs, isMissing);
}

bool PackMaintenanceViewModel::getIsAllPacksChecked() const
{
    return !m_Packs.isEmpty() && std::ranges::all_of(m_Packs, &PalletPack::getSelected);
}

QString PackMaintenanceViewModel::getPacksScannedXofY() const
{
    const auto scanned = [](qsizetype some, qsizetype all) { return QString("Scanned %1 of %2").arg(some).arg(all); };
    const auto count = [this](auto condition) {
        return std::ranges::count_if(m_pallet->packs, [&](const auto &pack) { return condition(*pack); });
    };
    const qsizetype live = count(isLive);
    const qsizetype deleted = m_pallet->packs.size() - live;

    if (getUserOptions() == Validate) {
        const qsizetype validated
            = count([this](const PalletPack &pack) { return pack.getSelected() && isOfChosenLine(pack); });
        return scanned(validated, validated + m_Packs.size());
    }
    if (getUserOptions() == Move && !m_source->isThere())
        return scanned(0, m_SelectedGrowerLine ? m_pallet->packs.size() : live);
    if (getUserOptions() == Create)
        return m_SelectedGrowerLine ? scanned(deleted, deleted) : scanned(0, live);
    return scanned(markedPacks().size(), m_Packs.size());
}

// Marks

void PackMaintenanceViewModel::PackScannedOrSelected(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPack())
        enqueue([this, code] { return PackScannedAsync(code.number); }, {.title = "PackScannedAsync Error"});
    else if (code.kind == ScannedCode::Sequence)
        enqueue(
            [this, text] { return SequenceNumberEnteredAsync(text); }, {.title = "SequenceNumberEnteredAsync Error"});
    else if (!text.isEmpty() && !HandleScan(text))
        Utils::TellUnusedScan(text);
}

/// Where the pack is listed. Else it refuses, with `duplicate` for a pack that has been validated.
template <class Field>
int PackMaintenanceViewModel::rowOfPack(Field PalletPack::*field, Field value, QString name, QString duplicate) const
{
    const auto isIt = [&](const std::shared_ptr<PalletPack> &pack) { return *pack.*field == value; };
    if (const int row = m_Packs.indexIf(isIt); row >= 0)
        return row;
    const MaintainedPallet &pallet = listedPallet();
    const auto pack = std::ranges::find_if(pallet.packs, isIt);
    if (pack == pallet.packs.end())
        duplicate = name + " does not belong to Pallet " + pallet.number();
    else if (!(*pack)->getSelected())
        duplicate = name + " is not listed.";
    throw CustomException(duplicate, "Validation Failed");
}

QCoro::Task<> PackMaintenanceViewModel::PackScannedAsync(QString packNumber)
{
    const int row = rowOfPack(&PalletPack::PackNumber, packNumber, "Pack Id " + packNumber, "Duplicate Pack Scanned.");
    const std::shared_ptr<PalletPack> pack = m_Packs[row];
    noteOpened();
    setScannedPack(pack->PackNumber);
    setSeqNumber(QString::number(pack->SeqNumber));
    if (m_option->takesMarks())
        mark(row, !pack->getSelected());
    else
        Utils::TellUnusedScan(packNumber);
    co_return;
}

QCoro::Task<> PackMaintenanceViewModel::SequenceNumberEnteredAsync(QString text)
{
    const int sequence = text.toInt();
    if (sequence <= 0)
        throw CustomException("Invalid Sequence Number.", "Validation Failed");
    const int row = rowOfPack(&PalletPack::SeqNumber, sequence, "Sequence Number " + text, "Duplicate pack entered.");
    QList<PalletPacksModel> same;
    for (const auto &pack : m_Packs)
        if (pack->SeqNumber == sequence)
            same.append(
                {.PalletNumber = listedPallet().number(), .PackNumber = pack->PackNumber, .Packrun = pack->PackRun});
    if (same.size() > 1)
        m_selection.offer(same);
    else
        markTyped(row);
    co_return;
}

void PackMaintenanceViewModel::markTyped(int row)
{
    setScannedPack(m_Packs[row]->PackNumber);
    m_isSaveReleased = true;
    mark(row, true);
}

void PackMaintenanceViewModel::mark(int row, bool isMarked)
{
    m_Packs[row]->setSelected(isMarked);
    if (!isListed(*m_Packs[row])) // only this row goes, so that the grid keeps its place
        m_Packs.removeAt(row);
    Q_EMIT changedState();
}

void PackMaintenanceViewModel::SelectDeselectAllPacks(bool isSelected)
{
    for (const auto &pack : m_Packs)
        pack->setSelected(isSelected);
    Q_EMIT changedState();
}

void PackMaintenanceViewModel::OnScannedPack_Viewed()
{
    QList<Line> scanned;
    for (const auto &pack : markedAmong(m_pallet->packs))
        scanned.append({.Packrun = pack->PackRun,
            .PackNumber = pack->PackNumber,
            .SeqNo = pack->SeqNumber,
            .SourcePalletNumber = m_pallet->number()});
    m_PackScannedCollection.replaceRange(scanned);
    setCanShowScannedPackPopup(true);
}
