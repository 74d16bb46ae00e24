#pragma once

#include "core/pages/BaseViewModel.h"
#include "database/tables/PrinterInfo.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "server/records/CommonRecords.h"

/// Has the server print the documents of one pallet. Every step tells the operator how it went, and none of them
/// throws.
class PalletPrintingViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(bool, IsPrintPalletCard, Scope::Page, false)
    PROPERTY(bool, IsPrintGrowerSummary, Scope::Page, false)
    PROPERTY(bool, IsPrintCornerBoard, Scope::Page, false)
    PROPERTY(bool, IsPrintBaseLabel, Scope::Page, false)
    Q_PROPERTY(bool IsAnyChosen READ isAnyChosen NOTIFY changedIsAnyChosen)
    PROPERTY(bool, IsPopupOpen, Scope::Page, false)
    PROPERTY(bool, ShowBaseLabel, Scope::Page, true)
    /// The server's number of the printer group; 0 for the one that is chosen on the home page.
    PROPERTY(int, PrinterGroupId, Scope::Page, 0)
    /// That of the home page, once a label has needed it.
    OPTIONAL_PROPERTY(MasterdataPrinterGroup, SelectedPrinterGroup, Scope::Page)

public:
    struct Choices {
        bool palletCard = false;
        bool growerSummary = false;
        bool cornerBoard = false;
        bool baseLabel = false;
        int printerGroupId = 0;
        /// A message for each document that needs to be dismissed, instead of one that goes by itself.
        bool isAcknowledged = false;
    };

    /// Prints these documents, or lets the operator choose them first. Ends when the printing has begun.
    static QCoro::Task<> PrintPalletLabels(QString palletNumber, Choices choices, bool isShowPopup);

    PalletPrintingViewModel(const QString &palletNumber, bool acknowledgePrint, int selectedPrinterGroupId);

    bool isAnyChosen() const
    {
        return m_IsPrintPalletCard || m_IsPrintGrowerSummary || m_IsPrintCornerBoard || m_IsPrintBaseLabel;
    }
    /// Starts to print what is chosen, unless that is being done already.
    Q_INVOKABLE void ProcessPrintComand();
    QCoro::Task<> PrinsLabelsAsync();

    // True when it was printed.
    QCoro::Task<bool> PrintPalletCardAsync(QString palletNumber, QString uncPath);
    QCoro::Task<bool> PrintGrowerSummaryAsync(QString palletNumber);
    QCoro::Task<bool> PrintBaseLabelAsync(QString palletNumber);
    QCoro::Task<bool> PrintCornerBoardAsync(QString palletNumber);
    QCoro::Task<bool> PrintEANLabelAsync(QStringList packs, QString palletNumber);

    const QString PalletNumber;
    bool IsAcknowledgePrint;

Q_SIGNALS:
    void changedIsAnyChosen();

private:
    using Request = std::function<QCoro::Task<wire::PrintResponse>()>;

    /// Takes the group of the home page unless there is one already. Throws when that has none either.
    QCoro::Task<> BindPrinterGroup();
    QCoro::Task<> VerifyPrintersAndThrowIfNotOKAsync();
    QCoro::Task<> PrintPalletLabelsAsync();
    QCoro::Task<bool> printLabel(QString document, Request request);

    std::optional<PrinterInfo> m_palletCardPrinter;
    bool m_isPrinting = false;
};
