#pragma once

#include "core/pages/BaseViewModel.h"
#include "database/tables/Coolstore.h"
#include "database/tables/CustomerLabelStyle.h"
#include "database/tables/CustomerLabelType.h"
#include "database/tables/Importer.h"
#include "database/tables/Packhouse.h"
#include "features/customerlabels/CustomerLabelRows.h"
#include "pallets/header/CoolstoreChoice.h"
#include "pallets/header/PrinterGroupChoice.h"
#include "pallets/rows/CCKGrowerLine.h"
#include "server/records/CommonRecords.h"
#include "server/records/CustomerLabelRecords.h"
#include "server/records/EnquiryRecords.h"
#include "server/records/ReworkRecords.h"

/// Has the server print the labels that a market or a retailer demands. Each type of label needs choices of its own:
/// Indian ones an order (LabelOrders.cpp), the retailer's a grower line of a pallet (LabelPallet.cpp). What is printed
/// (LabelPrinting.cpp) is always what the page shows.
class PrintCustomerLabelsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(CoolstoreChoice *Header READ header CONSTANT)
    Q_PROPERTY(PrinterGroupChoice *VireloPrinterGroups READ vireloPrinterGroups CONSTANT)
    /// The labels that are printed next, with their order. Like the pallet they are of a material group.
    Scope m_labels{m_work};
    /// What is chosen anew for each print.
    Scope m_choices;

    LIST(LabelType, LabelTypes, Scope::Page)
    OPTIONAL_PROPERTY(LabelType, SelectedLabelType, Scope::Page)
    PROPERTY(bool, IsLabelOptionsEnabled, Scope::Page, false)
    /// How many are printed of the labels that stand on the page. 0 until that is entered or proposed for these labels.
    PROPERTY(int, LabelQty, m_labels, 0)

    LIST(Importer, Importers, Scope::Page)
    OPTIONAL_PROPERTY(Importer, SelectedImporter, m_choices)
    LIST(Packhouse, Packhouses, Scope::Page)
    OPTIONAL_PROPERTY(Packhouse, SelectedPackhouse, m_choices)
    LIST(CustomerLabelType, CustomerLabelTypes, Scope::Page)
    OPTIONAL_PROPERTY(CustomerLabelType, SelectedCustomerLabelType, m_choices)
    LIST(CustomerLabelStyle, CustomerLabelStyles, Scope::Page)
    OPTIONAL_PROPERTY(CustomerLabelStyle, SelectedCustomerLabelStyle, m_choices)
    LIST(Coolstore, Coolstores, Scope::Page)
    OPTIONAL_PROPERTY(Coolstore, SelectedCoolstore, Scope::Page)
    PROPERTY(QString, FacilityDescription, m_choices)

    // The order that was accepted
    PROPERTY(QString, SelectedOrderCode, m_labels)
    PROPERTY(QString, SelectedMarketCode, m_labels)
    PROPERTY(QString, PackDate, m_labels)
    PROPERTY(QString, BestBefore, m_labels)

    // What GetOrderPopup shows
    PROPERTY(bool, IsOrderPopupOpen, Scope::Page, false)
    LIST(wire::CurrentOrderModel, CurrentOrdersFiltered, Scope::Page)
    LIST(QString, CurrentMarkets, Scope::Page)
    PROPERTY(QString, SelectedOrderMarketFilter, Scope::Page)
    /// The row that is marked there. It counts only once it is accepted.
    OPTIONAL_PROPERTY(wire::CurrentOrderModel, SelectedOrder, m_labels)
    PROPERTY(int, PopupViewMinHeight, Scope::Page, 600)
    PROPERTY(int, PopupViewMinWidth, Scope::Page, 450)

    /// What stands in the entry: what is typed, and then the number of the pallet that is shown.
    PROPERTY(QString, PalletNumber, m_work)
    ANNOUNCED_PROPERTY(LabelledMaterial, Pallet, m_labels)
    LIST(std::shared_ptr<CCKGrowerLine>, SourceGrowerLines, m_work)
    PROPERTY(CCKGrowerLine *, SelectedPalletGrowerLine, m_work, nullptr)

public:
    /// By the server's numbers. The page offers the first three and the last.
    enum eCustomerLabelTypes {
        LIDL = 15,
        Korean = 16,
        Indian = 41,
        Malaysia = 42,
        Vietnam = 45,
        Argentina = 47,
        Brazil = 48,
        Thailand = 101,
        Mexico = 102,
        Indonesia = 105,
        SaudiArabia = 106,
        KoreanFacility = 999,
    };
    Q_ENUM(eCustomerLabelTypes)

    PrintCustomerLabelsViewModel();

    CoolstoreChoice *header() { return &m_header; }
    PrinterGroupChoice *vireloPrinterGroups() { return &m_printers; }

    QCoro::Task<> Load() override;
    /// Of a pallet; any other is ignored.
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void ProcessGetOrdersCommand();
    Q_INVOKABLE void ProcessOrderPopupAcceptCommand();
    /// Also drops the order that was accepted before.
    Q_INVOKABLE void ProcessOrderPopupDeclineCommand();

    Q_INVOKABLE void PalletNumber_CompletedCommand(const QString &text);
    Q_INVOKABLE void SourceGrowerLineSelected(CCKGrowerLine *line);

    Q_INVOKABLE void Print();

private:
    /// A request that is on its way, and what the operator reads meanwhile.
    struct Sending {
        QString busy;
        QCoro::Task<wire::WsResponseModel> answer;
    };

    static constexpr auto IndianMarket = "IN";
    static constexpr auto ValidationFailed = "Validation Failed";

    bool isChosen(eCustomerLabelTypes type) const;
    /// To be called when the page shows other labels than before: proposes how many they are, if that is known.
    void renewQuantity();

    /// Each throws a CustomException about what is missing.
    void requireHeader() const;
    void requireChoice(bool isChosen, const QString &what) const;

    QCoro::Task<> GetMasterData();
    void loadChoices();

    QCoro::Task<> OnGetOrdersAsync();
    void RefresFilteredOrders();
    void takeOrder(const Optional<wire::CurrentOrderModel> &order);
    /// An id is 0 where nothing is chosen.
    wire::GetIndianLabelQuantityToPrintRequest indianLabels() const;
    void GetIndianLabelQuantityFromVirelo();

    QCoro::Task<> OnPalletNumber_Completed(QString text);
    void ValidatePalletScan(const wire::PalletdataHeader &pallet) const;
    void showGrowerLines(const QList<wire::PalletdataGrowerlines> &lines);

    QCoro::Task<> printLabels();
    // Each checks the choices of its labels first.
    Sending send() const;
    Sending PrintIndianLabels() const;
    Sending PrintKoreanLabels() const;
    Sending PrintKoreanFacilityLabels() const;
    Sending PrintLidlLabels() const;

    CoolstoreChoice m_header{{.firstSite = CoolstoreChoice::RememberedElseDefaultSite}};
    PrinterGroupChoice m_printers{PrinterGroups::VireloLabels};
    QList<wire::CurrentOrderModel> m_currentOrders;
    Scoped<Optional<wire::CurrentOrderModel>> m_order{m_labels};
    Scoped<QString> m_shownPalletNumber{m_work};
};
