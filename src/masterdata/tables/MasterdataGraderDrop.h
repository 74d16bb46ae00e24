#pragma once

#include "database/Table.h"

/// The outlets of each grader.
struct MasterdataGraderDrop {
    TABLE(MasterdataGraderDrop)
    FIELD(int, ID)
    FIELD(QString, Description)
    FIELD(QString, Code)
    FIELD(int, GraderID)
};
