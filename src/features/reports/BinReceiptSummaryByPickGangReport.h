#pragma once

#include "features/reports/pivot/PivotReportEngineBase.h"

/// So many bins of one lot, picked by one gang, that came on one docket.
struct BinReceiptReportModel {
    /// When they were picked.
    DateTime DocketDate;
    QString DocketNumber;
    QString TruckCo;
    QString BinLot;
    QString PickGangCode;
    int BinQty = 0;
};

/// Today's bins: a row for each docket, trucking company and lot, a column for each picking gang.
class BinReceiptSummaryByPickGangReport : public PivotReportEngineBase
{
public:
    BinReceiptSummaryByPickGangReport();

    QCoro::Task<std::optional<PivotTable<int>>> GetPivotDataAsync() override;
    QStringList GetPivotRowFields() const override { return {}; }

private:
    /// Nothing after a failure, which is recorded and told.
    static QCoro::Task<std::optional<QList<BinReceiptReportModel>>> GetReportDataAsync();
};
