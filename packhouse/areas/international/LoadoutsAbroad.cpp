#include "packhouse/areas/international/International.h"
#include "packhouse/areas/loading/Loads.h"

using namespace practice;

static const Samples samples([](SampleData &data) {
    data.addOrder({.number = "330011", .lines = {{"710001", 2}, {"710002", 1}}, .destination = "Hamburg"});
    data.addOrder({.number = "330012", .lines = {{"710001", 1}}, .ship = "By road", .destination = "Lyon"});
    data.addOrder({.number = "330013", .lines = {{"710001", 2}}, .ship = "Northern Light", .destination = "Oslo"});
    OrdersAbroad &orders = data.own<OrdersAbroad>();
    orders.toLoad = {"330011", "330012", "330013"};
    orders.miscellaneous = {"330012"};
    orders.withoutTotal = {"330013"};

    data.addPallet({"33000021"}, {{"10011", 20}});
    data.addPallet({"33000022"}, {{"10021", 20}});
    data.addPallet({"33000023", data.material("710002")}, {{"10031", 20}});
    data.addPallet({"33000024", data.material("710004")}, {{"10041", 12}});
    data.addPallet({"33000025"}, {{"10011", 20}});
});

namespace
{
/// Its pallets stand in the load of the same number.
struct EnvelopeAbroad {
    int id = 0;
    int orderId = 0;
    QString number;
    bool isCommitted = false;
};
using EnvelopesAbroad = QList<EnvelopeAbroad>;

EnvelopeAbroad &needOpenEnvelope(SampleData &data, int id)
{
    auto &envelope = need(findIn(data.own<EnvelopesAbroad>(), &EnvelopeAbroad::id, id), "Envelope does not exist");
    if (envelope.isCommitted)
        refuse("Envelope " + envelope.number + " is committed");
    return envelope;
}

EnvelopeAbroad &envelopeOfLoad(SampleData &data, const QJsonValue &load)
{
    EnvelopeAbroad &envelope = needOpenEnvelope(data, load["envelopeId"].toInt());
    const Order &order = needOpenOrder(data, envelope.orderId);
    if (load["orderId"].toInt() != order.id || load["orderNumber"].toString() != order.number)
        refuse("Envelope " + envelope.number + " is for order " + order.number);
    return envelope;
}

Json orderLine(const QString &number, const QString &material, const QString &description, int required)
{
    return Json::object(
        {{"lineNo", number}, {"material", material}, {"description", description}, {"required", required}});
}

Json linesOf(const Order &order, SampleData &data)
{
    QList<Json> lines;
    int total = 0;
    for (const Order::Line &line : order.lines) {
        const Material material = data.material(line.material);
        const QString description = material.variety + ' ' + material.fruitSize + ' ' + material.packStyle();
        lines << orderLine(QString::number(10 * (lines.size() + 1)), line.material, description, line.pallets);
        total += line.pallets;
    }
    if (!data.own<OrdersAbroad>().withoutTotal.contains(order.number))
        lines << orderLine("", "", "TOTAL", total);
    return Json::array(lines);
}

Json putOn(SampleData &data, Load &load, const Order &order, const QString &palletNumber)
{
    Pallet &pallet = putOnLoad(data, load, palletNumber, order.site);
    allocate(pallet, order);
    const Material &material = pallet.material;
    if (!data.own<OrdersAbroad>().miscellaneous.contains(order.number))
        need(findIn(order.lines, &Order::Line::material, material.number),
            "Material " + material.number + " is not on order " + order.number);
    pallet.loading = Pallet::Preloaded;
    return acceptedWith(
        QStringList{QString::number(pallet.id), pallet.number, material.number, material.fruitSize, material.packType}
            .join(','));
}

/// One that is on no load is as good as taken off: the answer to the first request may have been lost.
Json takeOff(SampleData &data, Load &load, const QString &palletNumber, int palletId)
{
    Pallet &pallet = needPallet(data, palletNumber);
    if (pallet.id != palletId)
        refuse("Pallet " + palletNumber + " has another id");
    if (data.loadOf(palletNumber)) {
        takeOffLoad(data, load, palletNumber);
        pallet.loading = Pallet::NotLoaded;
        pallet.order.clear();
    }
    return accepted();
}
}

static const Route loadoutData(
    "GET", "/api/v4/International/GetLoadoutData", [](const Request &request, SampleData &data) {
        const QString number = request["orderNumber"];
        if (!data.own<OrdersAbroad>().toLoad.contains(number))
            refuse("Order " + number + " does not exist");
        const Order &order = needOpenOrder(data, data.order(number)->id);
        const bool isMiscellaneous = data.own<OrdersAbroad>().miscellaneous.contains(number);
        return accepted()
            + Json::object({{"orderId", order.id}, {"orderNumber", number}, {"shipment", order.ship},
                {"shipmentType", isMiscellaneous ? "0008" : "0001"}, {"loadPort", "Harbour"},
                {"destPort", order.destination}, {"orderLines", linesOf(order, data)}});
    });

static const Booking newEnvelope(
    "GET", "/api/v4/International/CreateEnvelope", [](const Request &request, SampleData &data) {
        const Order &order = needOpenOrder(data, request["orderId"].toInt());
        auto &envelopes = data.own<EnvelopesAbroad>();
        const EnvelopeAbroad *envelope = findIn(envelopes, &EnvelopeAbroad::orderId, order.id);
        if (!envelope) {
            const QString number = QString::number(330101 + envelopes.size());
            envelope = &envelopes.emplaceBack(EnvelopeAbroad{data.newId(), order.id, number});
            data.loads.push_back({number, order.number});
        }
        return acceptedWith(QString("%1,%2").arg(envelope->id).arg(envelope->number));
    });

static const Booking preloadPallet(
    "POST", "/api/v4/International/PreloadPallet", [](const Request &request, SampleData &data) {
        const EnvelopeAbroad &envelope = needOpenEnvelope(data, request.json().toInt());
        Load &load = *data.load(envelope.number);
        if (request["remove"] == "true")
            return takeOff(data, load, request["palletNumber"], request["palletId"].toInt());
        return putOn(data, load, needOpenOrder(data, envelope.orderId), request["palletNumber"]);
    });

static const Booking saveLoad(
    "POST", "/api/v4/International/PreloadLoad", [](const Request &request, SampleData &data) {
        envelopeOfLoad(data, request.json());
        return accepted();
    });

static const Booking commitLoad(
    "POST", "/api/v4/International/CommitLoad", [](const Request &request, SampleData &data) {
        EnvelopeAbroad &envelope = envelopeOfLoad(data, request.json());
        const QStringList pallets = data.load(envelope.number)->pallets;
        if (pallets.isEmpty())
            refuse("Envelope " + envelope.number + " has no pallets");
        for (const QString &number : pallets)
            sendAway(*data.pallet(number));
        envelope.isCommitted = true;
        needOpenOrder(data, envelope.orderId).isOpen = false;
        return accepted();
    });
