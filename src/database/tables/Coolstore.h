/*
 * Gives a coolstore's number its code and description, without an AUTO_KEY.
 */
#pragma once

#include "database/Table.h"

struct Coolstore {
    TABLE(Coolstore)
    FIELD(int, CoolstoreID)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, CoolstoreDescription)
};
