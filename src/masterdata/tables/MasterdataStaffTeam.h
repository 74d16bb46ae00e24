#pragma once

#include "database/Table.h"

/// Who is in which team.
struct MasterdataStaffTeam {
    TABLE(MasterdataStaffTeam)
    FIELD(int, StaffId)
    FIELD(int, TeamId)
};
