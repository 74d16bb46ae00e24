#pragma once

#include <QString>

/// What the card on a field bin says: ten characters, of which the first four are the lot.
namespace FieldBinNumber
{
inline constexpr int Length = 10;

inline QString lotOf(const QString &number)
{
    return number.left(4);
}
}
