#pragma once

#include "pallets/header/CoolstoreChoice.h"

/// An open order.
struct CurrentOrder {
    RECORD(CurrentOrder)
    FIELD(QString, OrderNo)
    FIELD(QString, Market)
    FIELD(QString, Ship)
};

/// The order that a pallet is restacked for, and the open orders as CurrentOrderPopup shows them. Unlike an OrderChoice
/// it refuses no number, its market is typed, and closing the popup keeps the order.
class OrderBrowser : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// Ends when another coolstore is chosen, or another group.
    Scope m_coolstore;
    Scope m_order{m_coolstore};

    PROPERTY(QString, OrderNo, m_order, "")
    /// As last loaded.
    LIST(CurrentOrder, AllOrderCollection, m_coolstore)
    LIST(CurrentOrder, OrderCollection, m_coolstore)
    PROPERTY(QString, MarketFilter, m_coolstore, "")
    OPTIONAL_PROPERTY(CurrentOrder, SelectedOrder, m_order)
    PROPERTY(bool, CanShowPopup, m_coolstore, false)

public:
    using EachPropertyNamesItsScope = void;

    explicit OrderBrowser(const CoolstoreChoice &header);

    /// Loads the orders of the header's coolstore, which the page has checked. There are none after a failure, of which
    /// the operator is told.
    QCoro::Task<> BindOrder();
    /// Loads the orders and opens the popup.
    QCoro::Task<> OnOrder_Browsed();
    /// Selects the loaded order of this number, or none: the row that was chosen, else the first. OrderNo stays.
    void select(const QString &orderNo);
    /// Selects the order with which a pallet comes, if any, in place of the one before. False when it isn't open.
    QCoro::Task<bool> takeOrderOfPallet(QString orderNo);
    /// Why there are no orders, when the server hasn't given any: then none can be said to be closed.
    const QString &failure() const { return *m_failure; }
    /// Nobody has typed or chosen another since.
    bool isOfPallet() const { return !m_ofPallet->isEmpty() && m_OrderNo == *m_ofPallet; }
    void clear() { m_order.end(); }

    Q_INVOKABLE void CurrentOrder_MarketFilteredCommand();
    Q_INVOKABLE void Order_ClosedCommand();

private:
    void showOrders(const QList<CurrentOrder> &orders);

    const CoolstoreChoice &m_header;
    Scoped<QString> m_failure{m_coolstore};
    /// The row that was taken, not only looked at.
    Scoped<CurrentOrder> m_chosen{m_order};
    Scoped<QString> m_ofPallet{m_order};
};
