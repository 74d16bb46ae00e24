#pragma once

#include <QStringList>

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
}
