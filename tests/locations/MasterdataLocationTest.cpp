#include "locations/BOMasterdataLocation.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

struct MasterdataLocations : testing::Test {
    using BO = BOMasterdataLocation;
    FreshDatabase database;

    MasterdataLocations()
    {
        QList<MasterdataLocationRoom> rooms;
        for (const auto &[id, code] : {std::pair(1, "b1"), {2, "B2"}, {0, "A0"}, {3, "C3"}}) {
            MasterdataLocationRoom &room = rooms.emplaceBack();
            room.RoomID = id;
            room.RoomCode = QString::fromLatin1(code);
            room.IsBinReceiptLocation = id == 2;
        }
        Database::insertAll(rooms);
        QList<MasterdataLocationRow> rows;
        for (const auto &[id, room] : {std::pair(11, 1), {12, 1}, {21, 2}}) {
            MasterdataLocationRow &row = rows.emplaceBack();
            row.RowID = id;
            row.RoomID = room;
            row.RowCode = id == 12 ? "Z" : "A";
        }
        Database::insertAll(rows);
    }
    template <class List> static QString codes(const List &rooms)
    {
        QStringList all;
        for (const auto &room : rooms)
            all << room.RoomCode;
        return all.join(u' ');
    }
};

TEST_F(MasterdataLocations, ListsAreForTheirPickers)
{
    EXPECT_EQ(codes(BO::GetLocationRooms()), "B2 C3 b1");
    EXPECT_EQ(codes(finished(BO::GetLocationRoomsAsync())), "b1 B2 A0 C3");
    EXPECT_EQ(codes(finished(BO::GetLocationRoomsForBinReceiptLocationAsync())), "B2");
    EXPECT_EQ(codes(BO::GetLocationRoomsWithRows()).size(), 5) << "each room with rows once";
    const auto prefixes = BO::GetPrefixSiteCodes();
    ASSERT_EQ(prefixes.size(), 3);
    EXPECT_EQ(prefixes[0].Description, " ");
    EXPECT_EQ(prefixes[2].Description, "PC");
}

TEST_F(MasterdataLocations, RowsAreFoundInTheirRoom)
{
    EXPECT_FALSE(BO::GetLocationRoomForRoomCode("B1"));
    EXPECT_FALSE(BO::GetWarmAreaRoom());
    Settings::setStickyWarmAreaRoomID(3);
    EXPECT_EQ(BO::GetWarmAreaRoom()->RoomCode, "C3");
    EXPECT_EQ(BO::GetLocationRowForRowCode("A")->RowID, 11);
    EXPECT_EQ(finished(BO::GetLocationRowForRowCodeAndRoomIdAsync("A", 2))->RowID, 21);
    EXPECT_FALSE(finished(BO::GetLocationRowForRowCodeAndRoomIdAsync("Z", 2)));
    finished(BO::RemoveAllMasterdataLocations());
    EXPECT_TRUE(BO::GetLocationRows().isEmpty() && BO::GetLocationRooms().isEmpty());
}
