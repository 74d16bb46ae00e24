#include "features/internationalorders/OrderAllocateAndDispatchViewModel.h"

#include "core/async/AboutScan.h"
#include "core/Constants.h"
#include "features/internationalorders/KestrovaRequests.h"
#include "masterdata/BOPrinter.h"
#include "pallets/header/FirstWith.h"
#include "pallets/loads/ScannedAgain.h"
#include "pallets/printing/PalletPrintingViewModel.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "settings/Settings.h"

#include <QScopeGuard>

using namespace kestrova;

// Orders

QCoro::Task<> OrderAllocateAndDispatchViewModel::GetOrders()
{
    requireNetwork();
    auto orders = co_await fetchList<KestrovaOrder>(InternationalClient().GetKestrovaOrdersAsync(),
        {.busy = waitingFor("Fetching Orders..."), .title = "GetOrders"});
    if (!orders)
        co_return;
    for (KestrovaOrder &order : *orders)
        order.Description = order.DeliveryDate.toQDate().toString("dd/MM/yyyy");
    m_PreOrders.replaceRange(*orders);
    m_hasChoices = true;
}

void OrderAllocateAndDispatchViewModel::GetOrderLines(int orderId)
{
    if (*m_orderOfLines != orderId) {
        m_order.begin();
        *m_orderOfLines = orderId;
        m_OrderLines.clear();
    }
    const auto getLines = [this, orderId](std::stop_token overtaken) -> QCoro::Task<> {
        // An order without lines is let go of: whoever chooses it again asks for them again.
        auto letGo = qScopeGuard([=, this] {
            if (m_OrderLines.isEmpty() && !overtaken.stop_requested())
                setSelectedPreOrder({});
        });
        requireNetwork();
        const auto lines
            = co_await fetchList<KestrovaOrderLine>(InternationalClient(overtaken).GetKestrovaOrderLinesAsync(orderId),
                {.title = "GetOrderLines", .overtaken = overtaken});
        if (!lines)
            co_return;
        letGo.dismiss();
        setSelectedOrderLine({});
        m_OrderLines.replaceRange(*lines);
    };
    lookUp(getLines, {.title = "GetOrderLines"});
}

void OrderAllocateAndDispatchViewModel::ChooseOrder(const QVariant &order)
{
    const auto chosen = firstWith(m_PreOrders, &KestrovaOrder::OrderId, order.value<KestrovaOrder>().OrderId);
    m_namedOrder = chosen ? chosen->OrderNumber : "";
    if (m_DespatchItems.isEmpty() || !chosen)
        setSelectedPreOrder(chosen);
    else
        runAlone([=, this] { return goOnWith(*chosen); });
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::goOnWith(KestrovaOrder order)
{
    if (!m_DespatchItems.isEmpty() && m_DespatchItems[0].OrderId != order.OrderId) {
        if (!co_await AskToGoOnWith("order " + order.OrderNumber)) {
            if (m_namedOrder == order.OrderNumber)
                m_namedOrder = m_SelectedPreOrder ? m_SelectedPreOrder->OrderNumber : "";
            co_return;
        }
        m_despatch.end();
    }
    if (!setSelectedPreOrder(order))
        GetOrderLines(order.OrderId);
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::OrderNumberScanned(QString orderNumber)
{
    setItemScanned("");
    const auto named = [&] { return firstWith(m_PreOrders, &KestrovaOrder::OrderNumber, orderNumber); };
    if (!named()) { // it may have been confirmed since
        m_hasChoices = false;
        co_await GetOrders();
        if (!m_hasChoices)
            co_return;
    }
    const auto order = named();
    if (!order) {
        setSelectedPreOrder({});
        m_order.end();
        throw CustomException("Order " + orderNumber + " not found.");
    }
    co_await goOnWith(*order);
}

int OrderAllocateAndDispatchViewModel::neededOrderId() const
{
    if (!m_SelectedPreOrder)
        throw CustomException("Please select an Order.");
    return m_SelectedPreOrder->OrderId;
}

// Allocating

QCoro::Task<> OrderAllocateAndDispatchViewModel::PackPalletValidAsync(QString itemScan, QString order)
{
    if (m_SelectedPreOrder && !order.isEmpty() && order != m_SelectedPreOrder->OrderNumber)
        throw CustomException(QString("%1 was scanned for order %2. It is not allocated to order %3.")
                                  .arg(itemScan, order, m_SelectedPreOrder->OrderNumber));
    if (co_await offerRemoval([&](const DespatchItem &item) { return item.PalletNumber == itemScan; }))
        co_return;
    setItemScanned(itemScan);
    co_await AllocatePalletOtOrder();
}

QCoro::Task<bool> OrderAllocateAndDispatchViewModel::offerRemoval(std::function<bool(const DespatchItem &)> isPallet)
{
    const int row = m_DespatchItems.indexIf(isPallet);
    if (row < 0)
        co_return false;
    const DespatchItem item = m_DespatchItems[row];
    if (co_await confirmRemovingPallet(item.PalletNumber))
        m_DespatchItems.remove(item);
    co_return true;
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::AllocatePalletOtOrder()
{
    if (!hasOrderLine()) {
        setItemScanned("");
        throw CustomException("Article is required.", "AllocatePalletToOrder");
    }
    requireNetwork();
    const QString scanned = m_ItemScanned;
    const int orderId = neededOrderId();
    const auto answer = co_await ask(InternationalClient().AllocatePalletToKestrovaOrderAsync(
                                         orderId, -1, m_SelectedOrderLine->OrderLineId, scanned),
        {.busy = waitingFor("Allocating Pallet to Order..."), .title = "AllocatePalletOtOrder"});
    if (answer.outcome == Verdict::Refused && m_ItemScanned == scanned)
        setItemScanned("");
    if (!answer)
        co_return;
    const auto pallet = readableData<wire::KestrovaPallet>(*answer);
    if (!pallet)
        throw CustomException("It is not known whether " + scanned + " was allocated. Please scan it again.");
    setItemScanned("");
    // A label is sent whole, so only the answer shows that it is one of a listed pallet.
    if (!co_await offerRemoval([&](const DespatchItem &item) { return item.PalletId == pallet->PalletId; }))
        addToDespatch(*pallet, orderId);
}

void OrderAllocateAndDispatchViewModel::addToDespatch(const wire::KestrovaPallet &pallet, int orderId)
{
    if (m_DespatchItems.isEmpty())
        m_despatch.begin();
    m_DespatchItems.insert(
        0, {pallet.PalletId, pallet.PalletNumber, QString::number(pallet.PackQty), pallet.ArticleCode, orderId});
}

void OrderAllocateAndDispatchViewModel::DeleteDespatchItem(int palletId)
{
    m_DespatchItems.removeIf([&](const DespatchItem &item) { return item.PalletId == palletId; });
}

// Despatching

void OrderAllocateAndDispatchViewModel::DespatchKestrovaPallets()
{
    runAlone([this] { return despatch(); }, {.title = "DespatchKestrovaPallets"});
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::despatch()
{
    if (m_DespatchItems.isEmpty())
        throw CustomException("At least 1 Pallet required.");
    neededOrderId(); // the operator sees what leaves, and which order closes
    const int orderId = m_DespatchItems[0].OrderId;
    const bool completesOrder = m_IsComplete;
    const QList<DespatchItem> items = m_DespatchItems.rows();

    const auto printer = co_await BOPrinter::GetPrinterInfoAsync(Constants::GeneralPrinter::PalletCardPrinter);
    if (!printer)
        co_await Dialogs::instance().showMessage(
            "Pallet Card UNC Path is required to print Pallet Cards.\n"
            "You can continue to Despatch Pallets, but no Pallet Cards will be printed at this time.",
            "Print Warning", "OK");
    requireNetwork();
    if (printer && Settings::CombinedOrdersPrintPalletCard())
        co_await printPalletCards(items, printer->UNCPath);

    QList<int> palletIds;
    for (const DespatchItem &item : items)
        palletIds << item.PalletId;
    if (!co_await ask(InternationalClient().DespatchKestrovaPalletsAsync(
                          "", m_OptionsDate, ConvertToString(palletIds), completesOrder, orderId),
            {.busy = waitingFor("Despatching Pallets..."), .title = "DespatchKestrovaPallets"}))
        co_return;

    m_work.end();
    if (completesOrder)
        m_PreOrders.removeIf([&](const KestrovaOrder &order) { return order.OrderId == orderId; });
    co_await Dialogs::instance().showMessage(
        QString("Despatched %1 Unit(s) successfully.").arg(items.size()), "Despatch Success", "OK");
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::printPalletCards(QList<DespatchItem> items, QString uncPath)
{
    const BusyMessage busy(waitingFor("Printing Pallet Cards..."));
    for (const DespatchItem &item : std::as_const(items)) {
        if (item.PalletNumber.size() != ScannedCode::PalletLength)
            continue;
        const AboutScan about({item.PalletNumber, "Pallet"}); // its alert would name none
        const auto printing = std::make_shared<PalletPrintingViewModel>(item.PalletNumber, false, 0);
        co_await printing->PrintPalletCardAsync(item.PalletNumber, uncPath);
    }
}

// Consolidating

void OrderAllocateAndDispatchViewModel::IsOptionsValid()
{
    const auto isOrder = [](const Optional<KestrovaOrder> &order) { return order && order->OrderId > 0; };
    setIsAllocateEnabled(isOrder(m_SelectedPreOrder) && isOrder(m_SelectedConfirmedOrder) && !m_Reference.isEmpty());
}

void OrderAllocateAndDispatchViewModel::ValidatePack()
{
    const auto validate = [this, number = m_ItemScanned]() -> QCoro::Task<> {
        if (!hasOrderLine())
            throw CustomException("Article is required.");
        requireNetwork();
        const KestrovaPack pack{number, neededOrderId(), m_SelectedOrderLine->ArticleCode};
        const auto answer = co_await ask(
            InternationalClient().ValidateKestrovaPackAsync(pack.preOrderId, number), {.title = "ValidatePack"});
        if (answer && !answer->Data.isNull())
            m_Packs.append(pack);
    };
    enqueue(validate, {.title = "ValidatePack"});
}

void OrderAllocateAndDispatchViewModel::OnScannedPack_Viewed()
{
    QList<Line> lines;
    for (const KestrovaPack &pack : m_Packs)
        lines << Line{.Packrun = pack.articleNumber, .PackNumber = pack.packNumber};
    m_PackScannedCollection.replaceRange(lines);
    setCanShowScannedPackPopup(true);
}

void OrderAllocateAndDispatchViewModel::OnPack_Cleared(const QString &item)
{
    if (item.isEmpty())
        return m_PackScannedCollection.clear();
    if (const auto pack = firstWith(m_Packs, &KestrovaPack::packNumber, item))
        m_Packs.remove(*pack);
    if (const auto line = firstWith(m_PackScannedCollection, &Line::PackNumber, item))
        m_PackScannedCollection.remove(*line);
}

void OrderAllocateAndDispatchViewModel::ConsolidateKestrovaPallet()
{
    runAlone([this] { return consolidate(); }, {.title = "ConsolidateKestrovaPallet"});
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::consolidate()
{
    if (m_Packs.isEmpty())
        throw CustomException("At least 1 Pack required.");
    if (!hasOrderLine()) {
        setItemScanned("");
        throw CustomException("An Article is required.");
    }
    if (!m_SelectedConfirmedOrder)
        throw CustomException("Please select a confirmed Order.");
    requireNetwork();

    QStringList packNumbers;
    for (const KestrovaPack &pack : m_Packs)
        packNumbers << pack.packNumber;
    const auto answer
        = co_await ask(InternationalClient().ConsolidateKestrovaPalletAsync(m_SelectedConfirmedOrder->OrderId,
                           m_SelectedOrderLine->OrderLineId, Settings::CurrentUser().Id, packNumbers.join(',')),
            {.title = "ConsolidateKestrovaPallet"});
    if (!answer)
        co_return;
    const auto pallet = readableData<wire::KestrovaPallet>(*answer);
    if (!pallet)
        throw CustomException("It is not known whether the packs were consolidated. Please check where they are.");
    addToDespatch(*pallet, m_SelectedConfirmedOrder->OrderId);
    m_Packs.clear();
    setItemScanned("");
    setSelectedOrderLine({});
}
