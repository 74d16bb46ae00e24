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
    /// Ends when another coolstore is chosen, or another group.
    Scope m_coolstore;
    Scope m_market{m_coolstore};
    Scope m_order{m_market};

    PROPERTY(QString, SelectedOrderCode, m_order, "")
    PROPERTY(QString, SelectedOrderShip, m_order, "")
    PROPERTY(QString, SelectedMarketCode, m_market, "")
    /// The first order that was chosen, until the operator agrees to another. Empty unless the rules keep one.
    PROPERTY(QString, CurrentOrderNumber, m_order, "")
    /// The order went with its coolstore, or doesn't suit the pallets. It can be chosen anew in every step of the work,
    /// and nothing is saved before.
    PROPERTY(bool, IsGone, Scope::Page, false)

    /// As last loaded.
    LIST(wire::CurrentOrderModel, CurrentOrders, m_coolstore)
    LIST(wire::CurrentOrderModel, CurrentOrdersFiltered, m_coolstore)
    LIST(QString, CurrentMarkets, m_coolstore)
    PROPERTY(QString, SelectedOrderMarketFilter, m_coolstore, "")
    OPTIONAL_PROPERTY(wire::CurrentOrderModel, SelectedOrder, m_order)
    PROPERTY(bool, IsOrderPopupOpen, m_coolstore, false)
    PROPERTY(int, PopupViewMinWidth, Scope::Page)
    PROPERTY(int, PopupViewMinHeight, Scope::Page)

public:
    using EachPropertyNamesItsScope = void;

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
        /// Takes the place of the title that `checkHeader` throws.
        QString headerTitle{};
        Loads typedOrderLoads = Never;
        bool refusesBlankOrder = true;
        /// Goes on with the orders that were loaded before when the server refuses to list them.
        bool fallsBackOnFormerOrders = false;
        /// Goes on with the orders that were loaded before, whatever prevents a new load. Without any no popup comes.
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
    /// There is no order any more, and no market.
    Q_INVOKABLE void ProcessClearOrdersCommand();

    /// False when there are none to go on with. The operator was then told why, and the lists are as before.
    QCoro::Task<bool> LoadOpenOrders();
    Optional<wire::CurrentOrderModel> openOrder(const QString &number) const;
    /// Takes what stands in the entries of order and market and isn't taken yet. False when it can't be, which the
    /// operator then knows: nothing may be looked up or booked for it. An order whose market was emptied has it again.
    QCoro::Task<bool> takeTyped();
    /// Takes only a typed order, where the page has words of its own for a market. False when it can't be taken, which
    /// the operator then knows.
    QCoro::Task<bool> takeTypedOrderOnly();
    enum Origin { Chosen, CameWithPallet };
    /// Chooses an order. Where a current order is kept, another one takes its place only if the operator agrees; else
    /// the current one is chosen again.
    QCoro::Task<> OrderNumberOverride(QString order, QString ship, QString market, Origin origin = Chosen);
    /// Throws a CustomException when the order went in the middle of the work, and nobody has said yet what takes its
    /// place.
    void requireNotGone() const;
    /// The pallets that are worked on suit what is chosen, if anything is.
    void accept() { setIsGone(false); }
    /// Where the fruit goes: to the market in the entry, and to that of the order, should another one have been typed.
    QStringList markets() const
    {
        return {m_SelectedMarketCode, m_SelectedOrderCode.isEmpty() ? "" : m_shown->currentMarket};
    }
    /// The market in the entry was typed, and takeTyped hasn't taken it.
    bool isMarketTyped() const { return m_SelectedMarketCode != *m_shownMarket; }
    /// There is an order, and it has a market.
    bool isComplete() const
    {
        return !m_SelectedOrderCode.trimmed().isEmpty() && !m_SelectedMarketCode.trimmed().isEmpty();
    }
    /// The order that is in force came with a pallet, and the operator was asked nothing about it.
    bool isOfPallet() const;
    /// That pallet is done with. An order that the operator chose, typed or confirmed stays.
    void dropOrderOfPallet();

private:
    void show(const QString &order, const QString &ship, const QString &market, Origin origin = Chosen);
    void showOrders(const QList<wire::CurrentOrderModel> &orders);
    void RefreshFilteredOrders();
    QCoro::Task<> takeTypedOrder();
    /// False when it is refused.
    QCoro::Task<bool> takeTypedMarket();

    BaseViewModel &m_page;
    const std::function<void(Job)> m_inTurn;
    const CoolstoreChoice &m_header;
    const Rules m_rules;
    // As `show` left the entries. Any other text was typed.
    Scoped<QString> m_shownMarket{m_market};
    struct Shown {
        QString order{};
        Origin origin = Chosen;
        QString currentShip{};
        QString currentMarket{};
    };
    Scoped<Shown> m_shown{m_order};
};
