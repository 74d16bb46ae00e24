/*
 * Gives an importer's number its code and description, without an AUTO_KEY.
 */
#pragma once

#include "database/Table.h"

struct Importer {
    TABLE(Importer)
    FIELD(int, ImporterID)
    FIELD(QString, ImporterCode)
    FIELD(QString, ImporterDescription)
};
