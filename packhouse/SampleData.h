#pragma once

#include "packhouse/stock/Pallet.h"

#include <QJsonValue>
#include <QMap>

#include <any>
#include <chrono>
#include <deque>
#include <functional>
#include <map>
#include <typeindex>

namespace practice
{
/// A back end that the server offers, with the sites it serves.
struct Backend {
    QString name;
    QStringList sites;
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

/// A bin of fruit as it came from the orchard.
struct FieldBin {
    QString number;
    QString variety = "HW";
    QString docket{};
    int lot = 0;
    Place place{};
    QString site = "HARB", grower = "G101";
    QString type = "WOOD", storageMethod = "CA", pickingGang{};
    QDate picked = inDays(-3);
    QDateTime moved = inDays(-2).startOfDay().addSecs(9 * 3600);
};

struct Order {
    struct Line {
        QString material;
        int pallets = 0, packs = 0;
    };
    QString number;
    QString market = "EU";
    QString site = "HARB", materialGroup = "ZOVEVA";
    QList<Line> lines{};
    QString ship = "Southern Star", destination = "Rotterdam";
    QDate loadBy = inDays(7);
    bool isOpen = true;
    int id = 0; ///< given by addOrder()
};

/// Pallets that leave together: an envelope, a container, a transfer. Truck, signatures and the like are its area's.
struct Load {
    QString number;
    QString order{};
    QStringList pallets{};
    bool hasArrived = false; ///< its pallets are free for another load
};

/// Paper that nobody sees.
struct Print {
    QString document; ///< "pallet card", "base label", …
    QString subject; ///< the number of the pallet, envelope or whatever it is about
    QString printer{}; ///< a printer group's id, or a path
    QStringList packs{};
    int copies = 1;
};

/// A request that was accepted.
struct JournalEntry {
    QString path, userName;
    QJsonValue body;
    QMap<QString, QString> parameters;
};

/// What a new pallet gets of one packrun: `{"10011", 5, 7}` is five packs, and a part pack of seven fruit.
struct Fill {
    QString packrun;
    int packs = 0, fruit = 0;
    QString checkStatus{};
    Holds holds{};
    int deletedPacks = 0; ///< after the others
};

/// What the packhouse knows at first and what clients have made of it since: one stock, from which every area answers.
/// An area adds to it with Samples, and keeps what nobody else needs by own<T>().
class SampleData : public Catalogue
{
public:
    SampleData();

    // What is added to these four leaves pointers to the others good.
    std::deque<Pallet> pallets;
    std::deque<Room> rooms;
    std::deque<Order> orders;
    std::deque<Load> loads;
    QList<LoosePack> loosePacks;
    QList<FieldBin> fieldBins;
    /// Whoever takes fruit out of the stock or brings new fruit in notes it here. The makers below do.
    int fruitLost = 0, fruitCreated = 0;

    QStringList otherNumbers; ///< of samples in the areas' own books
    QList<Print> prints;
    QList<JournalEntry> journal;

    QList<Backend> backends;
    QList<User> users;
    QMap<QString, QString> appSettings, globalSettings; ///< what devices are told to be set to
    std::chrono::seconds tokenLifetime = std::chrono::hours(8); ///< of the next sign-ins; negative: already over

    /// `addPallet({.number = "14000001", .status = "Carded"}, {{"10011", 5}, {"10021", 2, 7}})`. Without a number it
    /// gets a new one. Its packs have the sequence 1, 2, … and numbers that end in it: 14000001000001, 14000001000002.
    Pallet &addPallet(Pallet pallet = {}, const QList<Fill> &fills = {});
    /// Brings new fruit and its packs onto a pallet, as a line of their own.
    GrowerLine &addLine(Pallet &pallet, const Fill &fill);
    /// A pack on no pallet, with a new sequence; without a number it gets a new one.
    LoosePack &addLoosePack(const QString &packrun, const Material &material, int fruit, const QString &number = {});
    Room &addRoom(Room room);
    Order &addOrder(Order order);
    /// No pallet, line, pack or anything else has had it.
    int newId() { return ++m_lastId; }

    // None when there is none
    Pallet *pallet(const QString &number) { return findIn(pallets, &Pallet::number, number); }
    Pallet *palletOfPack(const QString &packNumber); ///< deleted or not
    LoosePack *loosePack(const QString &number) { return findIn(loosePacks, &Pack::number, number); }
    FieldBin *fieldBin(const QString &number) { return findIn(fieldBins, &FieldBin::number, number); }
    Room *room(const QString &code) { return findIn(rooms, &Room::code, code); }
    Order *order(const QString &number) { return findIn(orders, &Order::number, number); }
    Load *load(const QString &number) { return findIn(loads, &Load::number, number); }
    Load *loadOf(const QString &palletNumber); ///< that hasn't arrived
    User *user(const QString &userName) { return findIn(users, &User::userName, userName); }

    // These refuse what the catalogue lacks.
    Material material(const QString &number) const;
    const MaterialGroup &materialGroup(const QString &code) const;
    const Produce &produceOf(const MaterialGroup &group) const;
    const Grower &growerOf(const QString &packrun) const;

    /// The bodies of the accepted requests for one path, in their order.
    QList<QJsonValue> booked(const QString &path) const;

    /// What one area alone remembers, made on first use: `data.own<Dockets>()`.
    template <class T> T &own()
    {
        std::any &own = m_own[typeid(T)];
        if (!own.has_value())
            own = T();
        return *std::any_cast<T>(&own);
    }

    /// What doesn't fit together: fruit that came from nowhere or vanished, a pack in two places, a pallet on two
    /// loads or in a room that isn't there, and whatever an area's Audit finds.
    QStringList contradictions();

private:
    std::map<std::type_index, std::any> m_own;
    int m_lastId = 0, m_lastPallet = 0, m_lastLoosePack = 0;
};

/// An area's samples, in every packhouse as soon as they stand in a file. They may count on the catalogue, the rooms
/// and the orders that all share, but not on the samples of another area.
///
///     static const Samples samples([](SampleData &data) { data.addPallet({"14000001"}, {{"10011", 5}}); });
struct Samples {
    explicit Samples(std::function<void(SampleData &)> add);
};

/// What must agree in an area's own books: it adds a sentence for each thing that doesn't.
struct Audit {
    explicit Audit(std::function<void(SampleData &, QStringList &contradictions)> check);
};
}
