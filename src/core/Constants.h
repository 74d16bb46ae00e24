#pragma once

#include "core/records/DateTime.h"

#include <QObject>

/// Values that the server, the local database and many pages share. EnumNames.h turns the members of the enumerations
/// into texts and back.
namespace Constants
{
/// Stands for "no date", as the first moment of the year 1 does.
inline constexpr DateTime EmptyDateValue(766'643 * DateTime::TicksPerDay);

/// When a location is saved.
struct eSaveMethod {
    Q_GADGET
    Q_CLASSINFO("None", "None")
    Q_CLASSINFO("ItemScanned", "Item scanned")
    Q_CLASSINFO("RoomScanned", "Room scanned")
    Q_CLASSINFO("RowScanned", "Row scanned")
    Q_CLASSINFO("ColumnScanned", "Column scanned")
    Q_CLASSINFO("LevelScanned", "Level scanned")
    Q_CLASSINFO("All", "All")

public:
    enum Value : int { None = -1, ItemScanned, RoomScanned, RowScanned, ColumnScanned, LevelScanned, All };
    Q_ENUM(Value)
};

struct eLocationMethod {
    Q_GADGET
    Q_CLASSINFO("ScanPalletFirst", "Scan a Pallet then the Location")
    Q_CLASSINFO("ScanLocationFirst", "Scan the Location then the Pallet")

public:
    enum Value : int { ScanPalletFirst, ScanLocationFirst };
    Q_ENUM(Value)
};

/// How much of a location a mission or container takes.
struct eSaveOnType {
    Q_GADGET
    Q_CLASSINFO("None", "None")
    Q_CLASSINFO("Room", "Room")
    Q_CLASSINFO("RoomRow", "Room & Row")
    Q_CLASSINFO("RoomRowColumnHeight", "Room, Row, Column & Height")

public:
    enum Value : int { None, Room, RoomRow, RoomRowColumnHeight };
    Q_ENUM(Value)
};

struct SitePrefix {
    Q_GADGET
    Q_CLASSINFO("None", " ")
    Q_CLASSINFO("CS", "CS")
    Q_CLASSINFO("PC", "PC")

public:
    enum Value : int { None, CS, PC };
    Q_ENUM(Value)
};

/// Where the server stands.
struct eAPIType {
    Q_GADGET
    Q_CLASSINFO("OnSite", "On Site")
    Q_CLASSINFO("OffSite", "Off Site")

public:
    enum Value : int { OnSite, OffSite };
    Q_ENUM(Value)
};

struct LanguageEnum {
    Q_GADGET
    Q_CLASSINFO("en", "English")
    Q_CLASSINFO("fr", "Français")
    Q_CLASSINFO("it", "Italiano")
    Q_CLASSINFO("ja", "日本語")
    Q_CLASSINFO("ko", "한국어")

public:
    enum Value : int { en, fr, it, ja, ko };
    Q_ENUM(Value)
};

struct GeneralPrinter {
    Q_GADGET
    Q_CLASSINFO("CharterPrinter", "Loadout Printer - Charters")
    Q_CLASSINFO("TransferPrinter", "Transfer Printer")
    Q_CLASSINFO("PalletCardPrinter", "Pallet Card Printer")
    Q_CLASSINFO("ContainerPrinter", "Loadout Printer - Containers")

public:
    enum Value : int { CharterPrinter, TransferPrinter, PalletCardPrinter, ContainerPrinter };
    Q_ENUM(Value)
};

struct LabelPrinter {
    Q_GADGET
    Q_CLASSINFO("EANLabel", "EAN Label")
    Q_CLASSINFO("CornerBoardLabel", "Corner Board Label")
    Q_CLASSINFO("GrowerSummaryLabel", "Grower Summary Label")
    Q_CLASSINFO("BaseLabel", "Base Label")

public:
    enum Value : int { EANLabel, CornerBoardLabel, GrowerSummaryLabel, BaseLabel };
    Q_ENUM(Value)
};

struct TruckingCompanyRole {
    Q_GADGET

public:
    enum Value : int { Undefined, Bins, Pallets, Packaging };
    Q_ENUM(Value)
};

struct PackhouseTypeEnum {
    Q_GADGET

public:
    enum Value : int { Packhouse, Coolstore };
    Q_ENUM(Value)
};

struct PalletFullness {
    Q_GADGET

public:
    enum Value : int { None = -1, Part, Full };
    Q_ENUM(Value)
};

struct PickingMode {
    Q_GADGET

public:
    enum Value : int { PickByPercentage, PickByUnits };
    Q_ENUM(Value)
};

struct eFruitLossCodes {
    Q_GADGET

public:
    enum Value : int { N };
    Q_ENUM(Value)
};

/// The kinds of fruit samples.
struct eSampleTypeIndex {
    Q_GADGET

public:
    enum Value : int {
        Packing = 2,
        RejectAnalysis,
        PostPacking,
        PackrunPackSample_TouchScreen = 20,
        PackrunRejectAnalysis_TouchScreen = 22
    };
    Q_ENUM(Value)
};
}

/// Whether a date stands for "none".
inline bool IsEmpty(const DateTime &date)
{
    return date.isDefault() || date == Constants::EmptyDateValue;
}
