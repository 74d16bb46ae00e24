#pragma once

#include <QStringList>

namespace practice
{
/// Where something stands. What isn't known is empty, or column 0.
struct Place {
    QString room, row;
    int column = 0;
    QString level{};

    /// "C1-A-2-1", as far as it is known.
    QString inWords() const;
    bool operator==(const Place &) const = default;
};

struct Row {
    QString code;
    int positions = 0; ///< none in a bulk row
    QStringList levels{}; ///< the codes of up to three, from the floor; none in a bulk row
    /// Pallets stand on each other as they come, two high, and nobody notes on which level.
    bool isStacked = false;
};

struct Room {
    enum Layout { I, Z, N, U = 4, C };
    enum Inventory { Pallets, Bins, Mixed };
    enum Type { Undefined, Precooler, Coolstore, Repack, Marshalling };

    QString code;
    QString name = "Room " + code;
    QString site = "HARB";
    QList<Row> rows{{"A", 10, {"1", "2", "3"}}};
    Layout layout = I;
    Inventory inventory = Mixed;
    Type type = Coolstore;
    QString storageMethod = "AIR";
    bool isWarm = false;
    int id = 0; ///< given by addRoom()

    /// Whether a pallet can stand there. A place need not say more than its row has, nor name a row where all are bulk.
    bool holds(const Place &place) const;
    int columns() const;
    QStringList levels() const;
};
}
