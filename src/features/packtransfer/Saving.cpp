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
        if (!co_await confirmLoss())
            co_return;
    }
    const auto end = qScopeGuard([this] { endSave(); });
    if (!m_IsSaveUnfinished)
        planSave();
    co_await m_plan.send({.failureTitle = "Error", .ending = ""});
    m_awaitsRefresh = true;
    co_await afterSave(refreshPallets());

    co_await Dialogs::instance().showError("Pack transfer successful.", "Success");
    co_await carryOver();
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
    if (line.UnpalletisedDestinationPalletLine) {
        const bool keepsPacks = !isWholeRemainingLoss() && line.FruitTotal < destFruitPerPack() && line.PackCount > 0;
        m_plan.add(transferRequest(line),
            {.refusal = {"{error}", "Error saving MVQ"},
                .onAccepted = [=, this] { setIsHavePackTransfers(m_IsHavePackTransfers || keepsPacks); },
                .busy = waitingFor("Sending Pallet Transfer MVQ"),
                .unanswered = Refusal("If this is an connectivity related error, please make sure you have a solid "
                                      "network connection and try again in few seconds.\n",
                    "Error saving MVQ")});

        QList<QString> packs;
        for (const PalletPacksModel &label : std::as_const(m_UnpalletisedPacks))
            if (label.IsScanned)
                packs << label.PackNumber;
        m_plan.add(wire::PalletisePacksRequest{m_header.groupId(), packs, m_destination->number()},
            {.refusal = {"\n{error}", "Error Palletising Packs"}, .busy = waitingFor("Palletising scanned packs")});
    }
    planDeletions(line);
}

wire::PackTransfer_SaveTransferRequest PackTransferViewModel::transferRequest(
    const PackTransferSource::Line &line) const
{
    const ReworkPalletLineScanModel &moved = line.UnpalletisedDestinationPalletLine.value();
    QList<wire::PackTransfer_SourcePalletLine> lines{
        {moved.GrowerLineId, moved.FruitCount, isWholeRemainingLoss() ? line.FruitTotal : FruitLoss_FruitPieces()}};
    for (const ReworkPalletLineDonorModel &donor : moved.DonorLines)
        lines.append({donor.GrowerLineId, donor.Fruit, 0});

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

/// The source packs that the save leaves empty, or that weren't found when the pallet was reconciled.
void PackTransferViewModel::planDeletions(const PackTransferSource::Line &line)
{
    const auto wasFound
        = [&](const PalletPacksModel &pack) { return pack.GrowerLineId == line.GrowerLineId && pack.IsScanned; };
    if (isWholeRemainingLoss()) {
        for (const PackTransferSource::Line &each : m_source.lines())
            planDeletion(each.GrowerLineId, true);
    } else if (line.FruitTotal < destFruitPerPack()) {
        if (line.PackCount == 0)
            planDeletion(line.GrowerLineId, true);
    } else if (m_IsReconcileMode || std::ranges::any_of(m_source.packs(), wasFound)) {
        planDeletion(line.GrowerLineId, false);
    }
}

void PackTransferViewModel::planDeletion(int growerLineId, bool isDeleteAll)
{
    QList<QString> packs;
    for (const PalletPacksModel &pack : m_source.packs())
        if (pack.GrowerLineId == growerLineId && (isDeleteAll || !pack.IsScanned))
            packs << pack.PackNumber;
    if (!packs.isEmpty())
        m_plan.add(wire::DeletePacksFromPalletRequest{m_header.groupId(), packs},
            {.refusal = {"\n{error}", "Error Deleting Source Packs"}, .busy = waitingFor("Deleting source packs")});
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
    setIsSaveUnfinished(false);
    m_source.refresh(source);
    dropScannedPacks();
    showDestination(destination);
    // Labels that found no room go onto the next pallet.
    if (!IsDestinationPalletFull())
        m_UnpalletisedPacks.clear();
    showFigures();
    setLabelQtyToPrint(0);
    setIsScanPacksEnabled(true);
    setIsDestPalletIndicatorEnabled(false);
    setIsFruitLossEnabled(false);
}

QCoro::Task<> PackTransferViewModel::carryOver()
{
    const bool isUsedUp = !m_source.moveOn(destFruitPerPack());
    if (isUsedUp) {
        co_await Dialogs::instance().showError(
            "Any fruit left on the source pallet will be carried-over to the new source pallet.\n\nPlease enter/scan a "
            "new source pallet.",
            "Source pallet is empty");
        m_source.useUp();
    }
    const auto line = m_source.chosen();
    m_UnpalletisedPacks.removeIf(
        [&](const PalletPacksModel &label) { return !line || label.Packrun != line->Packrun; });
    showFigures();
    setSourcePalletNo(m_source.number());
    setIsSourcePalletEnabled(isUsedUp);
    setIsOptionsEnabled(isUsedUp);
    setIsSourcePalletGridEnabled(true);
}

QCoro::Task<> PackTransferViewModel::closeDestinationIfFull()
{
    if (!m_destination->isFull())
        co_return;
    co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::PackTransfer, m_destination->number(),
        m_SelectedPrinterGroup ? m_SelectedPrinterGroup->PrinterGroupId : 0);
    ClearDestPalletAttributes();
    setIsDestinationPalletEnabled(true);
}

void PackTransferViewModel::endSave()
{
    setIsSaveUnfinished(m_plan.isBegun() || m_awaitsRefresh);
    setIsReconcileMode(false);
    setIsRemoveEnabled(!m_UnpalletisedPacks.isEmpty());
    if (!m_UnpalletisedPacks.isEmpty())
        setIsClearPacksEnabled(true);
}
