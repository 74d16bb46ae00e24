#include "packhouse/areas/ItemLocation.h"

#include "packhouse/areas/radidar/RadidarBook.h"
#include "packhouse/Route.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace practice;

/// Puts a pallet where the client says, unless it was put elsewhere since: moves may come late. Answers "Y", or why it
/// can't stand there. A move without a site may go anywhere.
static QString locate(SampleData &data, const LocationBook::Move &move, const QString &site)
{
    auto &book = data.own<LocationBook>();
    if (book.holds(move))
        return "Y";
    Pallet *pallet = data.pallet(move.item);
    FieldBin *bin = data.fieldBin(move.item);
    if (!pallet && !bin)
        return "There is no pallet " + move.item;
    const Room *room = data.room(move.place.room);
    // Bins are stacked as they come: their column and level say nothing.
    const auto takesBin = [&] { return move.place.row.isEmpty() || findIn(room->rows, &Row::code, move.place.row); };
    if (!room || !(bin ? takesBin() : room->holds(move.place)))
        return "There is no place " + move.place.inWords();
    if (!site.isEmpty() && site != room->site)
        return QString("The room %1 isn't at the site %2").arg(room->code, site);
    if (QDateTime &since = bin ? bin->moved : pallet->located; !since.isValid() || since <= move.time) {
        (bin ? bin->place : pallet->place) = move.place;
        since = move.time;
    }
    book.moves << move;
    return "Y";
}

static Reply answered(const QJsonArray &items)
{
    const QString text = QString::fromUtf8(QJsonDocument(items).toJson(QJsonDocument::Compact));
    return Json::object({{"result", true}, {"errorMessage", ""}, {"data", text}});
}

static const Route setItemLocations("POST", "/api/v4/ItemLocation", [](const Request &request, SampleData &data) {
    QJsonArray items = request.json()["items"].toArray();
    for (QJsonValueRef entry : items) {
        QJsonObject item = entry.toObject();
        if (!item.contains("locationDateTime") || !item.contains("createdDate"))
            return Reply(400, "An item lacks its time");
        item["successfullyProcessed"] = locate(data,
            {item["deviceName"].toString(), item["locationTransactionID"].toInt(), item["createdDate"].toString(),
                item["itemNumber"].toString(),
                {item["room"].toString(), item["row"].toString(), item["column"].toInt(), item["height"].toString()},
                item["appUser"].toString(request.user->userName),
                QDateTime::fromString(item["locationDateTime"].toString(), Qt::ISODate).toLocalTime()},
            item["siteCode"].toString());
        entry = item;
    }
    enterInJournal(request, data);
    return answered(items);
});

/// Radidar bins are put anywhere in a room that there is; those that were not come back.
static const Route locateBins("POST", "/api/v4/Radidar/LocateBins", [](const Request &request, SampleData &data) {
    QJsonArray failed;
    const QJsonArray bins = request.json().toArray();
    for (const QJsonValue &entry : bins) {
        QJsonObject bin = entry.toObject();
        const LocationBook::Move move{bin["appUsername"].toString(), bin["locationTransactionID"].toInt(),
            bin["transactionDateTime"].toString(), bin["binNumber"].toString(),
            {bin["room"].toString(), bin["row"].toString(), bin["col"].toString().toInt(), bin["hei"].toString()},
            bin["appUsername"].toString()};
        auto &book = data.own<LocationBook>();
        if (book.holds(move))
            continue;
        try {
            need(data.room(move.place.room), "There is no room " + move.place.room);
            data.own<RadidarBook>().bin(move.item).place = move.place;
            book.moves << move;
        } catch (const Refusal &refusal) {
            bin["errorMessage"] = refusal.what();
            failed << bin;
        }
    }
    enterInJournal(request, data);
    return answered(failed);
});

static const Route binCount(
    "GET", "/api/v4/Enquiry/GetBinCountsByRoomRow", [](const Request &request, SampleData &data) {
        const auto count = std::ranges::count_if(
            data.fieldBins, [&](const FieldBin &bin) { return bin.place.room + bin.place.row == request["rowCode"]; });
        return Json::object({{"result", true}, {"errorMessage", ""}, {"maximumBins", 12}, {"fieldBinCount", count},
            {"multiGrowerBinCount", 0}});
    });
