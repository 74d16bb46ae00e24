#include "packhouse/areas/rework/Ledger.h"

#include <QJsonArray>

// Packs that are deleted, brought back, made or moved to put the records right. No fruit moves here.
namespace practice
{
static Pack &needPack(SampleData &data, const QString &number)
{
    return *need(data.palletOfPack(number), "Pack " + number + " is on no pallet").pack(number);
}

static Pallet &palletWithId(SampleData &data, const QJsonValue &id)
{
    return need(
        findIn(data.pallets, &Pallet::id, id.toInt()), QString("There is no pallet with the id %1").arg(id.toInt()));
}

static QStringList packsWithIds(SampleData &data, const QJsonValue &ids)
{
    const auto numberOf = [&](int id) {
        for (const Pallet &pallet : data.pallets)
            if (const Pack *pack = findIn(pallet.packs, &Pack::id, id))
                return pack->number;
        refuse(QString("There is no pack with the id %1").arg(id));
    };
    QStringList numbers;
    for (const QJsonValue id : ids.toArray())
        numbers << numberOf(id.toInt());
    return numbers;
}

static void refuseIfTooManyPacks(const Pallet &pallet)
{
    if (std::ranges::count(pallet.packs, false, &Pack::deleted) > pallet.material.packsPerPallet)
        refuse(QString("Pallet %1 takes no more than %2 packs").arg(pallet.number).arg(pallet.material.packsPerPallet));
}

static const Booking undeletedPack(
    "POST", "/api/v4/Rework/SetPackAsNotDeleted", [](const Request &request, SampleData &data) {
        needPack(data, request.json()["packNumber"].toString()).deleted = false;
        return accepted();
    });

static const Booking deletedPacks(
    "POST", "/api/v4/Rework/PackTransferDeletePacks", [](const Request &request, SampleData &data) {
        for (const QString &number : textsOf(request.json()["packs"]))
            needPack(data, number).deleted = true;
        return accepted();
    });

static const Booking reinstatedPacks(
    "POST", "/api/v4/Rework/PackMaintenanceReinstatePacks", [](const Request &request, SampleData &data) {
        for (const QString &number : packsWithIds(data, request.json()["packIds"])) {
            if (!std::exchange(needPack(data, number).deleted, false))
                refuse("Pack " + number + " is not deleted");
            refuseIfTooManyPacks(*data.palletOfPack(number));
        }
        return accepted();
    });

static const Booking movedPacks(
    "POST", "/api/v4/Rework/PackMaintenanceMovePacks", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        Pallet &destination = palletWithId(data, body["destinationId"]);
        movePacks(palletWithId(data, body["sourcePalletId"]), destination, packsWithIds(data, body["packIds"]));
        refuseIfTooManyPacks(destination);
        return accepted();
    });

static const Booking createdPacks(
    "POST", "/api/v4/Rework/PackMaintenanceCreatePacks", [](const Request &request, SampleData &data) {
        Pallet &pallet = palletWithId(data, request.json()["palletId"]);
        for (const QJsonValue each : request.json()["lines"].toArray()) {
            const QString packrun = data.packruns.value(each["packrunBatchId"].toInt() - 1).code;
            need(pallet.line(packrun), "That packrun is not on pallet " + pallet.number);
            if (each["packQuantity"].toInt() < 1)
                refuse("At least one pack must be created");
            for (int i = 0; i < each["packQuantity"].toInt(); ++i) {
                data.addLoosePack(packrun, pallet.material, 0);
                pallet.packs << data.loosePacks.takeLast();
                refuseIfTooManyPacks(pallet);
            }
        }
        return accepted();
    });
}
