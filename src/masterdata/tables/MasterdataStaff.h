#pragma once

#include "database/Table.h"

struct MasterdataStaff {
    TABLE(MasterdataStaff)
    FIELD(int, StaffId)
    FIELD(QString, StaffFirstName)
    FIELD(QString, StaffLastName)
    FIELD(int, PersonId)
    FIELD(bool, Inactive)
    FIELD(QString, PayrollCode)

    Q_PROPERTY(QString FullName READ getFullName)
    QString getFullName() const { return StaffFirstName + ' ' + StaffLastName; }
    QString AsReadableCaption() const { return getFullName(); }
};
