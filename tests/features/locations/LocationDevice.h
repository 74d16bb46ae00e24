#pragma once

#include "features/locations/SavedMoves.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "support/PracticeDevice.h"

/// The device of an operator who puts things away: it knows the rooms of the practice packhouse, and a few more.
struct LocationDevice : PracticeDevice {
    LocationDevice()
    {
        signIn("ben");
        DeviceState::instance().setReported(DeviceState::Local); // the packhouse answers, and nothing is downloaded
        Settings::setStickyInternalSite("HARB");
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLocationColumnPrefix("C-");
        Settings::setLocationLevelPrefix("L");
        Settings::setLocationRackingPrefix("K");
        QList<MasterdataLocationRoom> rooms{roomOf(1, "C1"), roomOf(2, "C2"), roomOf(3, "CS7"),
            roomOf(4, "BINS", MasterdataLocationRoom::Bin), roomOf(5, "C9")};
        Database::insertAll(rooms);
        QList<MasterdataLocationRow> rows{rowOf(11, 1, "A"), rowOf(12, 1, "B"), rowOf(13, 1, "AB"), rowOf(21, 2, "A"),
            rowOf(51, 5, "A"), rowOf(22, 2, "Z", 1)};
        Database::insertAll(rows);
    }

    static MasterdataLocationRoom roomOf(int id, const char *code, int inventory = MasterdataLocationRoom::Mixed)
    {
        MasterdataLocationRoom room;
        room.RoomID = id;
        room.RoomCode = QString::fromLatin1(code);
        room.InventoryType = inventory;
        return room;
    }

    static MasterdataLocationRow rowOf(int id, int room, const char *code, int useLevels = 3)
    {
        MasterdataLocationRow row;
        row.RowID = id;
        row.RoomID = room;
        row.RowCode = QString::fromLatin1(code);
        row.UsePositions = true;
        row.MaxPositions = 10;
        row.UseLevels = useLevels;
        row.Level1 = "1";
        row.Level2 = "2";
        row.Level3 = "3";
        return row;
    }
};
