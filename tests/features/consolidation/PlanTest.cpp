#include "core/errors/CustomException.h"
#include "features/consolidation/ConsolidationRules.h"
#include "support/RandomPallet.h"

#include <gtest/gtest.h>

namespace
{
struct Counts {
    QString packrun;
    int packs;
    int fruit;
    int labels;
};

/// Its lines have the ids 1, 2, …; the packs of packrun A are A1, A2, …
ReworkPallet palletWith(const QList<Counts> &lines, const QString &number = "S", int fruitPerPack = 20)
{
    wire::PalletdataModel data;
    wire::PalletdataHeader header{.PalletNumber = number};
    header.FruitPerPack = fruitPerPack;
    QList<wire::Pack> packs;
    for (const Counts &counts : lines) {
        wire::PalletdataGrowerlines &line = data.PalletGrowerLines.emplaceBack();
        line.GrowerLineTransactionID = QString::number(data.PalletGrowerLines.size());
        line.Grower = "G";
        line.Packrun = counts.packrun;
        line.Packs = counts.packs;
        line.Fruit = counts.fruit;
        header.Packs += counts.packs;
        for (int label = 0; label < counts.labels; ++label) {
            const auto number = std::ranges::count(packs, counts.packrun, &wire::Pack::Packrun) + 1;
            packs.append({.PackNumber = counts.packrun + QString::number(number), .Packrun = counts.packrun});
        }
    }
    data.PalletHeader << header;
    ReworkPallet pallet = ReworkPallet::of(data);
    pallet.setPacks(packs);
    return pallet;
}

/// "A1" scans a pack, "-A1" takes it back, "A" moves a line and "A+7" seven of its fruit.
void play(ConsolidationPlan &plan, const QString &steps)
{
    for (const QString &step : steps.split(' ', Qt::SkipEmptyParts)) {
        const QList<Line> lines = plan.sourceLines();
        const auto line = std::ranges::find(lines, step.left(1), &Line::Packrun);
        const ConsolidationPlan::Packs packs = plan.sourcePacks();
        if (step.startsWith('-'))
            plan.takeBack(step.mid(1));
        else if (step.size() == 1)
            plan.stageLine(*line);
        else if (step[1] == '+')
            plan.stageFruit(*line, step.mid(2).toInt());
        else
            plan.stagePack(*std::ranges::find(packs, step, &PalletPacksModel::PackNumber));
    }
}

ConsolidationPlan planOf(const QList<Counts> &lines, const QString &steps)
{
    ConsolidationPlan plan;
    plan.addSource(palletWith(lines));
    play(plan, steps);
    return plan;
}

/// "A 2+8 A1 A2, B 0+5"
QString said(const QList<Line> &lines)
{
    QStringList texts;
    for (const Line &line : lines)
        texts << QString("%1 %2+%3 %4")
                     .arg(line.Packrun)
                     .arg(line.Packs)
                     .arg(line.Fruit)
                     .arg(line.PackNumberList.join(' '))
                     .trimmed();
    return texts.join(", ");
}

QString refusalOf(const std::function<void()> &step)
{
    try {
        step();
    } catch (const CustomException &refusal) {
        return refusal.message();
    }
    return {};
}
}

TEST(ConsolidationPlan, MovesLeaveTheseLinesAndMakeTheseRequests)
{
    const struct {
        const char *about;
        QList<Counts> lines;
        QString steps, left, requests;
    } cases[] = {
        {"scans are summed", {{"A", 4, 3, 4}}, "A3 A1", "A 2+3", "A 2+0 A1 A3"},
        {"a line takes its loose fruit along", {{"A", 4, 3, 4}}, "A", "A 0+0", "A 4+3 A1 A2 A3 A4"},
        {"a line skips what is staged", {{"A", 3, 0, 3}}, "A2 A", "A 0+0", "A 3+0 A2 A1 A3"},
        {"a line without labels", {{"A", 2, 0, 0}, {"B", 0, 5, 2}}, "A", "A 0+0, B 0+5", "A 2+0"},
        {"the smallest lines top up", {{"A", 1, 8, 2}, {"B", 2, 9, 2}, {"C", 1, 7, 1}, {"D", 1, 2, 1}}, "A",
            "A 0+0, B 2+6, C 1+0, D 1+0", "A 1+8 A1 A2, D 0+2, B 0+3, C 0+7"},
        {"a top-up opens no pack", {{"A", 1, 8, 2}, {"B", 2, 0, 2}}, "A", "A 0+0, B 2+0", "A 1+8 A1 A2"},
        {"nothing is missing", {{"A", 2, 0, 2}, {"B", 0, 9, 0}}, "A", "A 0+0, B 0+9", "A 2+0 A1 A2"},
        {"a part pack goes with its fruit", {{"A", 0, 8, 1}, {"B", 2, 15, 2}}, "B1 A1", "A 0+0, B 1+3",
            "B 1+12 B1, A 0+8 A1"},
        {"nobody has loose fruit for the last pack", {{"A", 1, 8, 2}, {"B", 3, 0, 3}, {"C", 2, 0, 2}}, "A1 A2",
            "A 0+0, B 3+0, C 2+0", "A 1+8 A1 A2"},
        {"a part pack that is scanned first", {{"A", 0, 8, 1}, {"B", 3, 15, 3}}, "A1 B1", "A 0+0, B 2+3",
            "A 0+8 A1, B 1+12 B1"},
        {"a label too many is worth no pack of others", {{"A", 2, 8, 4}, {"B", 3, 5, 4}}, "A", "A 0+0, B 3+0",
            "A 2+8 A1 A2 A3 A4, B 0+5"},
        {"so is one that is scanned", {{"A", 1, 8, 3}, {"B", 3, 0, 4}}, "A1 A2 A3", "A 0+0, B 3+0", "A 1+8 A1 A2 A3"},
        {"nobody takes one along that isn't scanned", {{"A", 1, 0, 3}, {"B", 3, 0, 3}}, "A2", "A 0+0, B 3+0",
            "A 1+0 A2"},
        {"one that is scanned later goes with the last fruit", {{"A", 1, 0, 2}, {"B", 3, 0, 3}}, "A2 B A1",
            "A 0+0, B 0+0", "A 1+0 A2 A1, B 3+0 B1 B2 B3"},
        {"part packs side by side", {{"A", 0, 8, 1}, {"B", 0, 9, 1}}, "A1 B1", "A 0+0, B 0+0", "A 0+8 A1, B 0+9 B1"},
        {"a second line of the packrun", {{"A", 1, 8, 2}, {"B", 2, 9, 0}, {"A", 2, 15, 3}}, "A1 A2 A3 A4",
            "A 0+0, B 2+9, A 0+3", "A 1+8 A1 A4, A 2+12 A2 A3"},
        {"a line and not its twin", {{"A", 1, 8, 2}, {"B", 3, 0, 3}, {"A", 2, 13, 3}}, "A", "A 0+0, B 3+0, A 2+13",
            "A 1+8 A1 A2"},
        {"there is no other line", {{"A", 0, 8, 1}}, "A1", "A 0+0", "A 0+8 A1"},
        {"fruit that has moved can't top up", {{"A", 0, 8, 2}, {"B", 3, 5, 3}}, "B+1 A1", "A 0+0, B 3+0",
            "B 0+5, A 0+8 A1"},
        {"fruit opens a pack", {{"A", 3, 5, 3}}, "A+12", "A 2+13", "A 0+12"},
        {"all fruit", {{"A", 3, 5, 3}}, "A+60 A+5", "A 0+0", "A 0+65"},
        {"later fruit is split", {{"A", 4, 8, 4}, {"B", 0, 10, 0}, {"C", 0, 5, 0}}, "A1 A2 A+8 B+10 C+5",
            "A 2+0, B 0+0, C 0+0", "A 2+8 A1 A2, C 0+5, B 0+7, B 0+3"},
        {"earlier fruit is not", {{"A", 4, 0, 4}, {"B", 0, 30, 0}}, "B+30 A1", "A 3+0, B 0+0", "B 0+30, A 1+0 A1"},
        {"packs name their own request", {{"A", 4, 0, 4}, {"B", 2, 5, 2}}, "A1 B1 B+5", "A 3+0, B 1+0",
            "A 1+0 A1, B 0+5, B 1+0 B1"},
        {"a top-up is taken back", {{"A", 1, 8, 2}, {"B", 2, 15, 2}}, "A -A1", "A 0+8, B 2+15", "A 1+0 A2"},
        {"a line doesn't take it again", {{"A", 3, 0, 3}}, "A2 A -A2", "A 1+0", "A 2+0 A1 A3"},
        {"a line's last pack", {{"A", 2, 3, 2}}, "A -A1 -A2", "A 2+3", ""},
        {"lines of one grower", {{"A", 2, 0, 2}, {"B", 2, 0, 2}}, "A1 B1 -B1", "A 1+0, B 2+0", "A 1+0 A1"},
    };
    for (const auto &one : cases) {
        const ConsolidationPlan plan = planOf(one.lines, one.steps);
        EXPECT_EQ(said(plan.sourceLines()), one.left) << one.about;
        EXPECT_EQ(said(plan.requests()), one.requests) << one.about;
    }
}

TEST(ConsolidationPlan, TheOrderOfTheScansDecidesNothing)
{
    expectSameBookingsInAnyOrder([](const ReworkPallet &source, const QList<PalletPacksModel> &scans) {
        ConsolidationPlan plan;
        plan.addSource(source);
        for (const PalletPacksModel &pack : scans)
            plan.stagePack(pack);
        QList<BookedFruit> booked;
        for (const Line &line : plan.movedLines())
            booked.append(
                {{source.number(), line.GrowerLineTransactionID.toInt(), line.Packs, line.Fruit}, line.PackNumberList});
        return booked;
    });
}

namespace
{
/// Each line gives what it has and no more, and each staged pack goes with one request.
void expectConserved(const ReworkPallet &source, const ConsolidationPlan &plan)
{
    const int fruitPerPack = source.header.FruitPerPack;
    QMap<int, int> moved, left;
    QStringList named;
    for (const Line &request : plan.requests()) {
        EXPECT_EQ(request.TotalFruit, request.Packs * fruitPerPack + request.Fruit);
        moved[request.GrowerLineTransactionID.toInt()] += request.TotalFruit;
        named += request.PackNumberList;
    }
    for (const Line &line : plan.sourceLines())
        left[line.GrowerLineTransactionID.toInt()] = line.TotalFruit;
    for (const GrowerPacksModel &line : source.lines) {
        EXPECT_GE(left[line.GrowerLineId], 0);
        EXPECT_EQ(moved[line.GrowerLineId] + left[line.GrowerLineId], line.totalFruit(fruitPerPack));
    }

    QStringList wanted;
    for (const PalletPacksModel &pack : plan.stagedPacks())
        wanted << pack.PackNumber;
    named.sort();
    wanted.sort();
    EXPECT_EQ(named, wanted);
}

/// What is lent to the packs of one packrun, be they scanned or moved with their line.
int lentTo(const QString &packrun, const ConsolidationPlan &plan)
{
    int fruit = 0;
    for (const Line &request : plan.requests())
        fruit += request.Packrun == packrun ? 0 : request.TotalFruit;
    return fruit;
}
}

TEST(ConsolidationPlan, WhateverIsMovedStaysWithItsGrower)
{
    QRandomGenerator random(printedSeed());
    for (int round = 0; round < randomRounds(1000) && !testing::Test::HasFailure(); ++round) {
        const ReworkPallet source = randomPallet(random);
        ConsolidationPlan plan;
        plan.addSource(source);
        for (int step = 0; step < 10; ++step) {
            const ConsolidationPlan::Packs staged = plan.stagedPacks(), packs = plan.sourcePacks();
            const QList<Line> lines = plan.sourceLines();
            const Line line = lines[random.bounded(int(lines.size()))];
            const int dice = random.bounded(8);
            try {
                if (dice == 0 && !staged.isEmpty())
                    plan.takeBack(staged[random.bounded(int(staged.size()))].PackNumber);
                else if (dice == 1 && line.TotalFruit > 0)
                    plan.stageFruit(line, random.bounded(line.TotalFruit) + 1);
                else if (dice < 4 && line.Packs > 0)
                    plan.stageLine(line);
                else if (const auto pack = packs.value(random.bounded(int(packs.size()) + 1));
                         !pack.PackNumber.isEmpty() && !staged.contains(pack))
                    plan.stagePack(pack);
            } catch (const CustomException &) {
                EXPECT_EQ(plan.stagedPacks(), staged);
            }
            expectConserved(source, plan);
        }

        ConsolidationPlan oneLine;
        oneLine.addSource(source);
        const Line line = oneLine.sourceLines().first();
        try {
            oneLine.stageLine(line);
        } catch (const CustomException &) {
            continue; // its packs have to be validated
        }
        EXPECT_LT(lentTo(line.Packrun, oneLine), source.header.FruitPerPack);
    }
}

TEST(ConsolidationPlan, ALineHasADeletedPackThatWasFoundOnlyOnce)
{
    ReworkPallet pallet = palletWith({{"A", 3, 0, 3}});
    pallet.pack("A2")->IsDeleted = true;
    ConsolidationPlan plan;
    plan.addSource(pallet);
    play(plan, "A2 A");
    EXPECT_EQ(said(plan.requests()), "A 3+0 A2 A1 A3");
}

TEST(ConsolidationPlan, EachSourceCountsWithItsOwnPacks)
{
    ConsolidationPlan plan;
    plan.addSource(palletWith({{"A", 3, 0, 2}}, "S", 20));
    plan.addSource(palletWith({{"B", 2, 4, 2}}, "T", 30));
    EXPECT_EQ(refusalOf([&] { play(plan, "A"); }), "Please Validate Packs in Virelo");
    play(plan, "A1 B");
    ASSERT_EQ(said(plan.requests()), "A 1+0 A1, B 2+4 B1 B2");
    EXPECT_EQ(plan.requests()[0].TotalFruit, 20);
    EXPECT_EQ(plan.requests()[1].TotalFruit, 64);

    plan.removeSource("S");
    EXPECT_EQ(said(plan.requests()), "B 2+4 B1 B2");
}

TEST(ConsolidationPlan, APackWithoutFruitOrLineIsRefusedByItsPackrun)
{
    ReworkPallet pallet = palletWith({{"A", 0, 0, 2}, {"B", 1, 0, 1}});
    pallet.packs.append({.PalletNumber = "S", .PackNumber = "X1", .Packrun = "X"});
    ConsolidationPlan plan;
    plan.addSource(pallet);
    EXPECT_TRUE(refusalOf([&] { play(plan, "A1"); }).endsWith("Packrun A."));
    EXPECT_TRUE(refusalOf([&] { play(plan, "X1"); }).endsWith("Packrun X."));
    EXPECT_EQ(said(plan.requests()), "");
}

TEST(ConsolidationPlan, TheOnlyPartPackOfTheDestinationIsOfferedItsFruit)
{
    const struct {
        QList<Counts> lines;
        int available, proposed;
    } cases[] = {
        {{{"A", 3, 14, 0}, {"B", 2, 0, 0}, {"C", 0, 30, 0}}, 6, 6},
        {{{"A", 3, 14, 0}}, 5, 0},
        {{{"A", 3, 14, 0}, {"B", 0, 2, 0}}, 65, 0},
        {{{"A", 3, 0, 0}}, 65, 0},
    };
    for (const auto &one : cases)
        EXPECT_EQ(ConsolidationRules::CalculateTopUpDefault(palletWith(one.lines), one.available), one.proposed);
}

TEST(ConsolidationPlan, WhatIsStagedCountsTowardsAFullDestination)
{
    ReworkPallet destination = palletWith({{"D", 45, 30, 0}}, "D");
    destination.header.MaxFruitPerPallet = 1000;
    destination.header.MaxPacksPerPallet = 50;
    const ConsolidationPlan plan = planOf({{"A", 2, 3, 2}, {"B", 4, 0, 4}, {"C", 3, 0, 3}}, "A B1 B+2");
    const auto movingFruit = [&](int fruit) {
        return refusalOf(
            [&] { ConsolidationRules::ValidateFruitMove(fruit, plan.sourceLines()[1], destination, plan); });
    };
    EXPECT_EQ(movingFruit(5), "");
    EXPECT_EQ(movingFruit(6), "Moving 6 fruit pieces onto the destination pallet would over fill it.");
    EXPECT_EQ(movingFruit(59), "Source line has only 58 fruit pieces available.");
    EXPECT_EQ(movingFruit(0), "Please enter at least one fruit piece to move.");

    const auto movingLine = [&](int place) {
        return refusalOf([&] { ConsolidationRules::ValidatePackMove(plan.sourceLines()[place], destination, plan); });
    };
    EXPECT_EQ(movingLine(0), "You cannot move 0 packs onto the destination pallet.");
    EXPECT_EQ(movingLine(1), "");
    EXPECT_EQ(movingLine(2), "Moving 3 packs onto the destination pallet with 48 would over fill it.");
}
