/*
 * Answers from the lists of the book: lookups that hand out an entry or refuse, and counts worked
 * out afresh from the sleeves. It also fills the sample book and audits that its sleeves fit its
 * bins. The lists refer to one another by plain numbers and codes, so a change to one may need its
 * match in another.
 */
#include "packhouse/areas/radidar/RadidarBook.h"

#include "packhouse/Refusal.h"

using namespace practice;

// The reference points into the list itself, so changes reach the book, but it mustn't be kept
// while bins are appended.
RadidarBook::Bin &RadidarBook::bin(const QString &number)
{
    return need(findIn(bins, &Bin::number, number), "There is no bin " + number);
}

RadidarBook::Sleeve &RadidarBook::sleeve(const QString &number)
{
    return need(findIn(sleeves, &Sleeve::number, number), "There is no sleeve " + number);
}

const RadidarBook::Orchard &RadidarBook::orchard(const QString &kpin) const
{
    return need(findIn(orchards, &Orchard::kpin, kpin), "There is no orchard " + kpin);
}

const RadidarBook::Wood &RadidarBook::material(const QString &number) const
{
    return need(findIn(materials, &Wood::number, number), "There is no material " + number);
}

// Hands out copies: a change to one of them doesn't reach the book.
QList<RadidarBook::Sleeve> RadidarBook::sleevesOf(const QString &binNumber) const
{
    QList<Sleeve> found = sleeves;
    found.removeIf([&](const Sleeve &sleeve) { return sleeve.bin != binNumber; });
    return found;
}

// In the samples, bin 30000001 names five sleeves, but its count in store is 3, as one is loaded
// out and one is a cane loss.
int RadidarBook::count(const QString &binNumber, const char *status) const
{
    return int(std::ranges::count(sleevesOf(binNumber), status, &Sleeve::status));
}

static const Samples radidarSamples([](SampleData &data) {
    using Sleeve = RadidarBook::Sleeve;
    const QString gold = "730001", red = "730002", green = "730003";
    const QStringList levels{"1", "2", "3"};
    data.addRoom({"S30", "Sleeve store", "HILL", {{"A", 12, levels}, {"B", 12, levels}}, Room::I, Room::Bins});

    auto &book = data.own<RadidarBook>();
    book.varieties = {{"GA", "Gold"}, {"RS", "Red"}, {"HW", "Green"}};
    book.materials = {{red, "Wood-Red"}, {gold, "Wood-Gold"}, {green, "Wood-Green"}};
    book.orchards = {
        {2, "3012", "River Flats", "GA", "North Coast", "EU"},
        {1, "3011", "Sunny Ridge", "GA", "North Coast", "NZ"},
        {3, "3013", "Stony Creek", "RS", "Lake District", "PF"},
        {4, "3014", "Long Acre", "HW", "South Plains", "AU"},
        {6, "3022", "Fern Gully", "RS", "Lake District"},
        {5, "3021", "Top Paddock", "GA", "North Coast"},
        {7, "3023", "Mill Farm", "HW", "South Plains"},
    };
    // Bin 30000003 is full from the start, with 2 sleeves in store and room for 2, while 30000002
    // has none.
    book.bins = {
        {.number = "30000001", .place = {"S30", "A", 1, "1"}},
        {"30000002"},
        {.number = "30000003", .maxSleeves = 2, .place = {"S30", "A", 2, "1"}},
        {"30000004"},
        {.number = "30000005", .budsPerSleeve = 40, .place = {"S30", "B", 1, "2"}},
        {"30000006"},
        {"30000007"},
    };
    // The last four have neither bin nor status, like freshly printed ones that still wait to be
    // scanned in.
    book.sleeves = {
        {"3000000101", "3011", gold, "30000001", Sleeve::InStore},
        {"3000000102", "3011", gold, "30000001", Sleeve::InStore, inDays(-6)},
        {"3000000103", "3012", gold, "30000001", Sleeve::InStore},
        {"3000000104", "3011", gold, "30000001", Sleeve::LoadedOut, inDays(-9)},
        {"3000000105", "3012", gold, "30000001", Sleeve::CaneLoss},
        {"3000000301", "3011", gold, "30000003", Sleeve::InStore},
        {"3000000302", "3011", gold, "30000003", Sleeve::InStore},
        {"3000000401", "3012", gold, "30000004", Sleeve::LoadedOut},
        {"3000000402", "3012", gold, "30000004", Sleeve::LoadedOut},
        {"3000000501", "3012", gold, "30000005", Sleeve::InStore},
        {"3000000601", "3013", red, "30000006", Sleeve::InStore},
        {"3000000701", "3014", green, "30000007", Sleeve::InStore},
        {"3000000001", "3011", gold},
        {"3000000002", "3011", gold},
        {"3000000003", "3012", gold},
        {"3000000004", "3013", red},
    };
    for (const RadidarBook::Bin &bin : std::as_const(book.bins))
        data.otherNumbers << bin.number;
    for (const Sleeve &sleeve : std::as_const(book.sleeves))
        data.otherNumbers << sleeve.number;
});

static const Audit radidarAudit([](SampleData &data, QStringList &contradictions) {
    const auto &book = data.own<RadidarBook>();
    QSet<QString> seen;
    for (const RadidarBook::Sleeve &sleeve : book.sleeves) {
        if (seen.contains(sleeve.number))
            contradictions << "Sleeve " + sleeve.number + " exists twice";
        seen << sleeve.number;
        // True when both sides agree, which is the contradiction: no status though the bin exists,
        // or a status though it doesn't. An "IS" sleeve with an unknown bin gives false == false
        // and is reported.
        if (sleeve.status.isEmpty() == bool(findIn(book.bins, &RadidarBook::Bin::number, sleeve.bin)))
            contradictions << "The status of sleeve " + sleeve.number + " doesn't fit its bin";
    }
});
