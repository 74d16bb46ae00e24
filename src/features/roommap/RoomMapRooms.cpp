/*
 * Brings a room or a row onto the map after a choice, a refresh, a refused move or a bookmark.
 * Whole rooms go through RefreshRoomAsync, which reads the rows, has SetInventoryForRoomAsync add
 * pallets and bins, and hands the finished LoadedRoom to m_drawing. An open side view that isn't
 * stale has just its own row replaced. The selection and the drawing are kept in step, so a failed
 * load puts the former selection back.
 */
#include "features/roommap/RoomMapDiaNewViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "features/roommap/data/BORoomMap.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

// Choosing, loading and reloading a room or a row, and the bookmarks that lead to one.

namespace
{
struct BookmarkSlot {
    std::function<QString()> text;
    std::function<void(const QString &)> set;
};

const std::array<BookmarkSlot, 3> bookmarkSlots{{
    {Settings::BookmarkOneText, Settings::setBookmarkOneText},
    {Settings::BookmarkTwoText, Settings::setBookmarkTwoText},
    {Settings::BookmarkThreeText, Settings::setBookmarkThreeText},
}};

QString bookmarkOf(const CSRow &row)
{
    return row.RoomCode + u'-' + row.RowCode;
}

// A null forget leaves the pallets as painted. Otherwise it runs before the pallet is put, so the
// map receives what it has changed.
void putPallets(
    LoadedRoom &loaded, const QList<wire::RoomMapItem> &items, const PalletColours &colours, void (*forget)(CSItem &))
{
    for (const wire::RoomMapItem &item : items) {
        CSItem pallet = RoomMapHelper::palletOf(item, loaded.room.RoomCode);
        colours.paint(pallet);
        if (forget)
            forget(pallet);
        loaded.pallets.put(pallet);
    }
}
}

void RoomMapDiaNewViewModel::OnRoomSelected(const QString &roomCode)
{
    const std::optional<CSRoom> room = firstWith(m_rooms.all(), &CSRoom::RoomCode, roomCode);
    inTurn(
        [this, room, roomCode]() -> QCoro::Task<> {
            m_namedRoom = roomCode;
            // The list may have changed while this waited for its turn, so the room is looked up
            // again by its ID. The room already drawn isn't loaded a second time.
            const bool isListed = room && firstWith(m_rooms.all(), &CSRoom::RoomID, room->RoomID);
            if (isListed && room->RoomCode != m_drawing.loaded().room.RoomCode)
                co_await OnRoomSelectedAsync(*room);
        },
        {.title = "Error Refreshing Selected Room"});
}

QCoro::Task<> RoomMapDiaNewViewModel::OnRoomSelectedAsync(CSRoom room)
{
    CheckForValidCS();
    if (co_await needNetwork("Unable to connect to API and get Room data."))
        co_await RefreshRoomAsync(room);
}

void RoomMapDiaNewViewModel::ClearSCreen()
{
    setSelectedCSRoom({});
    m_drawing.draw({});
}

QCoro::Task<LoadedRoom> RoomMapDiaNewViewModel::withItsRows(CSRoom room)
{
    const BusyMessage busy(m_words.loadingRoom.arg(room.RoomCode));
    const QList<CSRow> rows = co_await BORoomMap::GetCSRowsForRoom(room);
    if (rows.isEmpty())
        throw CustomException("Selected Room does not have any Rows specified.", "Invalid selection");
    co_return LoadedRoom{asDrawn(room), rows};
}

// Returns true only once the new room is drawn. No network, an unanswered question or a closed
// page give false, and rows that are missing or can't be read throw.
QCoro::Task<bool> RoomMapDiaNewViewModel::RefreshRoomAsync(CSRoom room)
{
    if (!co_await needNetwork("Unable to connect to Server and get Room data."))
        co_return false;
    // Whatever fails, the room that is drawn stays: an empty one would offer places that are taken.
    auto backToTheDrawnRoom = qScopeGuard([this, drawn = m_SelectedCSRoom] {
        setSelectedCSRoom(drawn);
        m_drawing.keep();
    });
    // Has to follow the guard, which copies the former selection before it is overwritten here.
    setSelectedCSRoom(room);
    std::optional<LoadedRoom> loaded;
    try {
        loaded = co_await withItsRows(room);
    } catch (const Exception &error) {
        throw CustomException(error.message(), "Invalid selection");
    }
    loaded = co_await SetInventoryForRoomAsync(std::move(*loaded));
    if (!loaded || isClosed())
        co_return false;
    // If it ran after this point, the guard would put the former selection over the new drawing.
    backToTheDrawnRoom.dismiss();
    m_drawing.draw(std::move(*loaded));
    updateBars();
    co_return true;
}

// InventoryType decides what is asked: Pallet (0) asks for pallets, Bins (1) for bins, Mix (2) for
// both in turn. If either question stays unanswered the result is empty, so a half-filled room
// isn't drawn.
QCoro::Task<std::optional<LoadedRoom>> RoomMapDiaNewViewModel::SetInventoryForRoomAsync(LoadedRoom loaded)
{
    const QString code = loaded.room.RoomCode;
    const auto asking = [&](const char *title) {
        return Asking{.busy = m_words.loadingRoom.arg(code), .title = title, .overtaken = scope().closed};
    };
    // Read first: what the server takes meanwhile is in its answer, or among these.
    const QList<LocationTransaction> underWay = co_await BORoomMap::GetMovesUnderWay();
    if (loaded.room.IsCanHavePallets()) {
        const auto pallets = co_await ask(RoomMapHelper::GetPalletsForRoomCodeAndRows(scope(), code),
            asking("Error - Get pallets for Room"), Judge::ByResult);
        if (!pallets)
            co_return std::nullopt;
        // The work gets copies, so nothing of the view model is touched from the background; the
        // filled copy then replaces loaded.
        loaded = co_await inBackground(
            [loaded, items = pallets->Items, colours = m_colours, forget = forgetting()]() mutable {
                putPallets(loaded, items, colours, forget);
                return loaded;
            });
    }
    if (loaded.room.IsCanOnlyHaveBins() || loaded.room.InventoryType == CSRoom::Mix) {
        const auto bins = co_await ask(
            RoomMapHelper::GetBinsForRoomCode(scope(), code), asking("Error - Get Bins for Room"), Judge::ByResult);
        if (!bins)
            co_return std::nullopt;
        for (const wire::RoomMapBin &bin : bins->Items)
            loaded.bins.put(RoomMapHelper::binOf(bin));
    }
    // The moves come in last, when pallets and bins are in place. The room still on screen goes
    // along as the earlier state.
    loaded.follow(underWay, m_drawing.loaded());
    co_return std::optional(loaded);
}

void RoomMapDiaNewViewModel::OnRoomMapRefresh()
{
    alone([this] { return RefreshAsync(); }, {.title = "Error Refresh RoomMap"});
}

// The first case that fits wins: without rooms OnSiteChange runs, an open side view refreshes its
// row, and with neither a room nor filters just the variety compositions are fetched. Filters
// alone update the room status without loading a room.
QCoro::Task<> RoomMapDiaNewViewModel::RefreshAsync()
{
    checkBeforeRefresh();
    if (!co_await needNetwork("Unable to connect to API and get Room data."))
        co_return;
    if (m_rooms.all().isEmpty())
        co_return co_await OnSiteChange();
    if (m_drawing.getIsSideView()) {
        co_await RefreshDiaRowSideViewAsync();
        co_return;
    }
    if (!m_SelectedCSRoom && !currentFilter.HasFilters()) {
        co_await GetRoomVarietyCompositionsByCoolstoreCode(
            {.busy = m_words.updatingMap, .title = "Error Refresh RoomMap"});
        co_return;
    }
    co_await GetAndUpdateFilteredRoomStatusAsync();
    if (m_SelectedCSRoom)
        co_await RefreshRoomAsync(*m_SelectedCSRoom);
}

// The flag stays up until the queued job starts. Three refusals before that make one reload; a
// fourth that arrives during the reload queues another, since the reload may have asked the server
// too early to see it.
void RoomMapDiaNewViewModel::reloadAfterRefusal()
{
    if (std::exchange(m_awaitsReload, true)) // refusals come in batches
        return;
    inTurn(
        [this]() -> QCoro::Task<> {
            m_awaitsReload = false;
            if (!m_SelectedCSRoom)
                co_return;
            m_drawing.keep(); // not only the row in the side view is wrong
            co_await RefreshAsync();
        },
        {.title = "Error Refresh RoomMap"});
}

// An error is told to the operator here and not thrown, so callers learn of it by false. The busy
// message closes first, or it would stay up while the error is read.
QCoro::Task<bool> RoomMapDiaNewViewModel::InitRowSideDiaViewAsync(CSRow row)
{
    BusyMessage busy(m_words.loadingRow.arg(row.RowCode));
    const Thrown error = co_await errorOf(m_drawing.openRow(row));
    busy.close();
    if (error)
        co_await tellOperator(error, m_words.loadingRowFailed);
    co_return !error;
}

QCoro::Task<> RoomMapDiaNewViewModel::RefreshDiaRowSideViewAsync()
{
    if (!co_await needNetwork("Unable to connect to API and get data."))
        co_return;
    const CSRow row = m_drawing.openedRow();
    if (!m_drawing.getStaleSince().isEmpty()) { // the other rows are as old as this one
        if (co_await RefreshRoomAsync(*m_SelectedCSRoom))
            co_await InitRowSideDiaViewAsync(row);
        co_return;
    }
    const QList<LocationTransaction> underWay = co_await BORoomMap::GetMovesUnderWay();
    // An answer without its list of items counts as refused; taken as an empty list, it would
    // clear the row on screen.
    const auto answer = co_await ask(RoomMapHelper::GetPalletsForRoomCodeAndRows(scope(), row.RoomCode, row.RowCode),
        {.busy = m_words.refreshingRow,
            .title = m_words.refreshingRowFailed,
            .refusalTitle = "Error - Get pallets for Room",
            .wordlessRefusal = "Invalid server response.",
            .overtaken = scope().closed},
        [](const auto &answer) { return Judge::refusedUnless(answer.Result && !answer.Items.isAbsent(), answer); });
    if (!answer) {
        m_drawing.keep();
        co_return;
    }
    QList<wire::RoomMapItem> items = answer->Items;
    // Just this row is emptied below. A pallet of row 04 in the answer for row 03 would be put
    // into a row that still holds its old pallets.
    items.removeIf([&](const wire::RoomMapItem &item) { return item.LocationRowCode != row.RowCode; });
    m_drawing.change([&](LoadedRoom &loaded) {
        const LoadedRoom before = loaded;
        loaded.pallets.empty(row.RowCode);
        putPallets(loaded, items, m_colours, forgetting());
        loaded.follow(underWay, before);
    });
}

// The button is an index from 0 to 2; at() throws for others. Clearing comes first, then a filled
// slot leads to its row, and an empty slot takes the selected row unless some slot already has it.
void RoomMapDiaNewViewModel::ActivateBookmark(int button)
{
    alone([this, &slot = bookmarkSlots.at(button)]() -> QCoro::Task<> {
        // Reads selectedRowData unchecked, so it may run only after the test for a selected row.
        const auto leadsToTheRow
            = [this](const BookmarkSlot &one) { return one.text() == bookmarkOf(*selectedRowData); };
        if (setClearBookmarkText(false))
            slot.set("");
        else if (!slot.text().isEmpty())
            co_await goToBookmark(slot.text());
        else if (selectedRowData && std::ranges::none_of(bookmarkSlots, leadsToTheRow))
            slot.set(bookmarkOf(*selectedRowData));
    });
}

// With rooms "A" and "A-1", the bookmark "A-1-03" fits both: as row "1-03" of the first or row
// "03" of the second. The first room that fits is kept as a fallback, and a later one replaces it
// only if it has the row.
QCoro::Task<> RoomMapDiaNewViewModel::goToBookmark(QString bookmark)
{
    // Codes may hold the dash that parts them, so the room is the one that has such a row.
    std::optional<CSRoom> found;
    // The loop holds its own copy of the list, because m_rooms may change while the rows are
    // awaited.
    for (const QList<CSRoom> all = m_rooms.all(); const CSRoom &room : all) {
        if (!bookmark.startsWith(room.RoomCode + u'-'))
            continue;
        const QList<CSRow> rows = co_await BORoomMap::GetCSRowsForRoom(room);
        if (!found || std::ranges::count(rows, bookmark, bookmarkOf) > 0)
            found = room;
    }
    m_namedRoom = found ? found->RoomCode : bookmark;
    if (!found)
        throw CustomException("This site has no room for the bookmark " + bookmark + '.', "Invalid selection");
    // The room's code and the dash are cut off: "A-1-03" in room "A-1" loses four characters and
    // leaves row "03".
    if (co_await RefreshRoomAsync(*found))
        co_await tapRowAsync(bookmark.sliced(found->RoomCode.size() + 1));
}

void RoomMapDiaNewViewModel::OnFavoriteCurrentRoomCommand()
{
    inTurn([] { return Dialogs::instance().showError("Added Current Room to Favorites.", "Favorite Action", "Ok"); });
}
