#pragma once

#include <QString>

/// For pages on which a scan never takes the place of the pallet that is worked on: the operator sees and hears that it
/// didn't. Says nothing of that pallet's own label.
void tellOfHeldPallet(const QString &held, const QString &scanned);
