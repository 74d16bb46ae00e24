#include "features/reports/pivot/PivotReportViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"

PivotReportViewModel::PivotReportViewModel(std::shared_ptr<PivotReportEngineBase> report)
    : m_report(std::move(report))
{
    if (!m_report)
        return;
    setTitle(m_report->ReportTitle);
    setSubTitle(m_report->ReportSubtitle);
}

void PivotReportViewModel::Start()
{
    runAlone([this] { return OnViewReportAsync(); }, {.busy = "Loading report data.\nPlease wait ..."});
}

QCoro::Task<> PivotReportViewModel::OnViewReportAsync()
{
    QString failure;
    try {
        co_await fetchReport();
        co_return;
    } catch (const CustomException &) {
        throw;
    } catch (...) {
        failure = errorMessage(std::current_exception());
    }
    co_await Dialogs::instance().showError(failure, "Invalid selection", "Ok");
}

QCoro::Task<> PivotReportViewModel::fetchReport()
{
    if (!m_report)
        throw CustomException("Report engine not defined", "Report error");
    setPivotRowFields(m_report->GetPivotRowFields());
    setPivotData(co_await m_report->GetPivotDataAsync());
}
