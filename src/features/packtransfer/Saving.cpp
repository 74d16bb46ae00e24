#include "features/packtransfer/PackTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "rework/BOReWork.h"
#include "rework/saving/ReworkPrinting.h"

#include <QScopeGuard>

namespace
{
QString waitingFor(const QString &step)
{
    return step + " ...\nPlease wait.";
}

QCoro::Task<ReworkPallet> readAgain(PalletReader reader, QString palletNumber, QString unknown)
{
    const ReworkPallet pallet
        = co_await reader.read(palletNumber, {"The scanned Pallet Number does not exist.\n" + unknown, "Invalid scan"});
    co_return co_await reader.withPacks(pallet, PalletReader::WithDeletedPacks);
}
}

void PackTransferViewModel::OnSavePacks()
{
    runAlone([this] { return OnSavePacksAsync(); });
}

void PackTransferViewModel::requireFinishedSave() const
{
    m_plan.requireNotBegun();
    if (m_awaitsRefresh)
        throw CustomException(
            "The last save was made, but its pallets could not be read again.\n\nPlease save again to read them.",
            "Unfinished Save");
}

/// Goes on where an unfinished one has stopped.
QCoro::Task<> PackTransferViewModel::OnSavePacksAsync()
{
    if (!m_IsSaveUnfinished) {
        co_await askWhetherReasonIsRequired();
        ValidateBeforeSave();
        if (!co_await stillSuitsMarket() || !co_await confirmLoss())
            co_return;
    }
    const auto end = qScopeGuard([this] { endSave(); });
    if (!m_IsSaveUnfinished)
        planSave();
    try {
        co_await m_plan.send({.failureTitle = "Error", .ending = ""});
    } catch (const SaveStopped &stop) {
        const QString undone = fruitWithoutPacks();
        throw CustomException(stop.message() + (undone.isEmpty() ? "" : "\n\n" + undone), stop.title());
    }
    m_awaitsRefresh = true;
    co_await afterSave(refreshPallets());

    const bool isUsedUp = !m_source.moveOn(destFruitPerPack());
    co_await Dialogs::instance().showMessage("Pack transfer successful." + dropUselessLabels(), "Success", "OK");
    co_await carryOver(isUsedUp);
    co_await closeDestinationIfFull();
}

void PackTransferViewModel::ValidateBeforeSave() const
{
    if (m_IsPackTransferReasonRequired && !m_SelectedPackTransferReason)
        throw CustomException("Please select a Pack Transfer Reason.", "Pack Transfer Reason Required");
    CheckIfOkToSetLabelsToPrint();

    const int loss = FruitLoss_FruitPieces();
    const int lineFruit = m_SelectedSourceGrowerLine->FruitTotal;
    if (loss < 0)
        throw CustomException("Fruit loss cannot be negative.", "Invalid Fruit Loss");
    if (loss > lineFruit && !isWholeRemainingLoss())
        throw CustomException(
            "Fruit loss cannot be greater than the total fruit on the source grower line.", "Invalid Fruit Loss");
    if (!IsDestinationPalletFull() && m_FruitPiecesOnSource != loss && lineFruit - loss > destFruitPerPack())
        throw CustomException(
            "Please complete the current grower line before saving.", "Fruit available on Source Grower Line");

    if (!m_SelectedSourceGrowerLine->UnpalletisedDestinationPalletLine)
        return;
    m_header.CheckIfValidHeaderData();
    if (m_losses.reason().isEmpty())
        throw CustomException("Please select a Loss Reason.", "Invalid data");
    if (!getSelectedRepackType())
        throw CustomException("Please select a Repack Type.", "Invalid data");
}

QCoro::Task<bool> PackTransferViewModel::confirmLoss() const
{
    const int loss = FruitLoss_FruitPieces();
    QString warnings;
    if (loss > m_source.header()->FruitPerPack)
        warnings += QString("\n    Fruit Loss: %1 fruit pcs!\n").arg(loss);
    if (loss > 0 && isWholeRemainingLoss())
        warnings += "\n    The whole remaining fruit will be marked as LOSS!\n";
    if (warnings.isEmpty())
        co_return true;
    co_return co_await confirm("Please confirm these actions",
        "Source Pallet: " + m_source.number() + ":\n" + warnings + "\nDo you want to continue?");
}

void PackTransferViewModel::planSave()
{
    const PackTransferSource::Line line = *m_SelectedSourceGrowerLine;
    if (!line.UnpalletisedDestinationPalletLine && !m_IsReconcileMode)
        throw CustomException("No Packs to move", "Error");

    m_plan.start(reader(), m_source.pallets());
    SourceLines taken;
    if (line.UnpalletisedDestinationPalletLine) {
        taken = sourcePalletLines(line);
        const bool keepsPacks = !isWholeRemainingLoss() && line.FruitTotal < destFruitPerPack() && line.PackCount > 0;
        m_plan.add(transferRequest(taken),
            {.refusal = {"{error}", "Error saving MVQ"},
                .onAccepted = [=, this] { setIsHavePackTransfers(m_IsHavePackTransfers || keepsPacks); },
                .busy = waitingFor("Sending Pallet Transfer MVQ"),
                .unanswered = Refusal("If this is an connectivity related error, please make sure you have a solid "
                                      "network connection and try again in few seconds.\n",
                    "Error saving MVQ")});

        QList<QString> packs;
        for (const PalletPacksModel &label : std::as_const(*m_UnpalletisedPacks))
            if (label.IsScanned)
                packs << label.PackNumber;
        m_plan.add(wire::PalletisePacksRequest{m_header.groupId(), packs, m_destination->number()},
            {.refusal = {"\n{error}", "Error Palletising Packs"},
                .onAccepted =
                    [this] {
                        for (PalletPacksModel &label : *m_UnpalletisedPacks)
                            label.IsSaved = label.IsScanned;
                    },
                .busy = waitingFor("Palletising scanned packs")});
    }
    planDeletions(line, taken);
}

PackTransferViewModel::SourceLines PackTransferViewModel::sourcePalletLines(const PackTransferSource::Line &line) const
{
    using SourceLine = wire::PackTransfer_SourcePalletLine;
    const bool isAllLost = isWholeRemainingLoss();
    const ReworkPalletLineScanModel &moved = line.UnpalletisedDestinationPalletLine.value();
    SourceLines lines{{moved.GrowerLineId, moved.FruitCount, isAllLost ? 0 : FruitLoss_FruitPieces()}};
    for (const ReworkPalletLineDonorModel &donor : moved.DonorLines)
        lines.append({donor.GrowerLineId, donor.Fruit, 0});
    if (!isAllLost)
        return lines;

    for (const PackTransferSource::Line &each : m_source.lines()) {
        if (each.PalletNumber != m_source.number() || each.FruitTotal == 0)
            continue;
        const auto known = std::ranges::find(lines, each.GrowerLineId, &SourceLine::PalletLineId);
        if (known == lines.end())
            lines.append({each.GrowerLineId, 0, each.FruitTotal});
        else
            known->FruitLossQuantity = each.FruitTotal;
    }
    return lines;
}

wire::PackTransfer_SaveTransferRequest PackTransferViewModel::transferRequest(const SourceLines &lines) const
{
    const QString &order = m_orders.getSelectedOrderCode();
    wire::PackTransfer_SaveTransferRequest request{.CoolstoreIntegrationId = m_header.groupId(),
        .DocumentReason = "Pack transfer",
        .Reference = getReferenceNo(),
        .UserName = BOReWork::userName(),
        .SourcePalletLines = lines,
        .DestinationPalletNumber = m_destination->number(),
        .ActivityTeamCode = m_header.teamCode(),
        .ReasonCode = m_losses.reason(),
        .RepackMovedFruit = repackType() == WithRepack,
        .PackTransferReasonCode = m_IsPackTransferReasonRequired ? m_SelectedPackTransferReason->Code : "",
        .RepackTypeCode = "N",
        .OrderNumber = order.trimmed().isEmpty() ? "" : order,
        .CoolstoreCode = m_header.siteCode()};
    if (const QStringList codes = m_losses.codes(); !codes.isEmpty())
        request.LossCodes = codes;
    return request;
}

/// The packs of the chosen line that are emptied, or weren't found when the pallet was reconciled.
QStringList PackTransferViewModel::uselessPacks(const PackTransferSource::Line &line) const
{
    QList<PalletPacksModel> packs = m_source.packs();
    packs.removeIf([&](const PalletPacksModel &pack) { return pack.GrowerLineId != line.GrowerLineId; });
    const bool isUsedUp = line.FruitTotal < destFruitPerPack();
    const bool isReconciled = m_IsReconcileMode || std::ranges::any_of(packs, &PalletPacksModel::IsScanned);
    QStringList useless;
    for (const PalletPacksModel &pack : std::as_const(packs))
        if (isUsedUp ? line.PackCount == 0 : isReconciled && !pack.IsScanned)
            useless << pack.PackNumber;
    return useless;
}

/// Also of packs whose fruit was lent to the chosen line, be it carried over from the pallet before.
void PackTransferViewModel::planDeletions(const PackTransferSource::Line &line, const SourceLines &taken)
{
    for (ReworkPallet &pallet : m_source.pallets()) {
        QStringList packs = pallet.number() == m_source.number() ? uselessPacks(line) : QStringList();
        for (const auto &each : taken)
            pallet.take({pallet.number(), each.PalletLineId, 0, each.FruitTransferQuantity + each.FruitLossQuantity});
        for (const PalletPacksModel &pack : pallet.packsWithoutFruit())
            if (!packs.contains(pack.PackNumber))
                packs << pack.PackNumber;
        if (!packs.isEmpty())
            m_plan.add(wire::DeletePacksFromPalletRequest{m_header.groupId(), packs},
                {.refusal = {"\n{error}", "Error Deleting Source Packs"}, .busy = waitingFor("Deleting source packs")});
    }
}

QString PackTransferViewModel::fruitWithoutPacks() const
{
    const auto packs = std::ranges::count_if(
        *m_UnpalletisedPacks, [](const PalletPacksModel &label) { return label.IsScanned && !label.IsSaved; });
    if (packs == 0 || !m_plan.isBegun())
        return {};
    return QString("The fruit of %1 %2 moved to pallet %3 without the packs. Save again to put them on it. Otherwise "
                   "that fruit has no packs, and their labels can't be used any more.")
        .arg(countOf(packs, "packs"), m_plan.isInDoubt() ? "may have been" : "was", m_destination->number());
}

/// Ends the save. Changes nothing unless both pallets could be read, so that Save can try again.
QCoro::Task<> PackTransferViewModel::refreshPallets()
{
    BusyMessage refreshing(waitingFor("Refreshing source pallet"));
    const ReworkPallet source = co_await readAgain(reader(), m_source.number(), "{error}");
    refreshing.setText(waitingFor("Refreshing destination pallet"));
    const ReworkPallet destination = co_await readAgain(reader(), m_destination->number(), "{pallet}");

    m_plan.clear();
    m_awaitsRefresh = false;
    m_source.refresh(source);
    QList<PalletPacksModel> unused = *m_UnpalletisedPacks;
    unused.removeIf([](const PalletPacksModel &label) { return label.IsScanned; });
    m_line.end();
    *m_UnpalletisedPacks = unused;
    showDestination(destination);
}

QString PackTransferViewModel::dropUselessLabels()
{
    const auto line = m_source.chosen();
    const qsizetype useless = m_UnpalletisedPacks->removeIf(
        [&](const PalletPacksModel &label) { return !line || label.Packrun != line->Packrun; });
    return useless == 0 ? "" : "\n\n" + countOf(useless, "printed labels") + " can't be used any more.";
}

QCoro::Task<> PackTransferViewModel::carryOver(bool isUsedUp)
{
    if (isUsedUp) {
        co_await Dialogs::instance().showMessage(
            "Any fruit left on the source pallet will be carried-over to the new source pallet.\n\nPlease enter/scan a "
            "new source pallet.",
            "Source pallet is empty", "OK");
        m_source.useUp();
        m_work.end();
    }
    showFigures();
}

QCoro::Task<> PackTransferViewModel::closeDestinationIfFull()
{
    if (!m_destination->isFull())
        co_return;
    co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::PackTransfer, m_destination->number(),
        m_SelectedPrinterGroup ? m_SelectedPrinterGroup->PrinterGroupId : 0);
    clearForNextDestination();
}

void PackTransferViewModel::endSave()
{
    setIsRemoveEnabled(!m_UnpalletisedPacks->isEmpty());
    showFigures();
    if (!m_UnpalletisedPacks->isEmpty())
        setIsClearPacksEnabled(true);
}
