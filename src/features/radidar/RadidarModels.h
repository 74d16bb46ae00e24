#pragma once

#include "server/records/RadidarRecords.h"

/// Bins and sleeves are told apart by the length of their numbers alone.
namespace RadidarNumber
{
inline bool isBin(const QString &text)
{
    return text.size() == 8;
}
inline bool isSleeve(const QString &text)
{
    return text.size() == 10;
}
/// A sleeve's that was cut short: no bin's is that long.
inline bool isCutSleeve(const QString &text)
{
    return text.size() == 9;
}
inline QString tidied(const QString &text)
{
    return text.trimmed().toUpper();
}
}

/// The server's codes for what has become of a sleeve, and for the transaction that makes it so.
namespace SleeveStatus
{
constexpr auto InStore = "IS";
constexpr auto Loadout = "LO";
constexpr auto CaneLoss = "CL";
constexpr auto Return = "RT";
}

/// An orchard; a KPIN is its code.
struct MasterdataKPIN {
    RECORD(MasterdataKPIN)
    FIELD(int, Id)
    FIELD(QString, Code)
    /// "1234 - Smith (Gold)"
    FIELD(QString, Description)
    FIELD(QString, VarietyCode)
    FIELD(QString, RegionDescription)
    /// The description without the variety.
    FIELD(QString, AdjustedDescription)
    /// A code; only source orchards have one.
    FIELD(QString, RadidarDestination)
};

struct RadidarMaterial {
    RECORD(RadidarMaterial)
    FIELD(int, Id)
    FIELD(QString, Description)
    FIELD(QString, MaterialNumber)
};

/// Where the wood of a source orchard is meant to go.
struct RadidarDestination {
    /// What "PF" is called differs from page to page.
    static constexpr auto PfOnScanIn = "ZOD";
    static constexpr auto PfOnEnquiryAndPrinting = "RVH";

    int Id = 0;
    QString Code;
    QString Description;

    static QList<RadidarDestination> all(const QString &nameOfPf);
    /// Nothing for an unknown code.
    static std::optional<QString> nameOf(const QString &code, const QString &nameOfPf);
};

/// How many sleeves of one orchard there are in a bin or a list.
struct KpinSmy {
    RECORD(KpinSmy)
    FIELD(QString, Kpin)
    FIELD(int, Count)
};

struct BWKPinCounts {
    RECORD(BWKPinCounts)
    FIELD(QString, KPin)
    FIELD(int, InstoreCount)
    FIELD(int, LoadedOutCount)
    FIELD(int, CaneLossCount)
    FIELD(int, BudInstoreCount)
    FIELD(int, BudLoadedOutCount)
    FIELD(int, BudCaneLossCount)
};

/// A bin as the enquiry and the move show it.
struct BWBinModel {
    RECORD(BWBinModel)
    FIELD(QString, BinNumber)
    FIELD(QString, MaterialNumber)
    FIELD(QString, MaterialMnemonic)
    FIELD(DateTime, ReceiptDate)
    FIELD(DateTime, EarliestHarvestDate)
    /// Empty for a bin that has no such date.
    FIELD(QString, EarliestHarvestDateString)
    LIST_FIELD(wire::RadidarSleeveModel, Sleeves)
    LIST_FIELD(BWKPinCounts, KPinCounts)
    /// Buds in one sleeve.
    FIELD(int, SleeveBudCount)
    FIELD(QString, VarietyCode)
    FIELD(QString, RegionDescription)
    FIELD(QString, LocationRoom)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationLevel)

    Q_PROPERTY(QString FullLocation READ getFullLocation)
    /// "R1-A-3-2", also where the row is called "R1A".
    QString getFullLocation() const;

    static BWBinModel of(const wire::RadidarBinModel &bin);
};
