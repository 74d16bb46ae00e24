#include "packhouse/SampleData.h"

#include "packhouse/PermissionNames.h"

#include <algorithm>

namespace practice
{
SampleData::SampleData()
{
    sites = {{"HARB", "Harbour Coolstore"}, {"HILL", "Hillside Packhouse"}};
    backends = {{"tarsel", {"HARB", "HILL"}}, {"radidar", {"HILL"}}, {"international", {"HARB"}}};
    growers = {
        {"G101", "Fernbank Orchard", "A1"},
        {"G102", "Otto & Sons", "B1"},
        {"G103", "Riverbend", "A2"},
    };
    produces = {{1, "KIWI", "Kiwifruit"}, {2, "APPL", "Apples"}};
    materialGroups = {{1, "ZOVEVA", "KIWI"}, {2, "ORCHARD", "APPL"}};
    varieties = {
        {"HW", "Hayward", "KIWI", 0x76923C},
        {"BR", "Bruno", "KIWI", 0x8C6D31},
        {"MT", "Monty", "KIWI", 0xB58C00},
        {"RS", "Red Summer", "APPL", 0xB5121B},
    };
    fruitSizes = {"25", "30", "33", "36", "100"};
    brands = {{"CLASSIC", "Classic green", "HFM"}, {"ORCHARD", "From the orchard", "HFM"}};
    packTypes = {{"TR36", "Single tray", 36}, {"BX100", "Bulk box", 100}};
    rooms = {
        {1, "C1", "Coolstore 1", "HARB", {"A", "B", "C"}, 10, 3},
        {2, "C2", "Coolstore 2", "HARB", {"A", "B"}, 8, 3},
        {3, "P1", "Packing floor", "HILL", {"A"}, 6, 1},
    };
    pallets = {
        {"10000001", "HW", "TR36", "CLASSIC", {"C1", "A", 1, 1},
            {{"PK000000000101", "G101", "33", 33}, {"PK000000000102", "G101", "33", 33},
                {"PK000000000103", "G101", "36", 36, true}}},
        {"10000002", "HW", "TR36", "CLASSIC", {"C1", "A", 1, 2},
            {{"PK000000000201", "G101", "30", 30}, {"PK000000000202", "G102", "30", 30}}},
        {"10000003", "BR", "BX100", "ORCHARD", {"C2", "B", 4, 1}, {{"PK000000000301", "G103", "100", 100}}},
        {"10000004", "MT", "BX100", "ORCHARD", {"P1", "A", 2, 1}, {}},
        {"MG00000005", "HW", "BX100", "ORCHARD", {"C2", "A", 1, 1},
            {{"PK000000000501", "G101", "100", 1200}, {"PK000000000502", "G103", "100", 800}}},
    };
    fieldBins = {
        {"2000000001", "HW", "D5501", 71, {"C1", "B", 1, 1}},
        {"2000000002", "MT", "D5502", 72, {"C2", "A", 3, 1}},
    };
    // The PINs are 1111 for anna and 2222 for ben and dora alike.
    const QString pin1111 = "AS2WLeMzDJSoRy3T8bsHo6kHNu/qAEkPJtdAuTg/HQI=";
    const QString pin2222 = "ktqk+c96W33ptRtfZvQL3QRHDbkoafYdcdNPpKFrY0o=";
    users = {
        {1, "anna", "apple", "Anna, may do everything", pin1111, permissionNames().mid(1),
            {"Supervisor", "Reprint labels"}, {"packaging"}, true, false, "Harbour Fruit", 11},
        {2, "ben", "berry", "Ben, drives a forklift", pin2222, {"Enquiry", "Locations"}, {}, {"packaging"}, false,
            false, "Harbour Fruit", 12},
        {3, "carl", "cherry", "Carl, locked out", {}, {"Enquiry"}, {}, {"packaging"}, false, true, "", 13},
        {4, "dora", "date", "Dora, works in two modules", pin2222, {"Enquiry", "BinReceipts", "FruitSampling"},
            {"Reprint labels"}, {"grow", "quality"}, false, false, "Hillside Growers", 14},
        {5, "emil", "elder", "Emil, may do nothing", {}, {}, {}, {}, false, false, "", 15},
    };
}

QStringList SampleData::contradictions() const
{
    QStringList all;
    const auto need = [&](const QString &whose, const auto &list, auto member, const QString &value) {
        if (std::ranges::none_of(list, [&](const auto &item) { return item.*member == value; }))
            all << whose + " names the unknown " + value;
    };
    const auto unique = [&](const auto &list, auto member) {
        for (const auto &item : list)
            if (std::ranges::count_if(list, [&](const auto &other) { return other.*member == item.*member; }) > 1)
                all << "There are two of " + item.*member;
    };
    unique(pallets, &Pallet::number);
    unique(rooms, &Room::code);
    unique(users, &User::userName);

    for (const Backend &backend : backends)
        for (const QString &site : backend.sites)
            need(backend.name, sites, &Site::code, site);
    for (const Room &room : rooms)
        need(room.code, sites, &Site::code, room.site);
    for (const MaterialGroup &group : materialGroups)
        need(group.code, produces, &Produce::code, group.produce);
    for (const Variety &variety : varieties)
        need(variety.code, produces, &Produce::code, variety.produce);
    for (const Pallet &pallet : pallets) {
        need(pallet.number, varieties, &Variety::code, pallet.variety);
        need(pallet.number, packTypes, &PackType::code, pallet.packType);
        need(pallet.number, brands, &Brand::code, pallet.brand);
        for (const Pack &pack : pallet.packs) {
            need(pack.number, growers, &Grower::code, pack.grower);
            if (!fruitSizes.contains(pack.fruitSize))
                all << pack.number + " has the unknown size " + pack.fruitSize;
        }
        if (std::ranges::none_of(rooms, [&](const Room &room) { return room.holds(pallet.place); }))
            all << pallet.number + " stands in no room";
    }
    for (const FieldBin &bin : fieldBins) {
        need(bin.number, varieties, &Variety::code, bin.variety);
        need(bin.number, rooms, &Room::code, bin.place.room);
    }
    for (const User &user : users)
        for (const QString &permission : user.permissions)
            if (!permissionNames().contains(permission))
                all << user.userName + " may do the unknown " + permission;
    return all;
}
}
