#pragma once

#include "core/records/Record.h"

/// What kind of rework is booked. Each screen lists its own; the server gets the Id.
struct RepackType {
    RECORD(RepackType)
    FIELD(int, Id)
    FIELD(QString, Description)

    QString ToString() const { return QString::number(Id) + " - " + Description; }
};
