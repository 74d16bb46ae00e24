#include "RestlessOperator.h"
#include "support/EveryTile.h"
#include "support/Seed.h"

using RestlessFaults = testing::TestWithParam<Tile>;

TEST(EveryTile, OpensAPageAndLeadsBack)
{
    for (const QString &userName : WholeClient::userNames()) {
        RoundOf<WholeClient> client(userName);
        for (const PermissionTypeEnum::Value type : WholeClient::tilesOf(userName)) {
            SCOPED_TRACE(testing::PrintToString(Tile{userName, type}));
            client.tapTile(type);
            client.alerts();
            EXPECT_FALSE(client.isAtHome());
            client.back();
            ASSERT_TRUE(client.isAtHome());
        }
    }
}

TEST_P(RestlessFaults, NothingThatTheOperatorDoesBreaksTheClient)
{
    const bool isRepeated = qEnvironmentVariableIsSet("QUORVEL_SEED");
    const int rounds = isThorough() && !isRepeated ? 10 : 1;
    for (int round = 0; round < rounds && !HasFailure(); ++round)
        RoundOf<RestlessOperator>(GetParam().userName, GetParam().type, printedSeed())
            .takeSteps(isThorough() ? 200 : 30);
}

INSTANTIATE_TEST_SUITE_P(On, RestlessFaults, testing::ValuesIn(everyTile()), testing::PrintToStringParamName());
