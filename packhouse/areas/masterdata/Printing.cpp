#include "packhouse/areas/printing/Printing.h"
#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const QList<Coded> importers{{"IMP1", "Northern Imports"}, {"IMP2", "Southern Imports"}};

/// One group for each of the first two sites.
static Json printerGroups(const SampleData &data, const QString &kind, int firstId)
{
    return numbered(data.sites.first(2), [&](int id, const Site &site) {
        return Json::object(
            {{"printerGroupID", firstId + id}, {"printerGroupDescription", QString(site.name + ' ' + kind)}});
    });
}

/// Those of one coolstore.
static Json coolstoreGroups(const SampleData &data, const QString &site)
{
    return numbered(QStringList{"Cool printers", "Dock printers"}, [&](int id, const QString &name) {
        return Json::object({{"printerGroupID", 100 * idOf(data.sites, site) + 12 + id},
            {"printerGroupDescription", QString(site + ' ' + name)}});
    });
}

static Json withJammed(const Json &groups)
{
    const Json jammed
        = Json::object({{"printerGroupID", jammedPrinters}, {"printerGroupDescription", "Jammed printers"}});
    return groups + Json::array(QList{jammed});
}

static Reply gradersAndDrops(const Request &request, SampleData &data)
{
    return masterdata(request,
        {
            {"productionFacilities", facilities(data)},
            {"graders",
                numbered(data.sites,
                    [](int id, const Site &site) {
                        return Json::object({{"id", id}, {"graderDescription", "Grader of " + site.name},
                            {"graderCode", QString("GR%1").arg(id)}, {"productionFacilityID", id}});
                    })},
            {"graderDrops",
                Json::array(drops(),
                    [](const Drop &drop) {
                        return Json::object(
                            {{"id", drop.id}, {"graderDropDescription", QString("Drop %1").arg(drop.id)},
                                {"graderDropCode", drop.code()}, {"graderID", drop.grader}});
                    })},
        });
}

// A display between two drops starts without anybody signing in.
static const Route printOnline("GET", "/api/v4/MasterdataPrintOnline", gradersAndDrops, Route::Everyone);

static Json dropsOfStation(int id)
{
    if (id == 1)
        return Json::object({{"3", "D3"}, {"4", "D4"}});
    if (id == 2)
        return Json::object({{"1", "D1"}, {"2", "D2"}, {"3", "D3"}, {"4", "D4"}, {"5", "D5"}, {"6", "D6"}});
    return Json::object({});
}

static const Route stations(
    "GET", "/api/v4/MasterdataPrintingStation/GetMasterdataPrintingStations", [](const Request &, SampleData &data) {
        return numbered(data.sites, [](int id, const Site &) {
            return Json::object({{"printingStationCode", QString("PS%1").arg(id)}, {"printingStationId", id},
                {"dropInfo", dropsOfStation(id)}});
        });
    });

static const Route sharedPrinters("POST", "/api/v4/Palletisation/GetSharedPrinters", [](const Request &, SampleData &) {
    return Json::object({{"printers",
                             numbered(QStringList{"LINE1", "LINE2"},
                                 [](int id, const QString &code) {
                                     return Json::object({{"printerId", id}, {"printerCode", code}});
                                 })},
        {"errorMessage", ""}});
});

static const Route groups(
    "GET", "/api/v4/PrintCustomerLabels/getPrinterGroups", [](const Request &request, SampleData &data) {
        const QString site = request["siteCode"];
        return masterdata(request,
            {
                {"tarselPrinterGroups", printerGroups(data, "packhouse printers", 0)},
                {"vireloPrinterGroups",
                    site.isEmpty() ? printerGroups(data, "coolstore printers", 50) : coolstoreGroups(data, site)},
                {"validPackTypes",
                    Json::array(data.materials,
                        [&](const Material &material) {
                            return Json::object({{"materialGroupID", data.materialGroup(material.group).id},
                                {"packTypeCode", material.packType}, {"materialNumber", material.number},
                                {"fruitClassID", idOf(data.fruitClasses, material.fruitClass)},
                                {"growMethodID", idOf(data.growMethods, material.growMethod)},
                                {"varietyID", idOf(data.varieties, material.variety)},
                                {"brandID", idOf(data.brands, material.brand)},
                                {"fruitSizeID", data.fruitSizes.indexOf(material.fruitSize) + 1},
                                {"packsPerPallet", material.packsPerPallet}, {"packCategory", material.packCategory()},
                                {"labellingIndicatorID", idOf(data.labellingIndicators, material.labelling)},
                                {"labellingIndicatorCode", material.labelling}});
                        })},
                {"tarselImporters",
                    numbered(importers,
                        [](int id, const Coded &importer) {
                            return Json::object({{"importerID", id}, {"importerCode", importer.code},
                                {"originCode", "NZ"}, {"importerDescription", importer.description}});
                        })},
            });
    });

static const Route labels(
    "GET", "/api/v4/PrintCustomerLabels/getPrintCustomerLabelMasterdata", [](const Request &request, SampleData &data) {
        QList<Coded> sites;
        for (const Site &site : data.sites)
            sites << Coded{site.code, site.name};
        return masterdata(request,
            {
                {"vireloPrinterGroups", withJammed(coolstoreGroups(data, request["siteCode"]))},
                {"packhouses", coded(sites)},
                {"customerLabelTypes", coded({{"BOX", "Box label"}, {"TRAY", "Tray label"}})},
                {"customerLabelStyles", coded({{"FAC", "Facility label"}, {"IMP", "Importer label"}})},
                {"importers", coded(importers)},
                {"coolstores", coded(sites)},
            });
    });

static const Route packhouseGroups(
    "GET", "/api/v4/PrintCustomerLabels/getTarselPrinterGroups", [](const Request &request, SampleData &data) {
        return masterdata(request, {{"tarselPrinterGroups", printerGroups(data, "packhouse printers", 0)}});
    });
