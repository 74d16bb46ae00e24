#include "features/internationalorders/OrderAllocateAndDispatchViewModel.h"

#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "pallets/ScannedCode.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
using OrderViewModel = OrderAllocateAndDispatchViewModel;

template <OrderViewModel::ScreenType Type> struct OrderScreen : OrderViewModel {
    OrderScreen()
        : OrderViewModel(Type)
    {
    }
};

const PageEntry despatchPage = workPage<OrderScreen<OrderViewModel::AllocateAndDespatch>>(
    "OrderAllocateAndDispatch", {.orientation = Orientation::Portrait});
const TileEntry despatchTile(PermissionTypeEnum::ConfirmedOrders, {.page = "OrderAllocateAndDispatch"});

const PageEntry movePage
    = workPage<OrderScreen<OrderViewModel::PackMove>>("MovePacks", {.orientation = Orientation::Portrait});
const TileEntry moveTile(PermissionTypeEnum::MovePacks, {.page = "MovePacks"});
}

OrderAllocateAndDispatchViewModel::OrderAllocateAndDispatchViewModel(ScreenType type)
    : m_screenType(type)
{
    setTitle(type == PackMove ? "MOVE PACKS" : "Allocate Despatch");
    connect(this, &OrderViewModel::changedSelectedPreOrder, this, [this] {
        if (m_SelectedPreOrder)
            GetOrderLines(m_SelectedPreOrder->OrderId);
    });
    connect(this, &OrderViewModel::changedSelectedConfirmedOrder, this, [this] {
        if (m_SelectedConfirmedOrder)
            GetOrderLines(m_SelectedConfirmedOrder->OrderId);
    });
}

QString OrderAllocateAndDispatchViewModel::unsavedWork() const
{
    const auto isChosen = [](const KestrovaPalletLine &line) { return line.RequestedPackQty > 0; };
    const bool isTyped = m_PacksToAdd > 0 && !m_SourceScanned.isEmpty();
    if (isTyped || std::ranges::any_of(m_PalletLines, isChosen))
        return "the packs that you chose from pallet " + m_SourceScanned;
    return m_DespatchItems.isEmpty() ? "" : "the list of pallets, which stay allocated";
}

void OrderAllocateAndDispatchViewModel::Start()
{
    if (m_screenType == PackMove)
        enqueue([this] { return GetArticleNumbers(); }, {.title = "GetArticleNumbers"});
    else
        enqueue([this] { return GetOrders(); }, {.title = "GetOrders"});
}

bool OrderAllocateAndDispatchViewModel::HandleScan(const QString &text)
{
    if (m_screenType == PackMove) {
        const ScannedCode code(text);
        if (code.isPallet())
            enqueue([=, this] { return PackMoveUnitScannedAsync(code.number); },
                {.title = "PalletScannedEntered", .opens = code.number});
        return code.isPallet();
    }
    if (text.startsWith('w', Qt::CaseInsensitive)) {
        m_namedOrder = text.sliced(1);
        enqueue([this, order = m_namedOrder] { return OrderNumberScanned(order); }, {.title = "Order Number Scanned"});
    } else {
        enqueue([=, this, order = m_namedOrder] { return PackPalletValidAsync(text, order); },
            {.title = "AllocatePalletOtOrder"});
    }
    return true;
}
