/*
 * Calls the rework operations against a practice packhouse and checks both directions: how odd
 * answers are read, and what is sent or printed. Each test gets its own device with a signed-in
 * user from the fixture, so faults, requests and prints do not carry over.
 */
#include "rework/BOReWork.h"
#include "rework/saving/ReworkPrinting.h"
#include "support/PracticeDevice.h"

namespace
{
struct ReworkOperations : testing::Test {
    PracticeDevice device;

    ReworkOperations() { device.signIn("anna"); }
};
}

TEST_F(ReworkOperations, TheReasonRequirementIsAFlagOfAnyKind)
{
    // Orders the answer first, then asks, so each line below tests one JSON text.
    const auto answerTo = [&](const char *json) {
        device.packhouse.order("/api/v4/Rework/CheckIfPackTransferReasonRequired", Fault::answer(200, json));
        return finished(BOReWork::CheckIfPackTransferReasonRequired(1));
    };
    // The flag may be a boolean or a text, with spaces around it and in any case. A number or a
    // missing flag throws instead of counting as false.
    EXPECT_TRUE(answerTo(R"({"result": true, "wsResult": " True "})"));
    EXPECT_TRUE(answerTo(R"({"result": true, "wsResult": true})"));
    EXPECT_FALSE(answerTo(R"({"result": true, "wsResult": false})"));
    // The outer result has to be true as well.
    EXPECT_FALSE(answerTo(R"({"result": false, "wsResult": true})"));
    EXPECT_THROW(answerTo(R"({"result": true, "wsResult": 1})"), Exception);
    EXPECT_THROW(answerTo(R"({"result": true})"), Exception);
}

TEST_F(ReworkOperations, OnlyARepackWithoutATimeIsStamped)
{
    const auto timeSent = [&](DateTime time) {
        finished(BOReWork::SetRepackPalletAsync({.TransactionDateTime = time}));
        return device.packhouse.requests().last().json()["transactionDateTime"].toString();
    };
    EXPECT_EQ(timeSent(DateTime(QDate(2020, 2, 3))).left(10), "2020-02-03");
    // The exact time is unknown, so a year after 2020 is enough; a missing time would read as 0
    // and fail.
    EXPECT_GT(timeSent({}).left(4).toInt(), 2020);
}

TEST_F(ReworkOperations, EachKindOfWorkPrintsByItsOwnSettings)
{
    // Selective printing is off for each kind of work, and each has a different document switched
    // on, or none. A kind that read the settings of another would print the wrong document.
    Settings::setHiDeCubeSelectivePrintOnFullDestination(false);
    Settings::setHiDeCubeAutoPrintOnFullDestinationGrowerSummary(true);
    Settings::setPalletConsolidationSelectivePrintOnFullDestination(false);
    Settings::setPalletConsolidationAutoPrintOnFullPalletBaseLabel(true);
    Settings::setChangePackTypeSelectivePrintOnFullDestination(false);
    Settings::setChangePackTypeAutoPrintOnFullDestinationCornerBoard(true);
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    const std::pair<ReworkPrinting::Work, QStringList> cases[]
        = {{ReworkPrinting::HiDeCube, {"grower summary"}}, {ReworkPrinting::Consolidation, {"base label"}},
            {ReworkPrinting::ChangePackType, {"corner board"}}, {ReworkPrinting::PackTransfer, {}}};
    for (const auto &[work, documents] : cases) {
        finished(ReworkPrinting::PrintPalletLabelsWhenFull(work, "14000005", 1));
        // Printing goes on in jobs after the call has returned.
        ASSERT_TRUE(finishJobs(std::chrono::seconds(30)));
        QStringList printed;
        // Taking the list out leaves an empty one, so the next kind of work does not see these
        // prints.
        for (const practice::Print &print : std::exchange(device.packhouse.data()->prints, {}))
            printed << print.document;
        EXPECT_EQ(printed, documents);
    }
}
