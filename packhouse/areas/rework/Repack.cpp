#include "packhouse/areas/rework/Ledger.h"
#include "packhouse/stock/Answers.h"

// Pallets as repacks read them, and their moves and losses.
namespace practice
{
static const Route reworkPallet(
    "GET", "/api/v4/Rework/GetReworkPalletData", [](const Request &request, SampleData &data) {
        return palletDataAnswer(needPallet(data, request["palletNumber"]), data);
    });

static const Route reworkPacks("GET", "/api/v4/Rework/GetPacksForPallet", [](const Request &request, SampleData &data) {
    return packsAnswer(needPallet(data, request["palletNumber"]), data, request["includeDeletedPacks"] == "true");
});

static const Route palletModel("GET", "/api/v4/Rework/GetPalletModel", [](const Request &request, SampleData &data) {
    return accepted() + Json::object({{"data", enquiryAnswer(needPallet(data, request["palletNumber"]), data)}});
});

static const Route openOrders(
    "GET", "/api/v4/Rework/GetOrdersDataBySite", [](const Request &request, SampleData &data) {
        QList<Json> open;
        for (const Order &order : data.orders)
            if (order.isOpen && order.site == request["siteCode"]
                && data.materialGroup(order.materialGroup).integration == request["coolstoreIntegrationId"].toInt())
                open << Json::object({{"orderId", order.id}, {"order", order.number}, {"market", order.market},
                    {"ship", order.ship}, {"endLoadDate", order.loadBy.startOfDay()},
                    {"loadEndDate", order.loadBy.toString("dd/MM/yyyy")}});
        return Json::object({{"errorMessage", ""}, {"currentOrder", Json::array(open)}});
    });

static Json moveBetweenPallets(const QJsonValue &move, const char *packsKey, SampleData &data)
{
    Pallet &source = needPallet(data, move["sourcePalletNumber"].toString());
    Pallet &destination = needPallet(data, move["destinationPalletNumber"].toString());
    GrowerLine &line = needLine(data, source, move["growerLineTransactionId"].toString());
    const int counted = fruitOf(source, move["packCount"].toInt(), move["fruitCount"].toInt());
    moveFruit(data, source, line, destination, counted > 0 ? counted : move["totalFruit"].toInt());
    movePacks(source, destination, textsOf(move[packsKey]));
    return palletDataAnswer(destination, data);
}

static const Booking donorMove(
    "POST", "/api/v4/Rework/MovePackBetweenPallets", [](const Request &request, SampleData &data) {
        return moveBetweenPallets(request.json(), "movePackModels", data);
    });

static const Booking rollingMove("POST", "/api/v4/Rework/MovePacksBetweenRollingPallets",
    [](const Request &request, SampleData &data) { return moveBetweenPallets(request.json(), "packNumbers", data); });

// Whatever the function is called, what is counted as lost is lost. The rest of the request stands in the journal.
static const Booking repack("POST", "/api/v4/Rework/SetRepackPallet", [](const Request &request, SampleData &data) {
    const QJsonValue body = request.json();
    Pallet &pallet = needPallet(data, body["palletNumber"].toString());
    GrowerLine &line = needLine(data, pallet, body["growerLineTransactionId"].toString());
    if (fruitOf(pallet, body["countPacksChecked"].toInt(), body["countFruitChecked"].toInt()) > 0)
        pallet.repackStatus = "R";
    loseFruit(data, line, fruitOf(pallet, body["countPackLoss"].toInt(), body["countFruitLoss"].toInt()));
    losePacks(pallet, textsOf(body["packNumbers"]));
    return accepted();
});
}
