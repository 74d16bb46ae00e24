#pragma once

#include <QString>

// The two pictures of a MaterialControl, for what an enquiry says of a pallet.

inline QString fullnessImage(int palletFullness)
{
    return palletFullness == 1 ? "full.png" : "part.png";
}

/// Absent for a pallet whose packs were never validated.
inline QString packStatusImage(const QString &packValidationResult)
{
    const QString result = packValidationResult.toLower();
    if (result.isEmpty() || result == u"none")
        return {};
    if (result == u"valid")
        return "full.png";
    return result == u"warning" ? "warning_info.png" : "part.png";
}
