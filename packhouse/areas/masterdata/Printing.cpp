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

static const Route printOnline("GET", "/api/v4/MasterdataPrintOnline", [](const Request &request, SampleData &data) {
    static const QStringList drops{"1", "2", "3", "4"};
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
                numbered(drops,
                    [](int id, const QString &drop) {
                        return Json::object({{"id", id}, {"graderDropDescription", "Drop " + drop},
                            {"graderDropCode", "D" + drop}, {"graderID", 1}});
                    })},
        });
});

static const Route stations(
    "GET", "/api/v4/MasterdataPrintingStation/GetMasterdataPrintingStations", [](const Request &, SampleData &data) {
        return numbered(data.sites, [](int id, const Site &) {
            return Json::object({{"printingStationCode", QString("PS%1").arg(id)}, {"printingStationId", id},
                {"dropInfo", id == 1 ? Json::object({{"3", "D3"}, {"4", "D4"}}) : Json::object({})}});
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
        const int siteId = idOf(data.sites, site);
        const auto ofSite = [&] {
            return Json::array(QStringList{"Cool printers", "Dock printers"}, [&](const QString &name) {
                return Json::object({{"printerGroupID", 100 * siteId + int(name.size())},
                    {"printerGroupDescription", QString(site + ' ' + name)}});
            });
        };
        return masterdata(request,
            {
                {"tarselPrinterGroups", printerGroups(data, "packhouse printers", 0)},
                {"vireloPrinterGroups", site.isEmpty() ? printerGroups(data, "coolstore printers", 50) : ofSite()},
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
                {"vireloPrinterGroups", printerGroups(data, "coolstore printers", 50)},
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
