#include "packhouse/Route.h"

using namespace practice;

static const Route packs("GET", "/api/v4/Enquiry/Packs/{palletNumber}", [](const Request &request, SampleData &data) {
    const Pallet *pallet = data.pallet(request["palletNumber"]);
    if (!pallet)
        return Json::object({{"packs", nullptr}, {"errorMessage", "Pallet not found"}});
    QList<Pack> shown = pallet->packs;
    if (request["includeDeletedPacks"] != QStringLiteral("true"))
        shown.removeIf([](const Pack &pack) { return pack.deleted; });
    int sequence = 0;
    return Json::object({
        {"packs",
            Json::array(shown,
                [&](const Pack &pack) {
                    return Json::object({
                        {"recordType", "PACK"},
                        {"packNumber", pack.number},
                        {"grower", pack.grower},
                        {"maturityArea", data.find(data.growers, &Grower::code, pack.grower)->maturityArea},
                        {"packStatus", pack.deleted ? "DELETED" : "PACKED"},
                        {"palletNumber", pallet->number},
                        {"qty", pack.fruit},
                        {"sequence", ++sequence},
                        {"variety", pallet->variety},
                        {"fruitSize", pack.fruitSize},
                        {"packType", pallet->packType},
                        {"brand", pallet->brand},
                        {"fullPackQty", data.find(data.packTypes, &PackType::code, pallet->packType)->fruit},
                    });
                })},
        {"errorMessage", ""},
    });
});
