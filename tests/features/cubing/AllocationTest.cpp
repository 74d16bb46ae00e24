#include "features/cubing/Allocation.h"
#include "core/errors/CustomException.h"
#include "rework/packs/PackProgress.h"
#include "support/RandomPallet.h"

#include <gtest/gtest.h>

namespace
{
struct Case {
    const char *what;
    /// Packs and loose fruit of the packruns a, b, c, …; a pack holds 20 fruit.
    QList<std::pair<int, int>> lines;
    /// The packrun of each pack. They are numbered from 1.
    QString scans;
    /// "packrun packs+fruit [pack numbers]" for each request.
    QString requests;
};

QString requestsOf(const Case &given, decltype(&Allocation::ofHiCube) allocate)
{
    ReworkPallet source{{.PalletNumber = "1", .FruitPerPack = 20}, {}, {}, {}};
    for (const auto &[packs, fruit] : given.lines) {
        const int place = int(source.lines.size());
        source.lines.append(
            {.GrowerLineId = place + 1, .Packrun = QChar('a' + place), .PackCount = packs, .FruitCount = fruit});
    }
    QList<PalletPacksModel> scanned;
    for (const QChar packrun : given.scans)
        scanned.append({.PalletNumber = "1", .PackNumber = QString::number(scanned.size() + 1), .Packrun = packrun});

    QStringList requests;
    try {
        for (const Line &move : allocate(source, scanned)) {
            EXPECT_EQ(move.TotalFruit, move.Packs * 20 + move.Fruit);
            requests << QString("%1 %2+%3 [%4]")
                            .arg(move.Packrun)
                            .arg(move.Packs)
                            .arg(move.Fruit)
                            .arg(QStringList(move.PackNumberList).join(""));
        }
    } catch (const CustomException &) {
        return "refused";
    }
    return requests.join(", ");
}
}

TEST(Allocation, AHiCubeChargesEachPackrunToTheLinesThatCanPay)
{
    const Case cases[] = {
        {"enough", {{5, 0}, {2, 3}}, "abaa", "a 3+0 [134], b 1+0 [2]"},
        {"a short line is no donor to itself", {{2, 8}, {3, 15}, {1, 5}}, "aaa", "a 2+8 [123], c 0+5 [], b 0+7 []"},
        {"nothing loose makes it up", {{0, 8}, {3, 0}}, "a", "a 0+8 [1]"},
        {"no request for no fruit", {{0, 12}, {0, 0}, {0, 9}}, "a", "a 0+12 [1], c 0+8 []"},
        {"an empty line is paid by the first that can", {{0, 0}, {0, 19}, {2, 0}}, "a", "c 0+20 [1]"},
        {"or by several, also after other charges", {{1, 0}, {0, 0}, {0, 9}, {0, 15}}, "ab",
            "a 1+0 [1], d 0+15 [], c 0+5 [2]"},
        {"a part pack takes its own fruit", {{0, 12}, {0, 8}, {1, 0}}, "ab", "a 0+12 [1], b 0+8 [2]"},
        {"nobody can pay", {{0, 0}, {0, 19}}, "a", "refused"},
        {"no line", {{5, 0}}, "ax", "refused"},
    };
    for (const Case &each : cases)
        EXPECT_EQ(requestsOf(each, Allocation::ofHiCube), each.requests) << each.what;
}

TEST(Allocation, ADeCubeCompletesAPartPackFromOneOtherLine)
{
    const Case cases[] = {
        {"whole packs", {{5, 7}, {2, 0}}, "abaa", "a 3+0 [134], b 1+0 [2]"},
        {"the last pack is the part pack", {{1, 12}, {3, 5}}, "aa", "a 1+12 [12], b 0+8 []"},
        {"the smallest donor that holds enough", {{0, 12}, {3, 0}, {0, 7}, {1, 2}}, "a", "a 0+12 [1], d 0+8 []"},
        {"lent fruit goes once, with its line's packs", {{0, 12}, {3, 5}}, "bab", "b 2+8 [13], a 0+12 [2]"},
        {"a part pack lends nothing", {{0, 12}, {0, 8}, {1, 0}}, "ab", "a 0+12 [1], c 0+20 [], b 0+8 [2]"},
        {"no donor", {{0, 12}, {0, 7}}, "a", "refused"},
        {"no line", {{5, 0}}, "x", "refused"},
    };
    for (const Case &each : cases)
        EXPECT_EQ(requestsOf(each, Allocation::ofDeCube), each.requests) << each.what;
}

TEST(Allocation, TheOrderOfTheScansDecidesNothing)
{
    for (const auto allocate : {Allocation::ofHiCube, Allocation::ofDeCube})
        expectSameBookingsInAnyOrder([&](const ReworkPallet &source, const QList<PalletPacksModel> &scans) {
            QList<BookedFruit> booked;
            for (const Line &move : allocate(source, scans))
                booked.append({Allocation::takenBy(move), move.PackNumberList});
            return booked;
        });
}

TEST(PackProgress, HalvesGoToTheEvenNeighbour)
{
    EXPECT_EQ(packProgressPercentage(5, 8), "62%");
    EXPECT_EQ(packProgressPercentage(3, 8), "38%");
    EXPECT_EQ(packProgressPercentage(3, 0), "0%");
}
