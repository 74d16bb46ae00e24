/*
 * Keeps every room in `m_all` and derives the shown list from it. Each `show` method writes its
 * figures into all the rooms, listed or not, and then calls `list`, which filters, sorts and
 * passes on the differences. So a later change of storage method finds the figures already there.
 */
#include "features/roommap/map/RoomCards.h"

#include "pallets/header/FirstWith.h"
#include "server/api/ApiModels.h"

namespace
{
// Shares of 30, 50 and 20 end at 30, 80 and 100 when stacked, and at 30, 50 and 20 when not. A
// variety without a share ends at 0 and doesn't shift the next one.
template <class Share> void setBars(CSRoom &room, const QList<Share> &shares, bool areStacked)
{
    static const std::pair<QString, int CSRoom::*> bars[]{
        {"HW", &CSRoom::GreenEnd}, {"GA", &CSRoom::GoldEnd}, {"RS", &CSRoom::RedEnd}};
    room.IsVarietyProgressVisible = false;
    int reached = 0;
    for (const auto &[variety, end] : bars) {
        const std::optional<Share> share = firstWith(shares, &Share::VarietyCode, variety);
        room.*end = share ? reached + int(share->Percentage) : 0;
        room.IsVarietyProgressVisible |= share.has_value();
        if (share && areStacked)
            reached = room.*end;
    }
}
}

void RoomCards::setAll(const QList<CSRoom> &rooms)
{
    m_all = rooms;
    listOnly({});
}

void RoomCards::listOnly(const std::optional<QString> &storeMethod)
{
    m_storeMethod = storeMethod;
    list();
}

void RoomCards::showCounts(const QList<wire::CSRoomStatus> &statuses, const Count &count)
{
    for (CSRoom &room : m_all) {
        const auto status = firstWith(statuses, &wire::CSRoomStatus::RoomCode, room.RoomCode);
        room.FilteredQty = status ? count(*status) : 0;
    }
    list();
}

void RoomCards::showWeightings(const QList<wire::CSRoomStatus> &statuses)
{
    for (CSRoom &room : m_all) {
        const auto status = firstWith(statuses, &wire::CSRoomStatus::RoomCode, room.RoomCode);
        // A room without a status gets the bars of a default one, so that its earlier bars don't
        // stay.
        setBars(room, status.value_or(wire::CSRoomStatus()).VarietyWeighting, true);
    }
    list();
}

void RoomCards::showCompositions(const QList<api::VarietyComposition> &compositions)
{
    for (CSRoom &room : m_all) {
        const auto composition = firstWith(compositions, &api::VarietyComposition::LocationRoomId, room.RoomID);
        setBars(room, composition.value_or(api::VarietyComposition()).VarietyCompositions, false);
    }
    list();
}

void RoomCards::list()
{
    QList<CSRoom> rooms = m_all;
    rooms.removeIf([this](const CSRoom &room) { return m_storeMethod && room.StoreMethod != *m_storeMethod; });
    // The sort is stable: rooms with equal counts keep their order from `m_all`.
    if (m_isFullestFirst)
        std::ranges::stable_sort(rooms, std::greater(), &CSRoom::FilteredQty);
    // Only the same rooms in the same order can be updated one by one; otherwise the indices
    // wouldn't match.
    if (!std::ranges::equal(rooms, m_CSRooms, {}, &CSRoom::RoomID, &CSRoom::RoomID))
        return m_CSRooms.replaceRange(rooms);
    for (int i = 0; i < rooms.size(); ++i) // the list stays where the operator has scrolled it
        if (rooms[i] != m_CSRooms[i])
            m_CSRooms.replace(i, rooms[i]);
}
