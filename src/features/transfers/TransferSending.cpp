#include "features/transfers/PalletTransferViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "design/inputs/Numbers.h"
#include "masterdata/BOPrinter.h"
#include "pallets/loads/PipsChecklist.h"
#include "pallets/loads/PipsChecklistValidator.h"
#include "server/AskOrLook.h"
#include "server/clients/PalletTransferClient.h"
#include "server/clients/PrintClient.h"

static QCoro::Task<std::optional<PrinterInfo>> transferPrinter()
{
    return BOPrinter::GetPrinterInfoAsync(Constants::GeneralPrinter::TransferPrinter);
}

[[noreturn]] static void refuseWithoutPrinter()
{
    throw CustomException("Please define Loadout Note Printer!", "Print Setting");
}

void PalletTransferViewModel::requireReadyToSend(const QString &title) const
{
    requireTransferNumber(title);
    if (m_ScannedPalletList.size() != m_PalletCount)
        throw CustomException("Pallet Count does not match", title);
    requireGroup();
    if (m_truck.getSelectedTruckCo() && m_truck.getTruckNo().size() != m_truck.requiredLength())
        throw CustomException(QString("Truck Number must be %1 digits!").arg(m_truck.requiredLength()), "Validation");
}

/// What a save and a commit both send.
wire::CommitTransferRequest PalletTransferViewModel::headerRequest() const
{
    const auto orEmpty = [](const QString &text) { return text.isNull() ? "" : text; };
    auto request = newRequest<wire::CommitTransferRequest>();
    request.TransferNumber = fullTransferNumber();
    request.SiteTo = requireReceivingCode();
    request.TruckCompany = m_truck.companyCode();
    request.TruckNumber = orEmpty(m_truck.wholeNumber());
    request.Temperature = Numbers::toWire(m_Temperature);
    request.Notes = orEmpty(m_Notes);
    request.TransferDate = m_TransferDate;
    request.IsExternal = m_IsExternal;
    return request;
}

void PalletTransferViewModel::ProcessSave()
{
    runAlone([this] { return SaveTransfer(); }, {.title = FailureTitle});
}

QCoro::Task<> PalletTransferViewModel::SaveTransfer()
{
    co_await catchUp(false);
    requireReadyToSend("Save Transfer");
    m_steps.setCurrent(0);

    wire::CommitTransferRequest request = headerRequest();
    request.SiteFrom = requireSendingCode();
    request.SignatureDriver = request.SignaturePrepared = request.SignaturePIPS = Signature().toWholeNumbers();
    const auto saved = co_await ask(
        PalletTransferClient().SaveTransferAsync(request), asking("Saving Transfer Data, please wait..."));
    m_shared.noteSaved(saved);
    raiseRefusal(saved);
    if (!saved)
        co_return;
    co_await Dialogs::instance().showMessage("Transfer: " + m_TransferNumber + " has been saved", "SaveTransfer", "OK");
}

void PalletTransferViewModel::ProcessCommitAndPrint()
{
    runAlone([this] { return CommitTransfer(); }, {.title = FailureTitle});
}

QCoro::Task<> PalletTransferViewModel::CommitTransfer()
{
    co_await catchUp(true);
    if (m_ScannedPalletList.isEmpty())
        throw CustomException("At least 1 pallet is required to be preloaded!", "Commit Transfer");
    requireReadyToSend("Commit Transfer");
    if (!co_await transferPrinter())
        refuseWithoutPrinter();
    m_steps.setCurrent(0);

    if (m_TransferId <= 0)
        refuseUntilLookedUp();
    const BusyMessage committing("Commiting Transfer Data, please wait...");
    co_await PipsChecklistValidator::requireForCommit(PipsChecklistValidator::Transfer, requireGroup(), m_TransferId);

    wire::CommitTransferRequest request = headerRequest();
    request.TransferNumber = m_shown->numberToCommit;
    request.PalletCount = m_ScannedPalletList.size();
    request.SignatureDriver = m_signatures.getDriverSignatureStrokes().toWholeNumbers();
    request.SignaturePrepared = m_signatures.getPreparedBySignatureStrokes().toWholeNumbers();
    request.SignaturePIPS = m_signatures.getPIPSVerifiedSignatureStrokes().toWholeNumbers();
    // A second commit would put what is drawn now in the place of the signatures. Whoever has entered more wants that.
    const bool isForNote = m_shown->isCommitted && unsavedWork().isEmpty();
    const bool isCorrected = m_shown->isCommitted && m_shown->unanswered != request;
    QString lost;
    if (!isForNote || !co_await isCommittedByNow(request.TransferNumber)) {
        const auto committed = co_await askOrLook(PalletTransferClient().CommitTransferAsync(request), asking({}),
            [=, this] { return isCommittedByNow(request.TransferNumber); });
        m_shared.noteSaved(committed);
        raiseRefusal(committed, request.TransferNumber + " -");
        if (!committed) {
            if (committed.isInDoubt() && !m_shown->isCommitted) {
                m_shown->isCommitted = true; // it may be, and then that is no news
                m_shown->unanswered = request;
            }
            co_return;
        }
        if (isCorrected && !committed.answer)
            lost = "\n\nIt was committed before. What was entered here since may not be part of it.";
    }

    co_await Dialogs::instance().showMessage(
        "Transfer: " + m_TransferNumber + " has been committed" + lost, "CommitTransfer", "OK");
    // The transfer has left, whatever becomes of its note.
    while (const Thrown error = co_await errorOf(OnTransferNote_Printed())) {
        const QString message = "Transfer " + m_TransferNumber
            + " is committed, but its note may not have been printed.\n\n" + errorMessage(error)
            + "\n\nTo print it later, look the transfer up and commit it once more.";
        if (!co_await Dialogs::instance().confirm(message, titleOf(error, FailureTitle), "Print again", "Not now"))
            break;
    }
    ClearScreen();
}

QCoro::Task<bool> PalletTransferViewModel::isCommittedByNow(QString wholeNumber) const
{
    co_return (co_await transferByNow(wholeNumber)).Transferdata.value(0).Committed;
}

QCoro::Task<> PalletTransferViewModel::OnTransferNote_Printed()
{
    const std::optional<PrinterInfo> printer = co_await transferPrinter();
    if (!printer || printer->UNCPath.isEmpty())
        refuseWithoutPrinter();

    auto request = newRequest<wire::PrintTransferNoteRequest>();
    request.SiteCode = requireReceivingCode();
    request.TransferNumber = fullTransferNumber();
    request.UncPath = printer->UNCPath;
    request.IsDuplex = printer->Duplex;
    request.IsSerialised = true;
    request.NumberOfCopies = printer->NumCopies;
    const auto printed = co_await ask(PrintClient().PrintTransferNoteAsync(request),
        {.busy = "Printing Transfer Note Data, please wait...", .tells = Asking::Nothing});
    if (!printed)
        throw CustomException(printed.message, FailureTitle);
    co_await Dialogs::instance().showMessage(
        "Transfer Note : " + m_TransferNumber + " has been printed", "Print TransferNote", "OK");
}

void PalletTransferViewModel::OpenChecklist()
{
    runAlone([this] { return openChecklist(); }, {.title = FailureTitle});
}

QCoro::Task<> PalletTransferViewModel::openChecklist()
{
    if (m_TransferId <= 0 || m_TransferNumber != m_shown->number || isAnotherMeant())
        refuseUntilLookedUp();
    const MasterdataCoolstoreIntegration group = requireGroup();
    if (!m_HasChecklist) // another device may have saved one since
        setHasChecklist((co_await transferByNow(m_shown->wholeNumber)).Transferdata.value(0).HasChecklist);

    PipsChecklist checklist{ChecklistDetails::ofTransfer(group.CoolstoreIntegrationID, m_TransferId)};
    ChecklistDetails &details = checklist.details;
    details.HasChecklist = m_HasChecklist;
    details.Supplier = m_SendingSite ? m_SendingSite->SupplierCode : "";
    details.CoolstoreCode = group.DefaultCoolstoreCode;
    details.DateAndTime = m_TransferDate;
    details.LoadoutNoteNumber = m_TransferNumber;
    details.Destination = m_ReceivingSite ? m_ReceivingSite->Description : "";
    details.TruckNumber = m_truck.getTruckNo();
    details.GlobalText = m_Notes;
    checklist.saved = [self = QPointer(this), id = m_TransferId] {
        if (self && self->m_TransferId == id)
            self->setHasChecklist(true);
    };
    co_await checklist.open();
}
