/*
 * Books field bins as tipped or scanned for a packrun, lists them and takes bookings back. Tipping
 * and scanning follow the same rules and differ only in the list they keep, so three functions
 * make the handlers for both, given a pointer to the list in BinTips. These handlers first find
 * the run through scheduledRun, which also checks the packing schedule. A client starts with the
 * packruns of its grader, whose answer holds the run, schedule and batch ids that the other
 * requests must send back.
 */
#include "packhouse/areas/BinReceipt.h"
#include "packhouse/areas/bins/FieldBins.h"
#include "packhouse/Route.h"

using namespace practice;

namespace
{
using TipBook = QList<BinTips::Tip> BinTips::*;

// The sample bins and the list of packruns both take their day from here, so that they agree.
QDate pickDayOfRuns()
{
    return inDays(-3);
}

/// A run and the seven bins of its lot; so many of them are tipped and scanned already. More of the lot may be
/// received.
void addTipRun(SampleData &data, int grader, int place, const QStringList &batches, int begun)
{
    // The ids all grow from the lot. Grader 1 and place 2 give lot 2912, run id 2912, packrun
    // 29121, schedule 3412 and batch ids 29121 and 29122. The place also picks the grower, so
    // there must be at least as many growers as places.
    BinTips &books = data.own<BinTips>();
    const QString lot = QString("29%1%2").arg(grader).arg(place);
    TipRun run{lot.toInt(), grader, lot, data.growers[place - 1].code, 7};
    for (const QString &code : batches)
        run.batches << TipRun::Batch{run.id * 10 + int(run.batches.size()) + 1, code};
    // The book stores a copy, so the batches have to be filled in before this.
    books.runs << run;
    data.packruns << Packrun{run.packrun(), run.grower};
    data.own<BinReceipts>().lots << lot;

    for (int card = 1; card <= run.allocatedBins; ++card) {
        const QString number = lot + QString::number(card).rightJustified(6, '0');
        data.fieldBins << FieldBin{.number = number,
            .docket = "290001",
            .lot = lot.toInt(),
            .site = data.sites[grader - 1].code,
            .grower = run.grower,
            .picked = pickDayOfRuns()};
        if (card > begun)
            continue;
        // The tips start yesterday at 8:00 and come 90 seconds apart: card 1 at 8:01:30, card 2 at
        // 8:03:00. A run without batches gives the empty batch with id 0.
        const BinTips::Tip tip{
            number, run.id, run.batches.value(0), inDays(-1).startOfDay().addSecs(28800 + card * 90)};
        // A bin that is begun stands in both lists, so both listings have something to show from
        // the start.
        books.tipped << tip;
        books.scanned << tip;
    }
}

// The schedule id must be the run's id plus 500, so run 2912 is found only together with schedule
// 3412. The reference points into the book and holds only while no run is added or removed.
const TipRun &scheduledRun(int id, const QString &schedule, SampleData &data)
{
    const TipRun &run = need(findIn(data.own<BinTips>().runs, &TipRun::id, id), "Packrun does not exist.");
    if (schedule.toInt() != run.scheduleId())
        refuse("The packrun is not on this packing schedule.");
    return run;
}

/// The newest first.
Json binsOfRun(const TipRun &run, TipBook book, SampleData &data)
{
    // This is a copy, so filtering and reversing it leave the booking order in the book alone.
    QList<BinTips::Tip> tips = data.own<BinTips>().*book;
    tips.removeIf([&](const BinTips::Tip &tip) { return tip.run != run.id; });
    std::ranges::reverse(tips);
    // The bin of a tip is looked up without a check, so a field bin must stay in data.fieldBins as
    // long as a tip names it.
    return Json::array(tips, [&](const BinTips::Tip &tip) {
        return Json::object({{"palletNumber", tip.bin}, {"tippedDate", tip.time},
            {"status", book == &BinTips::tipped ? "Tipped" : "Scanned"}, {"productionBatchID", tip.batch.id},
            {"pickDate", data.fieldBin(tip.bin)->picked.startOfDay()}, {"batchCode", tip.batch.code}});
    });
}

Route::Handler listsTips(TipBook book)
{
    // The handler outlives this call, so it has to capture the list pointer by value. The body of
    // the request is the bare run id; the schedule comes as a named value.
    return [book](const Request &request, SampleData &data) {
        const TipRun &run = scheduledRun(request.json().toInt(), request["scheduleItemID"], data);
        return Json::object({{"result", true}, {"errorMessage", ""}, {"tippedBins", binsOfRun(run, book, data)}});
    };
}

// Every check comes before the first change, so a refused bin is neither booked nor moved. The
// answer is the run's list with the new bin on top.
Route::Handler booksTip(TipBook book)
{
    return [book](const Request &request, SampleData &data) {
        const TipRun &run = scheduledRun(request["packrunID"].toInt(), request["packScheduleID"], data);
        const QString number = request["binNumber"];
        FieldBin &bin = need(data.fieldBin(number), "Bin " + number + " does not exist.");
        const TipRun::Batch *batch = findIn(run.batches, &TipRun::Batch::id, request["batchID"].toInt());
        QList<BinTips::Tip> &tips = data.own<BinTips>().*book;
        // Grader and site share one number, so both values are held against the run's grader.
        if (request["graderID"].toInt() != run.grader || request["siteID"].toInt() != run.grader)
            refuse("The packrun is not on this grader.");
        // A batch id of -1 means that no batch was chosen and is accepted for any run; the tip
        // then holds the empty batch. Other ids must belong to this run.
        if (!batch && request["batchID"] != "-1")
            refuse("The batch is not of this packrun.");
        if (bin.lot != run.lot.toInt())
            refuse("Bin " + number + " is not of bin lot " + run.lot + '.');
        if (idOf(data.sites, bin.site) != run.grader)
            refuse("Bin " + number + " is at another site.");
        // Only the list being booked is searched, but across its runs. A bin that has been scanned
        // can therefore still be tipped, while a second tip is refused.
        if (findIn(tips, &BinTips::Tip::bin, number))
            refuse("Bin " + number + " has already been tipped.");
        tips << BinTips::Tip{number, run.id, batch ? *batch : TipRun::Batch()};
        bin.place = {}; // it has been fetched to the grader
        return Json::object({{"result", true}, {"errorMessage", ""}, {"data", binsOfRun(run, book, data)}});
    };
}

Route::Handler takesTipBack(TipBook book)
{
    return [book](const Request &request, SampleData &data) {
        const TipRun &run = scheduledRun(request["packrunID"].toInt(), request["packScheduleID"], data);
        const QString number = request["binNumber"];
        const auto isIt = [&](const BinTips::Tip &tip) { return tip.bin == number && tip.run == run.id; };
        // The bin must have been booked on this very run. Only the one list changes: a bin that
        // also stands in the other still counts as emptied in BinTips. Its place, cleared by the
        // booking, stays empty.
        if ((data.own<BinTips>().*book).removeIf(isIt) == 0)
            refuse("Bin " + number + " has not been tipped on this packrun.");
        return Json::object({{"result", true}, {"errorMessage", ""}});
    };
}
}

static const Samples tipSamples([](SampleData &data) {
    // Each site gets one run with nothing tipped, one with two batches and two bins tipped, and
    // one without batches and one bin tipped.
    for (int grader = 1; grader <= data.sites.size(); ++grader) {
        addTipRun(data, grader, 1, {"A"}, 0);
        addTipRun(data, grader, 2, {"A", "B"}, 2);
        addTipRun(data, grader, 3, {}, 1);
    }
});

static const Route packrunsToTip(
    "POST", "/api/v4/BinTip/GetPackrunBatches", [](const Request &request, SampleData &data) {
        QList<TipRun> runs = data.own<BinTips>().runs;
        // The grader comes twice, as a named value and as the bare body. If the two differ, no run
        // is left and both lists are empty.
        runs.removeIf([&](const TipRun &run) {
            return run.grader != request["graderID"].toInt() || run.grader != request.json().toInt();
        });
        // The batches of the runs are joined into one flat list, and productionRunID leads back to
        // the run. Starting from an empty array keeps the answer a list when there are no batches.
        Json batches = Json::raw("[]");
        for (const TipRun &run : std::as_const(runs))
            batches = batches + Json::array(run.batches, [&](const TipRun::Batch &batch) {
                return Json::object(
                    {{"id", batch.id}, {"description", "Batch " + batch.code}, {"productionRunID", run.id}});
            });
        const auto describe = [&](const TipRun &run) {
            const Grower &grower = *findIn(data.growers, &Grower::code, run.grower);
            return Json::object({{"id", run.id}, {"packrunDescription", run.packrun()}, {"binLot", run.lot},
                {"varietyCode", "HW"}, {"allocatedBins", run.allocatedBins}, {"packingScheduleID", run.scheduleId()},
                {"harvestAreaDescription", grower.code + '/' + grower.maturityArea}, {"growingSiteName", grower.name},
                {"pickDate", QDateTime(pickDayOfRuns(), QTime(13, 30))}});
        };
        return Json::object(
            {{"result", true}, {"errorMessage", ""}, {"packruns", Json::array(runs, describe)}, {"batches", batches}});
    });

static const Route tippedBins("POST", "/api/v4/BinTip/GetBinsTippedForPackrun", listsTips(&BinTips::tipped));
static const Route scannedBins("POST", "/api/v4/BinTip/GetBinsScannedForPackrun", listsTips(&BinTips::scanned));
static const Booking tipBin("POST", "/api/v4/BinTip/TipBin", booksTip(&BinTips::tipped));
static const Booking scanBin("POST", "/api/v4/BinTip/ScanBin", booksTip(&BinTips::scanned));
static const Booking unTipBin("POST", "/api/v4/BinTip/UnTipBin", takesTipBack(&BinTips::tipped));
static const Booking unScanBin("POST", "/api/v4/BinTip/UnScanBin", takesTipBack(&BinTips::scanned));
