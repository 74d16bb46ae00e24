#pragma once

#include "core/records/Record.h"

/// A prefix that tells sites apart.
struct SitePrefixModel {
    RECORD(SitePrefixModel)
    FIELD(int, Id)
    FIELD(QString, Description, "")
};
