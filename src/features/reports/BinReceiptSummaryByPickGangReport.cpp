/*
 * Fetches today's bin receipts from the server, copies them into the report's own records and sums
 * the bins in the background into a table of dockets against gangs. GetPivotDataAsync drives this
 * and gives back an empty optional when there is no summary or the counting throws.
 */
#include "features/reports/BinReceiptSummaryByPickGangReport.h"

#include "core/dialogs/TellOperator.h"
#include "server/Ask.h"
#include "server/clients/BinReceiptClient.h"

#include <QtNumeric>

namespace
{
/// Its fields head the columns.
struct DocketLot {
    PLAIN_RECORD(DocketLot)
    FIELD(QString, DocketNo)
    FIELD(QString, TruckCo)
    FIELD(QString, BinLot)
};

// A sum beyond the range of int throws instead of wrapping, and GetPivotDataAsync tells the
// operator.
int binsIn(const QList<BinReceiptReportModel> &lines)
{
    int sum = 0;
    for (const BinReceiptReportModel &line : lines)
        if (qAddOverflow(sum, line.BinQty, &sum))
            throw Exception("The server reports more bins than can be counted.");
    return sum;
}

PivotTable<int> byDocketAndGang(const QList<BinReceiptReportModel> &lines)
{
    // Lines alike in docket, company, lot and gang share a cell: 12 and 8 bins show as 20.
    return GetPivotTableBuilder(lines, binsIn)
        .SetRow([](const BinReceiptReportModel &line) {
            return DocketLot{line.DocketNumber, line.TruckCo, line.BinLot};
        })
        .SetColumn(&BinReceiptReportModel::PickGangCode)
        .Build();
}
}

BinReceiptSummaryByPickGangReport::BinReceiptSummaryByPickGangReport()
{
    ReportTitle = "Bin ReceiptSummary by Picking Gang";
    ReportSubtitle = "Details collected for " + DateTime::now().format("D");
}

QCoro::Task<std::optional<QList<BinReceiptReportModel>>> BinReceiptSummaryByPickGangReport::GetReportDataAsync()
{
    // Read once, so that both ends of the range belong to the same day even around midnight.
    const DateTime today = DateTime::today();
    const auto summary
        = co_await ask(BinReceiptClient().GetBinReceiptSummaryAsync({.StartDate = today, .EndDate = today.addDays(1)}),
            {.title = "Error"}, Judge::ByResult);
    if (summary.outcome == Verdict::Refused)
        recordFailure(std::make_exception_ptr(Exception(summary.message)));
    if (!summary)
        co_return std::nullopt;

    QList<BinReceiptReportModel> lines;
    // Values go in by position. Four neighbours are strings, so reordering the fields of
    // BinReceiptReportModel would still compile but mix up the columns.
    for (const wire::BinReceiptSummaryModel &line : summary->Data)
        lines.append(
            {line.PickDate, line.DocketNumber, line.TruckingCompany, line.BinLot, line.PickGangCode, line.BinQty});
    co_return lines;
}

QCoro::Task<std::optional<PivotTable<int>>> BinReceiptSummaryByPickGangReport::GetPivotDataAsync()
{
    const auto lines = co_await GetReportDataAsync();
    if (!lines)
        co_return std::nullopt;
    // A catch block can't contain co_await, so the exception is kept here and told after it.
    std::exception_ptr error;
    try {
        co_return co_await inBackground([lines = *lines] { return byDocketAndGang(lines); });
    } catch (...) {
        error = std::current_exception();
    }
    co_await tellOperator(error, "Error");
    co_return std::nullopt;
}
