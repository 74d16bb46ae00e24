#pragma once

#include <QStringList>

namespace practice
{
/// An item of a list to choose from. Its number is its place in the list, counted from 1.
struct Coded {
    QString code, description;
};

struct Site {
    QString code, name, supplier;
    bool isExternal = false;
};

struct Grower {
    QString code, name, maturityArea;
};

/// One batch of one grower's fruit over the grader. The last character of the code is the batch.
struct Packrun {
    QString code, grower;
};

struct Produce {
    int id = 0;
    QString code, name;
};

/// What is packed, stored and sold under one set of rules.
struct MaterialGroup {
    int id = 0;
    QString code, produce;
    int integration = 0; ///< by whose number most requests name it
};

struct Variety {
    QString code, name, produce;
    int colour = 0; ///< 0xRRGGBB
};

/// One kind of fruit in one kind of pack. As it stands it is the usual one, so name only what differs:
/// `Material{.number = "731001", .fruitSize = "36", .fruitPerPack = 36}`.
struct Material {
    QString number = "710001";
    QString brand = "Z";
    QString variety = "HW";
    QString fruitClass = "1";
    QString growMethod = "CK";
    QString fruitSize = "33";
    /// Pallet base, stacking ("N", or a digit for a hi-cube), two letters of style, maker, description and graphic.
    QString packType = "ENTRCA1";
    QString labelling = "CON";
    int fruitPerPack = 33;
    int packsPerPallet = 20; ///< few, so that a person can fill one
    QString group = "ZOVEVA";

    QString palletBase() const { return packType.mid(0, 1); }
    QString stacking() const { return packType.mid(1, 1); }
    QString packStyle() const { return packType.mid(2, 2); }
    QString packCategory() const { return packType.left(4); }
    QString packMaker() const { return packType.mid(4, 1); }
    QString packDescription() const { return packType.mid(5, 1); }
    QString packGraphic() const { return packType.mid(6, 1); }
    int fruitPerPallet() const { return fruitPerPack * packsPerPallet; }
};

struct Team {
    QString code, name, site, materialGroup;
};

struct InternalHold {
    QString code, description;
    bool blocks = false;
};

/// What the stock is described with, and the masterdata offers. An area's samples may add to any list.
struct Catalogue {
    Catalogue();

    QList<Site> sites;
    QList<Grower> growers;
    QList<Packrun> packruns;
    QList<Produce> produces;
    QList<MaterialGroup> materialGroups;
    QList<Variety> varieties;
    QList<Material> materials;
    QList<Team> teams;
    QList<InternalHold> internalHolds;
    QStringList fruitSizes;
    QList<Coded> suppliers, plants, marketers, markets, storageMethods;
    QList<Coded> brands, subBrands, fruitClasses, growMethods;
    QList<Coded> palletBases, stackings, packStyles, packMakers;
    QList<Coded> customerLabels, packLabels;
    QList<Coded> labellingIndicators, packIndicators, trialIndicators, conditioningIndicators, temperatureIndicators;
    QList<Coded> dryMatters, maturityIndicators, storingCharacteristics, protocols;
    QList<Coded> lossCodes, lossReasons, packTransferReasons;
};

/// The first of a list whose member has this value; none when there is none.
template <class List, class Member, class Value> auto *findIn(List &list, Member member, const Value &value)
{
    for (auto &item : list)
        if (item.*member == value)
            return &item;
    return static_cast<decltype(&*list.begin())>(nullptr);
}

/// The number that the item of this code has in its list; 0 when it isn't there.
template <class T> int idOf(const QList<T> &items, const QString &code)
{
    const T *item = findIn(items, &T::code, code);
    return item ? int(item - items.constData()) + 1 : 0;
}
}
