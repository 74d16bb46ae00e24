/*
 * Registers the report pages and a tile through static objects, and wraps a pivot report in its
 * view model and page. The tile names its page by text, which must stay equal to the name in the
 * page's entry.
 */
#include "features/reports/ReportPages.h"

#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/reports/BinReceiptSummaryByPickGangReport.h"
#include "features/reports/pdf/PdfViewerViewModel.h"
#include "features/reports/pivot/PivotReportViewModel.h"
#include "server/records/PermissionTypeEnum.h"

std::shared_ptr<Page> ReportViewerView(std::shared_ptr<PivotReportEngineBase> report)
{
    return std::make_shared<WorkPage>(
        "ReportViewerView", std::make_shared<PivotReportViewModel>(std::move(report)), WorkPage::Options(), QString());
}

// Ignores the parameters and makes a new report on each call, so pages share no report.
static const PageEntry reportViewer("ReportViewerView",
    [](const QVariantMap &) { return ReportViewerView(std::make_shared<BinReceiptSummaryByPickGangReport>()); });
static const TileEntry binReceiptSummaryTile(PermissionTypeEnum::BinReceiptSummaryReport, {.page = "ReportViewerView"});

static const PageEntry pdfViewer = workPage<PdfViewerViewModel>("PdfWebViewPage");
