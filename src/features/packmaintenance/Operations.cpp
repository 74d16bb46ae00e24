#include "features/packmaintenance/PackMaintenanceViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "device/Crashes.h"
#include "pallets/printing/PalletPrintingViewModel.h"
#include "rework/BOReWork.h"
#include "rework/pallet/EnquirePallet.h"
#include "rework/saving/SavePlan.h"
#include "server/clients/PrintClient.h"
#include "server/clients/ReworkClient.h"

namespace
{
constexpr auto ValidationError = "Validation Error";

template <class Field> QList<Field> valuesOf(const PalletPackList &packs, Field PalletPack::*field)
{
    QList<Field> values;
    for (const auto &pack : packs)
        values << *pack.*field;
    return values;
}

/// `ask` records only failures. Support wants to see why packs were not made, moved or printed, too.
void recordRefusal(const Verdict &verdict, const QString &title)
{
    if (verdict.outcome == Verdict::Refused && !title.isEmpty())
        Crashes::TrackError(CustomException(verdict.message, title));
}
}

void PackMaintenanceViewModel::Save()
{
    const auto save = [this]() -> QCoro::Task<> {
        const bool isEnabled = getIsSaveEnabled(); // a scan before the tap may have changed that
        if (isEnabled && co_await AskToStayWith("pallet " + m_pallet->number()))
            co_await (this->*m_option->operation)();
    };
    runAlone(save, {.title = getTitle()});
}

// What changes packs

/// A request that isn't accepted leaves the option and the marks for another try, unless that could create packs twice.
QCoro::Task<> PackMaintenanceViewModel::book(QCoro::Task<wire::WsResponseModel> request, Change change)
{
    const auto judge = [&](const wire::WsResponseModel &answer) {
        return change.judged == Change::ByResult ? Judge::ByResult(answer) : Judge::ByErrorMessage(answer);
    };
    const Verdict verdict = co_await ask(std::move(request), change.asking, judge);
    recordRefusal(verdict, change.refusalRecord);
    if (verdict.isInDoubt() && getUserOptions() == Create)
        m_work.end();
    if (!verdict)
        co_return;

    if (getUserOptions() == Move)
        m_fromSource.end();
    setOption(s_noOption);
    const Thrown unread = co_await errorOf(afterSave(reload(), getTitle()));
    if (unread) // what is shown would tempt to do it again
        m_work.end();
    co_await Dialogs::instance().showMessage(change.success, change.successTitle, "OK");
    if (unread)
        std::rethrow_exception(unread);
}

QCoro::Task<> PackMaintenanceViewModel::reload()
{
    const wire::EnquiryModel record = co_await enquirePallet(m_pallet->number());
    showPallet(co_await MaintainedPallet::read(record, MaintainedPallet::WorkedOn));
}

QCoro::Task<> PackMaintenanceViewModel::ValidateRemainingPacks()
{
    const Option &validating = *m_option;
    const PalletPackList remaining = m_Packs.rows();
    const PalletPackList scanned = markedAmong(m_pallet->packs);
    const QString success = QString("Validate Packs Success for '%1'")
                                .arg(m_SelectedGrowerLine ? m_SelectedGrowerLine->Packrun : m_pallet->number());
    const QString question
        = QString("There are %1 remaining, do you want to delete these packs?").arg(remaining.size());
    std::optional<bool> deletes = false;
    if (!remaining.isEmpty())
        deletes = co_await Dialogs::instance().choose(question, "Validate Packs");
    if (!deletes)
        co_return;

    const QStringList packruns = valuesOf(scanned, &PalletPack::PackRun);
    QStringList done = valuesOf(scanned, &PalletPack::PackNumber);
    if (*deletes) {
        co_await DeletePacks(remaining, success);
    } else {
        done += valuesOf(remaining, &PalletPack::PackNumber); // they stay, and aren't asked about again
        setOption(s_noOption);
        co_await Dialogs::instance().showMessage(success, "Success", "OK");
    }
    const auto isLeft = [&](const auto &pack) {
        return isLive(*pack) && packruns.contains(pack->PackRun) && !done.contains(pack->PackNumber);
    };
    if (m_option != &s_noOption || std::ranges::none_of(m_pallet->packs, isLeft))
        co_return;
    setOption(validating); // other lines were begun
    for (const auto &pack : std::as_const(m_pallet->packs))
        pack->setSelected(done.contains(pack->PackNumber));
    listPacks();
}

QCoro::Task<> PackMaintenanceViewModel::DeleteValidateRemainingPacks()
{
    const PalletPackList marked = markedPacks();
    const QString question
        = QString("%1 Pack (s) selected, are you sure you wish to delete these packs?").arg(marked.size());
    if (co_await Dialogs::instance().confirm(question, "Delete Packs"))
        co_return co_await DeletePacks(marked, "Delete Packs Success.");
    // The marks stay, to be corrected.
    setCheckedOption("");
    setScannedPack("");
    setSeqNumber("");
}

/// A pack may be missing here because another device has just moved it: it has its fruit on the other pallet.
QCoro::Task<> PackMaintenanceViewModel::DeletePacks(PalletPackList packs, QString success)
{
    QStringList moved = valuesOf(packs, &PalletPack::PackNumber);
    const auto there
        = co_await ask(PalletReader{MaintainedPallet::AnyCoolstoreIntegration}.stillOn(m_pallet->number(), moved),
            {.title = "Delete Packs Error", .failureText = "%1\n\nNothing was deleted."}, Judge::AnyAnswer);
    if (!there)
        co_return;
    moved.removeIf([&](const QString &number) { return there->contains(number); });
    if (!moved.isEmpty()) {
        if (there->isEmpty() && getUserOptions() == Delete)
            success.clear();
        success += "\n\nOn another pallet by now, and not deleted:\n" + moved.join('\n');
    }
    co_await book(BOReWork::DeletePacks(m_pallet->record.MaterialGroupID, *there),
        {.asking = {.title = "Delete Packs Packs Error", .refusalTitle = "Delete Packs Error"},
            .judged = Change::ByResult,
            .success = success.trimmed(),
            .successTitle = moved.isEmpty() ? "Success" : "Delete Packs"});
}

QCoro::Task<> PackMaintenanceViewModel::CreatePacks()
{
    if (!m_SelectedGrowerLine)
        throw CustomException("Grower Line is required.", ValidationError);
    const wire::EnquiryModel &pallet = m_pallet->record;
    const qint64 tooMany = qint64(m_pallet->packRecords()) + m_CreateCount - pallet.MaxPacksPerPallet;
    if (m_CreateCount >= 0 && tooMany > 0)
        throw CustomException(QString("You cannot create %1 Pack(s) as this would overfill the pallet by %2 Pack(s).")
                                  .arg(m_CreateCount)
                                  .arg(tooMany),
            ValidationError);
    if (m_CreateCount <= 0)
        throw CustomException("Pack Count is required.", ValidationError);

    const wire::PM_PalletLine line{m_SelectedGrowerLine->PackrunBatchId, m_CreateCount};
    co_await book(ReworkClient().PackMaintenanceCreatePacksAsync({pallet.MaterialGroupID, pallet.PalletId, {line}}),
        {.asking = {.busy = "Creating Pack(s), please wait...",
             .title = "Create Packs",
             // Of all these requests, only this one does harm when it is repeated.
             .doubtText = "\n\nScan the pallet to see whether the packs were created, before you try again."},
            .judged = Change::ByErrorMessage,
            .success = QString("Successfully created %1 Pack(s).").arg(m_CreateCount),
            .successTitle = "Print",
            .refusalRecord = "Error Creating Packs"});
}

QCoro::Task<> PackMaintenanceViewModel::MovePacks()
{
    if (!m_SelectedSourceGrowerLine)
        throw CustomException("Source Grower Line is required..", ValidationError);
    const QList<int> ids = valuesOf(markedPacks(), &PalletPack::PackId);
    co_await book(ReworkClient().PackMaintenanceMovePacksAsync(
                      {m_pallet->record.MaterialGroupID, m_source->record.PalletId, m_pallet->record.PalletId, ids}),
        {.asking = {.busy = "Moving Pack(s), please wait...", .title = "Move Packs"},
            .judged = Change::ByErrorMessage,
            .success = QString("Successfully moved %1 Pack(s).").arg(ids.size()),
            .successTitle = "Move",
            .refusalRecord = "Error Moving Packs"});
}

QCoro::Task<> PackMaintenanceViewModel::ReinstatePacks()
{
    return book(ReworkClient().PackMaintenanceCreatePacks2Async(
                    {m_pallet->record.MaterialGroupID, valuesOf(markedPacks(), &PalletPack::PackId)}),
        {.asking = {.title = "Reinstate Packs Error"},
            .judged = Change::ByResult,
            .success = "Reinstate Packs Success."});
}

// Printing

QCoro::Task<> PackMaintenanceViewModel::PrintEANLabelAsync()
{
    const std::optional<int> group = (m_pallet->isOwnedByTZ() ? m_tarselPrinters : m_vireloPrinters).id();
    if (!group)
        co_return co_await Dialogs::instance().showError("Please select the printer group first!", {}, "Ok");
    const Verdict printed
        = co_await ask(PrintClient().PrintEANLabelAsync(
                           {valuesOf(markedPacks(), &PalletPack::PackNumber), m_pallet->number(), *group}),
            {.busy = "Printing EAN Labels, please wait...", .title = "Print EAN Labels"});
    recordRefusal(printed, "Error Printing Packs");
    if (!printed)
        co_return;
    setOption(s_noOption);
    setSelectedGrowerLine({});
    co_await Dialogs::instance().showMessage("EAN Label(s) printed successfully", "Print");
}

void PackMaintenanceViewModel::OnPrinterTapped()
{
    runAlone([this]() -> QCoro::Task<> {
        if (!m_vireloPrinters.id())
            throw CustomException("Virelo Printer Group is required.", "Print");
        if (!m_pallet->isThere())
            throw CustomException("Pallet Number is required.", "Print");
        co_await PalletPrintingViewModel::PrintPalletLabels(
            m_pallet->number(), {.printerGroupId = *m_vireloPrinters.id(), .isAcknowledged = true}, true);
    });
}
