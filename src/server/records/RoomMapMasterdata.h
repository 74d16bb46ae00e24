/*
 * Gathers the lists to choose from into MasterdataRoomMapModel; the other types are the rows of
 * those lists. Codes, descriptions and ids are repeated in each row, so a row can be shown without
 * looking up another. Some lists share one row type through an alias.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Codes by which the room map filters pallets.
namespace wire
{
// A row stands for a pair, so a variety grown in two ways takes two rows and VarietyCode alone
// doesn't identify one.
struct VarietyGrowMethod {
    PLAIN_RECORD(VarietyGrowMethod)
    FIELD(QString, VarGM) ///< both codes in one
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(QString, GrowingMethodCode)
    FIELD(QString, GrowingMethodDescription)
    FIELD(QString, ProduceCode)
    FIELD(int, VarietyID)
    FIELD(int, GrowingMethodID)
    FIELD(int, ProduceID)
};

// PackStyle is an alias of this type, so a field added here turns up in both lists.
struct StackingConfiguration {
    PLAIN_RECORD(StackingConfiguration)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, MaterialGroupId)
};

using PackStyle = StackingConfiguration;

// GetRoomStatusRequest takes priorities as ints, so Code, being text, can't go into its list as it
// stands.
struct LoadoutPriority {
    PLAIN_RECORD(LoadoutPriority)
    FIELD(int, Id)
    FIELD(QString, Code)
};

using StoringCharacteristic = CodedRow;
using MaturityIndicator = CodedRow;

struct ProductRestriction {
    PLAIN_RECORD(ProductRestriction)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, TypeCode)
    FIELD(int, TypeID)
};

// Variety, fruit class and growing method all belong to the group, so compare more than one of
// their codes to find a row.
struct FruitGroup {
    PLAIN_RECORD(FruitGroup)
    FIELD(QString, FruitGroupCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(QString, FruitClassCode)
    FIELD(QString, FruitClassDescription)
    FIELD(QString, GrowingMethodCode)
    FIELD(QString, GrowingMethodDescription)
    FIELD(QString, ProduceCode)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, VarietyID)
    FIELD(int, FruitClassID)
    FIELD(int, GrowingMethodID)
    FIELD(int, ProduceID)
    FIELD(int, MaterialGroupID)
};

struct DryMatter {
    PLAIN_RECORD(DryMatter)
    FIELD(int, Id)
    FIELD(int, VireloID) ///< the coolstore system's own identifier
    FIELD(QString, Code)
    FIELD(QString, Description)
};

struct LabellingIndicator {
    PLAIN_RECORD(LabellingIndicator)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, MaterialGroupID)
    FIELD(int, BrandID)
    FIELD(QString, BrandCode)
};

using InternalHold = CodedRow;

// Lists with a shared row type, such as StackingConfigurations and PackStyles, can be swapped
// without the compiler noticing.
struct MasterdataRoomMapModel {
    PLAIN_RECORD(MasterdataRoomMapModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
    LIST_FIELD(wire::VarietyGrowMethod, VarietyGrowMethods)
    LIST_FIELD(wire::StackingConfiguration, StackingConfigurations)
    LIST_FIELD(wire::PackStyle, PackStyles)
    LIST_FIELD(wire::LoadoutPriority, LoadoutPriorities)
    LIST_FIELD(wire::StoringCharacteristic, StoringCharacteristics)
    LIST_FIELD(wire::MaturityIndicator, MaturityIndicators)
    LIST_FIELD(wire::ProductRestriction, ProductRestrictions)
    LIST_FIELD(wire::FruitGroup, FruitGroups)
    LIST_FIELD(wire::Brand, Brands)
    LIST_FIELD(wire::DryMatter, DryMatters)
    LIST_FIELD(wire::LabellingIndicator, LabellingIndicators)
    LIST_FIELD(wire::InternalHold, InternalHolds)
};
}
