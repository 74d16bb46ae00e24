#include "rework/orders/OrderBrowser.h"

#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/clients/ReworkClient.h"

OrderBrowser::OrderBrowser(const CoolstoreChoice &header)
    : m_header(header)
{
    connect(&header, &CoolstoreChoice::changedSelectedSite, this, [this] { m_coolstore.end(); });
    connect(this, &OrderBrowser::changedCanShowPopup, this, [this] {
        if (!m_CanShowPopup)
            select(m_OrderNo); // a row may only have been looked at
    });
}

QCoro::Task<> OrderBrowser::BindOrder()
{
    const auto asked = co_await ask(ReworkClient().GetOrdersDataBySiteAsync(m_header.groupId(), m_header.siteCode()),
        {.busy = "Browsing order data, please wait...", .title = "Oops", .tells = Asking::FailureOnly});
    *m_failure = asked.message;
    QList<CurrentOrder> orders;
    if (asked)
        for (const wire::CurrentOrderModel &order : asked->CurrentOrder)
            orders << CurrentOrder{order.Order, order.Market, order.Ship};
    showOrders(orders);
}

QCoro::Task<> OrderBrowser::OnOrder_Browsed()
{
    co_await BindOrder();
    setCanShowPopup(true);
}

void OrderBrowser::select(const QString &orderNo)
{
    // Several ships may take one order.
    const bool isChosen = m_chosen->OrderNo == orderNo && m_AllOrderCollection.contains(*m_chosen);
    setSelectedOrder(isChosen ? *m_chosen : firstWith(m_AllOrderCollection, &CurrentOrder::OrderNo, orderNo));
}

QCoro::Task<bool> OrderBrowser::takeOrderOfPallet(QString orderNo)
{
    if (orderNo.trimmed().isEmpty()) {
        clear();
        co_return true;
    }
    if (m_AllOrderCollection.isEmpty())
        co_await BindOrder();
    if (!firstWith(m_AllOrderCollection, &CurrentOrder::OrderNo, orderNo))
        co_return false;
    setOrderNo(orderNo);
    select(orderNo);
    *m_ofPallet = orderNo;
    co_return true;
}

void OrderBrowser::CurrentOrder_MarketFilteredCommand()
{
    QList<CurrentOrder> orders = m_AllOrderCollection.rows();
    if (!m_MarketFilter.isEmpty())
        orders.removeIf([market = m_MarketFilter.toUpper()](const auto &order) { return order.Market != market; });
    m_OrderCollection.replaceRange(orders);
}

void OrderBrowser::Order_ClosedCommand()
{
    // One that the market's filter has taken out of sight is no choice any more.
    if (m_SelectedOrder && m_OrderCollection.contains(*m_SelectedOrder)) {
        *m_chosen = *m_SelectedOrder;
        setOrderNo(m_chosen->OrderNo);
    }
    setCanShowPopup(false);
}

void OrderBrowser::showOrders(const QList<CurrentOrder> &orders)
{
    m_AllOrderCollection.replaceRange(orders);
    m_OrderCollection.replaceRange(orders);
    setMarketFilter("");
}
