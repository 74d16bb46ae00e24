#include "RestlessOperator.h"
#include "support/Seed.h"

#include <QMetaEnum>

namespace
{
struct Tile {
    QString userName;
    PermissionTypeEnum::Value type;

    friend void PrintTo(const Tile &tile, std::ostream *out)
    {
        *out << tile.userName.toStdString() << '_' << QMetaEnum::fromType<decltype(type)>().valueToKey(tile.type);
    }
};

std::vector<Tile> everyTile()
{
    std::vector<Tile> tiles;
    for (const QString &userName : WholeClient::userNames())
        for (const PermissionTypeEnum::Value type : WholeClient::tilesOf(userName))
            tiles.push_back({userName, type});
    return tiles;
}

using RestlessFaults = testing::TestWithParam<Tile>;
}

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
