/*
 * Collects the attributes offered when packs and pallets are reworked, as many flat lists in one
 * container. Much of it is codes tied to a material group, and nine of the list types are aliases
 * of GroupedCode. Types with further fields are declared on their own, and Brand comes from
 * MasterdataRows.h. MaterialGroupID is text in some types and an int in others, so filtering by
 * group needs a conversion that suits the list.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Attributes that packs and pallets can be given.
namespace wire
{
/// A code that belongs to a material group.
struct GroupedCode {
    // The aliases are one type to the compiler: a Marketer can be passed where a Plant is expected
    // without an error, and functions cannot be overloaded on them. A field added here appears in
    // the lists of the nine aliases.
    PLAIN_RECORD(GroupedCode)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};

struct PackManufacturer {
    PLAIN_RECORD(PackManufacturer)
    FIELD(int, PackManufacturerID)
    FIELD(QString, PackManufacturerCode)
    FIELD(QString, PackManufacturerDescription)
    FIELD(int, RuruvaziIntegrationID)
};

// Has no material group, as PackManufacturer has none, so neither list can be filtered by group.
struct MarketHold {
    PLAIN_RECORD(MarketHold)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, ProductRestrictionDescription)
};

using Marketer = GroupedCode;

// Adds CoolstoreCode to the fields of GroupedCode, so a team can be narrowed down by coolstore as
// well as by material group.
struct ReworkTeam {
    PLAIN_RECORD(ReworkTeam)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, MaterialGroupID)
};

using SubBrand = GroupedCode;

/// A brand that may go with this class and marketer.
struct ValidBrand {
    // A row is one permitted combination, and a brand may appear in several. Match class and
    // marketer on the same row: with rows for class 1 with marketer A and class 2 with marketer B,
    // a search that checks them separately would wrongly accept class 1 with B.
    PLAIN_RECORD(ValidBrand)
    FIELD(QString, Validbrand)
    FIELD(QString, Code)
    FIELD(QString, FruitClass)
    FIELD(QString, Marketer)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};

using CustomerLabel = GroupedCode;
using PackLabel = GroupedCode;

struct LabelIndicator {
    PLAIN_RECORD(LabelIndicator)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(qint64, ProduceId)
    FIELD(QString, ProduceCode)
    FIELD(QString, MaterialGroupID)
};

using PackIndicator = GroupedCode;
using TrialPackIndicator = GroupedCode;
using Plant = GroupedCode;
using ConditioningIndicator = GroupedCode;
using TemperatureIndicator = GroupedCode;

// LossCodeId is a qint64, as ProduceId of LabelIndicator is; storing either in an int could cut
// off large values.
struct FruitLossCode {
    PLAIN_RECORD(FruitLossCode)
    FIELD(qint64, LossCodeId)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};

// Has a Category in place of a code or number, so a reason is identified by its texts.
struct FruitLossReason {
    PLAIN_RECORD(FruitLossReason)
    FIELD(QString, Category)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};

// MaterialGroupID is an int here and in PackTransferReason, but text in GroupedCode. Group 7 is
// the number 7 in the one and "7" in the other, so convert before comparing.
struct PalletBase {
    PLAIN_RECORD(PalletBase)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroup)
    FIELD(int, Colour)
};

struct PackTransferReason {
    PLAIN_RECORD(PackTransferReason)
    FIELD(int, PackTransferReasonId)
    FIELD(QString, PackTransferReasonCode)
    FIELD(QString, PackTransferReasonDescription)
    FIELD(int, MaterialGroupID)
};

// The list fields name types and aliases declared above or in MasterdataRows.h, so a new row type
// has to be declared before this record.
struct MasterdataReworkModel {
    PLAIN_RECORD(MasterdataReworkModel)
    LIST_FIELD(wire::PackManufacturer, PackManufacturers)
    LIST_FIELD(wire::MarketHold, MarketHolds)
    LIST_FIELD(wire::Marketer, Marketers)
    LIST_FIELD(wire::ReworkTeam, ReworkTeams)
    LIST_FIELD(wire::Brand, Brands)
    LIST_FIELD(wire::SubBrand, SubBrands)
    LIST_FIELD(wire::ValidBrand, ValidBrands)
    LIST_FIELD(wire::CustomerLabel, CustomerLabels)
    LIST_FIELD(wire::PackLabel, PackLabels)
    LIST_FIELD(wire::LabelIndicator, LabelIndicators)
    LIST_FIELD(wire::PackIndicator, PackIndicators)
    LIST_FIELD(wire::TrialPackIndicator, TrialPackIndicators)
    LIST_FIELD(wire::Plant, Plants)
    LIST_FIELD(wire::ConditioningIndicator, ConditioningIndicators)
    LIST_FIELD(wire::TemperatureIndicator, TemperatureIndicators)
    LIST_FIELD(wire::FruitLossCode, FruitLossCodes)
    LIST_FIELD(wire::FruitLossReason, FruitLossReasons)
    LIST_FIELD(wire::PalletBase, PalletBases)
    LIST_FIELD(wire::PackTransferReason, PackTransferReasons)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
