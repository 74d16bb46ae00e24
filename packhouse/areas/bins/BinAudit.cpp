/*
 * Sets the number of field bins on the books against the number someone has counted in a bin
 * store. The summary groups the bins by place, lot and day of picking and puts beside each tally
 * the count held under the same key. Sending writes only those counts; the field bins stay as they
 * are. The two routes meet in BinCounts, so both must build the key alike, with room and row run
 * together as in B292.
 */
#include "packhouse/Route.h"

#include <QJsonArray>

using namespace practice;

namespace
{
/// Room and row, the lot, and the day of picking.
using AuditKey = std::tuple<QString, int, QDate>;

struct BinCounts {
    struct Count {
        int actual = 0;
        QString temperature = "";
    };
    /// What was sent last for each line.
    std::map<AuditKey, Count> counted;
};
}

static const Samples binAuditSamples([](SampleData &data) {
    data.addRoom({"B29", "Bin store", "HARB", {{"2"}, {"10"}, {"A"}}, Room::I, Room::Bins});
    int card = 0;
    const auto stack = [&](int bins, int lot, const QString &row, int daysAgo) {
        for (int bin = 0; bin < bins; ++bin)
            data.fieldBins << FieldBin{.number = QString::number(lot) + QString::number(++card).rightJustified(6, '0'),
                .docket = "290001",
                .lot = lot,
                .place = {"B29", row},
                .picked = inDays(-daysAgo)};
    };
    // The card number runs on through the three stacks: the first two bins are 2903000001 and
    // 2903000002, and the next is 2902000003.
    stack(2, 2903, "2", 3);
    stack(3, 2902, "2", 3);
    stack(4, 2902, "A", 4);
});

static const Route auditSummary("GET", "/api/v4/BinAudit/Summary", [](const Request &request, SampleData &data) {
    const Room &room = need(data.room(request["roomCode"]), "Please choose a room.");
    // The row code carries the room too, as in B292. One that ends in NONE asks for the whole
    // room.
    const bool isWholeRoom = request["rowCode"].endsWith("NONE");
    std::map<AuditKey, int> tallies;
    for (const FieldBin &bin : std::as_const(data.fieldBins)) {
        const QString place = bin.place.room + bin.place.row;
        if (bin.site == request["siteCode"] && bin.place.room == room.code
            && (isWholeRoom || place == request["rowCode"]))
            ++tallies[{place, bin.lot, bin.picked}];
    }
    const auto describe = [&](const auto &line) {
        const auto &[place, lot, picked] = line.first;
        // A line that has not been counted yet gets a fresh entry here, which reads as 0 bins and
        // no temperature.
        const BinCounts::Count count = data.own<BinCounts>().counted[line.first];
        return Json::object({{"yard", lot}, {"tally", line.second}, {"actual", count.actual}, {"row", place},
            {"pickDate", picked.startOfDay()}, {"temp", count.temperature}});
    };
    return Json::object({{"errorMessage", ""}, {"binAudits", Json::array(tallies, describe)}});
});

static const Booking sendAudit("POST", "/api/v4/BinAudit/Send", [](const Request &request, SampleData &data) {
    const QJsonArray lines = request.json()["binAudits"].toArray();
    if (lines.isEmpty())
        refuse("There is nothing to send.");
    for (const QJsonValue &line : lines) {
        // Only the first ten characters, as in 2024-05-06, make the day, so a time behind them
        // does not keep the key from matching that of the summary.
        const QDate picked = QDate::fromString(line["pickDate"].toString().left(10), Qt::ISODate);
        data.own<BinCounts>().counted[{line["row"].toString(), line["yard"].toInt(), picked}]
            = {line["actual"].toInt(), line["temp"].toString("")};
    }
    return Json::object({{"errorMessage", ""}});
});
