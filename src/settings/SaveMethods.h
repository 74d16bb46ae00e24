#pragma once

#include "settings/Settings.h"

/// Which entry saves a location: values of SaveMethodType.
namespace SaveMethods
{
inline bool isPalletFirst()
{
    return Settings::LocationMethod() == LocationMethodIndex::PalletFirst;
}

/// Those that suit the order in which item and place are scanned.
inline QList<int> offered(bool palletFirst = isPalletFirst())
{
    if (!palletFirst)
        return {SaveMethodType::ItemScanned};
    return {SaveMethodType::Room, SaveMethodType::Row, SaveMethodType::Column, SaveMethodType::Level};
}

/// The stored one, or the first that is offered: the setting may be from before the order of scanning changed.
inline int inForce(bool palletFirst = isPalletFirst())
{
    const QList<int> methods = offered(palletFirst);
    return methods.contains(Settings::SaveMethod()) ? Settings::SaveMethod() : methods.first();
}
}
