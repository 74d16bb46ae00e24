#pragma once

#include <QStringList>

#include <any>
#include <chrono>
#include <map>
#include <typeindex>

namespace practice
{
struct Site {
    QString code, name;
};

/// A back end that the server offers, with the sites it serves.
struct Backend {
    QString name;
    QStringList sites;
};

struct Grower {
    QString code, name, maturityArea;
};

struct Produce {
    int id = 0;
    QString code, name;
};

/// What is packed, stored and sold under one set of rules.
struct MaterialGroup {
    int id = 0;
    QString code, produce;
};

struct Variety {
    QString code, name, produce;
    int colour = 0; ///< 0xRRGGBB
};

struct Brand {
    QString code, name, marketer;
};

struct PackType {
    QString code, name;
    int fruit = 0; ///< in a full pack
};

struct Place {
    QString room, row;
    int column = 0, level = 0;
};

struct Room {
    int id = 0;
    QString code, name, site;
    QStringList rows;
    int columns = 0, levels = 0;

    bool holds(const Place &place) const
    {
        return place.room == code && rows.contains(place.row) && place.column >= 1 && place.column <= columns
            && place.level >= 1 && place.level <= levels;
    }
};

struct Pack {
    QString number, grower, fruitSize;
    int fruit = 0;
    bool deleted = false;
};

struct Pallet {
    QString number, variety, packType, brand;
    Place place;
    QList<Pack> packs;
};

/// A bin of fruit as it came from the orchard.
struct FieldBin {
    QString number, variety, docket;
    int lot = 0;
    Place place;
};

struct User {
    int id = 0;
    QString userName, password, fullName;
    QString pinHash; ///< PBKDF2 of the PIN, as the server keeps it
    QStringList permissions, accessRights, modules;
    bool admin = false, lockedOut = false;
    QString company;
    int personId = 0;
};

/// What the packhouse knows at first and what clients have made of it since. What several areas need stands here;
/// add to SampleData.cpp, and to contradictions() what must agree. What only one area needs it keeps by own<T>().
class SampleData
{
public:
    SampleData();

    QList<Site> sites;
    QList<Backend> backends;
    QList<Grower> growers;
    QList<Produce> produces;
    QList<MaterialGroup> materialGroups;
    QList<Variety> varieties;
    QStringList fruitSizes; ///< in one box
    QList<Brand> brands;
    QList<PackType> packTypes;
    QList<Room> rooms;
    QList<Pallet> pallets;
    QList<FieldBin> fieldBins;
    QList<User> users;
    std::chrono::seconds tokenLifetime = std::chrono::hours(8); ///< of the next sign-ins; negative: already over

    Pallet *pallet(const QString &number) { return find(pallets, &Pallet::number, number); }
    User *user(const QString &userName) { return find(users, &User::userName, userName); }

    /// The first of a list whose member has this value; none when there is none.
    template <class T, class Member, class Value> static T *find(QList<T> &list, Member T::*member, const Value &value)
    {
        for (T &item : list)
            if (item.*member == value)
                return &item;
        return nullptr;
    }

    /// What one area alone remembers, made on first use: `data.own<Dockets>()`.
    template <class T> T &own()
    {
        std::any &own = m_own[typeid(T)];
        if (!own.has_value())
            own = T();
        return *std::any_cast<T>(&own);
    }

    /// What doesn't fit together, such as a pallet in a room that isn't there.
    QStringList contradictions() const;

private:
    std::map<std::type_index, std::any> m_own;
};
}
