#include "features/gallery/CrashReport.h"

#include "device/CrashLog.h"

#include <limits>

namespace
{
std::optional<CrashReport> readReport(const QString &entry)
{
    const QString frame = "===== ";
    const QString header = entry.section("\r\n", 0, 0);
    if (!header.startsWith(frame))
        return std::nullopt;
    const QString told = header.sliced(frame.size()).section(" =====", 0, -2);
    const std::optional<DateTime> time = DateTime::fromString(told.section(" | ", 0, 0), "yyyy-MM-dd HH:mm:ss");
    if (!time)
        return std::nullopt;
    return CrashReport{*time, told.section(" | ", 1), entry.section("\r\n", 1, 1), entry.section("\r\n", 2).trimmed()};
}
}

std::optional<CrashReport> CrashReport::newestBefore(DateTime moment)
{
    const QString log = CrashLog::ReadForDisplay(std::numeric_limits<int>::max());
    for (const QString &entry : CrashLog::SplitEntries(log))
        if (const std::optional<CrashReport> report = readReport(entry); report && report->AppErrorTime < moment)
            return report;
    return std::nullopt;
}
