/*
 * Fills a SampleData with rooms, pallets, field bins, loads and missions, so that a map of the
 * rooms has different layouts and marks to show. A static Samples object holds the function that
 * adds varieties, holds and orders, then calls the helpers for rooms, marked pallets, plain stock
 * and odd cases in turn. The helpers work on the same SampleData and refer to one another's
 * entries by code, such as a room, a material or an order. The large room stands apart and needs a
 * call of its own.
 */
#include "packhouse/areas/MissionRequest.h"
#include "packhouse/areas/roommap/RoomMap.h"

using namespace practice;

namespace
{
// addLargeRoom() also picks from this list by index, with a remainder of 0 to 2, so it must keep
// three entries.
const QStringList threeLevels{"B", "M", "T"};
const QList<Fill> full{{"10011", 20}};

QList<Row> racks(int count, int columns = 6)
{
    // Places name a row by its exact text, such as "03" in addStock(), so the leading zero is part
    // of the code. racks(5) gives rows "01" to "05" of six columns by three levels, which makes 90
    // places.
    QList<Row> rows;
    for (int number = 1; number <= count; ++number)
        rows << Row{QString::number(number).rightJustified(2, '0'), columns, threeLevels};
    return rows;
}

void addRooms(SampleData &data)
{
    // A has fixed places, B levels only, C is stacked as pallets come, D to G are bulk, H is short.
    data.addRoom({"Z16", "Main store", "HARB",
        {{"A", 8, threeLevels}, {"B", 0, {"B", "T"}}, {"C", 4, {"B", "T"}, true}, {"D"}, {"E"}, {"F"}, {"G"},
            {"H", 2, {"B"}}},
        Room::Z});
    data.addRoom({"N16", "North store", "HARB", racks(5), Room::N, Room::Pallets});
    data.addRoom({"U16", "Upper store", "HARB", racks(5), Room::U, Room::Pallets, Room::Coolstore, "CA"});
    data.addRoom({"C16", "Corner store", "HARB", racks(5), Room::C, Room::Pallets, Room::Coolstore, "CA"});
    data.addRoom({"I16", "Bin store", "HARB", {{"1"}, {"2"}, {"3"}}, Room::I, Room::Bins});
    data.addRoom({"LOST16", "Lost pallets", "HARB", {{"1"}}, Room::I, Room::Pallets});
    data.addRoom({"DMG16", "Damaged pallets", "HARB", {{"1"}}, Room::I, Room::Pallets});
    // A room without rows, for the case where there is nothing to draw yet.
    data.addRoom({"NEW16", "Not racked yet", "HARB", {}, Room::I, Room::Pallets});
}

/// One for each mark that a place can show, and for each thing that a filter can ask for.
void addMarkedPallets(SampleData &data)
{
    const auto at = [](int column, const char *level) { return Place{"Z16", "A", column, level}; };
    const Material gold{.number = "716001", .variety = "GA", .fruitSize = "25", .fruitPerPack = 25};
    const Material organic{.number = "716002", .brand = "V", .growMethod = "OB", .labelling = "ORG"};
    // Both must be in the list before addStock() and addLargeRoom() run, because those look up
    // 716001 by its number.
    data.materials << gold << organic;
    data.addPallet({.number = "16000001", .place = at(1, "B")}, full);
    data.addPallet({.number = "16000002", .place = at(1, "M"), .order = "160001"}, {{"10011", 20, 0, "P"}});
    data.addPallet(
        {.number = "16000003", .material = gold, .place = at(1, "T"), .order = "160001", .isPreAllocated = true}, full);
    data.addPallet({.number = "16000004", .place = at(2, "B"), .loading = Pallet::Preloaded, .order = "160002"}, full);
    data.addPallet({.number = "16000005", .place = at(2, "M"), .holds = {{"JP", "KR"}, {"HY", "QC", "RK"}}},
        {{"10021", 12, 0, "F"}, {"10031", 3}});
    data.addPallet({.number = "16000006",
                       .material = organic,
                       .place = at(3, "B"),
                       .holds = {{"JP"}, {"RK"}},
                       .dryMatter = "M",
                       .maturityIndicator = "M1",
                       .storingCharacteristic = "SF",
                       .loadoutPriority = 1},
        {{"10041", 20}});
    // This pallet and the next stand on the same place, so one place has to show two pallets of
    // different materials.
    data.addPallet({"16000007", data.material("710003"), "HARB", at(4, "B")}, {{"10021", 24}});
    data.addPallet({"16000008", data.material("710005"), "HARB", at(4, "B")}, {{"10031", 7}});
    for (const char *number : {"MG16000001", "MG16000002", "MG16000003"})
        data.addPallet(
            {.number = number, .material = data.material("710004"), .place = at(5, "B"), .rejectLabel = "JUICE"},
            {{"10011", 2}, {"10031", 2}});
    // The load names the pallet that was added above as preloaded. Both carry the order 160002, so
    // pallet, load and order agree.
    data.loads.push_back({"160001", "160002", {"16000004"}});
    data.own<Missions>().open << Missions::Mission{160001, {"16000001", "16000006"}};
}

void addStock(SampleData &data)
{
    // The counter is shared by the calls of add() and raised before use, so the first pallet is
    // 16000101 and the last 16000118. A call put in between shifts the numbers of those after it:
    // the three in row H are 16000112 to 16000114 because eleven come before them.
    int number = 16000100;
    const auto add = [&](int count, const Place &place, const char *material, const QString &order = {}) {
        while (count-- > 0)
            data.addPallet({.number = QString::number(++number),
                               .material = data.material(material),
                               .place = place,
                               .order = order},
                {{"10011", 4}});
    };
    add(2, {"Z16", "B", 0, "B"}, "710001");
    add(1, {"Z16", "B", 0, "T"}, "716001");
    add(3, {"Z16", "C", 1, "B"}, "710002");
    add(4, {"Z16", "D"}, "716001", "160001");
    add(1, {"Z16", "F"}, "710001");
    add(3, {"Z16", "H", 1, "B"}, "710002");
    add(2, {"N16", "01", 1, "B"}, "716001", "160001");
    add(1, {"U16", "03", 2, "M"}, "710002");
    add(1, {"C16", "05", 1, "B"}, "710006");

    // Row F gets a bin as well as the pallet added above, so one bulk row holds both kinds.
    data.fieldBins << FieldBin{"1600000001", "HW", "160001", 71, {"Z16", "E"}}
                   << FieldBin{"1600000002", "HW", "160001", 71, {"Z16", "E"}}
                   << FieldBin{"1600000003", "GA", "160002", 72, {"Z16", "E"}, "HARB", "G102"}
                   << FieldBin{"1600000004", "HW", "160001", 71, {"Z16", "F"}}
                   << FieldBin{"1600000005", "HW", "160001", 71, {"I16", "1"}};
}

void addSpecialCases(SampleData &data)
{
    // These differ in where they are: one has no place, one is gone, one is at another site and
    // one is in the room for lost pallets.
    data.addPallet({.number = "16000011"}, full);
    data.addPallet({.number = "16000012", .loading = Pallet::Gone, .order = "160002"}, full);
    data.addPallet({.number = "16000013", .site = "HILL"}, full);
    const Pallet &lost = data.addPallet({.number = "16000014", .place = {"LOST16", "1"}}, full);
    // The later move repeats the pallet's own place and time, so that its history ends where it
    // stands now. The earlier one puts it in the north store four days before. The assignment
    // replaces the whole list, so further moves have to be appended after it.
    data.own<EarlierPlaces>().moves = {
        {.item = lost.number, .place = {"N16", "02", 3, "M"}, .userName = "ben", .time = lost.located.addDays(-4)},
        {.item = lost.number, .place = lost.place, .userName = "anna", .time = lost.located},
    };
}
}

static const Samples samples([](SampleData &data) {
    data.varieties << Variety{"GA", "Gold", "KIWI", 0xE0B000};
    data.internalHolds << InternalHold{"HY", "Hygiene"} << InternalHold{"QC", "Quality check"}
                       << InternalHold{"RK", "To be repacked"};
    data.addOrder({"160001", "EU"});
    data.addOrder({.number = "160002", .market = "KR", .ship = "Morning Calm", .destination = "Busan"});
    addRooms(data);
    addMarkedPallets(data);
    addStock(data);
    addSpecialCases(data);
});

void practice::addLargeRoom(SampleData &data)
{
    constexpr int rows = 60, columns = 30, pallets = 5000;
    const Room &room = data.addRoom({"BIG16", "Large store", "HARB", racks(rows, columns), Room::Z, Room::Pallets});
    const QList<Material> materials{data.material("710001"), data.material("710002"), data.material("716001")};
    for (int i = 0; i < pallets; ++i) {
        // Pallets go round the 60 rows before the next place in a row is used, and a place counts
        // levels first and then columns. The last index, 4999, gives place 83, which is column 28
        // on level T. That leaves 400 of the 5,400 places free, among them the whole of columns 29
        // and 30.
        const int place = i / rows;
        // The two remainders mix materials and orders without chance, so each run gives the same
        // room. Index 100 gives row "41", column 1, level M, the material 716001 and the order
        // 160001. Three of eleven pallets have an order.
        data.addPallet({.material = materials[i % 7 % 3],
                           .place = {room.code, room.rows[i % rows].code, place / 3 + 1, threeLevels[place % 3]},
                           .order = i % 11 < 3 ? "160001" : QString()},
            {{"10011", 1}});
    }
}
