#pragma once

#include "packhouse/SampleData.h"

namespace practice
{
/// The books of the radidar yard: `data.own<RadidarBook>()`. Whatever is counted is counted from the sleeves.
struct RadidarBook {
    struct Orchard {
        int id = 0;
        QString kpin, name, variety, region;
        /// Where the wood of a source orchard is meant to go; a receiving one has none.
        QString destination{};

        bool isSource() const { return !destination.isEmpty(); }
    };
    struct Wood {
        QString number, description;
    };
    struct Bin {
        QString number;
        int budsPerSleeve = 25, maxSleeves = 40;
        Place place{};
        QDate received = inDays(-2);
    };
    /// One that has left the store still names its bin, to which a return brings it back.
    struct Sleeve {
        static constexpr auto InStore = "IS", LoadedOut = "LO", CaneLoss = "CL";

        QString number, kpin, material;
        QString bin{}, status{}; ///< both empty until it is scanned in
        QDate harvested = inDays(-4), packed = inDays(-3);
        QString receiver{}, collectedBy{}; ///< of a loadout
    };

    QList<Coded> varieties;
    QList<Orchard> orchards;
    QList<Wood> materials;
    QList<Bin> bins;
    QList<Sleeve> sleeves;

    // These refuse what isn't there.
    Bin &bin(const QString &number);
    Sleeve &sleeve(const QString &number);
    const Orchard &orchard(const QString &kpin) const;
    const Wood &material(const QString &number) const;

    /// Whatever their status.
    QList<Sleeve> sleevesOf(const QString &binNumber) const;
    int count(const QString &binNumber, const char *status = Sleeve::InStore) const;
};
}
