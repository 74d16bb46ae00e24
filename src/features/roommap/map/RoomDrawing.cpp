/*
 * Holds the loaded room and keeps two views of it up to date: the pairs of rows from above, and
 * the places of one opened row from the side. `draw` puts in a new room, `change` and `mark` alter
 * the room or the filter, and `redraw` then works out both views again and passes on what differs.
 * `openRow` must have filled the places before `IsSideView` is turned on, as `redraw` updates them
 * only while it is.
 */
#include "features/roommap/map/RoomDrawing.h"

#include "features/roommap/map/RoomMapNode.h"
#include "pallets/header/FirstWith.h"

void RoomDrawing::draw(LoadedRoom loaded)
{
    // Has to be compared before the move below overwrites the old room.
    const bool isSameRoom = loaded.room.RoomCode == m_loaded.room.RoomCode && loaded.rows == m_loaded.rows;
    m_loaded = std::move(loaded);
    m_drawnAt = QTime::currentTime();
    setStaleSince("");
    setIsSideView(false);
    setAwaitsContents(false);
    setHasMidAisle(m_loaded.hasMidAisle());
    if (isSameRoom) // the view stays where the operator has scrolled it
        redraw();
    else
        m_Rows.replaceRange(m_loaded.alongTheAisle(m_filter));
}

void RoomDrawing::drawShells(LoadedRoom rowsOnly)
{
    draw(std::move(rowsOnly));
    // Has to come after `draw`, which turns it off.
    setAwaitsContents(true);
}

void RoomDrawing::keep()
{
    if (!m_loaded.rows.isEmpty())
        setStaleSince(m_drawnAt.toString("HH:mm"));
}

void RoomDrawing::mark(const RoomMapFilter &filter)
{
    m_filter = filter;
    redraw();
}

void RoomDrawing::redraw()
{
    const QList<FacingRows> rows = m_loaded.alongTheAisle(m_filter);
    if (rows.size() != m_Rows.size())
        m_Rows.replaceRange(rows);
    for (int i = 0; i < rows.size(); ++i)
        if (rows[i] != m_Rows[i])
            m_Rows.replace(i, rows[i]);
    if (!m_IsSideView)
        return;

    // The opened row is unchanged, so there are as many locations as before and each index still
    // fits `m_positions`. The column labels behind them don't depend on the contents and are left
    // alone.
    m_locations = m_loaded.locationsOf(m_openedRow, m_filter);
    for (qsizetype i = 0; i < m_locations.size(); ++i) {
        const MapPosition position = RoomMapNode::of(m_locations[i], m_openedRow.levelCount());
        if (std::exchange(m_positions[i], position) != position)
            Q_EMIT positionChanged(position);
    }
}

std::optional<CSRow> RoomDrawing::row(const QString &rowCode) const
{
    const std::optional<CSRow> found = firstWith(m_loaded.rows, &CSRow::RowCode, rowCode);
    return found ? std::optional(m_loaded.counted(*found, m_filter)) : std::nullopt;
}

QCoro::Task<> RoomDrawing::openRow(CSRow row)
{
    // The work gets its own copies of the room and the filter, so it doesn't touch the members
    // from the other thread. They are replaced only once it has finished.
    std::tie(m_locations, m_positions) = co_await inBackground([loaded = m_loaded, filter = m_filter, row] {
        const QList<CSLocation> locations = loaded.locationsOf(row, filter);
        QList<MapPosition> positions;
        for (const CSLocation &location : locations)
            positions << RoomMapNode::of(location, row.levelCount());
        for (int column = 1; column <= row.MaxPositions; ++column)
            positions << RoomMapNode::columnLabel(column, row.levelCount());
        return std::pair(locations, positions);
    });
    m_openedRow = row;
    Q_EMIT changedPositions();
    setIsSideView(true);
}

std::optional<CSLocation> RoomDrawing::location(const QString &name) const
{
    const auto found = std::ranges::find(m_locations, name, &CSLocation::LocationName);
    // `m_locations` outlives the side view, so without this check a closed row would still answer.
    return m_IsSideView && found != m_locations.end() ? std::optional(*found) : std::nullopt;
}
