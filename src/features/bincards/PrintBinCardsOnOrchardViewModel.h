#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/bincards/GrowerBinPrintModel.h"
#include "features/bincards/IBTPrintService.h"
#include "masterdata/tables/MasterdataPickingGang.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "masterdata/tables/MasterdataProductionFacility.h"

/// Numbered cards for field bins, printed in the orchard. On the first tab the server grants ranges of numbers for a
/// grower's lots; the second prints from them, also without a network. No number is printed twice.
class PrintBinCardsOnOrchardViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum Tab { SetupTab, PrintTab };

private:
    PROPERTY(int, CurrentTabPage, Scope::Page, SetupTab)

    // The title bar
    LIST(MasterdataProduce, Produces, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProduce, SelectedProduce, Scope::Page)
    LIST(MasterdataProductionFacility, Packhouses, Scope::Page)
    /// Its BinPrefix stands in every number.
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedPackhouse, Scope::Page)
    PROPERTY(QStringList, BinCardPrinters, Scope::Page)
    PROPERTY(QString, SelectedPrinterName, Scope::Page)
    /// Of one print run. At least 1.
    PROPERTY(int, MaxBinCards, Scope::Page, 200)

    // The set-up tab
    PROPERTY(QStringList, Growers, Scope::Page)
    PROPERTY(QString, SelectedGrower, Scope::Page)
    PROPERTY(QStringList, MaturityAreas, Scope::Page)
    PROPERTY(QString, SelectedMaturityArea, Scope::Page)
    LIST(BinCardRow, BinLots, Scope::Page)

    // The print tab
    LIST(MasterdataPickingGang, PickingGangs, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPickingGang, SelectedPickingGang, Scope::Page)
    LIST(BinCardRow, GrowersReadyToPrint, Scope::Page)
    PROPERTY(GrowerBinPrintModel *, SelectedBinLotProductionAreaToPrint, Scope::Page)
    /// Held between 1 and MaxBinCards.
    PROPERTY(int, BinCardsToPrint, Scope::Page, 4)

public:
    PrintBinCardsOnOrchardViewModel();

    void Start() override;
    /// Told, as an entry with the focus would take a label for a number of cards.
    bool HandleScan(const QString &text) override;
    /// Tries again where the start has failed.
    void Resume() override { Start(); }

    /// For each listed lot with a NewRequest. A new range takes the place of what is left of the old one.
    Q_INVOKABLE void RequestBinCardNumberRange();
    Q_INVOKABLE void NavigateToPrintBinCardPage();
    /// Only where the page has started with a network.
    Q_INVOKABLE void NavigateToFirstPage();
    Q_INVOKABLE void ClearGrowerWithZeroQty();
    Q_INVOKABLE void PrintBinCards();

private:
    static constexpr auto NoPrinter = "No Printer";

    QCoro::Task<> OnInitializeScreenAsync();
    void listPrinters();
    QCoro::Task<bool> download();
    QCoro::Task<> downloadGrowers();
    void InitializeScreen();
    QCoro::Task<> readPrintList();

    void followProduce();
    void rememberPackhouse() const;
    void holdCounts();
    void RefreshFilteredMAs();
    void RefreshFilteredBinLots();

    QCoro::Task<> OnRequestBinCardNumberRangeAsync();
    /// Answers why the server refused; nothing when the range is granted and stored.
    QCoro::Task<std::optional<QString>> requestRange(BinCardRow lot);
    QCoro::Task<> OnClearGrowerWithZeroQtyAsync();

    // BinCardPrintRun.cpp
    QCoro::Task<> OnPrintBinCardsAsync();
    void checkPrintRun() const;
    QStringList labelsOfRun() const;
    QCoro::Task<> sendToPrinter(QString printer, QStringList labels);
    void countPrinted(GrowerBinPrintModel &printedRow, int cards);

    std::shared_ptr<IBTPrintService> m_printService;
    /// The server's lots. BinLots shows some of these very rows; the print list has rows of its own.
    QList<BinCardRow> m_allGrowerBinPrints;
    bool m_isOnLine = true;
    bool m_isInitialized = false;
};
