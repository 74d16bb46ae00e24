#pragma once

#include "core/records/Record.h"

struct MasterdataDiaryEventStatus {
    RECORD(MasterdataDiaryEventStatus)
    enum MasterdataDiaryEventStatusIndex { Invalid = -1, Proposed = 1, Scheduled, InProgress, Completed };

    FIELD(int, DiaryEventStatusId)
    FIELD(QString, DiaryEventStatusName)

    /// White for a status that isn't known.
    static QString GetDiaryEventStatusColour(int status)
    {
        switch (status) {
        case Invalid:
            return "#CE2F30";
        case Proposed:
            return "#D2D5DC";
        case Scheduled:
            return "#b2ca0c";
        case InProgress:
            return "#F26623";
        case Completed:
            return "#26a146";
        default:
            return "#ffffff";
        }
    }
};
