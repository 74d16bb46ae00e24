#include "packhouse/areas/masterdata/Masterdata.h"

#include <QCryptographicHash>

namespace practice
{
Reply masterdata(const Request &request, std::initializer_list<Json::Member> lists)
{
    const QByteArray data = Json::object(lists).text();
    const QString hash = QString::fromLatin1(QCryptographicHash::hash(data, QCryptographicHash::Sha1).toBase64());
    const Json end = Json::object({{"errorMessage", ""}, {"hash", hash}});
    return request["hash"] == hash ? end : Json::raw(data.chopped(1) + ',' + end.text().mid(1));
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
            {"internal", true}, {"binPrefix", QString::number(10 + id)}, {"isDefault", id == 1}});
    });
}

Json truckCompanies()
{
    struct Company {
        QString code, name;
        int role;
    };
    static const QList<Company> companies{
        {"VALE", "Vale Haulage", 1}, {"KIRK", "Kirk & Daughters", 2}, {"BOXC", "Box Carriers", 3}};
    return numbered(companies, [](int id, const Company &company) {
        return Json::object({{"id", id}, {"code", company.code}, {"description", company.name},
            {"truckCompanyNumber", QString::number(40 + id)}, {"produceID", 1},
            {"truckingCompanyRoleID", company.role}});
    });
}

Json suppliers()
{
    return coded({{"HFS", "Harbour Fruit Supply"}, {"HGR", "Hillside Growers"}});
}

Json loadoutProtocols()
{
    return coded({{"STD", "Standard"}, {"COLD", "Cold treatment"}});
}

Json storageMethods()
{
    static const QList<Coded> methods{{"AIR", "Air"}, {"CA", "Controlled atmosphere"}};
    return numbered(methods, [](int id, const Coded &method) {
        return Json::object(
            {{"id", id}, {"vireloID", 70 + id}, {"code", method.code}, {"description", method.description}});
    });
}

Json pickingGangs()
{
    static const QList<Coded> gangs{{"GANG1", "G1"}, {"GANG2", "G2"}};
    return numbered(gangs, [](int id, const Coded &gang) {
        return Json::object({{"id", id}, {"code", gang.code}, {"lookup", gang.description}, {"produceID", 1}});
    });
}

Json brands(const SampleData &data)
{
    return numbered(data.brands, [&](int id, const Brand &brand) {
        const MaterialGroup &group = data.materialGroups.first();
        return Json::object(
            {{"id", id}, {"code", brand.code}, {"description", brand.name}, {"materialGroupCode", group.code},
                {"materialGroupId", group.id}, {"marketerCode", brand.marketer}, {"marketerId", 1}});
    });
}

Json marketHolds()
{
    static const QList<Coded> holds{{"EU", "Not for Europe"}, {"JP", "Not for Japan"}};
    return numbered(holds, [](int id, const Coded &hold) {
        return Json::object(
            {{"id", id}, {"code", hold.code}, {"productRestrictionDescription", hold.description}, {"rowOrder", "1"}});
    });
}
}
