/*
 * Receives truck dockets of field bins, either straight at a site or sent ahead to the central
 * list, where a site later claims them. A request is first read into a TruckDocket and its lot
 * counts are compared with its bins; only then is anything stored. Receipt at a site puts each new
 * bin into both the shared fieldBins and the received books, and these two must stay in step.
 * Sending ahead and claiming touch the central list alone, so those bins are not yet in stock. The
 * books are shared by the routes through data.own<BinReceipts>().
 */
#include "packhouse/areas/BinReceipt.h"

#include "packhouse/Route.h"

#include <QJsonArray>
#include <QJsonObject>

using namespace practice;

namespace
{
// Text that is missing or not an ISO date gives an invalid moment, not an error.
QDateTime momentIn(const QJsonValue &text)
{
    return QDateTime::fromString(text.toString(), Qt::ISODate);
}

int binsOfLot(const TruckDocket &docket, const QString &lot)
{
    return int(std::ranges::count(docket.bins, lot, &TruckDocket::Bin::lot));
}

/// What the site's and the central request name alike.
TruckDocket docketIn(const QJsonValue &header, const Request &request)
{
    // Fields missing from the request become empty, 0 or false here and do not fall back on the
    // defaults of TruckDocket. Site, trucking company, produce and bins are named differently in
    // the two requests, so the callers fill them in.
    return {.number = header["docketNumber"].toString(),
        .sentBy = request.user->userName,
        .received = momentIn(header["receiptDateTime"]),
        .expectedBins = header["expectedBins"].toInt(),
        .comments = header["comments"].toString(),
        .problemNote = header["problemLoadNote"].toString(),
        .isProblemLoad = header["problemLoad"].toBool(),
        .isLastLoad = header["lastLoad"].toBool()};
}

/// Refuses a docket whose lots count other bins than it has.
void addLots(TruckDocket &docket, const QJsonArray &lots)
{
    // The sum shows up bins whose lot has no line. With two bins of 1700, one of 1701 and a single
    // line "1700, 2", that line agrees, but 2 is not 3 and the docket is refused.
    int counted = 0;
    for (const QJsonValue &lot : lots) {
        const QString code = lot["binLot"].toString();
        if (lot["binCount"].toInt() != binsOfLot(docket, code))
            refuse("The count of bin lot " + code + " does not match its bins.");
        counted += lot["binCount"].toInt();
        // Going through a variant accepts the temperature as a number or as text: 14.5 and "14.5"
        // are both kept as "14.5".
        docket.lots << TruckDocket::Lot{code, lot["binTemperature"].toVariant().toString(), lot["endOfMA"].toBool()};
    }
    if (docket.bins.isEmpty() || counted != docket.bins.size())
        refuse("Docket " + docket.number + " needs bins, and a line for each of their lots.");
}

TruckDocket docketInBundle(const Request &request)
{
    // Only the first docket of the bundle is read, and all bins of the bundle are taken to be its
    // own.
    const QJsonValue bundle = request.json()["data"], header = bundle["dockets"][0];
    TruckDocket docket = docketIn(header, request);
    docket.site = header["site"].toString();
    docket.truckingCompany = header["truckingCompany"].toString();
    docket.produce = request.json()["produce"].toString();
    docket.temperatures = {header["tempMin"].toString(), header["tempAvg"].toString(), header["tempMax"].toString()};
    // The bins keep the order of the request; receiveAtSite counts on that when it looks up their
    // rooms by index.
    for (const QJsonValue &bin : bundle["bins"].toArray())
        docket.bins << TruckDocket::Bin{bin["binNumber"].toString(), bin["binLot"].toString(),
            bin["pickingGang"].toString(), bin["binType"].toString(), bin["storageMethod"].toString(),
            momentIn(bin["pickDate"]).date()};
    // Has to follow the bins, because it counts them.
    addLots(docket, bundle["binLotSmys"].toArray());
    return docket;
}

void checkAtTheGate(const TruckDocket &docket, SampleData &data)
{
    need(findIn(data.sites, &Site::code, docket.site), "Site " + docket.site + " does not exist.");
    // Unknown lots are collected first, so that one refusal names them all. Nothing has been
    // stored at this point.
    QStringList unknown;
    for (const TruckDocket::Lot &lot : docket.lots)
        if (!data.own<BinReceipts>().lots.contains(lot.code))
            unknown << "Bin lot " + lot.code + " does not exist.";
    if (!unknown.isEmpty())
        refuse("The docket was not receipted.\r\n" + unknown.join("\r\n"));
}

void putIntoStock(const TruckDocket &docket, const TruckDocket::Bin &bin, const Place &place, SampleData &data)
{
    const QString unknownProduce = "Produce " + docket.produce + " does not exist.";
    // The request names no variety, so the bin gets one that belongs to the docket's produce. If
    // there is none, need() refuses before the bin is added. As the produce is the same for the
    // whole docket, that happens at its first new bin, before anything is stored.
    data.fieldBins << FieldBin{.number = bin.number,
        .variety = need(findIn(data.varieties, &Variety::produce, docket.produce), unknownProduce).code,
        .docket = docket.number,
        .lot = bin.lot.toInt(),
        .place = place,
        .site = docket.site,
        .type = bin.type,
        .storageMethod = bin.storageMethod,
        .pickingGang = bin.gang,
        .picked = bin.picked,
        .moved = docket.received};
}

/// Enters a bin, and with the first one its lot and its docket.
void enterInBooks(const TruckDocket &sent, const TruckDocket::Bin &bin, BinReceipts &books)
{
    // When bins are added to a known docket, its header stays as first received; only bins and
    // lots grow.
    TruckDocket *docket = findIn(books.received, &TruckDocket::number, sent.number);
    if (!docket) {
        docket = &books.received.emplaceBack(sent);
        // The header is copied but the bins are not, since some may have been refused. They come
        // in one by one: of three sent with one refused, two end up here.
        docket->bins.clear();
        docket->lots.clear();
    }
    docket->bins << bin;
    // The result is dereferenced at once, so the sent docket must have a line for the bin's lot.
    // The line keeps the temperature as sent, while counts are worked out anew from the bins.
    if (!findIn(docket->lots, &TruckDocket::Lot::code, bin.lot))
        docket->lots << *findIn(sent.lots, &TruckDocket::Lot::code, bin.lot);
}

Json centralAnswer(const TruckDocket &docket)
{
    // Bin ids count from 1 within one answer and are not stored, so they can't be used to find a
    // bin later.
    int id = 0;
    const auto bin = [&](const TruckDocket::Bin &bin) {
        return Json::object({{"binReceiptBinID", ++id}, {"binLot", bin.lot}, {"binNumber", bin.number},
            {"binTypeCode", bin.type}, {"pickGangCode", bin.gang}, {"pickDate", bin.picked.startOfDay()},
            {"storageMethodCode", bin.storageMethod}});
    };
    const auto lot = [&](const TruckDocket::Lot &lot) {
        // The temperature is kept as text but sent as a bare number; an empty one becomes 0.
        return Json::object(
            {{"binLot", lot.code}, {"endOfMA", lot.isEndOfMA}, {"binCount", binsOfLot(docket, lot.code)},
                {"binTemperature", Json::raw(QByteArray::number(lot.temperature.toDouble()))}});
    };
    // A docket counts as claimed as soon as processedBy is filled, and until then the receiving
    // site is left empty.
    const bool isProcessed = !docket.processedBy.isEmpty();
    return Json::object({{"result", true}, {"errorMessage", ""},
        {"data",
            Json::object({{"docketNumber", docket.number}, {"proposedSiteCode", docket.site},
                {"receivingSiteCode", isProcessed ? docket.site : QString()}, {"processed", isProcessed},
                {"truckingCompanyCode", docket.truckingCompany}, {"produceCode", docket.produce},
                {"receiptDateTime", docket.received}, {"expectedBins", docket.expectedBins},
                {"comments", docket.comments}, {"problemLoad", docket.isProblemLoad},
                {"problemLoadNote", docket.problemNote}, {"lastLoad", docket.isLastLoad}, {"sentBy", docket.sentBy},
                {"bins", Json::array(docket.bins, bin)}, {"summary", Json::array(docket.lots, lot)}})}});
}

// Returns the docket in the central list itself, not a copy, so that claimDocket can write to it.
// A docket that is already claimed is refused with the name of its holder, even when it is only
// being looked at.
TruckDocket &unclaimedDocket(const QString &number, SampleData &data)
{
    TruckDocket &docket = need(
        findIn(data.own<BinReceipts>().central, &TruckDocket::number, number), "Docket " + number + " does not exist.");
    if (!docket.processedBy.isEmpty())
        refuse("Docket " + number + " has already been processed by " + docket.processedBy + '.');
    return docket;
}

/// A line for each lot, gang and day of picking.
Json summaryOf(const TruckDocket &docket)
{
    // The map groups and sorts at once, by lot, then gang, then day. Sample docket 170011 gives
    // two lines: two bins of 1700 picked by G1, and one of 1701 picked by G2.
    std::map<std::tuple<QString, QString, QDate>, int> counts;
    for (const TruckDocket::Bin &bin : docket.bins)
        ++counts[{bin.lot, bin.gang, bin.picked}];
    return Json::array(counts, [&](const auto &line) {
        const auto &[lot, gang, picked] = line.first;
        return Json::object({{"docketNumber", docket.number}, {"truckingCompany", docket.truckingCompany},
            {"binLot", lot}, {"pickGangCode", gang}, {"sentBy", docket.sentBy}, {"pickDate", picked.startOfDay()},
            {"binQty", line.second}});
    });
}
}

static const Samples receiptSamples([](SampleData &data) {
    BinReceipts &books = data.own<BinReceipts>();
    books.lots << "1700"
               << "1701"
               << "1702";
    const TruckDocket earlier{.number = "170001",
        .bins = {{.number = "1700000001", .picked = inDays(-20)}},
        .lots = {{"1700"}},
        .received = inDays(-20).startOfDay()};
    books.received << earlier;
    // Put into stock by hand as well, because the received books and fieldBins have to hold the
    // same bins.
    putIntoStock(earlier, earlier.bins.first(), {}, data);

    // The lots of these bins come from the first four digits of their numbers, and expectedBins
    // becomes 3 from the size of the list.
    books.central << TruckDocket{.number = "170011",
        .bins = {{"1700000011"}, {"1700000012"}, {.number = "1701000013", .gang = "G2", .type = "PLAS"}},
        .lots = {{"1700", "14.5"}, {"1701", "15", true}},
        .comments = "From the river block"};
    books.central << TruckDocket{.number = "170012", .bins = {{"1700000014"}}, .lots = {{"1700"}}, .site = "GONE"};
    books.central << TruckDocket{.number = "170013",
        .bins = {{.number = "1700000015", .picked = inDays(-8)}},
        .lots = {{"1700"}},
        .received = inDays(-7).startOfDay()};
    data.otherNumbers << "170001"
                      << "170011"
                      << "170012"
                      << "170013"
                      << "1700000011"
                      << "1700000012"
                      << "1701000013";
});

static const Booking receiveAtSite("POST", "/api/v4/BinReceipt", [](const Request &request, SampleData &data) {
    BinReceipts &books = data.own<BinReceipts>();
    const TruckDocket docket = docketInBundle(request);
    checkAtTheGate(docket, data);
    // A docket number may come again only if the client says that it wants to append; otherwise
    // the question goes back to it before any bin is touched.
    if (findIn(books.received, &TruckDocket::number, docket.number)
        && !request.json()["appendBinsToExistingLoad"].toBool())
        refuse("** Docket " + docket.number + " already exists. Do you want to add these bins to it?");

    const QJsonArray sentBins = request.json()["data"]["bins"].toArray();
    QStringList taken, refusals;
    // Bins are judged one by one, so one that is refused doesn't hold up the rest. The index is
    // needed to find the same bin in the raw request, which alone has its room and row.
    for (int i = 0; i < docket.bins.size(); ++i) {
        const TruckDocket::Bin &bin = docket.bins[i];
        const FieldBin *known = data.fieldBin(bin.number);
        // A bin already in stock on this same docket is no conflict: it is reported as taken but
        // not entered again, so a repeated request doesn't double the stock. That also covers a
        // number that stands twice in one request, since the first one is in stock by then.
        if (known && known->docket != docket.number) {
            refusals << "Bin " + bin.number + " has already been receipted on docket " + known->docket + '.';
            continue;
        }
        taken << bin.number;
        if (known)
            continue;
        const QString room = sentBins[i]["room"].toString(); // the row comes with the room before it
        // Room "C1" with row "C107" gives row "07"; without a room the whole text is the row.
        putIntoStock(docket, bin, {room, sentBins[i]["row"].toString().mid(room.size())}, data);
        enterInBooks(docket, bin, books);
    }
    // The count comes first and a line for each refused bin after it, so the text is filled even
    // when all went well. Clients find the accepted numbers in wsResult.
    const QStringList report = QStringList{QString("Bins receipted: %1").arg(taken.size())} + refusals;
    return Json::object({{"errorMessage", report.join("\r\n")}, {"wsResult", taken}});
});

static const Booking sendAhead(
    "POST", "/api/v4/BinReceipt/SetBinReceipt", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        TruckDocket docket = docketIn(body, request);
        docket.site = body["proposedSiteCode"].toString();
        docket.truckingCompany = body["truckingCompanyCode"].toString();
        docket.produce = body["produceCode"].toString();
        // Replaces the signed-in user that docketIn() put there: the request names its own sender.
        docket.sentBy = body["sentBy"].toString();
        for (const QJsonValue &bin : body["bins"].toArray())
            docket.bins << TruckDocket::Bin{bin["binNumber"].toString(), bin["binLot"].toString(),
                bin["pickGangCode"].toString(), bin["binTypeCode"].toString(), bin["storageMethodCode"].toString(),
                momentIn(bin["pickDate"]).date()};
        // Only the counts and the docket number are checked here. Site and lots are looked up by
        // checkAtTheGate() when a site receives the bins.
        addLots(docket, body["summary"].toArray());
        QList<TruckDocket> &central = data.own<BinReceipts>().central;
        if (findIn(central, &TruckDocket::number, docket.number))
            refuse("Docket " + docket.number + " has been sent before.");
        central << docket;
        return Json::object({{"errorMessage", nullptr}});
    });

static const Route centralDocket(
    "GET", "/api/v4/BinReceipt/GetDocketDetails", [](const Request &request, SampleData &data) {
        return centralAnswer(unclaimedDocket(request["docketNumber"], data));
    });

// Though it is a GET, this changes the docket: the site that asks becomes its site, and once a
// user is set, a second call is refused.
static const Booking claimDocket(
    "GET", "/api/v4/BinReceipt/ProcessDocket", [](const Request &request, SampleData &data) {
        TruckDocket &docket = unclaimedDocket(request["docketNumber"], data);
        docket.site = request["site"];
        docket.processedBy = request["user"];
        return centralAnswer(docket);
    });

static const Route receiptSummary(
    "POST", "/api/v4/BinReceipt/GetBinReceiptSummary", [](const Request &request, SampleData &data) {
        const BinReceipts &books = data.own<BinReceipts>();
        // Starts from a copy of the received dockets and adds the central ones not received yet. A
        // docket in both books is thus counted once, with the bins that really arrived.
        QList<TruckDocket> dockets = books.received;
        for (const TruckDocket &docket : books.central)
            if (!findIn(books.received, &TruckDocket::number, docket.number))
                dockets << docket;
        // Both ends belong to the period, to the second. An end given as a bare date means its
        // midnight, so a docket received later that day is left out.
        const QDateTime start = momentIn(request.json()["startDate"]), end = momentIn(request.json()["endDate"]);
        // Starts as an empty array, so a period without dockets still answers with a list.
        Json lines = Json::raw("[]");
        for (const TruckDocket &docket : std::as_const(dockets))
            if (docket.received >= start && docket.received <= end)
                lines = lines + summaryOf(docket);
        return Json::object({{"result", true}, {"errorMessage", ""}, {"data", lines}});
    });

static const Audit receiptAudit([](SampleData &data, QStringList &contradictions) {
    // One set for all dockets, so it finds a bin repeated within a docket as well as one on two
    // dockets. Central dockets are left out, because they stay in their list after a site has
    // received their bins.
    QSet<QString> seen;
    for (const TruckDocket &docket : std::as_const(data.own<BinReceipts>().received)) {
        for (const TruckDocket::Bin &bin : docket.bins) {
            if (seen.contains(bin.number))
                contradictions << "Bin " + bin.number + " was received twice";
            seen << bin.number;
        }
    }
});
