#include "OrdersFixture.h"
#include "support/OutOfReach.h"

#include <QJsonArray>

namespace
{
const QString Move = "MoveKestrovaPacks";
const Told Moved{"Transaction Successful", "Packs moved successfully."};

struct MovePacks : OrdersFixture {
    MovePacks() { open(PermissionTypeEnum::MovePacks); }

    void create()
    {
        choose("cmbArticle", "710001");
        tap("btnCreatePallet");
    }
    void add(const QString &packrun, int packs)
    {
        choose("gridDespatchItems", packrun);
        type("txtPacksToAdd", QString::number(packs));
        tap("btnAddPacks");
    }
    int packsOn(const QString &number) { return pallet(number).wholePacks(); }
    QString entry(const QString &name) { return item(name)->property("typed").toString(); }
};
}

TEST_F(MovePacks, PacksOfTwoSourcesGoOntoANewPalletThenOntoAnExistingOne)
{
    create();
    EXPECT_EQ(entry("txtPallet"), "NEW");
    scan("33000011");
    add("10011", 3);
    add("10011", 5);
    add("10031", 2);
    EXPECT_EQ(listed(), (QStringList{"10011 | 6 | 5", "10021 | 4 | 0", "10031 | 2 | 2"}));
    picture("MovePacks");
    tapTwice("btnSaveMove");
    EXPECT_EQ(alert(), Moved);
    ASSERT_EQ(sent(Move).size(), 1);
    EXPECT_EQ(sent(Move)[0].json()["palletLines"].toArray().size(), 3);
    EXPECT_EQ(sent(Move)[0].json()["appUserId"].toInt(), 7);
    EXPECT_TRUE(shows("7 of 20"));
    EXPECT_EQ(listed(), QStringList());
    const QString made = vm->getDestinationScanned();

    enter("txtSourcePallet", "33000012");
    add("10021", 1);
    add("10041", 3);
    swipe("gridDespatchItems", "10021", "Delete");
    tap("btnSaveMove");
    EXPECT_EQ(alert(), Moved);
    EXPECT_EQ(pallet(made).packs.size(), 10);

    tap("btnClear");
    scan("00094210000033000013");
    EXPECT_TRUE(shows("18 of 20"));
    scan("33000012");
    add("10021", 2);
    tap("btnSaveMove");
    EXPECT_EQ(alert().message, "Please select an Article.");
    choose("cmbArticle", "710001");
    tap("btnSaveMove");
    EXPECT_EQ(alert(), Moved);
    EXPECT_EQ(
        (QList{packsOn(made), packsOn("33000011"), packsOn("33000012"), packsOn("33000013")}), (QList{10, 5, 3, 20}));
}

TEST_F(MovePacks, AnEntryThatWasTappedShowsThePalletThatWasScanned)
{
    tap("txtPallet");
    scan("33000012");
    EXPECT_EQ(entry("txtPallet"), "33000012");
    tap("txtSourcePallet");
    scan("33000011");
    EXPECT_EQ(entry("txtSourcePallet"), "33000011");
    type("txtPacksToAdd", "2"); // and not added
    scan("33000013");
    EXPECT_EQ(alert("No").message,
        "Not saved: the packs that you chose from pallet 33000011.\n\nGo on with pallet 33000013 without saving?");
}

TEST_F(MovePacks, AQuantityThatWasTypedBeforeItsSourceIsShownIsNothingToLose)
{
    create();
    type("txtSourcePallet", "33000011");
    type("txtPacksToAdd", "2");
    tap("btnAddPacks");
    EXPECT_EQ(listed().size(), 3);
}

TEST_F(MovePacks, PacksOnlyReachThePalletShown)
{
    EXPECT_TRUE(isUnused("3300001"));
    EXPECT_EQ(sent("GetKestrovaPallet").size(), 0);
    answerNext("GetKestrovaPallet", R"({"data":{"packQty":3}})");
    scan("33000013");
    EXPECT_EQ(alert().message, "Go on with pallet 33000013 as the destination?\n\n3300001 was not used.");
    EXPECT_EQ(alert().title, "PalletScannedEntered");
    scan("33000013");
    enter("txtPallet", "33000099");
    alert();
    EXPECT_EQ(entry("txtPallet"), "33000013");
    enter("txtPallet", "33000012");
    EXPECT_TRUE(shows("8 of 20"));

    create();
    scan("33000011");
    add("10011", 1);
    tap("btnSaveMove");
    EXPECT_EQ(alert(), Moved);
    EXPECT_EQ(packsOn("33000013"), 18);
    EXPECT_EQ(packsOn(vm->getDestinationScanned()), 1);
}

TEST_F(MovePacks, WhatIsMissingOrRefusedIsToldAndCanBeCorrected)
{
    tap("btnCreatePallet");
    EXPECT_EQ(alert(), (Told{"CreateNewPallet", "Please select an Article."}));
    choose("cmbArticle", "710001");
    scan("33000013");
    scan("33000011");
    tap("btnAddPacks");
    EXPECT_EQ(alert(), (Told{"AddPalletLineQty", "Please select a line to add to."}));
    add("10011", 0);
    EXPECT_EQ(alert().message, "Please enter a quantity to add.");
    tap("btnSaveMove");
    EXPECT_EQ(alert(), (Told{"SavePackMoveTransaction", "Please add at least 1 Pack to at least 1 Pallet Line."}));
    for (const auto &[packs, refusal] :
        {std::pair{7, "Packrun 10011 has only 6 packs"}, {3, "The pallet takes no more than 20 packs"}}) {
        add("10011", packs);
        tap("btnSaveMove");
        EXPECT_EQ(alert(), (Told{"SendPackMoveTransactionToTarsel", refusal}));
    }
    setOnline(false);
    tap("btnSaveMove");
    EXPECT_EQ(alert().message, offline);
    setOnline(true);
    EXPECT_EQ(listed().value(0), "10011 | 6 | 3");

    scan("99999999");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"PalletScannedEntered", "Pallet 99999999 does not exist"}));
    EXPECT_EQ(listed(), QStringList());
    scan("33000013");
    EXPECT_EQ(alert().message, "Source and Destination Pallet cannot be the same");
    EXPECT_EQ(listed(), QStringList());
}

TEST_F(MovePacks, WhatWasCarriedIsMovedWhole)
{
    create();
    scan("33000011");
    add("10011", 2);
    choose("gridDespatchItems", "10021");
    type("txtPacksToAdd", "3");
    tap("btnSaveMove");
    EXPECT_EQ(alert(),
        (Told{"SavePackMoveTransaction",
            "The quantity 3 isn't added to a line yet. Please add it, or empty \"Packs To Add\"."}));
    const Told question{"MOVE PACKS",
        "Not saved: the packs that you chose from pallet 33000011.\n\nGo on with pallet 33000012 without saving?"};
    scan("33000012");
    EXPECT_EQ(alert("No"), question);
    enter("txtPacksToAdd", "");
    tap("btnSaveMove");
    EXPECT_EQ(alert(), Moved);
    EXPECT_EQ(packsOn(vm->getDestinationScanned()), 2);
}

TEST_F(MovePacks, AfterAnAnswerThatSaysNothingTheSourceMustBeReadAgainAndTheNewPalletBeFound)
{
    for (const char *body : {"{}", R"({"data":"5,33000013"})", R"({"data":"x,33000013,1 of 2"})"}) {
        create();
        scan("33000011");
        add("10011", 1);
        answerNext(Move, body);
        tap("btnSaveMove");
        EXPECT_TRUE(alert().message.startsWith("It is not known whether the packs were moved.")) << body;
        EXPECT_EQ(listed(), QStringList());
        EXPECT_EQ(vm->getDestinationScanned(), "") << "the next move would make another pallet";
    }

    create();
    scan("33000011");
    add("10011", 1);
    device.packhouse.order(path(Move), Fault::storedThenHangUp());
    tap("btnSaveMove");
    EXPECT_TRUE(alert().message.contains("Please look pallet 33000011 up in Pallet Enquiry."))
        << "scanned here it would become the destination";
    const QString made = device.packhouse.data()->pallets.back().number;
    scan(made);
    EXPECT_TRUE(shows("1 of 20"));
}

TEST_F(MovePacks, AfterALostAnswerThePalletShowsNoFillUntilTheNextMove)
{
    choose("cmbArticle", "710001");
    scan("33000013");
    scan("33000011");
    add("10011", 1);
    EXPECT_TRUE(shows("18 of 20"));
    {
        const OutOfReach outOfReach;
        tap("btnSaveMove");
        EXPECT_FALSE(alert().message.contains("It is not known"));
    }
    device.packhouse.order(path(Move), Fault::storedThenHangUp());
    tap("btnSaveMove");
    EXPECT_TRUE(alert().message.contains("It is not known whether the packs were moved."));
    EXPECT_FALSE(shows("18 of 20")) << "it has 19";

    scan("33000011");
    add("10011", 1);
    tap("btnSaveMove");
    EXPECT_EQ(alert(), Moved);
    EXPECT_TRUE(shows("20 of 20"));
}

TEST_F(MovePacks, ArticlesThatDidNotComeAreFetchedByTheNextScan)
{
    back();
    device.packhouse.order(path("GetKestrovaArticles"), Fault::answer(500));
    open(PermissionTypeEnum::MovePacks);
    EXPECT_EQ(alert().title, "GetArticleNumbers");
    scan("33000013");
    choose("cmbArticle", "710001");
}

namespace
{
struct FaultyMove : MovePacks {
    void job()
    {
        choose("cmbArticle", "710001");
        scan("33000012");
        scan("33000011");
        add("10011", 2);
        tap("btnSaveMove");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(told.isEmpty() || told.contains(Moved));
        const bool wasSent = mishap.path == path(Move);
        if (wasSent) {
            tap("btnSaveMove"); // an operator tries again
            alerts();
        }
        const int moved = wasSent && mishap.wasStored ? 2 : 0;
        EXPECT_EQ(sent(Move).size(), wasSent);
        EXPECT_EQ(packsOn("33000011"), 12 - moved);
        EXPECT_EQ(packsOn("33000012"), 8 + moved);
    }
};
}

TEST(MovePacksFaults, NoMoveIsBookedTwice)
{
    withEachFault<FaultyMove>();
}
