#pragma once

#include "core/Record.h"

/// A prefix that tells sites apart.
struct SitePrefixModel {
    RECORD(SitePrefixModel)
    FIELD(int, Id)
    FIELD(QString, Description, QLatin1String(""))
};
