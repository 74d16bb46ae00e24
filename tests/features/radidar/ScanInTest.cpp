#include "RadidarYard.h"

using namespace std::chrono_literals;

namespace
{
struct ScanIn : RadidarYard {
    ScanIn() { open(Tile::RadIdarIn); }
};
}

TEST_F(ScanIn, ABinShowsOnlyWhatIsInStoreUntilASleeveChangesIt)
{
    scanRaw(" 30000001 ");
    EXPECT_EQ(text("lblProgress"), "3 / Max 40 sleeves");
    EXPECT_EQ(rows("lstKpins"), (QStringList{"3011 | 2", "3012 | 1"}));
    EXPECT_EQ(text("txtBinHarvestDate"), DateTime(practice::inDays(-6)).format("d"));
    EXPECT_EQ(text("txtRadidarDestination"), "New Zealand");
    scan("30000001");
    EXPECT_EQ(notice(), "Bin 30000001 is open already.");

    scan("30000004");
    scan("3000000001"); // it lies in that bin
    alert("NO");
    EXPECT_EQ(alert("No").message, "Go on with bin 30000001?\n\n30000004 was not used.");
    scan("30000004");
    EXPECT_EQ(alert("YES"), (Told{"New Bin scan detected", "Would you like to Scan In this Bin 30000004?"}));
    EXPECT_EQ(rows("lstKpins"), QStringList());
    EXPECT_EQ(text("txtBinHarvestDate"), "");
    scan("3000000001");
    EXPECT_EQ(text("lblProgress"), "Scanned 1 / Max 40 sleeves");
    EXPECT_EQ(rows("lstKpins"), (QStringList{"3011 | 1", "3012 | 0"}));
    EXPECT_EQ(text("txtSleeveMaterial"), "Wood-Gold");
    scan("3000000001");
    alert("NO");
    EXPECT_EQ(whereIs("3000000001"), "30000004 IS");
    scan("3000000001");
    alert("YES");
    EXPECT_EQ(text("txtSleeve") + text("txtSleeveMaterial") + text("txtSleevePackDate"), "");

    for (const auto &[bin, destination] : {std::pair("30000006", "ZOD"), {"30000007", "AU"}}) {
        enter("txtBin", bin);
        EXPECT_EQ(text("txtRadidarDestination"), destination);
    }
}

TEST_F(ScanIn, WhatIsNoBinOrSleeveNeverReachesTheServer)
{
    scan("300000001");
    EXPECT_EQ(alert(), (Told{"Invalid scan", "Scan data is not recognized to be a Bin or a Sleeve"}));
    enter("txtBin", "3000000001");
    EXPECT_EQ(alert().message, "Scan data is not recognized to be a Bin");
    enter("txtSleeve", "");
    EXPECT_EQ(alert().message, "Scan data is not recognized to be a Sleeve");
    EXPECT_EQ(sounds.size(), 1);

    tap("btnPrintCard");
    EXPECT_EQ(alert().title, "Invalid Bin Number");
    scan("3000000001");
    EXPECT_EQ(alert().title, "No Current Bin Number");
    EXPECT_EQ(requests("BinOrSleeveDetail").size() + requests("AddSleeveToBin").size(), 0);
}

TEST_F(ScanIn, ANumberThatWasOnlyBegunGivesWayToALabel)
{
    type("txtBin", "3000");
    scan("30000002");
    type("txtSleeve", "300000000");
    scan("3000000001");
    EXPECT_EQ(notice(), "Dropped: 300000000");
    EXPECT_EQ(whereIs("3000000001"), "30000002 IS");
}

TEST_F(ScanIn, AfterAMissedBinOneAnswerHoldsForAllSleevesThatWait)
{
    scan("30000002");
    const int before = book().count("30000002");
    for (const QString answer : {"No", "Yes"}) {
        scan("3000000");
        scanAll({"3000000001", "3000000002"});
        EXPECT_EQ(alert(answer).message, "Go on with bin 30000002?\n\n3000000 was not used.");
        if (answer == "No")
            EXPECT_EQ(notice(), "Not done: 3000000002");
        EXPECT_EQ(book().count("30000002"), answer == "No" ? before : before + 2);
    }
    scan("3000000");
    tap("btnPrintCard"); // mostly that of a bin whose card can't be read any more
    EXPECT_EQ(alert("No").message, "Go on with bin 30000002?\n\n3000000 was not used.");
    EXPECT_EQ(printed(), QStringList());
    scan("30000002");
    EXPECT_TRUE(isUnused("300000000")); // can only have been a sleeve's
    EXPECT_TRUE(isUnused("R-S30"));
    scan("3000000003");
    EXPECT_EQ(book().count("30000002"), before + 3);
}

TEST_F(ScanIn, SleevesAndCardsGoToTheBinThatStandsThereAlsoWhenItWasTypedWithoutReturn)
{
    scan("30000005");
    type("txtBin", "30000002");
    tap("Current Sleeve");
    scan("3000000001");

    scan("30000005");
    scan("3000000002"); // under the question
    alert("NO");
    EXPECT_EQ(alert("Yes").message, "Go on with bin 30000002?\n\n30000005 was not used.");

    enter("txtBin", "3999999x");
    EXPECT_EQ(alert(), (Told{"Unable to get Bin data", "There is no bin or sleeve 3999999X"}));
    EXPECT_EQ(text("txtBin"), "30000002");
    enter("txtSleeve", "3000000003");
    EXPECT_EQ(alert().message, "Go on with bin 30000002?\n\n3999999X was not used.");
    EXPECT_EQ(book().count("30000002"), 3);
    type("txtBin", "30000001");
    tap("btnPrintCard");
    alert();
    EXPECT_EQ(printed(), QStringList{"30000001"}) << "the number that stands there";
    EXPECT_EQ(text("txtSleeve"), "") << "the last one went into the bin before";

    scan("39999999");
    alert("YES");
    alert();
    scan("3000000004");
    EXPECT_EQ(alert().title, "No Current Bin Number");

    scan("30000002");
    type("txtBin", "39999999");
    tap("Current Sleeve");
    scanAll({"3000000004", "3000000004"});
    EXPECT_EQ(alert().title, "Unable to get Bin data");
    EXPECT_EQ(notice(), "Not done: 3000000004") << "not into the bin before";
    EXPECT_EQ(book().count("30000002"), 3);
}

TEST_F(ScanIn, FortyFastScansReachASlowServerInTheirOrder)
{
    QStringList sleeves;
    for (int i = 0; i < 40; ++i) {
        sleeves << QString::number(3'000'009'040 - i);
        changeBook([&](auto &book) { book.sleeves.append({sleeves.last(), "3011", "730001"}); });
        device.packhouse.order(radidar("AddSleeveToBin"), Fault::slow(1ms));
    }
    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::slow(10ms));
    hurry([&] { scanAll(QStringList("30000002") + sleeves); });
    settle();
    QStringList sent;
    for (const practice::Request &request : requests("AddSleeveToBin"))
        sent << request["sleeveNumber"];
    EXPECT_EQ(sent, sleeves);
    EXPECT_EQ(book().count("30000002"), 40);
    scan("3000000001");
    EXPECT_EQ(alert(), (Told{"Unable to add Sleeve to Bin ", "Bin 30000002 is full"}));
    EXPECT_EQ(text("lblSleeveCount"), "40");
}

TEST_F(ScanIn, AFailureIsToldWithTheSleeveThatItConcerns)
{
    scan("30000002");
    for (const Fault &fault : {Fault::slow(10ms), Fault::answer(500)})
        device.packhouse.order(radidar("AddSleeveToBin"), fault);
    hurry([&] { scanAll({"3000000001", "3000000002", "3000000003"}); });
    EXPECT_EQ(alert().message.section(": ", 0, 0), "Sleeve 3000000002");
    EXPECT_EQ(text("lblSleeveCount"), "2");
}

TEST_F(ScanIn, AfterALostAnswerThePageShowsWhatTheBinHolds)
{
    scan("30000002");
    for (const char *operation : {"AddSleeveToBin", "RemoveSleeveFromBin"})
        device.packhouse.order(radidar(operation), Fault::storedThenHangUp());
    scan("3000000001");
    EXPECT_EQ(text("lblSleeveCount"), "1");
    scan("3000000001");
    alert("YES");
    EXPECT_EQ(text("lblSleeveCount"), "0");
    scan("3000000001");
    EXPECT_EQ(whereIs("3000000001"), "30000002 IS") << "back in, without the question about removing it";
}

TEST_F(ScanIn, AnAnswerThatLacksWhatItMustBringIsNoSuccess)
{
    answerNext("CreateBin", R"({"errorMessage":""})");
    tap("btnNewBin");
    EXPECT_EQ(alert(), (Told{"Unable to create Bin", Unconfirmed}));
    answerNext("BinOrSleeveDetail", "{}");
    scan("30000002");
    EXPECT_EQ(alert(), (Told{"Unable to get Bin data", Unconfirmed}));

    answerNext("BinOrSleeveDetail", R"({"errorMessage":"  ","bin":{"binNumber":"30000002"}})");
    scan("30000002");
    EXPECT_FALSE(shows("lblProgress"));
    answerNext("AddSleeveToBin", "{}");
    scan("3000000001");
    EXPECT_EQ(alert(), (Told{"Unable to add Sleeve to Bin ", Unconfirmed}));
    scan("3000000001");
    EXPECT_EQ(text("lblSleeveCount"), "1");

    answerNext("PrintRadidarBinLabel", R"({"printResponseResult":false})");
    tap("btnPrintCard");
    EXPECT_EQ(alert(), (Told{"Unable to print bin card", Unconfirmed}));
    answerNext("PrintRadidarBinLabel", R"({"printResponseResult":true,"errorMessage":"Low on paper"})");
    tap("btnPrintCard");
    EXPECT_EQ(alert().title, "Print bin card");
}

TEST_F(ScanIn, PrintLabelsOpensWithTheLastSleeveAndTakesTheScansMeanwhile)
{
    scanAll({"30000002", "3000000001", "3000000003"});
    tap("btnMenu");
    tap("Print Labels");
    EXPECT_EQ(item("cboMaterial")->property("editText"), "Wood-Gold");
    EXPECT_EQ(item("cboKpin")->property("editText"), "3012 - River Flats ");
    EXPECT_EQ(text("lblDestination"), "Europe");
    scan("3000000002");
    EXPECT_EQ(whereIs("3000000002"), " ");
    back();
    scan("3000000002");
    EXPECT_EQ(whereIs("3000000002"), "30000002 IS");

    tap("btnNewBin");
    tap("btnMenu");
    tap("Print Labels");
    EXPECT_TRUE(shows("Select Material") && shows("Select Kpin"));
}
