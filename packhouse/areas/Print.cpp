#include "packhouse/Route.h"

#include <QJsonObject>

using namespace practice;

/// Prints on paper that nobody sees: what was asked for stands in Packhouse::requests().
static Reply print(SampleData &data, const QString &palletNumber)
{
    const bool isKnown = data.pallet(palletNumber);
    return Json::object({{"errorMessage", isKnown ? "" : "Pallet does not exist"}, {"printResponseResult", isKnown}});
}
static Reply printLabel(const Request &request, SampleData &data)
{
    return print(data, request.json()["palletNumber"].toString());
}

static const Route palletCard("POST", "/api/v4/Print/PrintPalletCard",
    [](const Request &request, SampleData &data) { return print(data, request["palletNumber"]); });
static const Route baseLabel("POST", "/api/v4/Print/PrintBaseLabel", printLabel);
static const Route growerSummary("POST", "/api/v4/Print/PrintGrowerSummary", printLabel);
static const Route cornerBoard("POST", "/api/v4/Print/PrintCornerBoard", printLabel);
static const Route eanLabel("POST", "/api/v4/Print/PrintEANLabel", printLabel);
