#include "packhouse/areas/international/ReworkAbroad.h"

#include "packhouse/areas/international/International.h"
#include "packhouse/stock/Answers.h"

#include <QJsonArray>

using namespace practice;

static const Samples samples([](SampleData &data) {
    const Material large{.number = "734001", .packsPerPallet = 40};
    const auto add = [&](Pallet pallet, const QList<Fill> &fills) {
        pallet.status = "Transferred";
        data.addPallet(pallet, fills);
    };
    add({.number = "34000001", .material = large, .repackStatus = "R"},
        {{"10011", 20, 0, "F"}, {"10021", 12, 0, "P"}, {"10031", 8}});
    add({"34000002", large}, {{"10041", 38}});
    data.addPallet({.number = "34000003", .status = "InStore"}, {{"10011", 20}});
    data.addPallet({.number = "34000004", .status = "Comitted"}, {{"10011", 20}});
    data.addPallet({.number = "34000005", .status = "Shipped"}, {{"10011", 20}});
    add({.number = "34000006", .holds = {{"KR", "JP"}, {"SOFT"}}}, {{"10021", 20}});
    add({"34000007"}, {{"10011", 8}, {"10021", 7}, {"10031", 5, 0, "P"}});
    add({"34000008", large}, {});

    add({.number = "34000011", .material = large, .holds = {.internal = {"LABEL"}}},
        {{.packrun = "10012", .packs = 6, .deletedPacks = 1}, {"10021", 4}});
    add({"34000012", data.material("710002")}, {{"10011", 10}});
    add({.number = "34000013", .material = large, .okUntil = inDays(-3)}, {{"10011", 10}});
});

namespace
{
QStringList itemsOf(const QString &text)
{
    return QString(text).remove(' ').split(',', Qt::SkipEmptyParts);
}

GrowerLine &lineOfPack(Pallet &pallet, const QString &number)
{
    const Pack &pack = need(pallet.pack(number), "Pack " + number + " is not on pallet " + pallet.number);
    return need(pallet.line(pack.packrun), "Pack " + number + " has no grower line");
}

/// A whole pack's, or what its line has left.
int fruitOfPack(const Pallet &pallet, const GrowerLine &line)
{
    return std::min(pallet.material.fruitPerPack, line.fruit);
}

Pallet &bookLosses(const Request &request, SampleData &data)
{
    Pallet &pallet = needPallet(data, request.json().toString());
    refuseIfGone(pallet);
    const int reason = request["fruitLossReasonId"].toInt();
    if (reason < 1 || reason > data.lossReasons.size())
        refuse("Loss reason does not exist");
    for (const QString &number : itemsOf(request["lossPacks"])) {
        GrowerLine &line = lineOfPack(pallet, number);
        losePacks(pallet, {number});
        loseFruit(data, line, fruitOfPack(pallet, line));
        data.own<ReworkAbroad>().lostPacks
            << ReworkAbroad::LostPack{number, data.lossReasons[reason - 1].code, itemsOf(request["fruitLossCodes"])};
    }
    pallet.repackStatus = "C";
    return pallet;
}
}

static const Route palletData(
    "GET", "/api/v4/Enquiry/PackhousePalletData", [](const Request &request, SampleData &data) {
        return palletDataAnswer(needPallet(data, request["itemnumber"]), data);
    });

static const Route validMaterials(
    "GET", "/api/v4/International/GetValidMaterialsByPackCode", [](const Request &request, SampleData &data) {
        QList<Json> materials;
        for (const Material &material : std::as_const(data.materials))
            if (material.packCategory() == request["packCode"])
                materials << Json::object({{"id", materials.size() + 1}, {"material", material.number},
                    {"mnemonic", material.variety + ' ' + material.fruitSize + ' ' + material.packType}});
        return accepted() + Json::object({{"materials", Json::array(materials)}});
    });

static const Booking firmness(
    "POST", "/api/v4/International/SaveConditionCheckLite", [](const Request &request, SampleData &data) {
        if (!QStringList{"P", "K", "D"}.contains(request["maturityIndicator"]))
            refuse("Maturity indicator does not exist");
        needPallet(data, request.json().toString()).maturityIndicator = request["maturityIndicator"];
        return accepted();
    });

static const Booking conditionCheck(
    "POST", "/api/v4/International/SaveConditionCheck", [](const Request &request, SampleData &data) {
        for (const QJsonValue check : request.json().toArray()) {
            Pallet &pallet = needPallet(data, check["palletNumber"].toString());
            const QString packrun = check["packrun"].toString() + check["batch"].toString();
            GrowerLine &line = need(pallet.line(packrun), "Pallet " + pallet.number + " has no line " + packrun);
            if (!line.checkStatus.isEmpty())
                refuse("Line " + packrun + " has been checked already");
            line.checkStatus = check["pass"].toBool() ? "P" : "F";
            line.checked = inDays(0);
            data.own<ReworkAbroad>().checks[line.id] = check.toObject();
        }
        return accepted();
    });

static const Booking withoutDonor(
    "POST", "/api/v4/International/SaveRepackNoDonor", [](const Request &request, SampleData &data) {
        bookLosses(request, data);
        return accepted();
    });

static const Booking withDonor(
    "POST", "/api/v4/International/SaveRepackWithFruitLoss", [](const Request &request, SampleData &data) {
        Pallet &pallet = bookLosses(request, data);
        Pallet &donor = needPallet(data, request["donorPallet"]);
        refuseIfGone(donor);
        for (const QString &number : itemsOf(request["movePacks"])) {
            GrowerLine &line = lineOfPack(donor, number);
            movePacks(donor, pallet, {number});
            moveFruit(data, donor, line, pallet, fruitOfPack(donor, line));
        }
        return accepted();
    });
