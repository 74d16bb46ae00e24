#include "packhouse/areas/loading/Envelopes.h"
#include "packhouse/areas/masterdata/Masterdata.h"
#include "packhouse/Route.h"
#include "packhouse/stock/Answers.h"

#include <QJsonArray>
#include <QJsonDocument>

using namespace practice;

/// The server names a truck's company by its description.
static QString truckCompanyNamed(const QString &code)
{
    for (const QJsonValue &company : QJsonDocument::fromJson(truckCompanies().text()).array())
        if (company["code"] == code)
            return company["description"].toString();
    return {};
}

static Json loadoutOf(const QJsonObject &header)
{
    return Json::object({
        {"truckCompany", truckCompanyNamed(header["truckCompanyCode"].toString())},
        {"truckNumber", header["truckNo"].toString()},
        {"loadoutProtocol", header["loProtocol"].toString("Not Set")},
        {"loadoutTemperature", header["loadoutTemperature"].toString()},
        {"tempSealNumber", header["tempSealNumber"].toString()},
        {"previousTemporarySealNumber", header["prevTempSealNumber"].toString()},
        {"sealAppliedBy", header["sealAppliedBy"].toString()},
        {"sealNumberIsBrenmo", header["isBrenmoSeal"].toBool()},
        {"containerNumber", header["containerNumber"].toString()},
        {"containerTareWeight", header["tareWeight"].toString()},
        {"temperatureRecorderNumber", header["temperatureRecorderNumber"].toString()},
        {"temperatureRecorderNumberExtra", header["temperatureRecorderNumberExtra"].toString()},
        {"pestProofingRequirementsMet", header["pestProofingRequirementsMet"].toBool()},
    });
}

static Json detailsOf(const Envelope &envelope, const Order &order)
{
    const bool isCharter = envelope.containerId.isEmpty();
    return loadoutOf(envelope.header)
        + Json::object({
            {"envelopeNumber", envelope.number},
            {"envelopeId", QString::number(envelope.id)},
            {"deliveryRequestNumber", order.number},
            {"coolstoreCode", order.site},
            {"containerId", envelope.containerId},
            {"shipNumber", "V" + order.number.right(3)},
            {"shipName", order.ship},
            {"shipmentTypeCode", isCharter ? "0003" : "0001"},
            {"groupType", isCharter ? "Charter" : "Container"},
            {"loadPort", "Harbour"},
            {"destinationPort", order.destination},
            {"marketArea", order.market},
            {"startLoadIso", weekDate(order.loadBy.addDays(-7))},
            {"endLoadIso", weekDate(order.loadBy)},
            {"expiryIso", weekDate(order.loadBy.addDays(40))},
            {"notes", "Keep the doors shut between pallets."},
            {"expectedQuantityPalletsInContainer",
                envelope.expectedPallets ? QString::number(envelope.expectedPallets) : ""},
            {"sharedContainer", envelope.isShared},
            {"unitOfMeasure", envelope.unit},
            {"preverificationSent", envelope.isPreverified},
            {"preverificationStatus", envelope.isPreverified ? "OK" : "Not sent"},
            {"hasChecklist", envelope.checklist.isSaved() ? "True" : "False"},
            {"zozApprovedPerson", envelope.checklist.answers["zovevaApprovedPerson"].toString()},
            {"isNotCommitTed", !envelope.isCommitted},
            {"showCustomPackCategoryTotals", envelope.asksForTotals},
            {"showCustomerPalletBasesOnEnvelope", envelope.asksForBases},
        });
}

static Reply envelopeDetail(const Request &request, SampleData &data)
{
    const Envelope &envelope
        = envelopeAt(data, request["envelopeNumber"], request["siteCode"], request["coolstoreIntegrationID"].toInt());
    const QByteArray totals = envelope.header["customPackCategoryTotalsJson"].toString().toUtf8();
    return Json::object({
        {"envelopeDetails", detailsOf(envelope, *data.order(envelope.order))},
        {"envelopePallets", palletsAnswer(data, envelope)},
        {"customPackCategoryTotals",
            Json::array(QJsonDocument::fromJson(totals).array(),
                [](const QJsonValue &total) {
                    return Json::object({{"packCategoryCode", total["PackCategoryCode"].toString()},
                        {"customerPalletBaseCode", total["CustomerPalletBaseCode"].toString()},
                        {"total", total["Total"].toInt()}});
                })},
        {"errorMessage", ""},
    });
}

static const Route getEnvelopeDetail("GET", "/api/v4/LoadPreload/getEnvelopeDetail", envelopeDetail);
static const Route getEnvelopeData("GET", "/api/v4/LoadPreload/getEnvelopeData", envelopeDetail);

static Reply orderLines(const Request &request, SampleData &data)
{
    const Envelope &envelope
        = envelopeAt(data, request["envelopeNumber"], request["siteCode"], request["coolstoreIntegrationId"].toInt());
    QList<Json> lines;
    for (qsizetype at = 0; at < envelope.lines.size(); ++at) {
        const Material material = data.material(envelope.lines[at].material);
        const QList<Pallet *> pallets = palletsOnLine(data, envelope, at);
        const qsizetype preloaded = std::ranges::count(pallets, Pallet::Preloaded, &Pallet::loading);
        lines << Json::object({{"lineNumber", QString::number(10 * (at + 1))},
            {"requestQuantity", QString::number(envelope.lines[at].pallets)},
            {"preLoadedQuantity", QString::number(preloaded)},
            {"loadedQuantity", QString::number(pallets.size() - preloaded)}, {"packCategory", material.packCategory()},
            {"fruitSize", material.fruitSize}, {"materialNumber", material.number},
            {"fruitGroup", material.variety + material.fruitClass + material.growMethod},
            {"labelIndicator", material.labelling}});
    }
    return Json::object({{"errorMessage", ""}, {"orderLines", Json::array(lines)}});
}

static const Route getOrderData("GET", "/api/v4/LoadPreload/getPreLoadOrderData", orderLines);
static const Route getAllocations("GET", "/api/v4/LoadPreload/GetOrderLineAllocationsByEnvelopeNumber", orderLines);

static QList<Envelope> openEnvelopes(SampleData &data, const QString &site, int materialGroup)
{
    QList<Envelope> open;
    for (const Envelope &envelope : data.own<EnvelopeBook>().envelopes) {
        const Order &order = *data.order(envelope.order);
        if (!envelope.isCommitted && order.site == site
            && data.materialGroup(order.materialGroup).integration == materialGroup)
            open << envelope;
    }
    return open;
}

static Reply currentEnvelopes(const Request &request, SampleData &data)
{
    const auto describe = [&](const Envelope &envelope) {
        const Order &order = *data.order(envelope.order);
        return Json::object({{"envelope", envelope.number}, {"market", order.market}, {"ship", order.ship},
            {"containerId", envelope.containerId}, {"orderNumber", order.number}});
    };
    const QList<Envelope> open = openEnvelopes(data, request["siteCode"], request["coolstoreIntegrationID"].toInt());
    return Json::object({{"errorMessage", ""}, {"currentEnvelopes", Json::array(open, describe)}});
}

static const Route getCurrentEnvelopes("GET", "/api/v4/LoadPreload/getCurrentEnvelopesForSite", currentEnvelopes);

static Json containerOf(const Envelope &envelope, SampleData &data)
{
    QList<Json> details;
    QStringList materials;
    int requested = 0;
    for (const Order::Line &line : envelope.lines) {
        details << Json::object({{"material", line.material}, {"requestedQty", line.pallets},
            {"loadedPreLoadedQty", palletsOnLine(data, envelope, details.size()).size()}});
        materials << line.material;
        requested += line.pallets;
    }
    return Json::object({{"envelopeNumber", envelope.number}, {"containerId", envelope.containerId},
        {"palletQty", data.load(envelope.number)->pallets.size()}, {"lineMaterials", materials},
        {"requestedQty", requested}, {"lineDetails", Json::array(details)}});
}

/// An order without envelopes has no list.
static Reply containersOfOrder(const Request &request, SampleData &data)
{
    QList<Envelope> open = openEnvelopes(data, request["siteCode"], request["coolstoreIntegrationId"].toInt());
    open.removeIf([&](const Envelope &envelope) { return envelope.order != request["orderNumber"]; });
    const Json containers = Json::array(open, [&](const Envelope &envelope) { return containerOf(envelope, data); });
    return Json::object({{"errorMessage", ""}, {"validContainerEnvelopes", open.isEmpty() ? Json() : containers}});
}

static const Route getContainers("GET", "/api/v4/LoadPreload/GetEnvelopesByOrderSite", containersOfOrder);

/// With the pallet on the envelope already.
static void requireRoomOnALine(SampleData &data, const Envelope &envelope, const Pallet &pallet)
{
    qsizetype room = 0;
    for (qsizetype at = 0; at < envelope.lines.size(); ++at)
        if (envelope.lines[at].material == pallet.material.number)
            room += envelope.lines[at].pallets - palletsOnLine(data, envelope, at).size();
    if (!findIn(envelope.lines, &Order::Line::material, pallet.material.number))
        refuse("No order line asks for material " + pallet.material.number);
    if (room < 0)
        refuse("The order line of material " + pallet.material.number + " is full");
}

static Reply preloadPallet(const Request &request, SampleData &data)
{
    const QJsonValue asked = request.json();
    const QString site = asked["siteCode"].toString(), number = asked["palletNumber"].toString();
    Envelope &envelope
        = openEnvelopeAt(data, asked["envelopeNo"].toString(), site, asked["coolstoreIntegrationId"].toInt());
    Load &load = *data.load(envelope.number);

    if (asked["removePalletFromEnvelope"].toBool()) {
        Pallet &pallet = takeOffLoad(data, load, number);
        pallet.loading = Pallet::NotLoaded;
        if (asked["useAutoRemoveAllocationOnRemovePallet"].toBool())
            pallet.order = "";
    } else {
        Pallet &pallet = putOnLoad(data, load, number, site);
        pallet.loading = Pallet::Preloaded;
        if (asked["useStrictValidation"].toBool())
            requireRoomOnALine(data, envelope, pallet);
    }
    envelope.isValidated = false;
    return Json::object(
        {{"errorMessage", ""}, {"preloadedQty", load.pallets.size()}, {"pallets", palletsAnswer(data, envelope)}});
}

static const Booking preload("POST", "/api/v4/LoadPreload/preloadPallet", preloadPallet);
