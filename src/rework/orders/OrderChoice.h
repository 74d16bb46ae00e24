#pragma once

#include "core/pages/BaseViewModel.h"
#include "pallets/header/CoolstoreChoice.h"
#include "server/records/ReworkRecords.h"

/// The order and the market that a piece of work is for: typed, or picked from the coolstore's open orders. It is what
/// OrderSection and GetOrderPopup show.
class OrderChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, SelectedOrderCode, "")
    PROPERTY(QString, SelectedOrderShip, "")
    PROPERTY(QString, SelectedMarketCode, "")
    /// The first order that was chosen, until the operator agrees to another. Empty unless the rules keep one.
    PROPERTY(QString, CurrentOrderNumber, "")

    /// As last loaded; empty again under another coolstore.
    LIST(wire::CurrentOrderModel, CurrentOrders)
    LIST(wire::CurrentOrderModel, CurrentOrdersFiltered)
    LIST(QString, CurrentMarkets)
    PROPERTY(QString, SelectedOrderMarketFilter, "")
    OPTIONAL_PROPERTY(wire::CurrentOrderModel, SelectedOrder)
    PROPERTY(bool, IsOrderPopupOpen, false)
    PROPERTY(int, PopupViewMinWidth)
    PROPERTY(int, PopupViewMinHeight)

public:
    /// When a typed order loads the open orders first.
    enum Loads { Never, WhenEmpty, Always };
    /// What becomes of a typed market, which must be one of the market holds.
    enum TypedMarket {
        UnknownStays,
        UnknownIsEmptied,
        ReplacesOrder, ///< an unknown one stays, and a blank one is refused
    };

    struct Rules {
        /// Throws a CustomException when the header isn't complete enough to load orders.
        std::function<void()> checkHeader;
        /// Takes the place of that refusal's own title.
        QString headerTitle{};
        Loads typedOrderLoads = Never;
        bool refusesBlankOrder = true;
        /// Goes on with the orders that were loaded before when the server refuses to list them.
        bool fallsBackOnFormerOrders = false;
        /// The same when it doesn't answer. Without any orders no popup comes.
        bool needsNoServer = false;
        bool keepsCurrentOrder = false;
        TypedMarket typedMarket = UnknownStays;
        /// The size of the popup where the display is wider than high.
        QSize lyingPopup{450, 600};
    };

    /// `page` holds this, and `inTurn` is how it does one job after the other: an order that was typed is taken before
    /// what follows is booked for it.
    OrderChoice(BaseViewModel &page, std::function<void(Job)> inTurn, const CoolstoreChoice &header, Rules rules);

    Q_INVOKABLE void ProcessGetOrdersCommand();
    Q_INVOKABLE void ProcessOrderPopupAcceptCommand();
    Q_INVOKABLE void ProcessOrderPopupDeclineCommand();
    /// The entry has stored its text by then.
    Q_INVOKABLE void ProcessOrderEnteredCommand();
    Q_INVOKABLE void ProcessMarketEnteredCommand();
    /// Empties order, ship and market. The current order stays.
    Q_INVOKABLE void ProcessClearOrdersCommand();

    /// False when there are none to go on with. The operator was then told why, and the lists are as before.
    QCoro::Task<bool> LoadOpenOrders();
    Optional<wire::CurrentOrderModel> openOrder(const QString &number) const;
    /// Takes what stands in the entries of order and market and isn't taken yet. False when it can't be, which the
    /// operator then knows: nothing may be looked up or booked for it.
    QCoro::Task<bool> takeTyped();
    /// The same for the order alone, where the page has words of its own for a market.
    QCoro::Task<bool> takeTypedOrderOnly();
    /// Chooses an order, such as that of a scanned pallet. Where a current order is kept, another one takes its place
    /// only if the operator agrees; else the current one is chosen again.
    QCoro::Task<> OrderNumberOverride(QString order, QString ship, QString market);

private:
    void show(const QString &order, const QString &ship, const QString &market);
    void showOrders(const QList<wire::CurrentOrderModel> &orders);
    void RefreshFilteredOrders();
    QCoro::Task<> takeTypedOrder();
    /// False when it is refused.
    QCoro::Task<bool> takeTypedMarket();

    BaseViewModel &m_page;
    const std::function<void(Job)> m_inTurn;
    const CoolstoreChoice &m_header;
    const Rules m_rules;
    /// As `show` left the entries. Any other text was typed.
    QString m_shownOrder;
    QString m_shownMarket;
    QString m_currentShip;
    QString m_currentMarket;
};
