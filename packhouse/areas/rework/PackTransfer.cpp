#include "packhouse/areas/rework/Ledger.h"

#include <QJsonArray>

// Fruit that goes into packs of another style: their new labels, and the transfer itself.
namespace practice
{
static bool requiresTransferReason(int integration, const SampleData &data)
{
    return integration == data.materialGroup("ORCHARD").integration;
}

static const Route transferReasonRequired(
    "GET", "/api/v4/Rework/CheckIfPackTransferReasonRequired", [](const Request &request, SampleData &data) {
        return accepted()
            + Json::object({{"wsResult", requiresTransferReason(request["coolstoreIntegrationId"].toInt(), data)}});
    });

static const Route transferReasons(
    "GET", "/api/v4/Rework/GetPackTransferReasons", [](const Request &, SampleData &data) {
        const auto describe = [](const Coded &reason) {
            return Json::object({{"code", reason.code}, {"description", reason.description}});
        };
        return accepted() + Json::object({{"data", Json::array(data.packTransferReasons, describe)}});
    });

static QString packrunNamedIn(const QJsonValue &body, const SampleData &data)
{
    const QString code = body["packrunDescription"].toString() + body["packrunBatchCode"].toString();
    return need(findIn(data.packruns, &Packrun::code, code), "There is no packrun " + code).code;
}

static LoosePack &needLoosePack(SampleData &data, const QString &number)
{
    if (const Pallet *pallet = data.palletOfPack(number))
        refuse("Pack " + number + " is on pallet " + pallet->number + " already");
    return need(data.loosePack(number), "Pack " + number + " does not exist");
}

static const Booking newLabels(
    "POST", "/api/v4/Rework/CreateUnpalletisedPacks", [](const Request &request, SampleData &data) {
        const QString packrun = packrunNamedIn(request.json(), data);
        const int quantity = request.json()["quantity"].toInt();
        if (quantity < 1 || quantity > 1000)
            refuse("Between 1 and 1000 packs can be created at once");
        QList<Json> created;
        while (created.size() < quantity) {
            const LoosePack &pack = data.addLoosePack(packrun, {}, 0);
            created << Json::object({{"sequenceNumber", QString::number(pack.sequence)}, {"packNumber", pack.number}});
        }
        return accepted() + Json::object({{"content", Json::array(created)}});
    });

static const Booking printedLabels(
    "POST", "/api/v4/Rework/PrintUnpalletisedEanLabels", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        const QStringList packs = textsOf(body["packNumbers"]);
        for (const QString &number : packs)
            needLoosePack(data, number).material = data.material(body["materialNumber"].toString());
        data.prints << Print{
            "pack label", packrunNamedIn(body, data), QString::number(body["printerGroupId"].toInt()), packs};
        return accepted();
    });

static const Booking palletisedPacks(
    "POST", "/api/v4/Rework/PalletisePacks", [](const Request &request, SampleData &data) {
        Pallet &pallet = needPallet(data, request.json()["palletNumber"].toString());
        for (const QString &number : textsOf(request.json()["packNumbers"])) {
            const LoosePack pack = needLoosePack(data, number);
            data.loosePacks.removeIf([&](const Pack &loose) { return loose.number == number; });
            pallet.packs << pack;
            lineLike(data, pallet, {.packrun = pack.packrun, .packed = pallet.packed, .okUntil = pallet.okUntil}).fruit
                += pack.fruit;
        }
        refuseIfOverfull(pallet);
        return accepted();
    });

static const Booking savedTransfer(
    "POST", "/api/v4/Rework/SavePackTransfer", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        if (requiresTransferReason(body["coolstoreIntegrationId"].toInt(), data)
            && idOf(data.packTransferReasons, body["packTransferReasonCode"].toString()) == 0)
            refuse("A pack transfer reason is required");
        for (const QJsonValue each : body["sourcePalletLines"].toArray()) {
            Pallet &source = palletOfLine(data, each["palletLineId"].toInt());
            GrowerLine &line = *source.line(each["palletLineId"].toInt());
            if (const int fruit = each["fruitTransferQuantity"].toInt(); fruit != 0)
                moveFruit(data, source, line, needPallet(data, body["destinationPalletNumber"].toString()), fruit);
            loseFruit(data, line, each["fruitLossQuantity"].toInt());
        }
        return accepted();
    });

static const Booking movedFruit(
    "POST", "/api/v4/Rework/PackTransferMoveFruit", [](const Request &request, SampleData &data) {
        Pallet &destination = needPallet(data, request.json()["destinationPalletNumber"].toString());
        for (const QJsonValue each : request.json()["palletLines"].toArray()) {
            Pallet &source = needPallet(data, each["sourcePalletNumber"].toString());
            const QString packrun = packrunNamedIn(each, data);
            GrowerLine &line = need(source.line(packrun), "Packrun " + packrun + " is not on pallet " + source.number);
            moveFruit(data, source, line, destination, each["fruit"].toInt());
        }
        return accepted();
    });
}
