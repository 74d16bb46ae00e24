/*
 * Adapts the newer room map by overriding its steps: other texts, fewer filter criteria, each room
 * drawn in one layout, and its own answers to scans and taps. A scan looks up a pallet and takes
 * it on the forks; a tap on a bulk row or a location then puts it down there, while with empty
 * forks a tap on a row opens its side view. The site and material group are read from the settings
 * at the start and written back when they change.
 */
#include "features/roommap/older/RoomMapDiaViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "pallets/ScannedCode.h"
#include "settings/Settings.h"

RoomMapDiaViewModel::RoomMapDiaViewModel()
{
    m_words = {.loadingData = "Loading data..., please wait...",
        .loadingRoom = "Loading Room %1, please wait...",
        .loadingRow = "Loading Row %1, please wait...",
        .refreshingRow = "Refreshing Row Side view, please wait...",
        .loadingLostPallets = "Loading Lost Pallets.\nPlease wait ...",
        .loadingDeviceHistory = "Loading Device Pallet Location history.\nPlease wait ...",
        .loadingPalletHistory = "Loading Pallet Location history.\nPlease wait ...",
        .locatingPalletFailed = "Error locating pallet",
        .allocations = {"On Order: ", "Allocated to: ", "Preallocated to: ", "Preloaded to: "}};
    IsLoading = false; // it tells what the server refuses also while it starts
    m_rooms.setFullestFirst(false);
    // `forgetting` clears the matching fields of the pallets where they have one; the two lists
    // should be changed together.
    m_criteria.withhold(
        {&RoomMapFilter::DryMattersFilter, &RoomMapFilter::LabellingIndicatorFilter, &RoomMapFilter::InternalHoldFilter,
            &RoomMapFilter::MissionRequestNumberFilter, &RoomMapFilter::EnvelopeFilter});
    setExpandImage("expand_less");
    setLoadingBatchesText("Loading Location Batches, please wait...");
    setCountsCurrentBackEndOnly(false);
}

QCoro::Task<> RoomMapDiaViewModel::InitializeBaseAsync()
{
    return fillPickers(Settings::StickyCoolstoreIntegrationId(), Settings::StickySite());
}

QCoro::Task<> RoomMapDiaViewModel::OnMaterialGroupChange()
{
    // Without a selection the stored group stays as it was.
    if (getSelectedMaterialGroup())
        Settings::setStickyCoolstoreIntegrationId(getSelectedMaterialGroup()->CoolstoreIntegrationID);
    // The old group's criteria go before the new choices are loaded, so none is left that belongs
    // to the other group.
    dropCriteriaOfGroup();
    co_await m_criteria.loadChoices(getSelectedMaterialGroup());
    Dialogs::instance().showToast("Filter criteria was reset.");
}

QCoro::Task<> RoomMapDiaViewModel::OnSiteChange()
{
    if (getSelectedCoolstore())
        Settings::setStickySite(getSelectedCoolstore()->Code);
    co_return;
}

CSRoom RoomMapDiaViewModel::asDrawn(const CSRoom &room) const
{
    CSRoom drawn = room;
    // Works on a copy, so the room itself keeps its real layout. In Z the first half of the rows
    // stands at the top and the rest at the bottom, both from left to right.
    drawn.RoomLayoutType = CSRoom::Z_Layout;
    drawn.InventoryType = CSRoom::Pallet;
    return drawn;
}

RoomMapDiaViewModel::Forget RoomMapDiaViewModel::forgetting() const
{
    // With `InternalHolds` and `CCStatus` cleared, a pallet also shows no hold or CC marks in the
    // side view.
    return [](CSItem &pallet) {
        pallet.MaterialGroupId = 0;
        for (QString *code : {&pallet.DryMatter, &pallet.LabellingIndicator, &pallet.InternalHolds,
                 &pallet.MissionRequestNumber, &pallet.CCStatus})
            code->clear();
    };
}

void RoomMapDiaViewModel::showRoomStatus(const QList<wire::CSRoomStatus> &statuses)
{
    m_rooms.showCounts(statuses, &wire::CSRoomStatus::Qty);
}

void RoomMapDiaViewModel::offerOrders(const QList<wire::RoomMapOrder> &orders)
{
    // The blank entry comes first. `removeDuplicates` keeps the first of equal numbers, so the
    // orders stay in the order received.
    QStringList numbers{" "};
    for (const wire::RoomMapOrder &order : orders)
        numbers << order.OrderNumber;
    numbers.removeDuplicates();
    m_criteria.field(&RoomMapFilter::OrdersFilter).offer(numbers);
}

QCoro::Task<bool> RoomMapDiaViewModel::OnScanAsync(QString scan)
{
    const ScannedCode code(scan);
    if (!code.isPallet()) {
        if (isLocationScan(scan))
            co_await OnLocationScanAsync(scan);
        // False also after a location was handled: the result tells only whether a pallet was
        // found.
        co_return false;
    }
    // Emptied before the lookup, so that the former pallet isn't still on the forks if the lookup
    // or the check below throws.
    emptyForks();
    const std::optional<CSItem> pallet = co_await lookUpPallet(code.number);
    if (pallet && getIsOnLine() && !isBlankText(pallet->LOStatus))
        throw CustomException("Pallet is preloaded/loaded to an envelope and can't be located", "Invalid Pallet.");
    // For an unknown pallet this hands on an item without a number.
    takeOnForks(pallet.value_or(CSItem()));
    co_return pallet.has_value();
}

QCoro::Task<> RoomMapDiaViewModel::OnRowTappedAsync(CSRow row)
{
    return row.isBulk() && !onForks().isEmpty() ? putIntoBulkRow(row) : OnRowLongTappedAsync(row);
}

QCoro::Task<> RoomMapDiaViewModel::OnRowLongTappedAsync(CSRow row)
{
    co_await InitRowSideDiaViewAsync(row);
}

QCoro::Task<> RoomMapDiaViewModel::OnLocationTappedAsync(CSLocation location)
{
    if (!onForks().isEmpty())
        co_await putDown(moveAtOwnSite(placeOf(location)));
    else if (!Settings::CurrentUser().IsAdminUser)
        co_await Dialogs::instance().showMessage(location.LocationName(), "Location tapped");
}

QCoro::Task<> RoomMapDiaViewModel::showLastLocations(QString title)
{
    // `materialGroupId` is -1 without a selection, so past this check the group can be
    // dereferenced.
    if (materialGroupId() <= 0)
        throw CustomException(
            "Material Group not specified\nUnable to get last location transactions", "Invalid Material Group");
    const MasterdataCoolstoreIntegration group = *getSelectedMaterialGroup();
    co_await m_history.showPallet({onForks(), group.CoolstoreIntegrationID, group.ProduceCode}, title);
}

LocationTransaction RoomMapDiaViewModel::moveAtOwnSite(const ItemPlace &place) const
{
    // Only the material group comes from `moveTo`; the rest is made from the pallet on the forks
    // and the place.
    return LocationMoves::of(onForks(), place, moveTo(place).MaterialGroupID);
}

QCoro::Task<> RoomMapDiaViewModel::putIntoBulkRow(CSRow row)
{
    // A bulk row has no single places, so the move names column 0 and height "B". In a row without
    // levels, `LoadedRoom` ignores both and places the pallets by time.
    return putIntoRow(moveAtOwnSite({row.RoomCode, row.RowCode, 0, "B"}));
}
