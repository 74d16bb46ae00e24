#pragma once

#include "database/Table.h"

struct MasterdataAdditionalTimesheetField {
    TABLE(MasterdataAdditionalTimesheetField)
    enum QuantitySourceIndex { None = 1, Manual, Rows, BinsDirect, BinsApportioned };
    enum TeamReconciliationCalculationMethodIndex { Regular = 1, AverageByLocation };

    FIELD(int, AdditionalTimesheetFieldId)
    FIELD(bool, BonusMissedWorkTime)
    FIELD(bool, MissedHoursReason)
    FIELD(bool, UsesDiscretionaryBonus1)
    FIELD(QString, DiscretionaryBonus1Name)
    FIELD(bool, UsesDiscretionaryBonus2)
    FIELD(QString, DiscretionaryBonus2Name)
    FIELD(bool, UsesDiscretionaryBonus3)
    FIELD(QString, DiscretionaryBonus3Name)
    FIELD(bool, ShowForTeamTimesheet)
    /// QuantitySourceIndex.
    FIELD(int, QuantitySource)
    /// TeamReconciliationCalculationMethodIndex.
    FIELD(int, TeamReconciliationCalculationMethodId)

    /// Whether a team's timesheet asks for the pick; not without a record.
    static bool ShowPickForTeamTimesheet(const std::optional<MasterdataAdditionalTimesheetField> &field)
    {
        return field && field->ShowForTeamTimesheet
            && (field->QuantitySource == BinsDirect || field->QuantitySource == BinsApportioned)
            && field->TeamReconciliationCalculationMethodId == AverageByLocation;
    }
};
