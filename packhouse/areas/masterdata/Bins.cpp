#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

namespace
{
struct BinType {
    QString code, description;
    int produce;
};

const QList<BinType> binTypes{{"WOOD", "Wooden bin", 1}, {"PLAS", "Plastic bin", 1}, {"AWOO", "Wooden apple bin", 2},
    {"APLA", "Plastic apple bin", 2}};
}

static const Route receipts("GET", "/api/v4/MasterdataBinReceipts", [](const Request &request, SampleData &data) {
    return masterdata(request,
        {
            {"pickingGangs", pickingGangs()},
            {"storageMethods", storageMethods(data)},
            {"binTypes",
                numbered(binTypes,
                    [](int id, const BinType &type) {
                        return Json::object({{"palletTypeID", id}, {"palletTypeCode", type.code},
                            {"palletTypeDescription", type.description}, {"tareWeight", Json::raw("62.50")},
                            {"produceID", type.produce}});
                    })},
            {"productionFacilities", facilities(data)},
            {"tarselSettings",
                Json::array(QList<Coded>{{"BinNumberLength", "10"}},
                    [](const Coded &setting) {
                        return Json::object({{"description", setting.code}, {"value", setting.description}});
                    })},
            {"productionFacilityToProduce",
                numbered(data.sites,
                    [](int id, const Site &) {
                        return Json::object(
                            {{"id", id}, {"productionFacilityID", id}, {"produceID", 1}, {"binProducePrefix", 5},
                                {"multiGrowerBinPrefix", "99"}, {"binReceiptUsePickBlock", false}});
                    })},
            {"truckCompaniesList", truckCompanies()},
        });
});

static const Route transfer(
    "GET", "/api/v4/Masterdata/MasterdataBinTransfer", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {{"productionFacilities", facilities(data)}, {"truckingCompanies", truckCompanies()},
                {"thirdParties",
                    numbered(QList<Coded>{{"PRES", "Preserves Ltd"}, {"JUIC", "Juice Works"}},
                        [](int id, const Coded &party) {
                            return Json::object({{"id", id}, {"nssLoadout_Location_Code", party.code},
                                {"description", party.description}});
                        })}});
    });

static const Route tip("GET", "/api/v4/Masterdata/MasterdataBinTip", [](const Request &request, SampleData &data) {
    return masterdata(request,
        {
            {"graders",
                numbered(data.sites,
                    [](int id, const Site &site) {
                        return Json::object({{"graderID", id}, {"description", "Grader of " + site.name},
                            {"productionFacilityID", id}});
                    })},
            {"productionFacilities", facilities(data)},
            {"binTypes",
                numbered(binTypes,
                    [](int id, const BinType &type) {
                        return Json::object({{"binTypeId", id}, {"binTypeCode", type.code},
                            {"binTypeDescription", type.description}, {"produceID", type.produce}});
                    })},
        });
});

static const Route cards("GET", "/api/v4/InfieldBinCardPrinting/GetInfieldBinCardPrintingMasterdata",
    [](const Request &request, SampleData &data) {
        return masterdata(
            request, {{"pickingGangs", pickingGangs()}, {"productionFacilities", facilities(data)}, {"result", true}});
    });
