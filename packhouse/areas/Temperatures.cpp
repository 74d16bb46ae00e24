#include "packhouse/areas/Temperatures.h"

#include "packhouse/Route.h"

#include <QJsonArray>
#include <QRegularExpression>

using namespace practice;

static const Samples temperatureSamples([](SampleData &data) {
    data.addRoom({"T31", "Precooler 31"});
    data.addPallet({.number = "31000001", .place = {"T31", "A", 1, "1"}}, {{"10011", 20}});
    data.addPallet({.number = "31000002", .place = {"T31", "A", 2, "3"}}, {{"10021", 20}});
    data.addPallet({"31000003"}, {{"10031", 20}});
});

static std::optional<double> temperatureIn(const QJsonValue &text)
{
    if (text.isUndefined() || text.isNull())
        return {};
    static const QRegularExpression withPoint(R"(^-?\d+(\.\d+)?$)");
    if (!withPoint.match(text.toString()).hasMatch())
        refuse(QString("'%1' is not a temperature").arg(text.toVariant().toString()));
    return text.toString().toDouble();
}

static TemperatureBatch::Reading readingIn(const QJsonValue &entry, SampleData &data)
{
    const QString number = entry["palletNumber"].toString();
    need(data.pallet(number), "There is no pallet " + number);
    return {number, temperatureIn(entry["internalTemperature"]), temperatureIn(entry["externalTemperature"]),
        entry["locationRow"].toString(), entry["locationColumn"].toString(), entry["locationHeight"].toString()};
}

static const Booking setTemperatures(
    "POST", "/api/v4/PalletTemperature/settemperature", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        const QJsonValue transactions = body["transactions"];
        const QJsonValue header = transactions["palletTemperatureHeader"][0];
        TemperatureBatch batch{body["coolstoreIntegrationId"].toInt(), header["roomCode"].toString(),
            header["appUserName"].toString(), header["comment"].toString(), {}, {}};
        need(findIn(data.materialGroups, &MaterialGroup::integration, batch.integration),
            QString("There is no coolstore integration %1").arg(batch.integration));
        need(data.room(batch.room), "There is no room " + batch.room);
        for (const QJsonValue sample : transactions["palletTemperatureAirTemp"].toArray())
            batch.air << sample["airTemperature"].toDouble();
        for (const QJsonValue entry : transactions["palletTemperatureTransactions"].toArray())
            batch.readings << readingIn(entry, data);
        data.own<TemperatureBook>().batches << batch;
        return Json::object({{"setPalletTemperaturesAPIResult", true}, {"errorMessage", ""}});
    });
