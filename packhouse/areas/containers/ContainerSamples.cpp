/*
 * Sets up rooms, orders, pallets and envelopes to try the loading of containers with. The rooms
 * show the three depths of a place, and most pallets past the first six differ from them in a
 * single point, so that one rule can be tried at a time.
 */
#include "packhouse/areas/loading/Envelopes.h"

using namespace practice;

// docs/trying-it.md tells what each is for. The routes are those of the preload.
static const Samples containerSamples([](SampleData &data) {
    // A place in them takes the room; room and row; room, row, position and height.
    const QStringList racks{"B", "M", "T"};
    data.addRoom({.code = "F28", .name = "Container floor", .rows = {{"01"}}, .inventory = Room::Pallets});
    data.addRoom({.code = "L28", .name = "Container lanes", .rows = {{"01"}, {"02"}, {"03", 0, {"B", "T"}, true}}});
    data.addRoom({.code = "C28", .name = "Container racks", .rows = {{"01", 6, racks}, {"02", 6, racks}}});

    data.addOrder({"280101", "EU"});
    data.addOrder({.number = "280102", .market = "JP", .ship = "Pacific Dawn", .destination = "Kobe"});
    // The pallet is taken by value so that its order can be set here. Unless told otherwise it
    // belongs to 280101; an empty text leaves it without an order.
    const auto add = [&](Pallet pallet, const QString &order = "280101") {
        pallet.order = order;
        data.addPallet(pallet, {{"10011", 20}});
    };
    for (int number = 28000001; number <= 28000006; ++number)
        add({QString::number(number)});
    add({.number = "28000011", .owner = Pallet::Packhouse});
    add({.number = "28000012", .isCleared = false});
    add({"28000013"}, "");
    add({.number = "28000014", .site = "HILL"});
    add({"28000015", data.material("710006")});
    add({.number = "28000016", .place = {"C28", "02", 1, "B"}});
    add({"28000017"}, "280102");

    // Pallet 28000016, the one in the racks, goes onto this envelope; the next envelope is given
    // no pallets.
    addEnvelope(data, {"280001", "280101", "C81", {{"710001", 1}}}, {"28000016"});
    addEnvelope(data, {"280002", "280101", "C82", {{"710001", 2}, {"710001", 3}, {"710002", 4}}});
});
