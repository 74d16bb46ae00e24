#include "rework/orders/OrderChoice.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/DeviceInfo.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/clients/ReworkClient.h"

namespace
{
QCoro::Task<> refuseEntry(const QString &message, const QString &title)
{
    return Dialogs::instance().showError(message, title, "Ok");
}
}

OrderChoice::OrderChoice(
    BaseViewModel &page, std::function<void(Job)> inTurn, const CoolstoreChoice &header, Rules rules)
    : m_page(page)
    , m_inTurn(std::move(inTurn))
    , m_header(header)
    , m_rules(std::move(rules))
{
    const QSize popup = DeviceInfo::IsSmallDevice() ? QSize(300, 450)
        : DeviceInfo::current().isLandscape()       ? m_rules.lyingPopup
                                                    : QSize(450, 600);
    setPopupViewMinWidth(popup.width());
    setPopupViewMinHeight(popup.height());
    connect(this, &OrderChoice::changedSelectedOrderMarketFilter, this, &OrderChoice::RefreshFilteredOrders);
    connect(&header, &CoolstoreChoice::changedSelectedSite, this, [this] {
        setIsGone(m_IsGone || isComplete());
        m_coolstore.end();
    });
}

void OrderChoice::ProcessGetOrdersCommand()
{
    m_inTurn([this]() -> QCoro::Task<> {
        const bool isLoaded = co_await LoadOpenOrders();
        if (m_rules.needsNoServer ? !m_CurrentOrders.isEmpty() : isLoaded)
            setIsOrderPopupOpen(true);
    });
}

void OrderChoice::ProcessOrderPopupAcceptCommand()
{
    m_inTurn([this] {
        if (!m_SelectedOrder)
            return refuseEntry("Please select a valid order before continue.", "Invalid Order");
        setIsOrderPopupOpen(false);
        return OrderNumberOverride(m_SelectedOrder->Order, m_SelectedOrder->Ship, m_SelectedOrder->Market);
    });
}

void OrderChoice::ProcessOrderPopupDeclineCommand()
{
    m_market.end(); // one that went with its coolstore is missed all the same
    setIsOrderPopupOpen(false);
}

void OrderChoice::ProcessOrderEnteredCommand()
{
    m_inTurn([this]() -> QCoro::Task<> {
        if (m_SelectedOrderCode.trimmed().isEmpty() || m_SelectedOrderCode != m_shown->order)
            co_await takeTypedOrder();
    });
}

void OrderChoice::ProcessMarketEnteredCommand()
{
    m_inTurn([this]() -> QCoro::Task<> { co_await takeTypedMarket(); });
}

void OrderChoice::ProcessClearOrdersCommand()
{
    m_market.end();
    setIsGone(false);
}

void OrderChoice::requireNotGone() const
{
    if (m_IsGone && m_SelectedOrderCode.isEmpty() && m_SelectedMarketCode.isEmpty())
        throw CustomException("There is no order any more.\n\nPlease choose it again, or clear it.", "Invalid Order");
}

QCoro::Task<bool> OrderChoice::LoadOpenOrders()
{
    std::optional<CustomException> refusal;
    try {
        m_rules.checkHeader();
    } catch (const CustomException &error) {
        refusal = error;
    }
    if (refusal) {
        co_await Dialogs::instance().showError(
            refusal->message(), m_rules.headerTitle.isEmpty() ? refusal->title() : m_rules.headerTitle);
        co_return false;
    }

    const auto orders = co_await ask(ReworkClient().GetOrdersDataBySiteAsync(m_header.groupId(), m_header.siteCode()),
        {.busy = "Loading Open Orders.\r\nPlease wait ...", .title = "Error", .tells = Asking::FailureOnly});
    if (orders)
        showOrders(orders->CurrentOrder);
    const bool isRefused = orders.outcome == Verdict::Refused;
    if (isRefused)
        m_page.RaiseOnError(orders.message);
    co_return orders || (isRefused && m_rules.fallsBackOnFormerOrders);
}

Optional<wire::CurrentOrderModel> OrderChoice::openOrder(const QString &number) const
{
    return firstWith(m_CurrentOrders, &wire::CurrentOrderModel::Order, number);
}

QCoro::Task<> OrderChoice::OrderNumberOverride(QString order, QString ship, QString market, Origin origin)
{
    if (!m_rules.keepsCurrentOrder) {
        show(order, ship, market, origin);
        m_shown->currentMarket = market;
        co_return;
    }
    bool isAccepted = m_CurrentOrderNumber.isEmpty();
    if (!isAccepted && !order.isEmpty() && order != m_CurrentOrderNumber) {
        isAccepted = co_await Dialogs::instance().confirm(
            "Current Order Number is " + m_CurrentOrderNumber + "\r\nDo you wish to change it to " + order + "?",
            "Change Current Order");
        origin = Chosen;
    } else if (!isAccepted && m_shown->origin == Chosen) {
        origin = Chosen;
    }
    if (isAccepted) {
        setCurrentOrderNumber(order);
        m_shown->currentShip = ship;
        m_shown->currentMarket = market;
    }
    show(m_CurrentOrderNumber, m_shown->currentShip, m_shown->currentMarket, origin);
    const int at = m_CurrentOrders.indexIf(
        [this](const auto &open) { return open.Order == m_CurrentOrderNumber && open.Ship == m_shown->currentShip; });
    setSelectedOrder(at < 0 ? Optional<wire::CurrentOrderModel>() : m_CurrentOrders[at]);
}

bool OrderChoice::isOfPallet() const
{
    return m_shown->origin == CameWithPallet && m_SelectedOrderCode == m_shown->order && !isMarketTyped();
}

void OrderChoice::dropOrderOfPallet()
{
    if (isOfPallet())
        m_market.end();
}

QCoro::Task<bool> OrderChoice::takeTypedOrderOnly()
{
    if (m_SelectedOrderCode.trimmed().isEmpty())
        m_order.end();
    else if (m_SelectedOrderCode != m_shown->order)
        co_await takeTypedOrder();
    if (m_SelectedOrderCode != m_shown->order)
        co_return false;
    if (!m_SelectedOrderCode.isEmpty() && m_SelectedMarketCode.trimmed().isEmpty()) // emptied: no hold would count
        show(m_SelectedOrderCode, m_SelectedOrderShip, m_shown->currentMarket, m_shown->origin);
    co_return true;
}

QCoro::Task<bool> OrderChoice::takeTyped()
{
    if (!co_await takeTypedOrderOnly())
        co_return false;
    co_return m_SelectedMarketCode.trimmed().isEmpty() || !isMarketTyped() || co_await takeTypedMarket();
}

void OrderChoice::show(const QString &order, const QString &ship, const QString &market, Origin origin)
{
    m_shown->order = order;
    *m_shownMarket = market;
    m_shown->origin = origin;
    setSelectedOrderCode(order);
    setSelectedOrderShip(ship);
    setSelectedMarketCode(market);
}

void OrderChoice::showOrders(const QList<wire::CurrentOrderModel> &orders)
{
    QStringList markets;
    for (const wire::CurrentOrderModel &order : orders)
        markets << order.Market;
    markets.removeDuplicates();
    m_CurrentOrders.replaceRange(orders);
    m_CurrentMarkets.replaceRange(markets);
    if (!setSelectedOrderMarketFilter(""))
        RefreshFilteredOrders();
}

void OrderChoice::RefreshFilteredOrders()
{
    QList<wire::CurrentOrderModel> orders = m_CurrentOrders.rows();
    if (!m_SelectedOrderMarketFilter.isEmpty())
        orders.removeIf([this](const auto &order) { return order.Market != m_SelectedOrderMarketFilter; });
    m_CurrentOrdersFiltered.replaceRange(orders);
}

QCoro::Task<> OrderChoice::takeTypedOrder()
{
    const QString typed = m_SelectedOrderCode;
    if (typed.trimmed().isEmpty()) {
        m_order.end();
        if (m_rules.refusesBlankOrder)
            co_await refuseEntry("The entered Order is invalid.", "Invalid Order");
        co_return;
    }
    const bool isLoadDue
        = m_rules.typedOrderLoads == Always || (m_rules.typedOrderLoads == WhenEmpty && m_CurrentOrders.isEmpty());
    const bool isLoaded = !isLoadDue || co_await LoadOpenOrders();
    if (!isLoaded && !m_rules.needsNoServer)
        co_return;

    // The entry shows capitals, whatever was typed.
    setSelectedOrder(openOrder(typed) ? openOrder(typed) : openOrder(typed.toUpper()));
    if (m_SelectedOrder)
        co_await OrderNumberOverride(m_SelectedOrder->Order, m_SelectedOrder->Ship, m_SelectedOrder->Market);
    else if (isLoaded)
        co_await refuseEntry("Cannot find Order " + typed + ".", "Invalid Order");
}

QCoro::Task<bool> OrderChoice::takeTypedMarket()
{
    const QString market = m_SelectedMarketCode.toUpper();
    if (market.trimmed().isEmpty()) {
        if (m_rules.typedMarket == ReplacesOrder)
            co_await refuseEntry("The entered Market is invalid.", "Invalid Order");
    } else if (BOMasterdataRework::GetMarketByCode(market)) {
        if (m_rules.typedMarket == ReplacesOrder)
            show("", "", market);
        else
            show(m_SelectedOrderCode, m_SelectedOrderShip, market);
        co_return true;
    } else if (m_rules.typedMarket == UnknownIsEmptied) {
        setSelectedMarketCode("");
        co_await refuseEntry(market + " is not a valid market", "Invalid market");
    } else {
        co_await refuseEntry("Cannot find Market " + market + ".", "Invalid Market");
    }
    co_return false;
}
