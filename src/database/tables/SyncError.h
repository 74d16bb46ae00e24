#pragma once

#include "core/BackendTypeEnum.h"
#include "database/Table.h"
#include "database/tables/SyncErrorTypeEnum.h"

/// A record of this device that failed to reach its back end.
struct SyncError {
    TABLE(SyncError)
    AUTO_KEY(SyncErrorId)
    FIELD(BackendTypeEnum::Value, BackendType)
    FIELD(QString, Module)
    FIELD(SyncErrorTypeEnum::Index, SyncErrorType)
    /// The record's key is a number or a text.
    OPTIONAL_FIELD(int, KeyNumeric)
    FIELD(QString, KeyText)
    FIELD(QString, Description)
    FIELD(DateTime, ErrorDateTime)
    FIELD(int, UserId)
    FIELD(QString, Message)
    /// The back end has another record in this one's place: `ConflictWith…` names it.
    FIELD(bool, IsConflict)
    OPTIONAL_FIELD(int, ConflictWithNumeric)
    FIELD(QString, ConflictWithText)

    QString AsReadableCaption() const;
};
