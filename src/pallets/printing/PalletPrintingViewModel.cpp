/*
 * Prints the chosen documents of a pallet, and an EAN label on a path of its own.
 * PrintPalletLabels() settles the printer group, builds a view model with the choices, may let the
 * operator change them in a dialog, and starts ProcessPrintComand(). From there PrinsLabelsAsync()
 * verifies the card's printer and then prints one document after another. The card goes to its
 * printer's path, the labels to a printer group's id. IsAcknowledgePrint decides whether a success
 * is told in a message or in a snackbar.
 */
#include "pallets/printing/PalletPrintingViewModel.h"

#include "core/async/AboutScan.h"
#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "device/Crashes.h"
#include "masterdata/BOPrinter.h"
#include "pallets/printing/ChosenPrinterGroup.h"
#include "pallets/printing/PalletLabelPrinting.h"
#include "server/Ask.h"
#include "server/clients/PrintClient.h"
#include "settings/Settings.h"

#include <QScopeGuard>

QCoro::Task<> PalletPrintingViewModel::PrintPalletLabels(QString palletNumber, Choices choices, bool isShowPopup)
{
    // The lambda works on this coroutine's own copy of the choices, by reference. Both stay alive
    // because the ask() below is awaited.
    const auto chooseAndPrint = [&]() -> QCoro::Task<> {
        if (choices.printerGroupId <= 0) {
            const auto group = co_await chosenPrinterGroup();
            // Thrown inside the task given to ask(), so it is handled there under the title
            // "Error" and no dialog opens.
            if (!group)
                throw CustomException("Default printer group not found!", "Error");
            choices.printerGroupId = group->PrinterGroupId;
        }
        const auto printing
            = std::make_shared<PalletPrintingViewModel>(palletNumber, choices.isAcknowledged, choices.printerGroupId);
        printing->setIsPrintPalletCard(choices.palletCard);
        printing->setIsPrintGrowerSummary(choices.growerSummary);
        printing->setIsPrintCornerBoard(choices.cornerBoard);
        printing->setIsPrintBaseLabel(choices.baseLabel);
        if (isShowPopup) {
            const auto dialog = std::make_shared<PalletLabelPrinting>(printing);
            if (co_await Navigator::instance().showDialog(dialog) != DialogResponse::OK)
                co_return;
        } else {
            // Without the dialog the acknowledgement is off, whatever the choices say, so
            // successes show as snackbars.
            printing->IsAcknowledgePrint = false;
        }
        // This isn't awaited, so the end of PrintPalletLabels() doesn't mean that the documents
        // are printed.
        printing->ProcessPrintComand();
    };
    co_await ask(chooseAndPrint(), {.title = "Error"});
}

PalletPrintingViewModel::PalletPrintingViewModel(
    const QString &palletNumber, bool acknowledgePrint, int selectedPrinterGroupId)
    : m_PrinterGroupId(selectedPrinterGroupId)
    , PalletNumber(palletNumber)
    , IsAcknowledgePrint(acknowledgePrint)
{
    using Self = PalletPrintingViewModel;
    setTitle("Printing Pallet " + palletNumber);
    // A change of any of these four choices is passed on as changedIsAnyChosen, which enables or
    // disables Print in PalletLabelPrinting. A new document has to be added here, or choosing it
    // alone would not update the button.
    for (const auto document : {&Self::changedIsPrintPalletCard, &Self::changedIsPrintGrowerSummary,
             &Self::changedIsPrintCornerBoard, &Self::changedIsPrintBaseLabel})
        connect(this, document, this, &Self::changedIsAnyChosen);
}

void PalletPrintingViewModel::ProcessPrintComand()
{
    const AboutScan about({PalletNumber, "Pallet"}); // another one may be on the page by now
    run([this] { return PrinsLabelsAsync(); });
}

QCoro::Task<> PalletPrintingViewModel::PrinsLabelsAsync()
{
    // Sets the flag and reads its earlier value in one step, so a second call during printing
    // returns at once. It has to come before the guard below, or that second call would clear the
    // flag of the first.
    if (std::exchange(m_isPrinting, true))
        co_return;
    const auto busy = this->busy();
    // Runs on success and failure alike, so the popup closes and printing can start again.
    const auto done = qScopeGuard([this] {
        m_isPrinting = false;
        setIsPopupOpen(false);
    });
    const auto printAll = [this]() -> QCoro::Task<> {
        // Verified before anything is printed: a missing card printer also stops the labels that
        // were chosen with the card.
        co_await VerifyPrintersAndThrowIfNotOKAsync();
        co_await PrintPalletLabelsAsync();
    };
    co_await ask(printAll(), {.title = "Error"});
}

QCoro::Task<> PalletPrintingViewModel::VerifyPrintersAndThrowIfNotOKAsync()
{
    const BusyMessage busy("Verifying Printer Setup.\nPlease wait ...");
    // Only the card needs this printer. Labels are sent with a printer group, so without a card
    // there is nothing to look up.
    if (!getIsPrintPalletCard())
        co_return;
    m_palletCardPrinter = co_await BOPrinter::GetPrinterInfoAsync(Constants::GeneralPrinter::PalletCardPrinter);
    if (!m_palletCardPrinter)
        throw CustomException("Please define Pallet Card Printer!", "Print Setting");
}

QCoro::Task<> PalletPrintingViewModel::PrintPalletLabelsAsync()
{
    struct Step {
        bool isChosen;
        QString busy;
        QString document;
        std::function<QCoro::Task<bool>()> print;
    };
    // The choices are read once, when the list is built, so a change during printing has no effect
    // on this run. The card's lambda dereferences m_palletCardPrinter, which is why the printers
    // must have been verified before.
    const Step steps[] = {
        {getIsPrintPalletCard(), "Printing Pallet Card.", "Pallet Card",
            [this] { return PrintPalletCardAsync(PalletNumber, m_palletCardPrinter->UNCPath); }},
        {getIsPrintGrowerSummary(), "Printing Grower Summary label.", "Grower Summary label",
            [this] { return PrintGrowerSummaryAsync(PalletNumber); }},
        {getIsPrintBaseLabel(), "Printing Base label.", "Base Label",
            [this] { return PrintBaseLabelAsync(PalletNumber); }},
        {getIsPrintCornerBoard(), "Printing Corner Board label.", "Corner Board label",
            [this] { return PrintCornerBoardAsync(PalletNumber); }},
    };
    for (const Step &step : steps) {
        if (!step.isChosen)
            continue;
        BusyMessage busy(step.busy + "\nPlease wait ...");
        // A request that fails gives false and the loop goes on, so one failed label doesn't hold
        // back the next.
        const bool isPrinted = co_await step.print();
        busy.close();
        if (isPrinted && !IsAcknowledgePrint)
            Dialogs::instance().showSnackbar(step.document + " successfully printed.");
    }
}

QCoro::Task<> PalletPrintingViewModel::BindPrinterGroup()
{
    // 0 stands for no group yet. An id given to the constructor or found by an earlier label is
    // kept and not looked up again.
    if (getPrinterGroupId() != 0)
        co_return;
    setSelectedPrinterGroup(co_await chosenPrinterGroup());
    // The id is still 0 when this throws, so the next label tries the lookup again.
    if (!getSelectedPrinterGroup())
        throw CustomException("Please define Printer Group at top of Main Screen", "Invalid Printer Group");
    setPrinterGroupId(getSelectedPrinterGroup()->PrinterGroupId);
}

QCoro::Task<bool> PalletPrintingViewModel::PrintPalletCardAsync(QString palletNumber, QString uncPath)
{
    const auto printed = co_await ask(PrintClient().PrintPalletCardAsync(palletNumber, uncPath),
        {.busy = "Printing pallet card data, please wait...", .title = "Error printing Pallet Card"});
    // Awaited, unlike the message in printLabel(), so the labels that follow the card wait for it.
    if (printed && IsAcknowledgePrint)
        co_await Dialogs::instance().showMessage("Pallet Card successfully printed.", "Printing");
    co_return bool(printed);
}

QCoro::Task<bool> PalletPrintingViewModel::PrintGrowerSummaryAsync(QString palletNumber)
{
    // The pallet number is captured by copy, as the request may run after this function has
    // returned. The group's id is read inside the request, because BindPrinterGroup() may set it
    // only just before.
    return printLabel("Grower Summary label", [=, this] {
        return PrintClient().PrintGrowerSummaryAsync({palletNumber, getPrinterGroupId()});
    });
}

QCoro::Task<bool> PalletPrintingViewModel::PrintBaseLabelAsync(QString palletNumber)
{
    return printLabel("Base Label", [=, this] {
        return PrintClient().PrintBaseLabelAsync({palletNumber, getPrinterGroupId()});
    });
}

QCoro::Task<bool> PalletPrintingViewModel::PrintCornerBoardAsync(QString palletNumber)
{
    return printLabel("Corner Board label", [=, this] {
        return PrintClient().PrintCornerBoardAsync({palletNumber, getPrinterGroupId()});
    });
}

QCoro::Task<bool> PalletPrintingViewModel::PrintEANLabelAsync(QStringList packs, QString palletNumber)
{
    const QString title = "Pallet Enquiry";
    // The failure comes as a value because co_await can't stand in a catch block, and the error
    // dialog is awaited. Without a printer group nothing is sent.
    if (const Thrown failure = co_await errorOf(BindPrinterGroup())) {
        Crashes::TrackError(failure.error);
        co_await Dialogs::instance().showError(failure.error, title);
        co_return false;
    }
    const auto printed = co_await ask(PrintClient().PrintEANLabelAsync({packs, palletNumber, getPrinterGroupId()}),
        {.busy = "Printing EAN Label data, please wait...", .title = title});
    if (printed)
        co_await Dialogs::instance().showMessage("Printed EAN Label successfully", "Printing");
    co_return bool(printed);
}

QCoro::Task<bool> PalletPrintingViewModel::printLabel(QString document, Request request)
{
    // Binding the group and printing form one task, so ask() handles a missing group under the
    // same title as a failed print. The request must come second, since it reads the id that is
    // bound here.
    const auto onPrinterGroup = [&]() -> QCoro::Task<wire::PrintResponse> {
        co_await BindPrinterGroup();
        co_return co_await request();
    };
    if (!co_await ask(onPrinterGroup(), {.title = document + " print error"}))
        co_return false;
    if (IsAcknowledgePrint) // not awaited: the next label is printed meanwhile
        Dialogs::instance().showMessage(document + " successfully printed.", "Printing");
    co_return true;
}
