/*
 * Keeps a label printer's ServerId beside the row's own key, Id.
 */
#pragma once

#include "database/Table.h"

struct Label_Printers {
    TABLE(Label_Printers)
    AUTO_KEY(Id)
    FIELD(int, ServerId)
    FIELD(QString, PrinterName)
    FIELD(QString, PrinterJob)
    FIELD(int, PrinterValue)
};
