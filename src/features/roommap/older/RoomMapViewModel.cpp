/*
 * Runs the room map as a page of its own, with the side view of a row as a second page on top that
 * shares the same view model. It fills the pickers for site, material group and order, and demands
 * a site and a group before it loads. Choosing a kind of order or an order goes through
 * `filterByOrder` to the criteria and refreshes the map, and `showRoomStatus` then picks the count
 * that fits the kind. Scans and taps end in the moves of the base class, with checks of their own
 * before them.
 */
#include "features/roommap/older/RoomMapViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "design/pages/WorkPage.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataFruitSize.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "masterdata/tables/MasterdataStackingConfiguration.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "settings/Settings.h"

namespace
{
/// Shares the view model of the map beneath it, which goes on when this page closes.
class RowSideViewMainNew : public WorkPage
{
public:
    explicit RowSideViewMainNew(const std::shared_ptr<BaseViewModel> &viewModel)
        : WorkPage("RowSideViewMainNew", viewModel, {}, NoCaller)
    {
    }
    void closed() override
    {
        BaseContentPage::closed();
        // Ends the updates of the places and makes `RoomDrawing::location` find nothing. The cast
        // needs a `RoomMapViewModel`, which both places that create this page pass in.
        static_cast<RoomMapViewModel *>(viewModel())->drawing()->setIsSideView(false);
    }
};

/// By code. Without a material group they are those of any.
template <class Row>
QCoro::Task<QVariantMap> descriptionsOf(int groupId, int Row::*group = &Row::MaterialGroupId,
    QString Row::*code = &Row::Code, QString Row::*description = &Row::Description)
{
    const QList<Row> rows = co_await Rows<Row>().listAsync();
    QVariantMap descriptions;
    for (const Row &row : rows)
        if (groupId <= 0 || row.*group == groupId)
            descriptions.insert(row.*code, row.*description);
    co_return descriptions;
}

const PageEntry olderRoomMap = workPage<RoomMapViewModel>("RoomMapMain");
// Opened by its name, the side view gets a view model of its own, in which no row is open yet.
const PageEntry olderSideView("RowSideViewMainNew", [](const QVariantMap &) {
    const auto viewModel = std::make_shared<RoomMapViewModel>();
    viewModel->setTitle("Row Side View");
    return std::make_shared<RowSideViewMainNew>(viewModel);
});
}

RoomMapViewModel::RoomMapViewModel()
{
    m_words.loadingRowFailed = "Error";
    m_words.refreshingRowFailed = "Error Refreshing Row SideView";
    // The codes are the keys that `showRoomStatus` looks up, so both must change together.
    m_FilterTypes.addRange({{"PreAllocated", "PreAlocated to Order"}, {"Allocated", "Allocated to Order"},
        {"Preloaded", "Preloaded to Order"}, {"On Order", "On Order"}});
    // The kind matters too, although `filterByOrder` reads only the order: the refresh counts the
    // rooms anew by the kind.
    connect(this, &RoomMapViewModel::changedSelectedFilterType, this, &RoomMapViewModel::filterByOrder);
    connect(this, &RoomMapViewModel::changedSelectedFilterValue, this, &RoomMapViewModel::filterByOrder);
}

QCoro::Task<> RoomMapViewModel::InitAsync()
{
    co_await InitializeMasterData();
    co_await InitializeBaseAsync();
}

QCoro::Task<> RoomMapViewModel::InitializeBaseAsync()
{
    co_await RoomMapDiaViewModel::InitializeBaseAsync();
    getMaterialGroups().replaceRange(co_await BOMasterdataMaterialGroup::GetCoolstoreIntegrationAsync());
    QList<MasterdataSite> sites;
    // The first site of each code is kept, as the selection below is found by code.
    for (const MasterdataSite &site : co_await BOMasterdataMaterialGroup::GetSitesAsync())
        if (!firstWith(sites, &MasterdataSite::Code, site.Code))
            sites << site;
    getCoolstores().replaceRange(sites);
    // A stored group or site that is no longer in the list leaves nothing selected.
    setSelectedMaterialGroup(firstWith(getMaterialGroups(), &MasterdataCoolstoreIntegration::CoolstoreIntegrationID,
        Settings::StickyCoolstoreIntegrationId()));
    setSelectedCoolstore(firstWith(sites, &MasterdataSite::Code, Settings::StickySite()));
    if (getSelectedMaterialGroup())
        co_await m_criteria.loadChoices(getSelectedMaterialGroup());
    co_await describeChoices();
}

QCoro::Task<> RoomMapViewModel::OnMaterialGroupChange()
{
    co_await RoomMapDiaViewModel::OnMaterialGroupChange();
    co_await describeChoices();
}

QCoro::Task<> RoomMapViewModel::describeChoices()
{
    using Size = MasterdataFruitSize;
    // Is -1 without a selected group, and then the descriptions of any group are taken.
    const int groupId = materialGroupId();
    fruitSizes()->setDescriptions(
        co_await descriptionsOf(groupId, &Size::MaterialGroupID, &Size::FruitSizeCode, &Size::FruitSizeDescription));
    packStyles()->setDescriptions(co_await descriptionsOf<MasterdataPackStyle>(groupId));
    stackingConfigurations()->setDescriptions(co_await descriptionsOf<MasterdataStackingConfiguration>(groupId));
}

void RoomMapViewModel::checkBeforeRefresh() const
{
    if (!getSelectedCoolstore())
        throw CustomException("Invalid current Coolstore.", "Invalid selection");
    if (!getSelectedMaterialGroup())
        throw CustomException("Invalid selected.", "Invalid selection");
}

void RoomMapViewModel::CheckForValidCS() const
{
    // The checks of the base class come first, so their message is the one shown when both would
    // fail.
    RoomMapDiaViewModel::CheckForValidCS();
    if (!getSelectedMaterialGroup())
        throw CustomException("Please select a valid Material Group.", "Invalid selection");
}

QCoro::Task<> RoomMapViewModel::OnRoomSelectedAsync(CSRoom room)
{
    CheckForValidCS();
    // The empty rows are shown first, so the operator sees the room while its contents are still
    // being loaded.
    m_drawing.drawShells(co_await withItsRows(room));
    setSelectedCSRoom(room);
    co_await RefreshRoomAsync(room);
}

QCoro::Task<> RoomMapViewModel::RefreshAsync()
{
    // The rooms' counts and the drawn room each say for themselves what they lack.
    const bool isAllChosen = getSelectedCoolstore() && getSelectedMaterialGroup();
    // The usual refresh is enough if site and group are chosen, if no room is selected or if the
    // side view is open.
    if (isAllChosen || !getSelectedCSRoom() || m_drawing.getIsSideView())
        co_return co_await RoomMapDiaViewModel::RefreshAsync();
    // Here a room is selected but the site or group is missing. The error is told rather than
    // thrown, so that the check after it still runs and can report its own.
    co_await tellOperator(co_await errorOf(RoomMapDiaViewModel::RefreshAsync()), "Error Refresh RoomMap");
    CheckForValidCS();
}

RoomMapScope RoomMapViewModel::scope() const
{
    // Takes the scope of the base class and changes only the produce code.
    RoomMapScope ofAnyProduce = RoomMapDiaViewModel::scope();
    ofAnyProduce.produceCode = "";
    return ofAnyProduce;
}

void RoomMapViewModel::filterByOrder()
{
    // Without a selected order an empty code is chosen, which replaces the order chosen before.
    const QString order = m_SelectedFilterValue ? m_SelectedFilterValue->Code : "";
    m_criteria.field(&RoomMapFilter::OrdersFilter).choose({order});
    OnRefreshFilters();
}

void RoomMapViewModel::showRoomStatus(const QList<wire::CSRoomStatus> &statuses)
{
    const QString type = m_SelectedFilterType ? m_SelectedFilterType->Code : "";
    m_rooms.showCounts(statuses, [&](const wire::CSRoomStatus &room) {
        const QHash<QString, int> counts{{"Preloaded", room.QtyPreloaded}, {"PreAllocated", room.QtyPreAllocated},
            {"Allocated", room.QtyAllocated},
            {"On Order", room.QtyPreloaded + room.QtyPreAllocated + room.QtyAllocated}};
        // With 2 preloaded, 3 preallocated and 5 allocated, "On Order" counts 10 and "Allocated"
        // 5. Without a kind, or with an unknown one, it is the whole `Qty`.
        return counts.value(type, room.Qty);
    });
}

void RoomMapViewModel::offerOrders(const QList<wire::RoomMapOrder> &orders)
{
    QList<RoomMapFilterValue> values{{" ", " "}};
    for (const wire::RoomMapOrder &order : orders)
        values << RoomMapFilterValue{
            order.OrderNumber, QStringList{order.OrderNumber, order.Market, order.ShipName}.join(" - ")};
    // The selection is dropped before the list changes, so it can't point to an order that is no
    // longer offered.
    setSelectedFilterValue({});
    m_FilterValues.replaceRange(values);
}

QCoro::Task<bool> RoomMapViewModel::OnScanAsync(QString scan)
{
    const ScannedCode code(scan);
    if (!code.isPallet())
        co_return false;
    // Checked before the forks are emptied, so a missing group leaves the pallet on them.
    CheckForValidCS();
    emptyForks();
    const std::optional<CSItem> pallet = co_await lookUpPallet(code.number);
    takeOnForks(pallet.value_or(CSItem()));
    co_return pallet.has_value();
}

QCoro::Task<> RoomMapViewModel::OnRowTappedAsync(CSRow row)
{
    // Only a row with neither levels nor positions takes the pallet directly. In any other the row
    // opens, so that a location can be chosen.
    const bool takesIt = row.UseLevels <= 0 && !row.UsePositions && !onForks().isEmpty();
    return takesIt ? putIntoBulkRow(row) : OnRowLongTappedAsync(row);
}

QCoro::Task<> RoomMapViewModel::OnRowLongTappedAsync(CSRow row)
{
    // The page may be closed while the row loads, so this is asked only after the wait. The new
    // page shares this view model and keeps it alive.
    if (co_await InitRowSideDiaViewAsync(row) && !isClosed())
        Navigator::instance().push(std::make_shared<RowSideViewMainNew>(shared_from_this()));
}

QCoro::Task<> RoomMapViewModel::OnLocationTappedAsync(CSLocation location)
{
    if (!onForks().isEmpty()) {
        ItemPlace place = placeOf(location);
        // The column and level are set from the tapped location itself, whatever `placeOf` gave
        // for them.
        place.column = location.LocColumn;
        place.level = location.LocLevelCode;
        co_await putDown(moveAtOwnSite(place), "Location transaction processed.");
    } else if (Settings::CurrentUser().IsAdminUser && !location.Items.isEmpty()) {
        // An administrator with empty forks picks up the first pallet of the location as if it had
        // been scanned. If it isn't found, nothing more happens.
        if (!co_await OnScanAsync(location.Items.first().PalletNumber))
            co_return;
        // Runs after the pallet was taken on the forks; if it throws, the toast is left out.
        requireWhereDrawn(location.Items.first());
        Dialogs::instance().showToast("Pallet " + onForks() + " on forks.");
    } else {
        // The forks are empty here, so the base class can only show the location's name, and does
        // so only to those who aren't administrators.
        co_await RoomMapDiaViewModel::OnLocationTappedAsync(location);
    }
}

void RoomMapViewModel::OnLocationCardTapped(const QString &locationName)
{
    if (isInOpenRow(locationName, "Tap Invalid action"))
        OnDiaLocationTapped(locationName);
}

void RoomMapViewModel::OnLocationCardLongTapped(const QString &locationName)
{
    if (isInOpenRow(locationName, "Long Tap Invalid action"))
        OnDiaLocationLongTapped(locationName);
}

bool RoomMapViewModel::isInOpenRow(const QString &locationName, const QString &title)
{
    // Also fails when the side view is closed, as `location` then finds nothing.
    if (m_drawing.location(locationName))
        return true;
    const QString message = "Unable to get Location's data.\n" + locationName + " is not in the open row.";
    // The answer is given without waiting for the dialog, so the texts are captured by value and
    // outlive this call.
    alone([message, title] { return Dialogs::instance().showError(message, title, "Ok"); });
    return false;
}
