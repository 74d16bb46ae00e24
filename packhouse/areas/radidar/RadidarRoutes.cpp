/*
 * Serves the requests of the radidar yard from the one RadidarBook in the sample data. A printed
 * sleeve starts without bin or status, putIntoBin brings it into store, and a dispatch then
 * changes its status but keeps its bin, so that it can return there. needStatus and putIntoBin
 * turn down a step that doesn't fit before they change the sleeve. Requests that look at or change
 * what a bin holds answer through binAnswer, which works out the totals from the sleeves.
 */
#include "packhouse/areas/radidar/RadidarBook.h"

#include "packhouse/Route.h"

#include <QJsonArray>

using namespace practice;

namespace
{
using Sleeve = RadidarBook::Sleeve;
using SleeveBin = RadidarBook::Bin;

/// What a bin takes over from its first sleeve.
Json woodOf(const Sleeve &sleeve, const RadidarBook &book)
{
    // Variety, region and destination aren't kept on the sleeve but come from its orchard, so an
    // unknown kpin or material refuses the whole answer.
    const RadidarBook::Orchard &orchard = book.orchard(sleeve.kpin);
    return Json::object({{"materialNumber", sleeve.material},
        {"materialMnemonic", book.material(sleeve.material).description}, {"varietyCode", orchard.variety},
        {"regionDescription", orchard.region}, {"radidarDestination", orchard.destination}});
}

Json describeSleeves(const QList<Sleeve> &sleeves, const RadidarBook &book)
{
    return Json::array(sleeves, [&](const Sleeve &sleeve) {
        return woodOf(sleeve, book)
            + Json::object({{"sleeveNumber", sleeve.number}, {"kPin", sleeve.kpin}, {"status", sleeve.status},
                {"harvestDate", sleeve.harvested.startOfDay()}, {"packDate", sleeve.packed.startOfDay()}});
    });
}

// The map puts the answer in the order of the kpins. For sample bin 30000001 it gives 3011 with 2
// in store and 1 loaded out, then 3012 with 1 in store and 1 cane loss.
Json countsByKpin(const QList<Sleeve> &sleeves)
{
    QMap<QString, QStringList> statuses;
    for (const Sleeve &sleeve : sleeves)
        statuses[sleeve.kpin] << sleeve.status;
    return Json::array(statuses.keys(), [&](const QString &kpin) {
        const QStringList &all = statuses[kpin];
        return Json::object({{"kPin", kpin}, {"instoreCount", all.count(Sleeve::InStore)},
            {"loadedOutCount", all.count(Sleeve::LoadedOut)}, {"caneLossCount", all.count(Sleeve::CaneLoss)}});
    });
}

// The listed sleeves are the ones shown, while counts, earliest harvest and wood are taken from
// all that name the bin. The two differ when a single sleeve is looked up.
Json binAnswer(const SleeveBin &bin, const QList<Sleeve> &listed, const RadidarBook &book)
{
    // An empty number stands for a sleeve without a bin. Asking sleevesOf for it would gather all
    // sleeves that aren't scanned in, as their bin is empty too.
    const QList<Sleeve> all = bin.number.isEmpty() ? listed : book.sleevesOf(bin.number);
    // The minimum of an empty list is undefined, so an empty bin gets a null date. Sleeves that
    // have left count as well: for 30000001 the date comes from 3000000104, which is loaded out.
    const QDate earliest = all.isEmpty() ? QDate() : std::ranges::min(all, {}, &Sleeve::harvested).harvested;
    const Json details = Json::object({{"binNumber", bin.number}, {"receiptDate", bin.received.startOfDay()},
        {"earliestHarvestDate", earliest.startOfDay()}, {"sleeves", describeSleeves(listed, book)},
        {"kPinCounts", countsByKpin(all)}, {"sleeveBudCount", bin.budsPerSleeve}, {"maxSleeveCount", bin.maxSleeves},
        {"locationRoom", bin.place.room}, {"locationRow", bin.place.row},
        {"locationColumn", bin.place.column > 0 ? QString::number(bin.place.column) : QString()},
        {"locationLevel", bin.place.level}});
    // An empty bin has no first sleeve, so its answer goes without the wood fields.
    return Json::object({{"errorMessage", ""}, {"bin", all.isEmpty() ? details : details + woodOf(all.first(), book)}});
}

Json binAnswer(const SleeveBin &bin, const RadidarBook &book)
{
    return binAnswer(bin, book.sleevesOf(bin.number), book);
}

// The message knows two wordings, so pass InStore or LoadedOut; another status would be called
// "loaded out".
void needStatus(const Sleeve &sleeve, const QString &status)
{
    if (sleeve.status != status)
        refuse(
            QString("Sleeve %1 is not %2").arg(sleeve.number, status == Sleeve::InStore ? "in store" : "loaded out"));
}

void putIntoBin(Sleeve &sleeve, const SleeveBin &bin, const RadidarBook &book)
{
    // Scanning a sleeve again into the bin where it is in store changes nothing and is no error,
    // even if the bin is full. One that is loaded out or lost still names this bin, but is refused
    // here.
    if (sleeve.bin == bin.number)
        return needStatus(sleeve, Sleeve::InStore);
    // Counts what is in store, so sleeves that have left make room for others.
    if (book.count(bin.number) >= bin.maxSleeves)
        refuse("Bin " + bin.number + " is full");
    // Goes by all sleeves that name the bin, whatever their status: the loaded out gold ones of
    // 30000004 still keep a red one out.
    for (const Sleeve &other : book.sleevesOf(bin.number))
        if (other.material != sleeve.material)
            refuse("Bin " + bin.number + " holds another material");
    // Bin and status change together, since the audit reports a sleeve that has one without the
    // other.
    sleeve.bin = bin.number;
    sleeve.status = Sleeve::InStore;
}

/// An answer without an error.
Json doneWith(const Json &more = Json::object({{"result", true}}))
{
    return Json::object({{"errorMessage", ""}}) + more;
}
}

static const Route radidarDetail(
    "GET", "/api/v4/Radidar/BinOrSleeveDetail", [](const Request &request, SampleData &data) {
        auto &book = data.own<RadidarBook>();
        const QString number = request["itemNo"];
        // Sleeves are tried before bins. A sleeve that is found is listed alone, but with the
        // totals of its bin.
        if (const Sleeve *sleeve = findIn(book.sleeves, &Sleeve::number, number))
            return binAnswer(sleeve->bin.isEmpty() ? SleeveBin{""} : book.bin(sleeve->bin), {*sleeve}, book);
        return binAnswer(
            need(findIn(book.bins, &SleeveBin::number, number), "There is no bin or sleeve " + number), book);
    });

static const Route radidarOrchards("GET", "/api/v4/Radidar/GetAllOrchards", [](const Request &, SampleData &data) {
    const auto &book = data.own<RadidarBook>();
    // The variety's description is read without a check for null, so an orchard's variety code
    // must be in book.varieties.
    const auto describe = [&](const RadidarBook::Orchard &orchard) {
        return Json::object({{"kPinID", orchard.id}, {"kPin", orchard.kpin}, {"kPinName", orchard.name},
            {"varietyCode", orchard.variety},
            {"varietyDescription", findIn(book.varieties, &Coded::code, orchard.variety)->description},
            {"regionDescription", orchard.region}, {"radidarStatus", orchard.isSource() ? "S" : "R"},
            {"radidarDestination", orchard.destination}});
    };
    return doneWith(Json::object({{"kPins", Json::array(book.orchards, describe)}}));
});

static const Route radidarMaterials("GET", "/api/v4/Radidar/GetMaterials", [](const Request &, SampleData &data) {
    const auto describe = [](const RadidarBook::Wood &wood) {
        return Json::object(
            {{"materialID", wood.number.toInt()}, {"description", wood.description}, {"materialNumber", wood.number}});
    };
    return doneWith(Json::object({{"materials", Json::array(data.own<RadidarBook>().materials, describe)}}));
});

static const Booking createRadidarBin("POST", "/api/v4/Radidar/CreateBin", [](const Request &, SampleData &data) {
    auto &bins = data.own<RadidarBook>().bins;
    // The number follows from the length of the list: after the seven sample bins the first new
    // one is 93000008. That stays unique as long as no bin is taken out of the list.
    bins.append({.number = QString::number(93'000'001 + bins.size()), .received = inDays(0)});
    return doneWith(Json::object({{"binNumber", bins.last().number}}));
});

static const Booking addSleeve("POST", "/api/v4/Radidar/AddSleeveToBin", [](const Request &request, SampleData &data) {
    auto &book = data.own<RadidarBook>();
    Sleeve &sleeve = book.sleeve(request["sleeveNumber"]);
    const SleeveBin &bin = book.bin(request["binNumber"]);
    // Changing bins is left to MoveSleeve. A sleeve that already names this bin goes on to
    // putIntoBin, which accepts it if it is in store.
    if (!sleeve.bin.isEmpty() && sleeve.bin != bin.number)
        refuse("Sleeve " + sleeve.number + " is in bin " + sleeve.bin);
    putIntoBin(sleeve, bin, book);
    return binAnswer(bin, book);
});

static const Booking removeSleeve(
    "POST", "/api/v4/Radidar/RemoveSleeveFromBin", [](const Request &request, SampleData &data) {
        auto &book = data.own<RadidarBook>();
        Sleeve &sleeve = book.sleeve(request["sleeveNumber"]);
        const SleeveBin &bin = book.bin(request["binNumber"]);
        if (sleeve.bin != bin.number)
            refuse("Sleeve " + sleeve.number + " is not in bin " + bin.number);
        // A sleeve that was loaded out or lost still names the bin, so the check above isn't
        // enough to keep it from being wiped.
        needStatus(sleeve, Sleeve::InStore);
        // Back to the state before it was scanned in, from which it can be added to any bin that
        // takes it.
        sleeve.bin = sleeve.status = {};
        return binAnswer(bin, book);
    });

static const Booking moveSleeve("POST", "/api/v4/Radidar/MoveSleeve", [](const Request &request, SampleData &data) {
    auto &book = data.own<RadidarBook>();
    Sleeve &sleeve = book.sleeve(request["sleeveNumber"]);
    const SleeveBin &bin = book.bin(request["binNumber"]);
    // putIntoBin doesn't ask for a status when the bin changes, so without this a move could bring
    // a loaded out sleeve back into store.
    needStatus(sleeve, Sleeve::InStore);
    putIntoBin(sleeve, bin, book);
    return binAnswer(bin, book);
});

/// Books each sleeve that it can, and names the others.
static const Booking dispatchSleeves(
    "POST", "/api/v4/Radidar/SaveDispatch", [](const Request &request, SampleData &data) {
        auto &book = data.own<RadidarBook>();
        const QJsonValue body = request.json();
        const QString type = body["transactionType"].toString();
        const bool isReturn = type == "RT";
        QString receiver;
        // A loadout alone needs a receiver; for a return or a cane loss it stays empty, which also
        // clears the one of an earlier loadout.
        if (type == Sleeve::LoadedOut)
            receiver = need(findIn(book.orchards, &RadidarBook::Orchard::id, body["destinationKPinID"].toInt()),
                "There is no such orchard")
                           .kpin;
        else if (!isReturn && type != Sleeve::CaneLoss)
            refuse("There is no transaction type " + type);

        QList<Json> errors;
        for (const QJsonValue number : body["sleeveNumbers"].toArray()) {
            // The refusal is caught for each sleeve, so the rest are still booked. The status is
            // checked before the first change, which leaves a refused sleeve as it was. A number
            // that is listed twice is booked once and then refused, as its status no longer fits.
            try {
                Sleeve &sleeve = book.sleeve(number.toString());
                needStatus(sleeve, isReturn ? Sleeve::LoadedOut : Sleeve::InStore);
                sleeve.status = isReturn ? Sleeve::InStore : type;
                sleeve.receiver = receiver;
                sleeve.collectedBy = body["collectedBy"].toString();
            } catch (const Refusal &refusal) {
                errors << Json::object({{"sleeveNumber", number.toString()}, {"errorMessage", refusal.what()}});
            }
        }
        return doneWith(Json::object({{"errors", Json::array(errors)}}));
    });

static const Booking printSleeveLabels(
    "POST", "/api/v4/Radidar/PrintSleeveLabel", [](const Request &request, SampleData &data) {
        constexpr int mostLabels = 1000;
        auto &book = data.own<RadidarBook>();
        const QJsonValue label = request.json();
        // Kpin and material are looked up rather than copied from the request, so that unknown
        // ones are refused. Bin and status stay empty until the sleeve is scanned in.
        Sleeve sleeve{.kpin = book.orchard(label["kpin"].toString()).kpin,
            .material = book.material(label["materialNumber"].toString()).number,
            .harvested = QDate::fromString(label["harvestDate"].toString().left(10), Qt::ISODate),
            .packed = inDays(0)};
        const int quantity = label["labelQty"].toInt();
        // A missing quantity reads as 0 and is refused too.
        if (quantity < 1 || quantity > mostLabels)
            refuse(QString("Between 1 and %1 labels can be printed at a time").arg(mostLabels));
        const auto isPrinted = [](const Sleeve &other) { return other.number.startsWith('9'); };
        // Goes on after the labels printed so far, which are told by their leading 9: after three
        // of them the next is 9300000004. The sum is too large for a 32-bit int.
        const qint64 first = 9'300'000'001 + std::ranges::count_if(book.sleeves, isPrinted);
        for (int i = 0; i < quantity; ++i) {
            sleeve.number = QString::number(first + i);
            book.sleeves << sleeve;
            data.prints << Print{"sleeve label", sleeve.number};
        }
        return doneWith();
    });

static const Booking reprintSleeveLabels(
    "POST", "/api/v4/Radidar/ReprintSleeveLabels", [](const Request &request, SampleData &data) {
        // Adds prints but no sleeves; a number that isn't in the book is refused.
        for (const QJsonValue number : request.json().toArray())
            data.prints << Print{"sleeve label", data.own<RadidarBook>().sleeve(number.toString()).number};
        return doneWith();
    });

static const Booking printRadidarBinCard(
    "POST", "/api/v4/Radidar/PrintRadidarBinLabel", [](const Request &request, SampleData &data) {
        data.prints << Print{"radidar bin card", data.own<RadidarBook>().bin(request["binNumber"]).number};
        return doneWith(Json::object({{"printResponseResult", true}}));
    });
