#include "locations/BOMasterdataLocation.h"

#include "core/Constants.h"
#include "core/records/EnumNames.h"

#include <QSet>

QList<MasterdataLocationRoom> BOMasterdataLocation::GetLocationRoomsWithRows()
{
    QSet<int> withRows;
    for (const Row &row : Rows<Row>().where(&Row::RowID, Is::More, 0).list())
        withRows << row.RoomID;
    QList<Room> rooms = here(Rows<Room>().where(&Room::RoomID, Is::More, 0).list());
    rooms.removeIf([&](const Room &room) { return !withRows.contains(room.RoomID); });
    std::ranges::stable_sort(
        rooms, [](const Room &a, const Room &b) { return a.RoomCode.localeAwareCompare(b.RoomCode) < 0; });
    return rooms;
}

QList<SitePrefixModel> BOMasterdataLocation::GetPrefixSiteCodes()
{
    QList<SitePrefixModel> prefixes;
    for (const Constants::SitePrefix::Value prefix : GetEnumValues<Constants::SitePrefix::Value>()) {
        SitePrefixModel &model = prefixes.emplaceBack();
        model.Id = prefix;
        model.Description = GetEnumDisplay(prefix);
    }
    return prefixes;
}

QCoro::Task<> BOMasterdataLocation::RemoveAllMasterdataLocations()
{
    co_await DatabaseAsync::write([] {
        Transaction transaction;
        Rows<Room>().remove();
        Rows<Row>().remove();
        transaction.commit();
    });
}
