#include "packhouse/areas/international/International.h"

#include <QJsonArray>
#include <QUuid>

using namespace practice;

static const Samples samples([](SampleData &data) {
    data.addOrder({.number = "330001", .lines = {{"710001", 3, 60}, {"710002", 1, 20}}, .loadBy = inDays(2)});
    data.addOrder({.number = "330002", .lines = {{"710004", 2, 24}, {"710001", 1, 20}}, .loadBy = inDays(5)});
    data.own<OrdersAbroad>().ofKestrova = {"330001", "330002"};
    data.otherNumbers << "W330001"
                      << "W330002";

    data.addPallet({"33000001"}, {{"10011", 12}, {"10021", 8}});
    data.addPallet({"33000002"}, {{"10031", 20}});
    data.addPallet({"33000003"}, {{"10041", 16}});
    data.addPallet({"33000004", data.material("710002")}, {{"10011", 20}});
    data.addPallet({.number = "33000005", .order = "330002"}, {{"10021", 20}});
    data.addPallet({"3300000010"}, {{"10011", 20}});

    data.addPallet({"33000011"}, {{"10011", 6}, {"10021", 4}, {"10031", 2}});
    data.addPallet({"33000012"}, {{"10021", 5}, {"10041", 3}});
    data.addPallet({"33000013"}, {{"10011", 18}});
});

namespace
{
QString lineIdOf(const Order &order, const Order::Line &line)
{
    return QUuid::createUuidV5(QUuid(), order.number + '/' + line.material).toString(QUuid::WithoutBraces);
}

const Order::Line &needOrderLine(const Order &order, const QString &id)
{
    for (const Order::Line &line : order.lines)
        if (lineIdOf(order, line) == id)
            return line;
    refuse("Order " + order.number + " has no such line");
}

int productIdOf(const SampleData &data, const QString &article)
{
    return int(findIn(data.materials, &Material::number, article) - data.materials.constData()) + 1;
}

void requireArticle(const Pallet &pallet, const QString &article)
{
    if (pallet.material.number != article)
        refuse("Pallet " + pallet.number + " holds the article " + pallet.material.number + ", not " + article);
}

Pallet &needPalletById(SampleData &data, int id)
{
    Pallet &pallet = need(findIn(data.pallets, &Pallet::id, id), "Pallet does not exist");
    refuseIfGone(pallet);
    return pallet;
}

Pallet &needPalletOfPack(SampleData &data, const QString &number)
{
    Pallet *pallet = data.palletOfPack(number);
    if (!pallet || pallet->pack(number)->deleted)
        refuse("Pack " + number + " does not exist");
    refuseIfGone(*pallet);
    return *pallet;
}

Json described(const Pallet &pallet)
{
    return Json::object({{"palletId", pallet.id}, {"palletNumber", pallet.number},
        {"articleCode", pallet.material.number}, {"packQty", pallet.wholePacks()}});
}

/// The fruit, and the labels that stand last on the line.
void moveWholePacks(SampleData &data, int lineId, int packs, Pallet &destination)
{
    Pallet &source = palletOfLine(data, lineId);
    GrowerLine &line = *source.line(lineId);
    refuseIfGone(source);
    requireArticle(source, destination.material.number);
    if (packs > source.wholePacks(line))
        refuse(QString("Packrun %1 has only %2 packs").arg(line.packrun).arg(source.wholePacks(line)));
    if (destination.wholePacks() + packs > destination.material.packsPerPallet)
        refuse(QString("The pallet takes no more than %1 packs").arg(destination.material.packsPerPallet));
    moveFruit(data, source, line, destination, fruitOf(source, packs, 0));
    QStringList labels;
    for (const Pack &pack : std::as_const(source.packs))
        if (pack.packrun == line.packrun && !pack.deleted)
            labels.prepend(pack.number);
    movePacks(source, destination, labels.mid(0, packs));
}
}

static const Route orders("GET", "/api/v4/International/GetKestrovaOrders", [](const Request &, SampleData &data) {
    QStringList open = data.own<OrdersAbroad>().ofKestrova;
    open.removeIf([&](const QString &number) { return !data.order(number)->isOpen; });
    return acceptedWith(Json::array(open, [&](const QString &number) {
        const Order &order = *data.order(number);
        return Json::object(
            {{"orderId", order.id}, {"orderNumber", number}, {"deliveryDate", order.loadBy.startOfDay()}});
    }));
});

static const Route orderLines(
    "GET", "/api/v4/International/GetKestrovaOrderLines", [](const Request &request, SampleData &data) {
        const Order &order = needOpenOrder(data, request["orderId"].toInt());
        return acceptedWith(Json::array(order.lines, [&](const Order::Line &line) {
            return Json::object({{"orderLineId", lineIdOf(order, line)}, {"articleCode", line.material},
                {"orderedPalletQty", line.pallets}, {"orderedPackQty", line.packs}});
        }));
    });

static const Route articles("GET", "/api/v4/International/GetKestrovaArticles", [](const Request &, SampleData &data) {
    return acceptedWith(Json::array(QStringList{"710001", "710002", "710004"}, [&](const QString &article) {
        return Json::object({{"articleCode", article}, {"productId", productIdOf(data, article)}});
    }));
});

static const Route palletWithLines(
    "GET", "/api/v4/International/GetKestrovaPallet", [](const Request &request, SampleData &data) {
        const Pallet &pallet = needPallet(data, request["itemNumber"]);
        refuseIfGone(pallet);
        const Json lines = Json::array(pallet.lines, [&](const GrowerLine &line) {
            return Json::object({{"palletLineId", line.id}, {"packrunDescription", line.packrun.chopped(1)},
                {"packrunBatchCode", line.packrun.last(1)}, {"packQty", pallet.wholePacks(line)}});
        });
        return acceptedWith(described(pallet)
            + Json::object({{"packsPerPallet", pallet.material.packsPerPallet}, {"palletLines", lines}}));
    });

static const Booking allocation(
    "POST", "/api/v4/International/AllocatePalletToKestrovaOrder", [](const Request &request, SampleData &data) {
        const Order &order = needOpenOrder(data, request["preOrderId"].toInt());
        const QString scan = request.json().toString();
        Pallet &pallet = needPallet(data, scan.size() == 20 ? scan.last(8) : scan);
        allocate(pallet, order);
        requireArticle(pallet, needOrderLine(order, request["orderLineId"]).material);
        return acceptedWith(described(pallet));
    });

static const Route validation(
    "POST", "/api/v4/International/ValidateKestrovaPack", [](const Request &request, SampleData &data) {
        const Order &order = needOpenOrder(data, request["preOrderId"].toInt());
        const QString article = needPalletOfPack(data, request.json().toString()).material.number;
        need(findIn(order.lines, &Order::Line::material, article), "The article " + article + " was not ordered");
        return acceptedWith(true);
    });

static const Booking consolidation(
    "POST", "/api/v4/International/ConsolidateKestrovaPallet", [](const Request &request, SampleData &data) {
        const Order &order = needOpenOrder(data, request["orderId"].toInt());
        const QString article = needOrderLine(order, request["orderLineId"]).material;
        Pallet &pallet = data.addPallet({.material = data.material(article), .order = order.number});
        for (const QString &number : request.json().toString().split(',')) {
            Pallet &source = needPalletOfPack(data, number);
            requireArticle(source, article);
            GrowerLine &line = need(source.line(source.pack(number)->packrun), "Pack " + number + " has no fruit");
            moveFruit(data, source, line, pallet, fruitOf(source, 1, 0));
            movePacks(source, pallet, {number});
        }
        return acceptedWith(described(pallet));
    });

static const Booking despatch(
    "POST", "/api/v4/International/DespatchKestrovaPallets", [](const Request &request, SampleData &data) {
        Order &order = needOpenOrder(data, request.json().toInt());
        Load load{"D" + QString::number(data.newId()), order.number};
        for (const QString &id : request["PalletIds"].split(',')) {
            Pallet &pallet = needPalletById(data, id.toInt());
            if (pallet.order != order.number)
                refuse("Pallet " + pallet.number + " is not on order " + order.number);
            if (const Load *other = data.loadOf(pallet.number))
                refuse("Pallet " + pallet.number + " is on load " + other->number);
            sendAway(pallet);
            load.pallets << pallet.number;
        }
        data.loads.push_back(load);
        order.isOpen = request["orderComplete"] != "true";
        return accepted();
    });

static const Booking packMove(
    "POST", "/api/v4/International/MoveKestrovaPacks", [](const Request &request, SampleData &data) {
        const QJsonValue move = request.json();
        const int productId = move["produceId"].toInt();
        if (productId < 1 || productId > data.materials.size())
            refuse("Article does not exist");
        const Material article = data.materials[productId - 1];
        const int id = move["destinationPalletId"].toInt();
        Pallet &destination = id == 0 ? data.addPallet({.material = article}) : needPalletById(data, id);
        requireArticle(destination, article.number);
        for (const QJsonValue line : move["palletLines"].toArray())
            moveWholePacks(data, line["palletLineId"].toInt(), line["packQty"].toInt(), destination);
        return acceptedWith(QString("%1,%2,%3 of %4")
                                .arg(destination.id)
                                .arg(destination.number)
                                .arg(destination.wholePacks())
                                .arg(destination.material.packsPerPallet));
    });
