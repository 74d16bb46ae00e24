#include "packhouse/Route.h"
#include "packhouse/stock/Answers.h"

using namespace practice;

static const Samples samples([](SampleData &data) {
    data.addPallet({.number = "10000001", .place = {"C1", "A", 1, "1"}, .order = "100001"},
        {{.packrun = "10011", .packs = 12, .checkStatus = "P", .deletedPacks = 1}, {"10021", 8, 0, "P"}});
    data.addPallet({.number = "10000002",
                       .material = data.material("710002"),
                       .place = {"C1", "A", 1, "2"},
                       .holds = {{"JP", "KR"}, {"SOFT"}},
                       .reworkReasons = "Relabel"},
        {{"10011", 1, 0, "F", {{"JP"}}}, {"10021", 1}});
    data.addPallet({"10000003", data.material("710005"), "HARB", {"C2", "B", 4, "1"}}, {{"10031", 1}});
    data.addPallet({"10000004", data.material("710004"), "HILL", {"P1", "A", 2}, Pallet::Packhouse, "Packing"});
    data.addPallet({.number = "MG00000005", .material = data.material("710004"), .rejectLabel = "JUICE"},
        {{"10011", 12}, {"10031", 8}});
    data.addPallet({.number = "10000006", .loading = Pallet::Gone, .order = "100002"}, {{"10041", 20}});
    data.fieldBins << FieldBin{"2000000001", "HW", "D5501", 71, {"C1", "B", 1, "1"}}
                   << FieldBin{"2000000002", "MT", "D5502", 72, {"C2", "A", 3, "1"}};
});

static const Route palletByNumber("GET", "/api/v4/Enquiry", [](const Request &request, SampleData &data) {
    return enquiryAnswer(need(data.pallet(request["itemnumber"]), "Pallet does not exist"), data);
});

static const Route palletByPack("GET", "/api/v4/Enquiry/EnquiryByPack", [](const Request &request, SampleData &data) {
    Pallet *pallet = data.palletOfPack(request["packNo"]);
    if (!pallet || pallet->pack(request["packNo"])->deleted)
        refuse("Pack does not exist");
    return enquiryAnswer(*pallet, data);
});

static const Route palletData("GET", "/api/v4/Enquiry/PalletData", [](const Request &request, SampleData &data) {
    return palletDataAnswer(need(data.pallet(request["itemnumber"]), "Pallet does not exist"), data);
});

static const Route packData("GET", "/api/v4/Enquiry/PackData", [](const Request &request, SampleData &data) {
    const QString number = request["packnumber"].right(14); // of a label, which ends with it
    Pallet *pallet = data.palletOfPack(number);
    const Pack &pack = need<Pack>(pallet ? pallet->pack(number) : data.loosePack(number), "Pack does not exist");
    return Json::object({{"errorMessage", ""},
        {"packData", Json::object({{"palletNumber", pallet ? pallet->number : ""}, {"packrun", pack.packrun}})}});
});

static const Route packs("GET", "/api/v4/Enquiry/Packs/{palletNumber}", [](const Request &request, SampleData &data) {
    const Pallet &pallet = need(data.pallet(request["palletNumber"]), "Pallet not found");
    return packsAnswer(pallet, data, request["includeDeletedPacks"] == "true");
});

static const Route fieldBin("GET", "/api/v4/Enquiry/EnquiryByBinNo", [](const Request &request, SampleData &data) {
    const FieldBin &bin = need(data.fieldBin(request["binNo"]), "Bin does not exist");
    return Json::object({
        {"palletNumber", bin.number},
        {"lastLocation", Place{bin.place.room, bin.place.row}.inWords()},
        {"roomCode", bin.place.room},
        {"rowCode", bin.place.row},
        {"docketNumber", bin.docket},
        {"binLotCode", bin.lot},
        {"inventoryMovementDate", bin.moved},
        {"pickDate", bin.picked.startOfDay()},
        {"varietyCode", bin.variety},
        {"palletTypeCode", bin.type},
        {"storageMethodCode", bin.storageMethod},
        {"errorMessage", ""},
    });
});
