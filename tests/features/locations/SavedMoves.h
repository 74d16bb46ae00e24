#pragma once

#include "locations/BOLocationTransaction.h"

/// "10000001 C1-A-2-1" for each move that was saved on the device, the oldest first.
inline QStringList saved()
{
    QStringList all;
    for (const auto &move : Rows<LocationTransactionHistory>().list())
        all << QString("%1 %2-%3-%4-%5").arg(move.ItemNumber, move.Room, move.Row).arg(move.Column).arg(move.Height);
    return all;
}
