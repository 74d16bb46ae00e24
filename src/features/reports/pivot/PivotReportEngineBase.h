#pragma once

#include "features/reports/pivot/PivotTable.h"

#include <QCoroTask>

/// Makes one report for the ReportViewerView.
class PivotReportEngineBase
{
public:
    virtual ~PivotReportEngineBase() = default;

    QString ReportTitle = "Title - Pivot Report Engine Base";
    QString ReportSubtitle = "Subtitle - Pivot Report Engine Base";

    /// Nothing after a failure that the engine has told itself.
    virtual QCoro::Task<std::optional<PivotTable<int>>> GetPivotDataAsync() = 0;
    /// The fields of the rows' key that are shown, from the left. None means all.
    virtual QStringList GetPivotRowFields() const = 0;
};
