#include "features/containers/ContainerPlace.h"

#include "core/errors/CustomException.h"
#include "locations/BOMasterdataLocation.h"
#include "pallets/header/FirstWith.h"

using SaveOn = Constants::eSaveOnType;

QCoro::Task<ContainerPlace> ContainerPlace::find(Entries entries)
{
    using Room = MasterdataLocationRoom;
    using Row = MasterdataLocationRow;
    return inBackground([entries] {
        ContainerPlace place{entries};
        place.room = firstWith(BOMasterdataLocation::GetLocationRooms(), &Room::RoomCode, entries.room);
        if (!place.room)
            return place;
        const auto rows = Rows<Row>().where(&Row::RoomID, place.room->RoomID);
        place.row = rows.where(&Row::RowCode, entries.row).first();
        place.hasRows = rows.first().has_value();
        place.hasRowWithPositions = rows.where(&Row::UsePositions, true).first().has_value();
        return place;
    });
}

SaveOn::Value ContainerPlace::levelOfRoom() const
{
    if (!room || room->ColumnMax <= 0 || room->ValidHeight.isEmpty() || !hasRows)
        return SaveOn::Room;
    return hasRowWithPositions ? SaveOn::RoomRowColumnHeight : SaveOn::RoomRow;
}

QString ContainerPlace::objectionToRoom() const
{
    if (!room)
        return "Room not found";
    return entries.room.isEmpty() ? "Room is required" : QString();
}

QString ContainerPlace::objection(SaveOn::Value level) const
{
    if (const QString words = objectionToRoom(); !words.isEmpty())
        return words;
    // Also a row that isn't needed must be there: else the move would name another place than the one entered.
    const bool needsRow = level >= SaveOn::RoomRow;
    if (!row && (needsRow || (hasRows && !entries.row.isEmpty())))
        return "Row not found";
    if (!needsRow)
        return {};
    if (entries.row.isEmpty())
        return "Row is required";
    if (level == SaveOn::RoomRow)
        return {};
    if (entries.position.isEmpty())
        return "Position is required";
    return entries.height.isEmpty() ? "Height is required" : QString();
}

ItemPlace ContainerPlace::toItemPlace() const
{
    bool isNumber = true;
    const int column = entries.position.isEmpty() ? 0 : entries.position.toInt(&isNumber);
    if (!isNumber)
        throw CustomException("Position must be a whole number");
    return ItemPlace::of(room.value(), row, column, entries.height.toUpper());
}
