#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/bincards/BinCardLabel.h"
#include "features/bincards/BOGrowerBinCardPrint.h"
#include "features/bincards/PrintBinCardsOnOrchardViewModel.h"
#include "settings/Settings.h"

void PrintBinCardsOnOrchardViewModel::PrintBinCards()
{
    runAlone([this] { return OnPrintBinCardsAsync(); });
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::OnPrintBinCardsAsync()
{
    checkPrintRun();
    GrowerBinPrintModel &row = *m_SelectedBinLotProductionAreaToPrint; // only a job after this one replaces the list
    const QString printer = m_SelectedPrinterName;
    const QStringList labels = labelsOfRun();
    const int cards = int(labels.size());

    // Counted first, and for good: a printer or a device that stops half way skips the rest of these numbers, and gives
    // none to other bins.
    const BusyMessage busy("Printing labels.\nPlease wait ...");
    co_await BOGrowerBinCardPrint::UpdateBinCardCountForBinLot(row.getBinLotCode(), row.getProductionArea(), cards);
    countPrinted(row, cards);
    co_await sendToPrinter(printer, labels);
    Settings::setDefaultOffSiteBinCardPrinter(printer);
}

void PrintBinCardsOnOrchardViewModel::checkPrintRun() const
{
    constexpr qsizetype lotLength = 4;
    constexpr qsizetype prefixLength = 2;
    const auto invalidSelection = [](const QString &why) { return CustomException(why, "Invalid selection"); };
    const GrowerBinPrintModel *row = m_SelectedBinLotProductionAreaToPrint;

    if (!row)
        throw invalidSelection("No BinLot / Production Area selected.\n"
                               "Please select a line in the grid above before printing.");
    if (row->getCardsToGo() <= 0)
        throw invalidSelection("No more Bin Cards available to print for this BinLot.\n"
                               "Please request a new Bin Card Number Range before printing.");
    if (row->getCardsToGo() < m_BinCardsToPrint)
        throw invalidSelection(
            QString("There are only %1 cards available to print for this BinLot.\nThe print request is for %2.")
                .arg(row->getCardsToGo())
                .arg(m_BinCardsToPrint));
    if (row->getBinLotCode().trimmed().size() != lotLength)
        throw CustomException(
            "The BinLot " + row->getBinLotCode() + " on the selected line must be 4 characters.", "Invalid BinLot");
    if (!m_SelectedPackhouse || m_SelectedPackhouse->BinPrefix.trimmed().size() != prefixLength)
        throw CustomException(
            "The Bin Prefix must be specified against the Production facility (in Tarsel).", "Invalid Bin Prefix");
    if (!m_printService || m_SelectedPrinterName.trimmed().isEmpty() || m_SelectedPrinterName == NoPrinter)
        throw CustomException("Printer is not specified", "Invalid Printer");
}

QStringList PrintBinCardsOnOrchardViewModel::labelsOfRun() const
{
    const GrowerBinPrintModel &row = *m_SelectedBinLotProductionAreaToPrint;
    BinCardLabel label{row.getGrowerCode(), row.getMaturityAreaCode(), row.getProductionArea(), row.getBinLotCode(),
        m_SelectedPackhouse->BinPrefix, row.getCardsStartRange(), DateTime::now()};
    QStringList labels;
    for (; labels.size() < m_BinCardsToPrint; ++label.card)
        labels << label.toZpl();
    return labels;
}

QCoro::Task<> PrintBinCardsOnOrchardViewModel::sendToPrinter(QString printer, QStringList labels)
{
    const QString trouble = co_await m_printService->Print(printer, labels);
    if (!trouble.trimmed().isEmpty())
        throw CustomException(trouble, "Error printing cards");
}

/// Both lists follow the store.
void PrintBinCardsOnOrchardViewModel::countPrinted(GrowerBinPrintModel &printedRow, int cards)
{
    printedRow.setCardsPrinted(printedRow.getCardsPrinted() + cards);
    for (const BinCardRow &row : m_GrowersReadyToPrint.rows() + m_allGrowerBinPrints) {
        if (row->getBinLotCode() == printedRow.getBinLotCode()) {
            row->setCardsStartRange(row->getCardsStartRange() + cards);
            row->setCardsPrintedByBinlot(row->getCardsPrintedByBinlot() + cards);
        }
    }
}
