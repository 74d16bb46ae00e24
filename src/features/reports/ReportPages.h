#pragma once

#include "core/pages/Page.h"

class PivotReportEngineBase;

/// The page ReportViewerView for this report. By its name alone it shows today's bins.
std::shared_ptr<Page> ReportViewerView(std::shared_ptr<PivotReportEngineBase> report);
