#pragma once

#include "device/CrashLog.h"

/// The one call of every failure handler: records an error, never throws and never waits. Safe from any thread.
struct Crashes {
    using Properties = CrashLog::Properties;

    static void TrackError(const std::exception &error, const Properties &properties = {})
    {
        CrashLog::Append(error, properties);
    }
    static void TrackError(const std::exception_ptr &error, const Properties &properties = {})
    {
        CrashLog::Append(error, properties);
    }
};
