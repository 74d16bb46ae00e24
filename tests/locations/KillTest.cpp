#include "locations/KilledClients.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

/// Not a test: the client that the next one kills.
TEST(KilledClient, DISABLED_Works)
{
    if (killed::isKilledClient())
        killed::workAsKilledClient();
}

// ./bench locations kills it several hundred times.
TEST(KilledClient, LosesNoMoveThatItsOperatorWasToldIsSaved)
{
    const unsigned seed = qEnvironmentVariableIntValue("QUORVEL_SEED") ?: std::random_device()();
    const int kills = qEnvironmentVariableIntValue("QUORVEL_KILLS") ?: 20;
    EXPECT_EQ(killed::killClients(
                  kills, 300, seed, {"--gtest_also_run_disabled_tests", "--gtest_filter=KilledClient.DISABLED_Works"}),
        QString())
        << "QUORVEL_SEED=" << seed;
}
