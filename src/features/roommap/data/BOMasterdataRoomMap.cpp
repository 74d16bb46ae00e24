/*
 * Fills the filter's lists from the masterdata tables. The public functions choose a table and a
 * column, and the templates at the top do the work: realRows drops placeholders, codesOfGroup
 * narrows to a material group, and sortedCodes collects one column and sorts it. Whole rows are
 * sorted by the query instead, and the Coded lists keep the order in which the rows arrive.
 */
#include "features/roommap/data/BOMasterdataRoomMap.h"

#include "database/Rows.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataDryMatter.h"
#include "masterdata/tables/MasterdataFruitGroup.h"
#include "masterdata/tables/MasterdataLoadoutPriority.h"
#include "masterdata/tables/MasterdataMaturityIndicator.h"
#include "masterdata/tables/MasterdataPackrun.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "masterdata/tables/MasterdataProductRestriction.h"
#include "masterdata/tables/MasterdataStackingConfiguration.h"
#include "masterdata/tables/MasterdataStoringCharacteristic.h"
#include "masterdata/tables/MasterdataVarietyGrowMethod.h"
#include "masterdata/tables/RoomMapInternalHold.h"
#include "masterdata/tables/RoomMapLabelIndicator.h"

#include <QCollator>

namespace
{
/// The server lists placeholders too, which have no number.
template <class Row> Rows<Row> realRows()
{
    return Rows<Row>().where(&Row::Id, FilterArguments::Is::More, 0);
}

// Sorts in memory because the collator follows the default locale. Duplicates stay; callers that
// want each code once pass the result to eachOnce.
template <class Row> QStringList sortedCodes(const Rows<Row> &rows, QString Row::*code = &Row::Code)
{
    QStringList codes;
    for (const Row &row : rows.list())
        codes << row.*code;
    std::ranges::stable_sort(codes, QCollator());
    return codes;
}

// The query sorts here, not a QCollator, so the order can differ from that of the code lists.
template <class Row> QList<Row> realRowsByCode()
{
    return realRows<Row>().orderBy(&Row::Code).list();
}

// The first row with an ID supplies its code and description, and later ones are skipped: IDs 2,
// 1, 2 give 2, 1.
template <class Row>
QList<BOMasterdataRoomMap::Coded> firstOfEach(
    const Rows<Row> &rows, int Row::*id, QString Row::*code, QString Row::*description)
{
    QList<BOMasterdataRoomMap::Coded> found;
    for (const Row &row : rows.list())
        if (std::ranges::count(found, row.*id, &BOMasterdataRoomMap::Coded::ID) == 0)
            found.append({row.*id, row.*code, row.*description});
    return found;
}

// Keeps the first of equal codes, so a sorted list stays sorted. Case counts: "ab" and "AB" both
// remain.
QStringList eachOnce(QStringList codes)
{
    codes.removeDuplicates();
    return codes;
}

// Groups can share a code, so the list across groups is thinned out: "A" in groups 1 and 2 appears
// once for groupId 0. Rows without a group above 0 are left out either way.
template <class Row> QStringList codesOfGroup(const Rows<Row> &rows, int groupId, QString Row::*code = &Row::Code)
{
    if (groupId > 0)
        return sortedCodes(rows.where(&Row::MaterialGroupId, groupId), code);
    return eachOnce(sortedCodes(rows.where(&Row::MaterialGroupId, FilterArguments::Is::More, 0), code));
}
}

// The blank entry is a single space, not an empty string. It is added after sorting, so it stays
// on top whatever the collator makes of it.
QStringList BOMasterdataRoomMap::GetFruitGroupForCombo(int materialGroupId, bool addBlankEntry)
{
    return (addBlankEntry ? QStringList{" "} : QStringList())
        + codesOfGroup(Rows<MasterdataFruitGroup>(), materialGroupId, &MasterdataFruitGroup::FruitGroup);
}

QStringList BOMasterdataRoomMap::GetBrandsForCombo(int materialGroupId)
{
    return codesOfGroup(realRows<MasterdataBrand>(), materialGroupId);
}

QStringList BOMasterdataRoomMap::GetPackStylesForCombo(int materialGroupId)
{
    return codesOfGroup(realRows<MasterdataPackStyle>(), materialGroupId);
}

QStringList BOMasterdataRoomMap::GetStackingConfigurationsForCombo(int materialGroupId)
{
    return codesOfGroup(realRows<MasterdataStackingConfiguration>(), materialGroupId);
}

QStringList BOMasterdataRoomMap::GetDryMattersForCombo()
{
    return eachOnce(sortedCodes(realRows<MasterdataDryMatter>()));
}

// Takes rows of any Id, whereas GetMasterdataMaturityIndicators takes those above 0.
QStringList BOMasterdataRoomMap::GetMaturityIndicatorsForCombo()
{
    return sortedCodes(Rows<MasterdataMaturityIndicator>());
}

QStringList BOMasterdataRoomMap::GetStoringCharacteristicForCombo()
{
    return sortedCodes(Rows<MasterdataStoringCharacteristic>());
}

QStringList BOMasterdataRoomMap::GetLOPForCombo()
{
    QStringList codes = eachOnce(sortedCodes(realRows<MasterdataLoadoutPriority>()));
    // The key is a pair, and false sorts before true, so numbers lead: "10", "2", "A" becomes "2",
    // "10", "A". Text that is no number gets the value 0 throughout, and the stable sort leaves it
    // in the collator's order.
    std::ranges::stable_sort(codes, {}, [](const QString &code) {
        bool isNumber = false;
        const int value = code.toInt(&isNumber);
        return std::pair(!isNumber, value);
    });
    return codes;
}

QStringList BOMasterdataRoomMap::GetMarketAccessForCombo()
{
    return sortedCodes(realRows<MasterdataProductRestriction>());
}

QStringList BOMasterdataRoomMap::GetLabellingIndicatorsForCombo()
{
    return sortedCodes(Rows<RoomMapLabelIndicator>());
}

QStringList BOMasterdataRoomMap::GetInternalHoldsForCombo()
{
    return sortedCodes(Rows<RoomMapInternalHold>());
}

QStringList BOMasterdataRoomMap::GetPackrunsForCombo()
{
    return sortedCodes(Rows<MasterdataPackrun>());
}

QList<MasterdataProductRestriction> BOMasterdataRoomMap::GetMasterdataProductRestrictions()
{
    return realRowsByCode<MasterdataProductRestriction>();
}

QList<MasterdataMaturityIndicator> BOMasterdataRoomMap::GetMasterdataMaturityIndicators()
{
    return realRowsByCode<MasterdataMaturityIndicator>();
}

QList<MasterdataStoringCharacteristic> BOMasterdataRoomMap::GetMasterdataStoringCharacteristics()
{
    return realRowsByCode<MasterdataStoringCharacteristic>();
}

QList<MasterdataLoadoutPriority> BOMasterdataRoomMap::GetMasterdataLoadoutPriorities()
{
    return realRowsByCode<MasterdataLoadoutPriority>();
}

QList<MasterdataPackStyle> BOMasterdataRoomMap::GetPackStyles()
{
    return realRowsByCode<MasterdataPackStyle>();
}

QList<MasterdataDryMatter> BOMasterdataRoomMap::GetDryMatters()
{
    return realRowsByCode<MasterdataDryMatter>();
}

QList<MasterdataStackingConfiguration> BOMasterdataRoomMap::GetStackingConfigurations()
{
    return realRowsByCode<MasterdataStackingConfiguration>();
}

// Sorted by VarGM rather than Code, so it can't go through realRowsByCode.
QList<MasterdataVarietyGrowMethod> BOMasterdataRoomMap::GetVarietyGrowMethods()
{
    return Rows<MasterdataVarietyGrowMethod>().orderBy(&MasterdataVarietyGrowMethod::VarGM).list();
}

// Several rows may carry the same growing method, so the method's own ID tells them apart, not the
// row's.
QList<BOMasterdataRoomMap::Coded> BOMasterdataRoomMap::GetDistinctGrowMethods()
{
    using Row = MasterdataVarietyGrowMethod;
    return firstOfEach(Rows<Row>(), &Row::GrowingMethodId, &Row::GrowingMethodCode, &Row::GrowingMethodDescription);
}

// The group must match exactly. Unlike in codesOfGroup, 0 doesn't stand for all groups here.
QList<BOMasterdataRoomMap::Coded> BOMasterdataRoomMap::GetDistinctFruitClasses(int materialGroupID)
{
    using Row = MasterdataFruitGroup;
    return firstOfEach(Rows<Row>().where(&Row::MaterialGroupId, materialGroupID), &Row::FruitClassId,
        &Row::FruitClassCode, &Row::FruitClassDescription);
}
