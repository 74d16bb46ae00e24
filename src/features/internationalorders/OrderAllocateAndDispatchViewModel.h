#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/internationalorders/KestrovaRecords.h"
#include "pallets/rows/Line.h"

/// The two pages for the orders of Kestrova. On one, pallets are allocated to an order and despatched
/// (Despatching.cpp); on the other, packs are moved between pallets to make one up (PackMoves.cpp).
class OrderAllocateAndDispatchViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// What is chosen for one order.
    Scope m_order{m_work};
    /// From the first pallet on the list.
    Scope m_despatch{m_work};
    Scope m_destination{m_work}, m_source{m_work};

    /// Those of the chosen order; for pack moves all articles.
    LIST(KestrovaOrderLine, OrderLines, Scope::Page)
    OPTIONAL_PROPERTY(KestrovaOrderLine, SelectedOrderLine, m_order)

    LIST(KestrovaOrder, PreOrders, Scope::Page)
    OPTIONAL_PROPERTY(KestrovaOrder, SelectedPreOrder, m_work)
    PROPERTY(DateTime, OptionsDate, m_despatch, Proposal{DateTime::now})
    PROPERTY(bool, IsAllocateEnabled, Scope::Page, true)
    PROPERTY(QString, ItemScanned, m_work, "")
    /// The newest first, and all of one order.
    LIST(DespatchItem, DespatchItems, m_despatch)
    PROPERTY(bool, IsComplete, m_order, false)

    // For consolidating packs into a pallet, which no page offers.
    OPTIONAL_PROPERTY(KestrovaOrder, SelectedConfirmedOrder, m_work)
    PROPERTY(QString, Reference, m_work, "")
    LIST(KestrovaPack, Packs, m_work)
    LIST(Line, PackScannedCollection, m_work)
    PROPERTY(bool, CanShowScannedPackPopup, m_work, false)

    PROPERTY(bool, IsDestinationEnabled, m_destination, true)
    /// The pallet that packs go to: empty for none, "NEW" for one that the next move makes.
    PROPERTY(QString, DestinationScanned, m_destination, "")
    PROPERTY(int, DestinationPalletId, m_destination, 0)
    PROPERTY(QString, XofY, m_destination, "0 of 0")
    PROPERTY(bool, IsSourceEnabled, m_destination, false)
    /// The pallet whose lines are listed.
    PROPERTY(QString, SourceScanned, m_source, "")
    LIST(KestrovaPalletLine, PalletLines, m_source)
    OPTIONAL_PROPERTY(KestrovaPalletLine, SelectedPalletLine, m_source)
    PROPERTY(int, PacksToAdd, m_source, 0)

public:
    enum ScreenType { AllocateAndDespatch, PackMove };

    explicit OrderAllocateAndDispatchViewModel(ScreenType type);

    QString unsavedWork() const override;
    void Start() override;
    Q_INVOKABLE bool HandleScan(const QString &text) override;

    /// Asks first when pallets of another order are listed.
    Q_INVOKABLE void ChooseOrder(const QVariant &order);
    /// Takes a pallet off the list. The server isn't told: the pallet stays allocated.
    Q_INVOKABLE void DeleteDespatchItem(int palletId);
    Q_INVOKABLE void DespatchKestrovaPallets();

    void IsOptionsValid();
    /// Adds ItemScanned to the Packs when the server finds it fit for the order.
    void ValidatePack();
    Q_INVOKABLE void OnScannedPack_Viewed();
    /// Takes this pack off; without a number it only empties the popup.
    Q_INVOKABLE void OnPack_Cleared(const QString &item);
    /// Has the Packs made into a pallet, which joins the list.
    void ConsolidateKestrovaPallet();

    Q_INVOKABLE void CreateNewPallet();
    Q_INVOKABLE void DestinationEntered(const QString &text);
    Q_INVOKABLE void SourceEntered(const QString &text);
    /// PacksToAdd takes the place of the chosen line's quantity.
    Q_INVOKABLE void AddPalletLineQty();
    Q_INVOKABLE void DeletePalletLine(const KestrovaPalletLine &line);
    Q_INVOKABLE void SavePackMoveTransaction();
    Q_INVOKABLE void ClearScreenForNewDestination();

private:
    QCoro::Task<> GetOrders();
    void GetOrderLines(int orderId);
    QCoro::Task<> OrderNumberScanned(QString orderNumber);
    QCoro::Task<> goOnWith(KestrovaOrder order);
    /// `order` is the one that was named last when the pallet was scanned.
    QCoro::Task<> PackPalletValidAsync(QString itemScan, QString order);
    QCoro::Task<> AllocatePalletOtOrder();
    /// False when the pallet isn't on the list.
    QCoro::Task<bool> offerRemoval(std::function<bool(const DespatchItem &)> isPallet);
    void addToDespatch(const wire::KestrovaPallet &pallet, int orderId);
    QCoro::Task<> despatch();
    QCoro::Task<> printPalletCards(QList<DespatchItem> items, QString uncPath);
    QCoro::Task<> consolidate();
    bool hasOrderLine() const { return m_SelectedOrderLine && !m_SelectedOrderLine->OrderLineId.isNull(); }
    int neededOrderId() const;

    /// Unless they have come before.
    QCoro::Task<> GetArticleNumbers();
    QCoro::Task<> PackMoveUnitScannedAsync(QString itemScan);
    QCoro::Task<> PalletScannedEntered(QString itemNumber, bool isDestination);
    void showDestination(int palletId, const QString &number, const QString &fill);
    void showSource(const QString &number, const wire::KestrovaPallet &pallet);
    QCoro::Task<> SendPackMoveTransactionToTarsel();

    const ScreenType m_screenType;
    /// Whether the orders or the articles have come. Until then each scan asks for them again.
    bool m_hasChoices = false;
    /// The number of the order that was scanned or chosen last, also while a question about it stands there.
    QString m_namedOrder;
    /// The order that the OrderLines are for.
    Scoped<std::optional<int>> m_orderOfLines{m_order};
};
