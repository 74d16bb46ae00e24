#pragma once

#include "core/Record.h"

/// Where the server may stand: a Constants::eAPIType and what operators call it.
struct APITypeModel {
    RECORD(APITypeModel)
    FIELD(int, Id)
    FIELD(QString, Description)
};
