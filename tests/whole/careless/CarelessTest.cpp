#include "CarelessOperator.h"
#include "support/EveryTile.h"
#include "support/Seed.h"

namespace
{
using CarelessWork = testing::TestWithParam<Tile>;
}

TEST_P(CarelessWork, BooksNothingTwiceOrUnaskedAndLeavesNoStepUnanswered)
{
    const int rounds = isThorough() ? 5 : 1;
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        // Under ./check each tile has the same round, whichever others are played.
        RoundOf<CarelessOperator> anna(GetParam().userName, GetParam().type, isThorough() ? printedSeed() : 1);
        anna.work(isThorough() ? 100 : 2);
        EXPECT_EQ(anna.findings.join('\n'), QString());
    }
}

INSTANTIATE_TEST_SUITE_P(On, CarelessWork, testing::ValuesIn(everyTile()), testing::PrintToStringParamName());
