#include "packhouse/PermissionNames.h"
#include "packhouse/SampleData.h"

#include <QSet>

namespace practice
{
namespace
{
QList<std::function<void(SampleData &, QStringList &)>> &auditsOfAreas()
{
    static QList<std::function<void(SampleData &, QStringList &)>> all;
    return all;
}

class Auditor
{
public:
    explicit Auditor(const SampleData &data)
        : m_data(data)
    {
        catalogue();
        for (const Pallet &each : data.pallets)
            pallet(each);
        for (const LoosePack &loose : data.loosePacks)
            pack(loose);
        fruit();
        loads();
        binsAndUsers();
    }

    QStringList found;

private:
    /// An empty code names nothing.
    template <class T> void known(const QString &whose, const QList<T> &list, const QString &code)
    {
        if (!code.isEmpty() && !findIn(list, &T::code, code))
            found << whose + " names the unknown " + code;
    }

    void once(const QString &what)
    {
        if (m_seen.contains(what))
            found << what + " is there twice";
        m_seen << what;
    }

    void catalogue()
    {
        for (const Site &site : m_data.sites) {
            once("Site " + site.code);
            known(site.code, m_data.suppliers, site.supplier);
        }
        for (const Backend &backend : m_data.backends)
            for (const QString &site : backend.sites)
                known(backend.name, m_data.sites, site);
        for (const Room &room : m_data.rooms) {
            once("Room " + room.code);
            known(room.code, m_data.sites, room.site);
            known(room.code, m_data.storageMethods, room.storageMethod);
        }
        for (const MaterialGroup &group : m_data.materialGroups)
            known(group.code, m_data.produces, group.produce);
        for (const Variety &variety : m_data.varieties)
            known(variety.code, m_data.produces, variety.produce);
        for (const Packrun &packrun : m_data.packruns) {
            once("Packrun " + packrun.code);
            known(packrun.code, m_data.growers, packrun.grower);
        }
        for (const Material &each : m_data.materials) {
            once("Material " + each.number + " in " + each.packType);
            material(each.number, each);
        }
    }

    void material(const QString &whose, const Material &material)
    {
        known(whose, m_data.materialGroups, material.group);
        known(whose, m_data.brands, material.brand);
        known(whose, m_data.varieties, material.variety);
        known(whose, m_data.fruitClasses, material.fruitClass);
        known(whose, m_data.growMethods, material.growMethod);
        known(whose, m_data.labellingIndicators, material.labelling);
        known(whose, m_data.palletBases, material.palletBase());
        known(whose, m_data.stackings, material.stacking());
        known(whose, m_data.packStyles, material.packStyle());
        known(whose, m_data.packMakers, material.packMaker());
        if (!m_data.fruitSizes.contains(material.fruitSize))
            found << whose + " has the unknown size " + material.fruitSize;
    }

    void holds(const QString &whose, const Holds &holds)
    {
        for (const QString &market : holds.market)
            known(whose, m_data.markets, market);
        for (const QString &hold : holds.internal + holds.blocked)
            known(whose, m_data.internalHolds, hold);
    }

    void pack(const Pack &pack)
    {
        once("Pack " + pack.number);
        known(pack.number, m_data.packruns, pack.packrun);
    }

    void pallet(const Pallet &pallet)
    {
        const QString &number = pallet.number;
        once("Pallet " + number);
        material(number, pallet.material);
        holds(number, pallet.holds);
        known(number, m_data.sites, pallet.site);
        known(number, m_data.plants, pallet.plant);
        known(number, m_data.dryMatters, pallet.dryMatter);
        known(number, m_data.customerLabels, pallet.customerLabel);
        known(number, m_data.packLabels, pallet.packLabel);
        known(number, m_data.packIndicators, pallet.packIndicator);
        if (!pallet.order.isEmpty() && !findIn(m_data.orders, &Order::number, pallet.order))
            found << number + " is on the unknown order " + pallet.order;
        const Room *room = findIn(m_data.rooms, &Room::code, pallet.place.room);
        if (pallet.place != Place() && !(room && room->holds(pallet.place)))
            found << number + " stands in the unknown place " + pallet.place.inWords();
        for (const GrowerLine &line : pallet.lines) {
            once("Line " + QString::number(line.id));
            known(number, m_data.packruns, line.packrun);
            holds(number, line.holds);
            if (line.fruit < 0)
                found << number + " has less than no fruit of " + line.packrun;
        }
        for (const Pack &each : pallet.packs)
            pack(each);
    }

    void fruit()
    {
        int surplus = m_data.fruitLost - m_data.fruitCreated;
        for (const Pallet &pallet : m_data.pallets)
            surplus += pallet.fruit();
        for (const LoosePack &pack : m_data.loosePacks)
            surplus += pack.fruit;
        if (surplus != 0)
            found << QString(surplus > 0 ? "%1 fruit came from nowhere" : "%1 fruit vanished").arg(std::abs(surplus));
    }

    void loads()
    {
        for (const Order &order : m_data.orders) {
            once("Order " + order.number);
            known(order.number, m_data.sites, order.site);
            known(order.number, m_data.markets, order.market);
        }
        for (const Load &load : m_data.loads) {
            once("Load " + load.number);
            for (const QString &pallet : load.pallets) {
                if (!m_seen.contains("Pallet " + pallet))
                    found << load.number + " carries the unknown " + pallet;
                if (!load.hasArrived)
                    once("On the loads, pallet " + pallet);
            }
        }
    }

    void binsAndUsers()
    {
        for (const FieldBin &bin : m_data.fieldBins) {
            once("Bin " + bin.number);
            known(bin.number, m_data.varieties, bin.variety);
            known(bin.number, m_data.sites, bin.site);
            if (!bin.place.room.isEmpty() && !m_seen.contains("Room " + bin.place.room))
                found << bin.number + " stands in the unknown room " + bin.place.room;
        }
        for (const User &user : m_data.users) {
            once("User " + user.userName);
            for (const QString &permission : user.permissions)
                if (!permissionNames().contains(permission))
                    found << user.userName + " may do the unknown " + permission;
        }
    }

    const SampleData &m_data;
    QSet<QString> m_seen;
};
}

Audit::Audit(std::function<void(SampleData &, QStringList &)> check)
{
    auditsOfAreas() << std::move(check);
}

QStringList SampleData::contradictions()
{
    QStringList all = Auditor(*this).found;
    for (const auto &check : std::as_const(auditsOfAreas()))
        check(*this, all);
    return all;
}
}
