#pragma once

#include "packhouse/stock/Catalogue.h"
#include "packhouse/stock/Room.h"

#include <QDateTime>

namespace practice
{
/// Samples are dated from the day on which the packhouse starts, so that they never grow old.
inline QDate inDays(int days)
{
    return QDate::currentDate().addDays(days);
}

/// Codes of the catalogue's markets and internal holds.
struct Holds {
    QStringList market{}, internal{}, blocked{};

    bool isEmpty() const { return market.isEmpty() && internal.isEmpty() && blocked.isEmpty(); }
};

/// The fruit of one packrun on a pallet. Its holds and dates are its own: the pallet's don't follow them.
struct GrowerLine {
    int id = 0;
    QString packrun;
    int fruit = 0; ///< all of it, in whole packs or not
    QString checkStatus{}; ///< "P" passed, "F" failed, empty when it was never checked
    Holds holds{};
    QDate packed{}, okUntil{}, checked{};
    QString dryMatter{};
};

/// A label on a pack. It belongs to the line of its packrun; the fruit is counted there, so a line without fruit can
/// still have packs, and one with fruit can lack them.
struct Pack {
    int id = 0;
    QString number; ///< 14 digits
    int sequence = 0;
    QString packrun;
    bool deleted = false;
};

/// A pack that is on no pallet: fresh from the grader with its fruit, or only a label so far.
struct LoosePack : Pack {
    Material material;
    int fruit = 0;
};

/// As it stands a pallet passes every check: in store at the harbour, cleared, in date, free of holds and orders.
struct Pallet {
    enum Owner { Coolstore, Packhouse };
    enum Loading { NotLoaded, Preloaded, Loaded, Gone };

    QString number; ///< eight digits; a bin with the fruit of several growers is a pallet with letters in it
    Material material{};
    QString site = "HARB";
    Place place{};
    Owner owner = Coolstore;
    QString status = "Instore"; ///< "Packing" and "Carded" come before that; abroad there are others
    bool isCleared = true;
    Loading loading = NotLoaded;
    QString order{};
    bool isPreAllocated = false; ///< to its order, rather than allocated
    Holds holds{};
    QDate packed = inDays(-30);
    QDate okUntil = inDays(60);
    QString dryMatter = "Y";
    QString customerLabel = "PLAIN", packLabel = "STD", packIndicator = "P";
    QString plant = "1000", marketer = "HFM";
    QString subBrand{}, conditioningIndicator{}, trialIndicator{}, temperatureIndicator{};
    QString maturityIndicator = "M2", storingCharacteristic = "KB", protocol = "STD";
    int loadoutPriority = 3;
    QString facility = "HILL"; ///< the site that packed it
    QString reference{}, note{}, note2{};
    QString repackStatus{}, reworkReasons{}, tag{};
    QString rejectLabel{}; ///< what the fruit in a bin is good for
    QDateTime located{}; ///< when it was put into its place
    int id = 0; ///< given by addPallet()
    QList<GrowerLine> lines{};
    QList<Pack> packs{};

    bool isBin() const;
    int fruit() const;
    /// Of all its fruit: a pack may hold that of two lines.
    int wholePacks() const;
    int wholePacks(const GrowerLine &line) const;
    int looseFruit(const GrowerLine &line) const;
    bool isFull() const { return fruit() >= material.fruitPerPallet(); }
    /// "F" when a line failed its check, "P" when all passed, else empty.
    QString checkStatus() const;

    GrowerLine *line(int id) { return findIn(lines, &GrowerLine::id, id); }
    GrowerLine *line(const QString &packrun) { return findIn(lines, &GrowerLine::packrun, packrun); }
    Pack *pack(const QString &number) { return findIn(packs, &Pack::number, number); }
};
}
