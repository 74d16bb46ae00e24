#pragma once

#include <QObject>

/// What kind of record failed to reach its back end, as the operator reads it.
struct SyncErrorTypeEnum {
    Q_GADGET
    Q_CLASSINFO("None", "None")
    Q_CLASSINFO("GrowIndividualTimesheet", "Timesheet")
    Q_CLASSINFO("QualityAssessment", "Assessment")
    Q_CLASSINFO("GrowDiaryEvents", "Diary Events")

public:
    enum Index { None, GrowIndividualTimesheet, QualityAssessment, GrowDiaryEvents };
    Q_ENUM(Index)
};
