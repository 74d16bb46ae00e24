#pragma once

#include "masterdata/tables/MasterdataLocationRow.h"

/// The levels that a row has, where it names any: two or three.
namespace RowLevels
{
inline bool has(const MasterdataLocationRow &row, const QString &level)
{
    return level == row.Level1 || level == row.Level2 || (row.UseLevels != 1 && level == row.Level3);
}

/// "A, B or C".
inline QString inWords(const MasterdataLocationRow &row)
{
    if (row.UseLevels == 1)
        return row.Level1 + " or " + row.Level2;
    return row.Level1 + ", " + row.Level2 + " or " + (row.Level3.trimmed().isEmpty() ? "(empty)" : row.Level3);
}
}
