#pragma once

#include "core/Record.h"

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
            return QStringLiteral("#CE2F30");
        case Proposed:
            return QStringLiteral("#D2D5DC");
        case Scheduled:
            return QStringLiteral("#b2ca0c");
        case InProgress:
            return QStringLiteral("#F26623");
        case Completed:
            return QStringLiteral("#26a146");
        default:
            return QStringLiteral("#ffffff");
        }
    }
};
