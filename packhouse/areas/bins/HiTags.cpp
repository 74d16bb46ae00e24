/*
 * Ties HiTags to pallets and field bins, finds either from the other, and moves or removes a tag.
 * A pallet holds its own tag, while those of field bins are kept in the book; hiTagOn and
 * carriersOf hide that difference from the routes. A tag is meant to have one carrier at a time: a
 * change takes it off the old one first, and the audit reports issued tags that have several.
 */
#include "packhouse/Route.h"

using namespace practice;

namespace
{
/// A pallet's tag stands with the pallet.
struct HiTagBook {
    QStringList issued;
    QMap<QString, QString> onFieldBins;
};

/// The tag of a pallet or a field bin; none when there is no such thing.
QString *hiTagOn(const QString &number, SampleData &data)
{
    // The pointer leads to the stored tag, so callers can change it through it. Asking for a field
    // bin creates an empty entry when it has none.
    if (Pallet *pallet = data.pallet(number))
        return &pallet->tag;
    return data.fieldBin(number) ? &data.own<HiTagBook>().onFieldBins[number] : nullptr;
}

QStringList carriersOf(const QString &tag, SampleData &data)
{
    // Field bins come before pallets, which decides who is named where only the first carrier is
    // used.
    QStringList carriers = data.own<HiTagBook>().onFieldBins.keys(tag);
    for (const Pallet &pallet : data.pallets)
        if (pallet.tag == tag)
            carriers << pallet.number;
    return carriers;
}

bool isKnownHiTag(const QString &tag, SampleData &data)
{
    // Carriers without a tag hold an empty one, so empty text has to be ruled out before the
    // search. A tag is known if it was issued or if something carries it.
    return !tag.isEmpty() && (data.own<HiTagBook>().issued.contains(tag) || !carriersOf(tag, data).isEmpty());
}

Json hiTagAnswer(const char *scanType, const QString &pallet, const QString &tag)
{
    return Json::object(
        {{"errorMessage", ""}, {"result", true}, {"scanType", scanType}, {"pallet", pallet}, {"hiTag", tag}});
}
}

static const Samples hiTagSamples([](SampleData &data) {
    // Tags are stored with three zeros in front, as in 0002900001. The first two are free, and the
    // other two are on pallets below.
    for (const QString tag : {"2900001", "2900002", "2900003", "2900004"}) {
        data.own<HiTagBook>().issued << "000" + tag;
        data.otherNumbers << tag;
    }
    data.addPallet({"29000001"}, {{"10011", 2}});
    data.addPallet({"29000002"}, {{"10011", 2}});
    data.addPallet({.number = "29000003", .tag = "0002900003"}, {{"10021", 2}});
    data.addPallet({.number = "29000004", .tag = "0002900004"}, {{"10021", 2}});
});

static const Route findHiTag("GET", "/api/v4/HiTag/getPalletOrHiTagData", [](const Request &request, SampleData &data) {
    const QString number = request["palletOrHiTagNumber"];
    // The number is tried as a pallet or bin first and as a tag only after that. A known tag that
    // nothing carries is answered with an empty pallet.
    if (const QString *tag = hiTagOn(number, data))
        return hiTagAnswer("PALLET", number, *tag);
    if (!isKnownHiTag(number, data))
        refuse(number + " is neither a pallet nor a HiTag.");
    return hiTagAnswer("HITAG", carriersOf(number, data).value(0), number);
});

static const Booking changeHiTag("POST", "/api/v4/HiTag", [](const Request &request, SampleData &data) {
    const QJsonValue body = request.json();
    const QString pallet = body["destPalletNo"].toString(), tag = body["hiTag"].toString();
    const bool connects = body["connectTag"].toBool();
    // This must be a copy, since the tag it comes from is overwritten further down.
    const QString carried = need(hiTagOn(pallet, data), "Pallet " + pallet + " does not exist.");
    // The client sends the tag it believes the pallet has, and a change based on an outdated view
    // is refused. So is taking a tag off a pallet that has none.
    if (carried != body["destPalletNosHiTag"].toString() || (!connects && carried.isEmpty()))
        refuse("Pallet " + pallet + (carried.isEmpty() ? " has no HiTag." : " has the HiTag " + carried + '.'));

    if (connects) {
        if (!isKnownHiTag(tag, data))
            refuse("HiTag " + tag + " does not exist.");
        const QString before = carriersOf(tag, data).value(0);
        if (before != body["hiTagsPalletNo"].toString())
            refuse("HiTag " + tag + (before.isEmpty() ? " is on no pallet." : " is on the pallet " + before + '.'));
        // The old carrier is cleared before the new one is set. If both are the same pallet, the
        // tag is still there in the end.
        if (!before.isEmpty())
            hiTagOn(before, data)->clear();
    }
    *hiTagOn(pallet, data) = connects ? tag : QString();
    // A tag that was known only because this pallet carried it would now be forgotten, so it joins
    // the issued ones. Before the change the pallet itself would still have counted as its
    // carrier.
    if (!carried.isEmpty() && !isKnownHiTag(carried, data))
        data.own<HiTagBook>().issued << carried;
    return Json::object({{"result", true}, {"errorMessage", ""}});
});

static const Audit hiTagAudit([](SampleData &data, QStringList &contradictions) {
    for (const QString &tag : std::as_const(data.own<HiTagBook>().issued))
        if (const QStringList carriers = carriersOf(tag, data); carriers.size() > 1)
            contradictions << "HiTag " + tag + " is on " + carriers.join(" and ");
});
