#include "packhouse/Route.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace practice;

/// Puts a pallet where the client says; false when there is no such pallet or place.
static bool locate(SampleData &data, const QJsonObject &item)
{
    Pallet *pallet = data.pallet(item["itemNumber"].toString());
    const Room *room = data.find(data.rooms, &Room::code, item["room"].toString());
    const Place place{
        item["room"].toString(), item["row"].toString(), item["column"].toInt(), item["height"].toString().toInt()};
    if (!pallet || !room || !room->holds(place))
        return false;
    pallet->place = place;
    return true;
}

static const Route setItemLocations("POST", "/api/v4/ItemLocation", [](const Request &request, SampleData &data) {
    QJsonArray items = request.json()["items"].toArray();
    for (QJsonValueRef entry : items) {
        QJsonObject item = entry.toObject();
        if (!item.contains("locationDateTime") || !item.contains("createdDate"))
            return Reply(400, "An item lacks its time");
        item["successfullyProcessed"] = locate(data, item) ? "Y" : "N";
        entry = item;
    }
    const QString answered = QString::fromUtf8(QJsonDocument(items).toJson(QJsonDocument::Compact));
    return Reply(Json::object({{"result", true}, {"errorMessage", ""}, {"data", answered}}));
});
