#include "CarelessOperator.h"
#include "support/EveryTile.h"
#include "support/Seed.h"

#include <QRegularExpression>

namespace
{
/// What a page's own rules still get wrong. Each goes with the next work on its page.
struct Known {
    const char *finding;
    const char *reason;
};

const Known known[] = {
    {"^PrintOnline: (misreads|scans) .*: nothing to see or hear$",
        "HandleScan takes labels there that the page then drops"},
};

bool isKnown(const QString &finding)
{
    return std::ranges::any_of(
        known, [&](const Known &one) { return QRegularExpression(one.finding).match(finding).hasMatch(); });
}

using CarelessWork = testing::TestWithParam<Tile>;
}

TEST_P(CarelessWork, BooksNothingTwiceOrUnaskedAndLeavesNoStepUnanswered)
{
    const int rounds = isThorough() ? 5 : 1;
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        // Under ./check each tile has the same round, whichever others are played.
        RoundOf<CarelessOperator> anna(GetParam().userName, GetParam().type, isThorough() ? printedSeed() : 1);
        anna.work(isThorough() ? 100 : 2);
        anna.findings.removeIf(isKnown);
        EXPECT_EQ(anna.findings.join('\n'), QString());
    }
}

INSTANTIATE_TEST_SUITE_P(On, CarelessWork, testing::ValuesIn(everyTile()), testing::PrintToStringParamName());
