#include "packhouse/stock/Beginning.h"

namespace practice
{
void addInstallations(SampleData &data)
{
    data.backends = {{"Tarsel", {"HARB", "HILL"}}, {"Radidar", {"HILL"}}, {"International", {"HARB"}},
        {"BrenmoLogistics", {"HARB"}}};
    const QStringList packhouse{"Enquiry", "Locations", "BinTransfer", "BinReceipts", "PrintOnline", "ViewOnline",
        "PalletTransferIn", "PalletTransferOut", "PalletValidation", "Loadouts", "LoadoutValidation",
        "PalletTemperature", "RoomMap", "DiZide", "DeCube", "PalletConsolidation", "ChangePackType", "HiTag",
        "ConditionCheck", "RollingRepack", "DonorRepack", "AssignPalletsToContainer", "FruitLoss",
        "PrintCustomerLabels", "BinTip", "MissionRequest", "PackTransfer", "BinAudit", "BinPrintCardsOnOrchard",
        "BinEnquiry", "BinReceiptSummaryReport", "CreatePalletBase", "PackMaintenance", "PalletInternalHolds",
        "MultiGrowerCustomEnvelope"};
    const QStringList radidar{
        "RadIdarIn", "RadIdarOut", "RadIdarQuerry", "RadIdarMoveSleeve", "RadIdarBinLocation", "RadidarPrinting"};
    const QStringList international{"Enquiry", "Locations", "ConditionCheck", "DonorRepack", "ConfirmedOrders",
        "MovePacks", "InternationalLoadouts"};
    const QStringList partner{"BrenmoReceiptsTransfers", "BrenmoLocationsBufferReturn"};
    // The PINs are 1111 for anna and 2222 for ben and dora alike.
    const QString pin1111 = "AS2WLeMzDJSoRy3T8bsHo6kHNu/qAEkPJtdAuTg/HQI=";
    const QString pin2222 = "ktqk+c96W33ptRtfZvQL3QRHDbkoafYdcdNPpKFrY0o=";
    data.users = {
        {1, "anna", "apple", "Anna, does every job of the packhouse", pin1111, packhouse,
            {"Supervisor", "Reprint labels"}, {"packaging"}, true, false, "Harbour Fruit", 11},
        {2, "ben", "berry", "Ben, drives a forklift", pin2222, {"Enquiry", "Locations"}, {}, {"packaging"}, false,
            false, "Harbour Fruit", 12},
        {3, "carl", "cherry", "Carl, locked out", {}, {"Enquiry"}, {}, {"packaging"}, false, true, "", 13},
        {4, "dora", "date", "Dora, works in two modules", pin2222, {"Enquiry", "BinReceipts"}, {"Reprint labels"},
            {"grow", "quality"}, false, false, "Hillside Growers", 14},
        {5, "emil", "elder", "Emil, may do nothing", {}, {}, {}, {}, false, false, "", 15},
        {6, "rita", "raisin", "Rita, works on the Radidar system", {}, radidar, {}, {}, true, false, "Hillside Growers",
            16},
        {7, "olga", "olive", "Olga, works on the International system", {}, international, {}, {}, true, false,
            "Harbour Fruit", 17},
        {8, "paul", "peach", "Paul, works on the BrenmoLogistics system", {}, partner, {}, {}, true, false, "", 18},
    };
    data.appSettings = {
        {"APISettingsVersion", "4.2"},
        {"BackendUrlVersion", "7.1"},
        {"MapsFolder", "maps"},
        {"SomethingElse", "yes"},
        {"LocationRoomPrefix", "R-"},
        {"LocationRowPrefix", "W-"},
        {"LocationColumnPrefix", "C-"},
        {"LocationLevelPrefix", "L"},
        {"LocationRackingPrefix", "K"},
        {"DocketNumberPrefix", "D"},
        {"PickGangPrefix", "G"},
        {"TruckingCompanyPrefix", "T"},
    };
    data.globalSettings = {
        {"General_RetryFrequency", "30"},
        {"General_BatchCount", "10"},
        {"General_DefaultProduceID", "1"},
        {"General_DefaultMaterialGroupID", "11"},
        {"Location_LocationMethodId", "0"},
        {"Location_MathodOfSavingId", "4"}, // with the scan of the level
        {"Misc_ShowBatteryStatus", "true"},
        {"Bin_BinTipType", "1"},
    };
}

void addSharedStock(SampleData &data)
{
    const QStringList racks{"1", "2", "3"};
    data.addRoom({"C1", "Coolstore 1", "HARB", {{"A", 10, racks}, {"B", 10, racks}, {"C", 10, racks}}});
    data.addRoom({.code = "C2",
        .name = "Coolstore 2",
        .rows = {{"A", 8, racks}, {"B", 8, racks}, {"S", 0, {"B", "M", "T"}}, {"T", 6, {"B", "T"}, true}},
        .layout = Room::Z,
        .storageMethod = "CA"});
    data.addRoom({"P1", "Packing floor", "HILL", {{"A", 6}, {"B", 6}}, Room::I, Room::Mixed, Room::Repack});
    data.addRoom({"DOCK", "Loading dock", "HARB", {{"01"}, {"02"}}, Room::N, Room::Pallets, Room::Marshalling});
    data.addRoom({"YARD", "Bin yard", "HARB", {{"1"}, {"2"}}, Room::I, Room::Bins, Room::Precooler, "CN"});
    data.addRoom({"WARM", "Repack room", "HARB", {{"A"}, {"B"}}, Room::I, Room::Pallets, Room::Repack, "AIR", true});
    data.addRoom({"H1", "Hillside coolstore", "HILL", {{"A", 6, racks}, {"B", 6, racks}}});

    data.addOrder({"100001", "EU"});
    data.addOrder({.number = "100002", .market = "JP", .ship = "Pacific Dawn", .destination = "Kobe"});
}
}
