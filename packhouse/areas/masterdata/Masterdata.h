#pragma once

#include "packhouse/Route.h"

namespace practice
{
/// Answers one area of the masterdata: its lists, and the hash of all that stands in them. Who sends that hash has the
/// lists already and gets it alone.
Reply masterdata(const Request &request, std::initializer_list<Json::Member> lists);

/// The items with their numbers as "id".
Json coded(const QList<Coded> &items);

/// One element for each item, which is given its number as well.
template <class List, class Write> Json numbered(const List &items, Write write)
{
    int id = 0;
    return Json::array(items, [&](const auto &item) { return write(++id, item); });
}

/// The elements that `write` makes for each material group, in one array.
template <class Write> Json forEachGroup(const SampleData &data, Write write)
{
    Json all = Json::raw("[]");
    for (const MaterialGroup &group : data.materialGroups)
        all = all + write(group);
    return all;
}

/// Every material group has all the items, each under a number of its own.
template <class List, class Write> Json ofEachGroup(const SampleData &data, const List &items, Write write)
{
    int id = 0;
    return forEachGroup(data, [&](const MaterialGroup &group) {
        return Json::array(items, [&](const auto &item) { return write(++id, item, group); });
    });
}

/// The number by which the coolstore system, and so a room, knows a storage method.
int vireloIdOf(const SampleData &data, const QString &storageMethod);

// Lists that several areas have
Json facilities(const SampleData &data);
Json truckCompanies();
Json storageMethods(const SampleData &data);
Json pickingGangs();
Json brands(const SampleData &data);
Json marketHolds(const SampleData &data);
}
