/*
 * Gives a packhouse's number its code and description, without an AUTO_KEY.
 */
#pragma once

#include "database/Table.h"

struct Packhouse {
    TABLE(Packhouse)
    FIELD(int, PackhouseID)
    FIELD(QString, PackhouseCode)
    FIELD(QString, PackhouseDescription)
};
