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
    LIST(LabelType, LabelTypes)
    OPTIONAL_PROPERTY(LabelType, SelectedLabelType)
    PROPERTY(bool, IsLabelOptionsEnabled, false)
    /// How many are printed of the labels that stand on the page. 0 until that is entered or proposed for these labels.
    PROPERTY(int, LabelQty, 0)

    LIST(Importer, Importers)
    OPTIONAL_PROPERTY(Importer, SelectedImporter)
    LIST(Packhouse, Packhouses)
    OPTIONAL_PROPERTY(Packhouse, SelectedPackhouse)
    LIST(CustomerLabelType, CustomerLabelTypes)
    OPTIONAL_PROPERTY(CustomerLabelType, SelectedCustomerLabelType)
    LIST(CustomerLabelStyle, CustomerLabelStyles)
    OPTIONAL_PROPERTY(CustomerLabelStyle, SelectedCustomerLabelStyle)
    LIST(Coolstore, Coolstores)
    OPTIONAL_PROPERTY(Coolstore, SelectedCoolstore)
    PROPERTY(QString, FacilityDescription)

    // The order that was accepted
    PROPERTY(QString, SelectedOrderCode)
    PROPERTY(QString, SelectedMarketCode)
    PROPERTY(QString, PackDate)
    PROPERTY(QString, BestBefore)

    // What GetOrderPopup shows
    PROPERTY(bool, IsOrderPopupOpen, false)
    LIST(wire::CurrentOrderModel, CurrentOrdersFiltered)
    LIST(QString, CurrentMarkets)
    PROPERTY(QString, SelectedOrderMarketFilter)
    /// The row that is marked there. It counts only once it is accepted.
    OPTIONAL_PROPERTY(wire::CurrentOrderModel, SelectedOrder)
    PROPERTY(int, PopupViewMinHeight, 600)
    PROPERTY(int, PopupViewMinWidth, 450)

    /// What stands in the entry: what is typed, and then the number of the pallet that is shown.
    PROPERTY(QString, PalletNumber)
    ANNOUNCED_PROPERTY(LabelledMaterial, Pallet)
    LIST(std::shared_ptr<CCKGrowerLine>, SourceGrowerLines)
    PROPERTY(CCKGrowerLine *, SelectedPalletGrowerLine, nullptr)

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

    /// Each group numbers its orders and grower lines for itself.
    void followMaterialGroup();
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
    void clearForm();

    CoolstoreChoice m_header{{.firstSite = CoolstoreChoice::RememberedElseDefaultSite}};
    PrinterGroupChoice m_printers{PrinterGroups::VireloLabels};
    QList<wire::CurrentOrderModel> m_currentOrders;
    Optional<wire::CurrentOrderModel> m_order;
    QString m_shownPalletNumber;
};
