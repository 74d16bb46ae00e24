/*
 * Keeps one storage place as room, row, level and column, and changes it by scan or by popup. A
 * scan runs through read(), which splits the barcode, lookUp(), which fetches room and row, and
 * then the checks of level and column against that row. The popup works on its own Selected
 * properties, and these reach the place when OnPopupLocationAcept() copies them. Both ways end in
 * show() for the texts and in IsInForce, without which place() gives nothing.
 */
#include "features/loading/parts/PreloadLocation.h"

#include "core/errors/CustomException.h"
#include "locations/BOMasterdataLocation.h"
#include "locations/PlaceLabel.h"
#include "locations/RackingLabel.h"
#include "locations/RowLevels.h"
#include "pallets/header/FirstWith.h"

#include <QScopeGuard>

PreloadLocation::PreloadLocation()
{
    connect(this, &PreloadLocation::changedSelectedORoom, this, &PreloadLocation::RoomChanged);
    connect(this, &PreloadLocation::changedSelectedORow, this, &PreloadLocation::RowChanged);
    connect(this, &PreloadLocation::changedSelectedLocColumn, this, &PreloadLocation::keepColumnInRow);
}

bool PreloadLocation::isLocationScan(const QString &text)
{
    const QString rack = Settings::LocationRackingPrefix();
    // A bare racking prefix doesn't count, as nothing follows it that could name a place.
    return (!rack.isEmpty() && text != rack && text.startsWith(rack)) || PlaceLabel::readPrefixed(text);
}

std::optional<ItemPlace> PreloadLocation::place() const
{
    if (!m_IsInForce)
        return std::nullopt;
    // In force implies that room and row are set, which the dereference relies on. An empty column
    // becomes 0.
    return ItemPlace::of(*m_room, m_row, m_column.toInt(), m_level.isEmpty() ? "" : m_level);
}

QCoro::Task<> PreloadLocation::ProcessLocation_OnScan(QString scan)
{
    setShowManualLocationPopup(false);
    // Set before anything can throw, so that a refused scan leaves the place in doubt.
    m_isInDoubt = true;
    m_envelope.clear();
    // Comes before the place is ended: read() throws before it changes a member, so an unreadable
    // barcode leaves the old place in force, though in doubt.
    const Codes codes = read(scan.trimmed().toUpper());
    setIsInForce(false);
    // Runs on a throw from the lookup or the checks too, so the page shows the parts that are
    // left.
    const auto whatIsLeft = qScopeGuard([this] { show(); });
    co_await lookUp(codes);
    checkLevel();
    checkColumn();
    // Room and row are enough; level and column may be missing.
    setIsInForce(m_room && m_row);
    m_isInDoubt = !m_IsInForce;
}

PreloadLocation::Codes PreloadLocation::read(const QString &barcode)
{
    const auto noLocation = [] { return CustomException("Not a valid Location barcode scan", "Invalid Scan"); };

    constexpr qsizetype shortestRack = 6; // "KR15" names the room alone
    // "KR1 A M 3" gives room R1, row A, level M and column 3. Parts that are absent come out
    // empty, which also clears an earlier level and column.
    if (barcode.startsWith('K') && (barcode.contains(' ') || barcode.size() < shortestRack)) {
        const QStringList parts = barcode.sliced(1).split(' ');
        m_level = parts.value(2);
        m_column = parts.value(3);
        return {parts.value(0), parts.value(1)};
    }
    if (barcode.startsWith('K') || barcode.startsWith('B')) {
        const std::optional<RackingLabel> label = RackingLabel::read(barcode);
        if (!label)
            throw noLocation();
        m_level = label->level;
        m_column.clear();
        return {label->room, label->row};
    }
    const auto label = PlaceLabel::read(barcode);
    if (!label)
        throw noLocation();
    // A level or column label changes that part alone. The empty codes make lookUp() fetch
    // nothing, so the known room and row stay.
    if (label->part == PlaceLabel::Level || label->part == PlaceLabel::Column) {
        (label->part == PlaceLabel::Level ? m_level : m_column) = label->code;
        return {};
    }
    // Level and column belong to the former row and must not carry over to a new room or row.
    m_level.clear();
    m_column.clear();
    if (label->part == PlaceLabel::Row)
        return {.row = label->code};
    m_room.reset();
    m_row.reset();
    return {.room = label->code};
}

QCoro::Task<> PreloadLocation::lookUp(Codes codes)
{
    if (!codes.room.isEmpty()) {
        m_room = co_await BOMasterdataLocation::GetLocationRoomByRoomCodeAsync(codes.room);
        // A row stays only within its own room. This comes before the throw, so an unknown room
        // doesn't leave a row behind.
        if (m_row && (!m_room || m_room->RoomID != m_row->RoomID))
            m_row.reset();
        if (!m_room)
            throw CustomException("Invalid Location Room (" + codes.room + ") in barcode scan", "Invalid Room Scan");
    }
    if (codes.row.isEmpty())
        co_return;
    if (!m_room)
        throw CustomException("Invalid Location Row (" + codes.row + "). Please scan a Room first", "Invalid Row Scan");
    m_row = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(codes.row, m_room->RoomID);
    if (!m_row)
        throw CustomException("Invalid Location Row (" + codes.row + ") in barcode scan", "Invalid Row Scan");
}

void PreloadLocation::checkLevel()
{
    // A row without levels accepts whatever was scanned.
    if (m_level.isEmpty() || (m_row && (m_row->UseLevels <= 0 || RowLevels::has(*m_row, m_level))))
        return;
    // Cleared before the throw; otherwise the refused level would make the next scan fail as well.
    const QString refused = std::exchange(m_level, {});
    throw CustomException(m_row ? "Invalid Location Level in barcode scan."
                                : "Invalid Location Level (" + refused + "). Please scan a Room/Row first",
        "Invalid Level Scan");
}

void PreloadLocation::checkColumn()
{
    if (m_column.isEmpty() || (m_row && !m_row->UsePositions))
        return;
    // Taken out first, so a refused column doesn't linger. One that passes is put back as a plain
    // number: "07" becomes "7".
    const QString scanned = std::exchange(m_column, {});
    if (!m_row)
        throw CustomException(
            "Invalid Location Column (" + scanned + "). Please scan a Room/Row first.", "Invalid Column Scan");
    if (scanned.toInt() > m_row->MaxPositions)
        throw CustomException("Invalid Location Column (" + scanned + ") in barcode scan.", "Invalid Column Scan");
    m_column = QString::number(scanned.toInt());
}

void PreloadLocation::show()
{
    setRoomText(m_room ? m_room->RoomCode : "Room");
    setRowText(m_row ? m_row->RowCode : "Row");
    setLevelText(m_row && !m_level.isEmpty() ? m_level : "Level");
    setColumnText(m_row && !m_column.isEmpty() ? m_column : "Column");
}

QCoro::Task<> PreloadLocation::InitManualLocation()
{
    using Room = MasterdataLocationRoom;
    QList<Room> rooms = co_await BOMasterdataLocation::GetLocationRoomsAsync();
    rooms.removeIf([](const Room &room) { return room.IsBinReceiptLocation || room.RoomType != Room::Coolstore; });
    std::ranges::stable_sort(rooms, {}, &Room::Description);
    m_oRooms.replaceRange(rooms);
}

void PreloadLocation::SetManualLocation()
{
    if (m_room) {
        if (!firstWith(m_oRooms, &MasterdataLocationRoom::RoomID, m_room->RoomID))
            m_oRooms.append(*m_room); // of a kind that can only be scanned
        // The order matters: RoomChanged() clears the selected row, and RowChanged() sets the
        // levels and may alter level and column. So room comes first, then row, then the rest.
        setSelectedORoom(m_room);
        setSelectedORow(m_row);
    }
    setSelectedLocColumn(m_column.toInt());
    setSelectedLevel(canChoose(m_level) ? m_level : "");
    setShowManualLocationPopup(true);
}

void PreloadLocation::RoomChanged()
{
    using Row = MasterdataLocationRow;
    setSelectedORow({});
    m_oRows.clear();
    if (m_SelectedORoom)
        m_oRows.addRange(Rows<Row>().where(&Row::RoomID, m_SelectedORoom->RoomID).orderBy(&Row::RowCode).list());
}

void PreloadLocation::RowChanged()
{
    const auto named
        = [](const QString &name, const char *otherwise) { return name.isEmpty() ? QString(otherwise) : name; };
    if (!m_SelectedORow) {
        setoLevels({});
        return;
    }
    const MasterdataLocationRow &row = *m_SelectedORow;
    const QStringList levels{named(row.Level1, "B"), named(row.Level2, "M"), named(row.Level3, "T")};
    // UseLevels counts from the first name: 2 offers B and M when the names are blank. The clamp
    // keeps first() within the three entries.
    setoLevels(levels.first(std::clamp(row.UseLevels, 0, 3)));
    // With no levels on offer, value(0) gives an empty text and so clears the selection.
    if (!m_oLevels.contains(m_SelectedLevel))
        setSelectedLevel(m_oLevels.value(0));
    keepColumnInRow();
}

bool PreloadLocation::canChoose(const QString &level) const
{
    return m_oLevels.isEmpty() || m_oLevels.contains(level);
}

void PreloadLocation::keepColumnInRow()
{
    // With 12 positions, 20 becomes 12. The inner max keeps the upper bound from falling below 0,
    // which std::clamp requires.
    if (m_SelectedORow)
        setSelectedLocColumn(std::clamp(m_SelectedLocColumn, 0, std::max(0, m_SelectedORow->MaxPositions)));
}

void PreloadLocation::OnPopupLocationAcept()
{
    setShowManualLocationPopup(false);
    if (!m_SelectedORoom || !m_SelectedORow) {
        // A room without a row is half a choice and raises doubt; with no room, doubt stays as it
        // was. The place itself isn't touched.
        m_isInDoubt |= m_SelectedORoom.has_value();
        return;
    }
    // The old level was meant for another row. For the same row it may survive below.
    if (!m_row || m_row->RowID != m_SelectedORow->RowID)
        m_level.clear();
    m_room = m_SelectedORoom;
    m_row = m_SelectedORow;
    // With nothing selected, a scanned level is kept if the row offers it or has no levels;
    // otherwise it is emptied.
    if (!m_SelectedLevel.isEmpty() || !canChoose(m_level))
        m_level = m_SelectedLevel;
    m_column = QString::number(m_SelectedLocColumn);
    show();
    setIsInForce(true);
    accept();
}
