#pragma once

#include "core/pages/Page.h"
#include "features/gallery/CrashReport.h"

/// Shows support the last error that was logged before the client was started this time.
class CrashesReportPage : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// An empty one when there is none.
    Q_PROPERTY(CrashReport ReportModel READ report CONSTANT)
    Q_PROPERTY(bool HasReport READ hasReport CONSTANT)

public:
    explicit CrashesReportPage(std::optional<CrashReport> report);

    CrashReport report() const { return m_report.value_or(CrashReport()); }
    bool hasReport() const { return m_report.has_value(); }
    /// As JSON; "null" when there is none.
    Q_INVOKABLE void CopyToClipboard() const;

private:
    std::optional<CrashReport> m_report;
};
