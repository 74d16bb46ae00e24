#pragma once

#include <QStringList>

struct MasterdataDryMatter;
struct MasterdataLoadoutPriority;
struct MasterdataMaturityIndicator;
struct MasterdataPackStyle;
struct MasterdataProductRestriction;
struct MasterdataStackingConfiguration;
struct MasterdataStoringCharacteristic;
struct MasterdataVarietyGrowMethod;

/// The codes that the room map's filter offers, in the order of the device's language. With a material group above 0
/// they are its own; else those of all groups, each once.
namespace BOMasterdataRoomMap
{
QStringList GetFruitGroupForCombo(int materialGroupId, bool addBlankEntry);
QStringList GetBrandsForCombo(int materialGroupId);
QStringList GetPackStylesForCombo(int materialGroupId);
QStringList GetStackingConfigurationsForCombo(int materialGroupId);
QStringList GetDryMattersForCombo();
QStringList GetMaturityIndicatorsForCombo();
QStringList GetStoringCharacteristicForCombo();
/// By their value; those that are no numbers come last.
QStringList GetLOPForCombo();
QStringList GetMarketAccessForCombo();
QStringList GetLabellingIndicatorsForCombo();
QStringList GetInternalHoldsForCombo();
QStringList GetPackrunsForCombo();

// Whole rows, by code and without the placeholders.
QList<MasterdataProductRestriction> GetMasterdataProductRestrictions();
QList<MasterdataMaturityIndicator> GetMasterdataMaturityIndicators();
QList<MasterdataStoringCharacteristic> GetMasterdataStoringCharacteristics();
QList<MasterdataLoadoutPriority> GetMasterdataLoadoutPriorities();
QList<MasterdataPackStyle> GetPackStyles();
QList<MasterdataDryMatter> GetDryMatters();
QList<MasterdataStackingConfiguration> GetStackingConfigurations();
QList<MasterdataVarietyGrowMethod> GetVarietyGrowMethods();

/// A grow method or a class of fruit. Each comes once, in the order of the download.
struct Coded {
    int ID = 0;
    QString Code, Description;
};
QList<Coded> GetDistinctGrowMethods();
QList<Coded> GetDistinctFruitClasses(int materialGroupID);
}
