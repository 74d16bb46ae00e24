#include "packhouse/areas/printing/Printing.h"

#include <QJsonObject>

using namespace practice;

static Reply print(SampleData &data, Print print)
{
    need(data.pallet(print.subject), "Pallet does not exist");
    printOut(data, std::move(print));
    return Json::object({{"errorMessage", ""}, {"printResponseResult", true}});
}

static Route::Handler printsLabel(const QString &document)
{
    return [document](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        return print(data,
            {document, asked["palletNumber"].toString(), QString::number(asked["printerGroupId"].toInt()),
                asked["packNumbers"].toVariant().toStringList()});
    };
}

static const Booking palletCard("POST", "/api/v4/Print/PrintPalletCard", [](const Request &request, SampleData &data) {
    return print(data, {"pallet card", request["palletNumber"], request["uncPath"]});
});
static const Booking baseLabel("POST", "/api/v4/Print/PrintBaseLabel", printsLabel("base label"));
static const Booking growerSummary("POST", "/api/v4/Print/PrintGrowerSummary", printsLabel("grower summary"));
static const Booking cornerBoard("POST", "/api/v4/Print/PrintCornerBoard", printsLabel("corner board"));
static const Booking eanLabel("POST", "/api/v4/Print/PrintEANLabel", printsLabel("EAN label"));

static const Booking stationLabel("PUT", "/api/v4/Print/PrintRequest", [](const Request &request, SampleData &data) {
    printOut(data, {"drop label", packingDrop(request.json()["plcNodeId"].toInt()).code()});
    return Json::object({{"errorMessage", ""}, {"printResponseResult", true}});
});
