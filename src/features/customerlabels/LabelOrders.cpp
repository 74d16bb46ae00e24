#include "features/customerlabels/PrintCustomerLabelsViewModel.h"

#include "core/errors/CustomException.h"
#include "server/Ask.h"
#include "server/clients/PrintCustomerLabelsClient.h"
#include "server/clients/ReworkClient.h"

// The order that Indian labels are printed for, and how many it needs.
namespace
{
constexpr int monthsOfShelfLife = 6;

/// None when the server won't say.
QCoro::Task<std::optional<int>> indianLabelQuantity(wire::GetIndianLabelQuantityToPrintRequest request)
{
    const auto answer = co_await PrintCustomerLabelsClient().GetIndianLabelQuantityToPrintAsync(request);
    if (!answer.Result)
        co_return std::nullopt;
    co_return answer.Data.isNull() ? 0 : answer.Data.as<std::optional<int>>().value_or(0);
}
}

void PrintCustomerLabelsViewModel::ProcessGetOrdersCommand()
{
    runAlone([this] { return OnGetOrdersAsync(); });
}

QCoro::Task<> PrintCustomerLabelsViewModel::OnGetOrdersAsync()
{
    requireHeader();
    const auto orders = co_await ask(ReworkClient().GetOrdersDataBySiteAsync(m_header.groupId(), m_header.siteCode()),
        {.busy = "Loading Open Orders.\nPlease wait ...", .title = "Error", .tells = Asking::FailureOnly});
    if (orders.outcome == Verdict::Refused)
        RaiseOnError(orders.message);
    if (!orders)
        co_return;
    m_currentOrders = orders->CurrentOrder;
    m_CurrentMarkets.replaceRange({IndianMarket});
    if (!setSelectedOrderMarketFilter(IndianMarket))
        RefresFilteredOrders();
    setSelectedOrder(*m_order);
    setIsOrderPopupOpen(true);
}

void PrintCustomerLabelsViewModel::RefresFilteredOrders()
{
    QList<wire::CurrentOrderModel> orders = m_currentOrders;
    if (!m_SelectedOrderMarketFilter.isEmpty())
        orders.removeIf([this](const auto &order) { return order.Market != m_SelectedOrderMarketFilter; });
    m_CurrentOrdersFiltered.replaceRange(orders);
}

void PrintCustomerLabelsViewModel::ProcessOrderPopupAcceptCommand()
{
    run([this]() -> QCoro::Task<> {
        if (!m_SelectedOrder)
            throw CustomException("Please select an order.", "Invalid Selection");
        takeOrder(m_SelectedOrder);
        setIsOrderPopupOpen(false);
        co_return;
    });
}

void PrintCustomerLabelsViewModel::ProcessOrderPopupDeclineCommand()
{
    takeOrder({});
    setIsOrderPopupOpen(false);
}

void PrintCustomerLabelsViewModel::takeOrder(const Optional<wire::CurrentOrderModel> &order)
{
    *m_order = order;
    setSelectedOrder(order);
    setSelectedOrderCode(order ? order->Order : QString());
    setSelectedMarketCode(order ? order->Market : QString());
    setPackDate(order ? order->EndLoadDate.format("d") : QString());
    setBestBefore(order ? order->EndLoadDate.addMonths(monthsOfShelfLife).format("d") : QString());
    renewQuantity();
}

wire::GetIndianLabelQuantityToPrintRequest PrintCustomerLabelsViewModel::indianLabels() const
{
    return {
        .CoolstoreIntegrationId = m_header.groupId(),
        .OrderId = *m_order ? (*m_order)->OrderId : 0,
        .CustomerLabelTypeId = m_SelectedCustomerLabelType ? m_SelectedCustomerLabelType->CustomerLabelTypeID : 0,
    };
}

void PrintCustomerLabelsViewModel::GetIndianLabelQuantityFromVirelo()
{
    const wire::GetIndianLabelQuantityToPrintRequest request = indianLabels();
    if (request.OrderId <= 0 || request.CustomerLabelTypeId <= 0)
        return;
    enqueue([this, request]() -> QCoro::Task<> {
        const auto quantity = co_await ask(indianLabelQuantity(request),
            {.busy = "Getting Indian Label Quantity, please wait...",
                .title = "Error",
                .failureText = "Error retrieving label quantity: %1"});
        const bool isAwaited = m_LabelQty == 0 && isChosen(Indian) && indianLabels() == request;
        if (isAwaited && quantity)
            setLabelQty(quantity->value_or(0));
    });
}
