#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const Route palletEnquiry(
    "GET", "/api/v4/MasterdataPalletEnquiry", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {
                {"fruitSizes",
                    ofEachGroup(data, data.fruitSizes,
                        [&](int id, const QString &size, const MaterialGroup &group) {
                            const int shade = int(data.fruitSizes.indexOf(size)) % 7 + 1;
                            return Json::object({{"fruitSizeID", id}, {"fruitSizeCode", size},
                                {"fruitSizeDescription", "Size " + size}, {"fruitSizeBackColor", 0x202020 * shade},
                                {"fruitSizeForeColor", shade < 4 ? 0xFFFFFF : 0}, {"materialGroupID", group.id},
                                {"materialGroup", group.code}});
                        })},
                {"varieties",
                    numbered(data.varieties,
                        [&](int id, const Variety &variety) {
                            return Json::object({{"varietyID", id}, {"varietyCode", variety.code},
                                {"varietyDescription", variety.name}, {"varietyColor", variety.colour},
                                {"produceID", findIn(data.produces, &Produce::code, variety.produce)->id},
                                {"produce", variety.produce}});
                        })},
            });
    });

static const Route loadPreload(
    "GET", "/api/v4/MasterdataPalletLoadPreload", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {{"suppliers", coded(data.suppliers)}, {"productionFacilities", facilities(data)},
                {"truckCompaniesList", truckCompanies()}, {"loadoutProtocols", coded(data.protocols)},
                {"customerPalletBases", coded(data.palletBases)}});
    });

static const Route palletTransfer(
    "GET", "/api/v4/MasterdataPalletTransfer", [](const Request &request, SampleData &data) {
        static const QList<Coded> coolstores{{"FARC", "Far Coolstore"}, {"PORT", "Port Store"}};
        return masterdata(request,
            {{"suppliers", coded(data.suppliers)}, {"productionFacilities", facilities(data)},
                {"truckCompaniesList", truckCompanies()}, {"loadoutProtocols", coded(data.protocols)},
                {"externalCoolstores", numbered(coolstores, [](int id, const Coded &coolstore) {
                     return Json::object({{"id", id}, {"code", coolstore.code}, {"description", coolstore.description},
                         {"isExternal", true}, {"supplierCode", "HGR"}});
                 })}});
    });

static const Route internalHolds(
    "GET", "/api/v4/Masterdata/MasterdataPalletInternalHolds", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {{"internalHolds", numbered(data.internalHolds, [](int id, const InternalHold &hold) {
                  return Json::object(
                      {{"id", id}, {"code", hold.code}, {"description", hold.description}, {"isBlocked", hold.blocks}});
              })}});
    });
