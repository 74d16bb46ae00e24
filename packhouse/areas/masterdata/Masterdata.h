#pragma once

#include "packhouse/Route.h"

#include <algorithm>

namespace practice
{
/// Answers one area of the masterdata: its lists, and the hash of all that stands in them. Who sends that hash has the
/// lists already and gets it alone.
Reply masterdata(const Request &request, std::initializer_list<Json::Member> lists);

/// An item of a list that nobody but the masterdata needs. Its number is its place, counted from 1.
struct Coded {
    QString code, description;
};
Json coded(const QList<Coded> &items);

/// One element for each item, which is given its number as well.
template <class List, class Write> Json numbered(const List &items, Write write)
{
    int id = 0;
    return Json::array(items, [&](const auto &item) { return write(++id, item); });
}

/// The number that an item has in its list; 0 when it isn't there.
template <class T> int idOf(const QList<T> &items, const QString &code)
{
    const auto found = std::ranges::find(items, code, &T::code);
    return found == items.end() ? 0 : int(found - items.begin()) + 1;
}

// Lists that several areas have
Json facilities(const SampleData &data);
Json truckCompanies();
Json suppliers();
Json loadoutProtocols();
Json storageMethods();
Json pickingGangs();
Json brands(const SampleData &data);
Json marketHolds();
}
