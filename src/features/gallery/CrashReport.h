#pragma once

#include "core/records/DateTime.h"
#include "core/records/Record.h"

/// What the crash log has of one error.
struct CrashReport {
    RECORD(CrashReport)
    FIELD(DateTime, AppErrorTime)
    /// Version, device, site and what else was noted.
    FIELD(QString, DeviceInfo)
    FIELD(QString, Exception)
    /// The errors that led to it.
    FIELD(QString, StackTrace)

    /// The newest error from before this moment; nothing when the log has none.
    static std::optional<CrashReport> newestBefore(DateTime moment);
};
