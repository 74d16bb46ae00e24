/*
 * Gives a customer label type's number its code and description; none is optional.
 */
#pragma once

#include "database/Table.h"

struct CustomerLabelType {
    TABLE(CustomerLabelType)
    FIELD(int, CustomerLabelTypeID)
    FIELD(QString, CustomerLabelTypeCode)
    FIELD(QString, CustomerLabelTypeDescription)
};
