#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/reports/pivot/PivotReportEngineBase.h"

/// Runs a report once, when its page appears.
class PivotReportViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, SubTitle, Scope::Page)
    PROPERTY(QStringList, PivotRowFields, Scope::Page)
    OPTIONAL_PROPERTY(PivotTable<int>, PivotData, Scope::Page)

public:
    explicit PivotReportViewModel(std::shared_ptr<PivotReportEngineBase> report);
    void Start() override;

private:
    QCoro::Task<> OnViewReportAsync();
    QCoro::Task<> fetchReport();

    const std::shared_ptr<PivotReportEngineBase> m_report;
};
