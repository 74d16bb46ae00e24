#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "design/inputs/Numbers.h"
#include "device/FileSystemService.h"
#include "masterdata/BOPrinter.h"
#include "pallets/loads/PipsChecklist.h"
#include "server/clients/LoadPreloadClient.h"

template <class Request> static void nameThePrinter(Request &request, const PrinterInfo &printer)
{
    request.LoadoutNotePrinter = printer.UNCPath;
    request.LoadoutNoteIsDuplex = printer.Duplex;
    request.LoadoutNoteNumCopies = printer.NumCopies;
}

QCoro::Task<std::optional<PrinterInfo>> PalletLoadPreLoadViewModel::loadoutPrinter() const
{
    using Role = Constants::GeneralPrinter;
    const auto printer
        = co_await BOPrinter::GetPrinterInfoAsync(getIsContainer() ? Role::ContainerPrinter : Role::CharterPrinter);
    co_return printer && !printer->UNCPath.isEmpty() ? printer : std::nullopt;
}

/// A site without a printer goes without the note.
QCoro::Task<bool> PalletLoadPreLoadViewModel::PrintLoadoutAsync()
{
    const std::optional<PrinterInfo> printer = co_await loadoutPrinter();
    if (!printer)
        co_return true;

    auto request = requestAboutEnvelope<wire::PrintLoadoutNoteReportFromCoolstoreRequest>();
    nameThePrinter(request, *printer);
    request.LoadoutDateTime = DateTime::now();
    request.SignatureDriver = m_signatures.getDriverSignatureStrokes().toWholeNumbers();
    request.SignaturePrepared = m_signatures.getPreparedBySignatureStrokes().toWholeNumbers();
    request.SignaturePIPS = m_signatures.getPIPSVerifiedSignatureStrokes().toWholeNumbers();
    request.SignatureZOZ = m_signatures.getZOZConfirmationSignatureStrokes().toWholeNumbers();
    request.PestProofingRequirementsMet = isPestProofed();
    co_return bool(co_await ask(LoadPreloadClient().PrintLoadoutNoteReportFromCoolstoreAsync(request),
        {.busy = "Printing loadout note, please wait...",
            .title = getTitle(),
            .refusalTitle = "Loadout " + request.EnvelopeNo + " print failed.",
            .failureText = QString("%1\n\nThe loadout is ") + (m_opened->isCommitted ? "committed" : "saved")
                + ", but its note may not have been printed. Commit prints it again."},
        Judge::ByBoth));
}

void PalletLoadPreLoadViewModel::OnLoadoutReprintCommand()
{
    runAlone([this] { return RePrintLoadoutAsync(); }, {.title = getTitle()});
}

QCoro::Task<> PalletLoadPreLoadViewModel::RePrintLoadoutAsync()
{
    const std::optional<PrinterInfo> printer = co_await loadoutPrinter();
    if (!printer)
        throw CustomException("Plese setup load out printer first", "Reprint");
    requireHeader();
    if (m_EnvelopeNo.trimmed().isEmpty())
        throw CustomException("Invalid Envelope Number.", "Reprint");

    // Any envelope's note may be printed again, without opening it.
    auto request = requestAboutEnvelope<wire::RePrintLoadoutNoteReportFromCoolstoreRequest>();
    request.EnvelopeNo = m_EnvelopeNo;
    nameThePrinter(request, *printer);
    setShowPrint(false);
    if (co_await ask(LoadPreloadClient().RePrintLoadoutNoteReportFromCoolstoreAsync(request),
            {.title = getTitle(), .refusalTitle = "Loadout " + request.EnvelopeNo + " reprint failed."}))
        co_await Dialogs::instance().showMessage("Reprinted envelope successfully", "Reprint", "OK");
    setShowPrint(true);
}

void PalletLoadPreLoadViewModel::DisplayPalletListPDFReport()
{
    runAlone([this] { return showPalletList(); }, {.title = "Display Pallet List PDF Report"});
}

QCoro::Task<> PalletLoadPreLoadViewModel::showPalletList()
{
    static const QString refusalTitle = "Display CCP PDF Report";
    const auto report = co_await ask(
        LoadPreloadClient().GetEnvelopePDFReportStreamAsync(m_header.groupId(), m_EnvelopeId, AppUserName()),
        {.busy = "Getting CCP PDF Report, please wait...",
            .title = "Display Pallet List PDF Report",
            .refusalTitle = refusalTitle},
        [](const wire::WsResponseModel &answer) { return Judge::refusedUnless(answer.Data.isString(), answer); });
    if (!report)
        co_return;

    const QByteArray base64 = report->Data.content().simplified().replace(' ', "");
    const auto pdf = QByteArray::fromBase64Encoding(base64, QByteArray::AbortOnBase64DecodingErrors);
    if (!pdf)
        throw Exception("The report that the server sent can't be read.");
    const MethodResult viewed
        = co_await FileSystemService::SaveAndView("PalletListReport.pdf", "application/pdf", *pdf, true);
    if (!viewed.IsOk())
        throw CustomException(viewed.Exception ? errorMessage(viewed.Exception) : viewed.Message, refusalTitle);
}

void PalletLoadPreLoadViewModel::OnPreverifyCommand()
{
    runAlone([this] { return preverify(); });
}

QCoro::Task<> PalletLoadPreLoadViewModel::preverify()
{
    if (!m_header.hasGroup() || !m_header.hasSite() || m_EnvelopeNo.isEmpty() || AppUserName().isEmpty()) {
        co_await Dialogs::instance().showError("Please enter Material Group/Site/EnvelopeNo", {}, "Ok");
        co_return;
    }

    wire::PreverificationRequest request;
    request.CoolstoreIntegrationID = m_header.groupId();
    request.CoolstoreCode = m_header.siteCode();
    request.MaterialGroup = m_header.groupCode();
    request.EnvelopeNumber = m_EnvelopeNo;
    request.UserName = AppUserName();
    const auto sent = co_await ask(LoadPreloadClient().PreverifyAsync(request),
        {.busy = "Preverifying envelope data, please wait...", .tells = Asking::Nothing});
    if (sent)
        co_await Dialogs::instance().showMessage("Envelope has been preverified.");
    else
        raiseUnlessAccepted(*this, sent);
}

/// Another device may have saved one since the envelope was opened. False when the server doesn't tell.
QCoro::Task<bool> PalletLoadPreLoadViewModel::findChecklist()
{
    if (m_HasChecklist)
        co_return true;
    const auto now = co_await askForEnvelope(m_Envelope.EnvelopeNumber);
    if (now.outcome == Verdict::Refused)
        RaiseOnError(now.message);
    else if (now)
        setHasChecklist(now->EnvelopeDetails->HasChecklist.toLower() == "true");
    co_return bool(now);
}

void PalletLoadPreLoadViewModel::OpenChecklist()
{
    runAlone([this] { return openChecklist(); });
}

QCoro::Task<> PalletLoadPreLoadViewModel::openChecklist()
{
    requireEnvelopesHeader();
    if (!isEnvelopeOpen() || !co_await findChecklist())
        co_return;

    PipsChecklist checklist;
    ChecklistDetails &details = checklist.details;
    details.EntityId = m_EnvelopeId;
    details.CoolstoreIntegrationId = m_header.groupId();
    details.HasChecklist = m_HasChecklist;
    details.IsNotReadOnly = m_Envelope.IsNotCommitted;
    details.Supplier = m_header.getSelectedSite()->SupplierCode;
    details.CoolstoreCode = m_header.getSelectedMaterialGroup()->DefaultCoolstoreCode;
    details.DateAndTime = DateTime::now();
    details.LoadoutNoteNumber = m_Envelope.EnvelopeNumber;
    details.ShipmentType = m_Envelope.GroupType;
    details.Shipment = m_Envelope.ShipName;
    details.Destination = m_Envelope.DestinationPort;
    details.TruckNumber = m_Envelope.TruckNumber;
    details.Container = m_Envelope.ContainerNumber;
    details.OrderNumber = m_Envelope.DeliveryRequestNumber;
    details.GlobalText = m_Envelope.Notes.trimmed();
    details.TempRecorderNumber
        = m_TempRecorderExtra.isEmpty() ? m_TempRecorder : m_TempRecorder + "; " + m_TempRecorderExtra;
    details.TempSealNumber = m_SealNo;
    details.Temperature = Numbers::show(m_LOTemperature);
    details.PestProofing = isPestProofed();

    const auto isStillOpen = [self = QPointer(this), id = m_EnvelopeId] { return self && self->m_EnvelopeId == id; };
    checklist.saved = [=, this] {
        if (isStillOpen())
            setHasChecklist(true);
    };
    checklist.approved = [=, this](const QString &name) {
        if (isStillOpen())
            m_signatures.setApprovedPerson(name);
    };
    co_await checklist.open();
}
