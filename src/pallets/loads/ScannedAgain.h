#pragma once

#include "core/dialogs/Dialogs.h"

/// Whether a pallet that was scanned once more is to leave the list.
inline QCoro::Task<bool> confirmRemovingPallet(const QString &number)
{
    return Dialogs::instance().confirm(
        "Pallet " + number + " has already been scanned, do you wish to remove?", "Validation Failed");
}
