#include "packhouse/areas/loading/Envelopes.h"

#include "packhouse/Refusal.h"

namespace practice
{
Envelope &addEnvelope(SampleData &data, Envelope envelope, const QStringList &pallets)
{
    envelope.id = data.newId();
    data.loads.push_back({envelope.number, envelope.order, pallets});
    for (const QString &number : pallets)
        data.pallet(number)->loading = envelope.isCommitted ? Pallet::Gone : Pallet::Preloaded;
    data.otherNumbers << "4010000" + envelope.number + "00";
    return data.own<EnvelopeBook>().envelopes.emplace_back(std::move(envelope));
}

Envelope &envelopeAt(SampleData &data, const QString &number, const QString &site, int materialGroup)
{
    Envelope &envelope = need(data.own<EnvelopeBook>().envelope(number), "Envelope " + number + " does not exist");
    const Order &order = *data.order(envelope.order);
    if (order.site != site)
        refuse("Envelope " + number + " is loaded at " + order.site);
    if (data.materialGroup(order.materialGroup).integration != materialGroup)
        refuse("Envelope " + number + " is one of material group " + order.materialGroup);
    return envelope;
}

Envelope &openEnvelopeAt(SampleData &data, const QString &number, const QString &site, int materialGroup)
{
    Envelope &envelope = envelopeAt(data, number, site, materialGroup);
    if (envelope.isCommitted)
        refuse("Envelope " + number + " is committed");
    return envelope;
}

QList<Pallet *> palletsOnLine(SampleData &data, const Envelope &envelope, qsizetype line)
{
    const QString material = envelope.lines[line].material;
    QList<Pallet *> pallets;
    for (const QString &number : data.load(envelope.number)->pallets)
        if (Pallet *pallet = data.pallet(number); pallet->material.number == material)
            pallets << pallet;

    int before = 0;
    bool isLast = true;
    for (qsizetype other = 0; other < envelope.lines.size(); ++other) {
        if (envelope.lines[other].material != material)
            continue;
        before += other < line ? envelope.lines[other].pallets : 0;
        isLast = other == line;
    }
    return pallets.mid(before, isLast ? -1 : envelope.lines[line].pallets);
}

Json palletsAnswer(SampleData &data, const Envelope &envelope)
{
    constexpr int kilogramsOfAPallet = 1180;
    static const QStringList statuses{"", "Preloaded", "Loaded", "Committed"};
    return Json::array(data.load(envelope.number)->pallets, [&](const QString &number) {
        const Pallet &pallet = *data.pallet(number);
        const Material &material = pallet.material;
        return Json::object({
            {"palletNumber", number},
            {"status", statuses[pallet.loading]},
            {"room", pallet.place.room},
            {"row", pallet.place.row},
            {"height", pallet.place.level},
            {"column", QString::number(pallet.place.column)},
            {"isNotOk", data.own<EnvelopeBook>().notOkPallets.contains(number) ? "True" : "False"},
            {"loadoutPriority", QString::number(pallet.loadoutPriority)},
            {"materialNumber", material.number},
            {"packType", material.packType},
            {"variety", material.variety},
            {"fruitSize", material.fruitSize},
            {"brandCode", material.brand},
            {"fruitClassCode", material.fruitClass},
            {"growingMethod", material.growMethod},
            {"numberOfPacks", QString::number(pallet.wholePacks())},
            {"envelopeId", QString::number(envelope.id)},
            {"palletId", QString::number(pallet.id)},
            {"packStatus",
                !pallet.holds.isEmpty() ? "Warning"
                    : pallet.isFull()   ? "Valid"
                                        : "Part"},
            {"currentProtocolCode", pallet.protocol},
            {"palletMaxWeightKgs", kilogramsOfAPallet},
            {"scannedTruckside", pallet.loading == Pallet::Preloaded ? "N" : "Y"},
        });
    });
}
}
