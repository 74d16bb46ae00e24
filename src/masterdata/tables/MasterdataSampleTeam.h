#pragma once

#include "database/Table.h"

struct MasterdataSampleTeam {
    TABLE(MasterdataSampleTeam)
    FIELD(QString, SampleTeamID)
    FIELD(QString, TeamName)
};
