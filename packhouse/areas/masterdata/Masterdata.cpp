#include "packhouse/areas/masterdata/Masterdata.h"

#include <QCryptographicHash>

namespace practice
{
Reply masterdata(const Request &request, std::initializer_list<Json::Member> lists)
{
    const Json data = Json::object(lists);
    const QString hash
        = QString::fromLatin1(QCryptographicHash::hash(data.text(), QCryptographicHash::Sha1).toBase64());
    const Json end = Json::object({{"errorMessage", ""}, {"hash", hash}});
    return request["hash"] == hash ? end : data + end;
}

Json coded(const QList<Coded> &items)
{
    return numbered(items, [](int id, const Coded &item) {
        return Json::object({{"id", id}, {"code", item.code}, {"description", item.description}});
    });
}

Json facilities(const SampleData &data)
{
    return numbered(data.sites, [](int id, const Site &site) {
        return Json::object({{"id", id}, {"productionFacilityDescription", site.name}, {"packhouseCode", site.code},
            {"internal", !site.isExternal}, {"binPrefix", QString::number(10 + id)}, {"isDefault", id == 1}});
    });
}

Json truckCompanies()
{
    struct Company {
        QString code, name;
        int role;
        bool hasNumber = true;
    };
    static const QList<Company> companies{{"VALE", "Vale Haulage", 1}, {"KIRK", "Kirk & Daughters", 2},
        {"BOXC", "Box Carriers", 3}, {"SWIFT", "Swift Freight", 2, false}};
    return numbered(companies, [](int id, const Company &company) {
        return Json::object({{"id", id}, {"code", company.code}, {"description", company.name},
            {"truckCompanyNumber", company.hasNumber ? QString::number(40 + id) : ""}, {"produceID", 1},
            {"truckingCompanyRoleID", company.role}});
    });
}

int vireloIdOf(const SampleData &data, const QString &storageMethod)
{
    return 70 + idOf(data.storageMethods, storageMethod);
}

Json storageMethods(const SampleData &data)
{
    return numbered(data.storageMethods, [&](int id, const Coded &method) {
        return Json::object({{"id", id}, {"vireloID", vireloIdOf(data, method.code)}, {"code", method.code},
            {"description", method.description}});
    });
}

Json pickingGangs()
{
    struct Gang {
        QString code, lookup;
        int produce;
    };
    static const QList<Gang> gangs{
        {"GANG1", "G1", 1}, {"GANG2", "G2", 1}, {"GANG3", "G3", 1}, {"APPLE1", "A1", 2}, {"APPLE2", "A2", 2}};
    return numbered(gangs, [](int id, const Gang &gang) {
        return Json::object({{"id", id}, {"code", gang.code}, {"lookup", gang.lookup}, {"produceID", gang.produce}});
    });
}

Json brands(const SampleData &data)
{
    return ofEachGroup(data, data.brands, [&](int id, const Coded &brand, const MaterialGroup &group) {
        return Json::object({{"id", id}, {"code", brand.code}, {"description", brand.description},
            {"materialGroupCode", group.code}, {"materialGroupId", group.integration},
            {"marketerCode", data.marketers.first().code}, {"marketerId", 1}});
    });
}

Json marketHolds(const SampleData &data)
{
    return numbered(data.markets, [](int id, const Coded &market) {
        return Json::object({{"id", id}, {"code", market.code},
            {"productRestrictionDescription", "Not for " + market.description}, {"rowOrder", QString::number(id)}});
    });
}
}
