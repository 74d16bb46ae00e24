#pragma once

#include "database/Table.h"

/// A picker's barcode that was already counted for a bin.
struct ProcessedPickerBarcode {
    TABLE(ProcessedPickerBarcode)
    AUTO_KEY(Id)
    FIELD(QString, PickerBarcode)
    FIELD(QString, BinNumber)
};
