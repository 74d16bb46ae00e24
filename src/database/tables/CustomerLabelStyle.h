/*
 * Gives a customer label style's number its code and description; none is optional.
 */
#pragma once

#include "database/Table.h"

struct CustomerLabelStyle {
    TABLE(CustomerLabelStyle)
    FIELD(int, CustomerLabelStyleID)
    FIELD(QString, CustomerLabelStyleCode)
    FIELD(QString, CustomerLabelStyleDescription)
};
