#include "OrdersFixture.h"

#include "core/Constants.h"
#include "masterdata/BOPrinter.h"
#include "support/InZone.h"

namespace
{
const QString Allocate = "AllocatePalletToKestrovaOrder";
const QString DespatchPallets = "DespatchKestrovaPallets";

struct Despatch : OrdersFixture {
    Despatch()
    {
        finished(BOPrinter::ReplacePrinters(
            {{.UNCPath = R"(\\print\cards)", .PrinterValue = Constants::GeneralPrinter::PalletCardPrinter}}));
        open(PermissionTypeEnum::ConfirmedOrders);
    }
    void begin()
    {
        scan("W330001");
        choose("cmbArticle", "710001");
    }
    QStringList cards()
    {
        QStringList subjects;
        for (const practice::Print &print : QList(device.packhouse.data()->prints))
            subjects << print.subject;
        return subjects;
    }
};
}

TEST_F(Despatch, ScannedPalletsLeaveWithCardsAndTheOrderCloses)
{
    Settings::setCombinedOrdersPrintPalletCard(true);
    begin();
    scan("33000001");
    enter("txtPackPallet", "33000003");
    scan("33000002");
    scan("3300000010");
    swipe("gridDespatchItems", "33000002", "Delete");
    EXPECT_EQ(listed(), (QStringList{"3300000010 | 20 | 710001", "33000003 | 16 | 710001", "33000001 | 20 | 710001"}));
    tap("Complete the Order");
    picture("OrderAllocateAndDispatch");
    vm->setOptionsDate(DateTime(2031, 3, 5, 14, 7, 9));

    tapTwice("btnDespatch");
    EXPECT_EQ(alert(), (Told{"Despatch Success", "Despatched 3 Unit(s) successfully."}));
    ASSERT_EQ(sent(DespatchPallets).size(), 1);
    EXPECT_EQ(sent(DespatchPallets)[0].query,
        QString("despatchReference=&despatchDate=2031-03-05T14%3A07%3A09&PalletIds="
            + QString::number(pallet("3300000010").id) + "%2C" + QString::number(pallet("33000003").id) + "%2C"
            + QString::number(pallet("33000001").id) + "&orderComplete=true")
            .toUtf8());
    EXPECT_EQ(sent(Allocate)[0]["orderId"], "-1");
    EXPECT_EQ(cards(), (QStringList{"33000003", "33000001"}));
    EXPECT_EQ(pallet("33000001").loading, practice::Pallet::Gone);
    EXPECT_EQ(pallet("33000002").loading, practice::Pallet::NotLoaded);
    EXPECT_FALSE(device.packhouse.data()->order("330001")->isOpen);

    EXPECT_EQ(listed(), QStringList());
    EXPECT_TRUE(shows("Select Order") && shows("Article Number"));
    EXPECT_FALSE(vm->getIsComplete());
    scan("w330001");
    EXPECT_EQ(alert(), (Told{"Order Number Scanned", "Order 330001 not found."}));
}

TEST_F(Despatch, WithoutAPrinterItWarnsAndAnIncompleteOrderStays)
{
    finished(BOPrinter::RemoveAllPrinter());
    tap("btnDespatch");
    EXPECT_EQ(alert(), (Told{"DespatchKestrovaPallets", "At least 1 Pallet required."}));
    choose("cmbPreOrder", "330001");
    EXPECT_EQ(vm->getSelectedPreOrder()->Description, practice::inDays(2).toString("dd/MM/yyyy"));
    choose("cmbArticle", "710002");
    scan("33000004");
    tap("btnDespatch");
    EXPECT_EQ(alert().title, "Print Warning");
    EXPECT_EQ(alert().message, "Despatched 1 Unit(s) successfully.");
    begin();
    scan("33000001");
    EXPECT_EQ(listed().size(), 1);
}

TEST_F(Despatch, NoCardIsPrintedWithoutAnOrderAndAFailedCardStopsNothing)
{
    Settings::setCombinedOrdersPrintPalletCard(true);
    begin();
    scan("33000001");
    scan("33000002");
    scan("W33");
    EXPECT_EQ(alert().message, "Order 33 not found.");
    tap("btnDespatch");
    EXPECT_EQ(alert(), (Told{"DespatchKestrovaPallets", "Please select an Order."}));
    EXPECT_EQ(cards(), QStringList());

    scan("W330001");
    device.packhouse.order("/api/v4/Print/PrintPalletCard", Fault::answer(500));
    tap("btnDespatch");
    EXPECT_TRUE(shows("Pallet: 33000002")) << "which one leaves without its card";
    EXPECT_EQ(alert().title, "Error printing Pallet Card");
    EXPECT_EQ(alert().title, "Despatch Success");
    EXPECT_EQ(cards(), QStringList{"33000001"});
}

TEST_F(Despatch, ARefusedPalletIsToldAndTheNextScanWorks)
{
    scan("33000001");
    EXPECT_EQ(alert(), (Told{"AllocatePalletToOrder", "Article is required."}));
    EXPECT_EQ(vm->getItemScanned(), "") << "it isn't allocated";
    begin();
    const QList<std::pair<QString, QString>> refusals{
        {"3300001", "Pallet 3300001 does not exist"},
        {"33000004", "Pallet 33000004 holds the article 710002, not 710001"},
        {"33000005", "Pallet 33000005 is on order 330002"},
        {"10000006", "Pallet 10000006 has been despatched"},
    };
    for (const auto &[number, refusal] : refusals) {
        scan(number);
        EXPECT_EQ(alert(), (Told{"AllocatePalletOtOrder", refusal}));
        EXPECT_EQ(vm->getItemScanned(), "");
    }
    for (const char *body : {R"({"errorMessage":""})", R"({"data":{}})", R"({"data":{"palletId":"x"}})"}) {
        answerNext(Allocate, body);
        scan("33000001");
        EXPECT_EQ(alert().message, "It is not known whether 33000001 was allocated. Please scan it again.");
    }
    setOnline(false);
    scan("33000001");
    setOnline(true);
    scan("33000002"); // under the alert
    EXPECT_EQ(alert().message, offline);
    EXPECT_EQ(listed(), QStringList{"33000002 | 20 | 710001"});
}

TEST_F(Despatch, APalletScannedAgainLeavesOnlyTheList)
{
    const Told question{"Validation Failed", "Pallet 33000001 has already been scanned, do you wish to remove?"};
    begin();
    scan("33000001");
    scan("33000001");
    EXPECT_EQ(alert("No"), question);
    scan("00094210000033000001");
    EXPECT_EQ(alert("No"), question);
    EXPECT_EQ(listed().size(), 1);
    scan("33000001");
    alert("Yes");
    EXPECT_EQ(listed(), QStringList());
    EXPECT_EQ(sent(Allocate).size(), 2);
    EXPECT_EQ(pallet("33000001").order, "330001");
}

TEST_F(Despatch, TwentyFastScansGiveTwentyRows)
{
    begin();
    QStringList numbers, expected;
    for (int i = 0; i < 20; ++i) {
        numbers << device.packhouse.data()->addPallet({}, {{"10011", 2}}).number;
        expected.prepend(numbers.last() + " | 2 | 710001");
    }
    device.packhouse.order(path(Allocate), Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        for (const QString &number : numbers)
            scan(number);
    });
    settle();
    EXPECT_EQ(listed(), expected);
}

TEST_F(Despatch, AnotherOrderNeverShowsTheArticlesOfTheOneBefore)
{
    begin();
    device.packhouse.order(path("GetKestrovaOrderLines"), Fault::silence());
    hurry([&] { choose("cmbPreOrder", "330002"); });
    waitUntil([&] { return sent("GetKestrovaOrderLines").size() == 2; });
    EXPECT_FALSE(vm->getSelectedOrderLine());
    EXPECT_TRUE(vm->getOrderLines().isEmpty());
    hurry([&] { choose("cmbPreOrder", "330001"); });
    settle();
    choose("cmbArticle", "710002");
    enter("txtPackPallet", "W330002");
    choose("cmbArticle", "710004");
}

TEST_F(Despatch, NoPalletIsAllocatedToTheOrderBeforeTheOneTypedWithoutReturn)
{
    begin();
    type("txtPackPallet", "W330002");
    scan("33000001");
    EXPECT_EQ(alert().message, "Article is required.");
    EXPECT_EQ(vm->getSelectedPreOrder()->OrderNumber, "330002");
    EXPECT_TRUE(sent(Allocate).isEmpty());
}

TEST_F(Despatch, ListedPalletsLeaveUnderTheirOwnOrder)
{
    const Told question{"Allocate Despatch",
        "Not saved: the list of pallets, which stay allocated.\n\nGo on with order 330002 without saving?"};
    begin();
    scan("33000001");
    choose("cmbPreOrder", "330002");
    EXPECT_EQ(alert("No"), question);
    EXPECT_TRUE(shows("330001") && shows("710001"));
    scan("W330002");
    EXPECT_EQ(leaveQuestion(), question);
    tap("btnDespatch");
    alert();
    EXPECT_EQ(pallet("33000001").loading, practice::Pallet::Gone);

    begin();
    scan("33000002");
    choose("cmbPreOrder", "330002");
    EXPECT_EQ(alert("Yes"), question);
    EXPECT_EQ(listed(), QStringList());
    choose("cmbArticle", "710004");
}

TEST_F(Despatch, APalletScannedForAnotherOrderIsRefusedWhenThePageStaysWithTheFirst)
{
    const Told refusal{
        "AllocatePalletOtOrder", "33000002 was scanned for order 330002. It is not allocated to order 330001."};
    begin();
    scan("33000001");
    const std::function<void()> ways[]{[&] { scan("W330002"); }, [&] { choose("cmbPreOrder", "330002"); }};
    for (const auto &nameTheOther : ways) {
        nameTheOther();
        scan("33000002"); // under the question
        alert("No");
        EXPECT_EQ(alert(), refusal);
    }
    EXPECT_EQ(listed(), QStringList{"33000001 | 20 | 710001"});
    scan("33000002");
    EXPECT_EQ(listed().size(), 2) << "now it is meant for the order on screen";
    EXPECT_EQ(sent(Allocate).size(), 2);
}

TEST_F(Despatch, AnOrderIsCompletedOnlyWhenThatWasTickedForIt)
{
    begin();
    tap("Complete the Order");
    scan("W330002");
    choose("cmbArticle", "710001");
    scan("33000005");
    tap("btnDespatch");
    alert();
    EXPECT_EQ(sent(DespatchPallets)[0]["orderComplete"], "false");
}

TEST_F(Despatch, PalletsLeaveOnTheDayOfTheFirstOfThemUnlessAnotherWasChosen)
{
    const auto despatchOn = [&](const char *number) {
        begin();
        scan(number);
        tap("btnDespatch");
        alert();
        return sent(DespatchPallets).last()["despatchDate"].left(10);
    };
    back();
    const InZone yesterday("WEST+12");
    open(PermissionTypeEnum::ConfirmedOrders);
    const InZone today("EAST-12");
    EXPECT_EQ(despatchOn("33000001"), QDate::currentDate().toString(Qt::ISODate));
    vm->setOptionsDate(DateTime(2031, 3, 5));
    EXPECT_EQ(despatchOn("33000002"), "2031-03-05");
    EXPECT_EQ(despatchOn("33000003"), "2031-03-05") << "it stays for the next ones";
}

TEST_F(Despatch, AnOrderThatWasConfirmedSinceThePageOpenedIsFound)
{
    back();
    answerNext("GetKestrovaOrders", R"({"result": true, "data": []})");
    open(PermissionTypeEnum::ConfirmedOrders);
    begin();
    EXPECT_EQ(vm->getSelectedPreOrder()->OrderNumber, "330001");
}

TEST_F(Despatch, AListedOrderIsChosenAlsoAfterTheSearchForAnotherHasFailed)
{
    device.packhouse.order(path("GetKestrovaOrders"), Fault::answer(500));
    scan("W330099");
    alert();
    begin();
    EXPECT_EQ(vm->getSelectedPreOrder()->OrderNumber, "330001");
}

TEST_F(Despatch, OrdersThatDidNotComeAreFetchedByTheNextScan)
{
    back();
    setOnline(false);
    open(PermissionTypeEnum::ConfirmedOrders);
    EXPECT_EQ(alert(), (Told{"GetOrders", offline}));
    setOnline(true);
    answerNext("GetKestrovaOrders", R"({"data":[{"orderId":"x"}]})");
    scan("W330001");
    EXPECT_EQ(alerts().size(), 1);
    begin();
}

TEST_F(Despatch, AnOrderWhoseArticlesDidNotComeCanBeChosenAgain)
{
    const auto chooseFirst = [&] { choose("cmbPreOrder", "330001"); };
    device.packhouse.order(path("GetKestrovaOrderLines"), Fault::answer(500));
    chooseFirst();
    EXPECT_EQ(alert().title, "GetOrderLines");
    setOnline(false);
    chooseFirst();
    EXPECT_EQ(alert(), (Told{"GetOrderLines", offline}));
    setOnline(true);
    chooseFirst();
    choose("cmbArticle", "710001");
    scan("33000001");
    EXPECT_EQ(listed().size(), 1);
}

TEST_F(Despatch, ValidatedPacksBecomeAPallet)
{
    const auto consolidate = [&] {
        vm->ConsolidateKestrovaPallet();
        settle();
    };
    consolidate();
    EXPECT_EQ(alert(), (Told{"ConsolidateKestrovaPallet", "At least 1 Pack required."}));
    begin();
    for (const char *pack : {"33000011000001", "33000011000002", "33000012000001", "33000099000001"}) {
        vm->setItemScanned(pack);
        vm->ValidatePack();
    }
    EXPECT_EQ(alert(), (Told{"ValidatePack", "Pack 33000099000001 does not exist"}));
    tap("imgSearch");
    swipe("gridScannedPack", "33000011000002", "Delete");
    EXPECT_EQ(rows("gridScannedPack"), (QStringList{"33000011000001 | 710001", "33000012000001 | 710001"}));
    EXPECT_TRUE(shows("Packs Scanned: 2"));
    picture("ScannedPacks");
    tap("btnClosePopup");

    consolidate();
    EXPECT_EQ(alert().message, "Please select a confirmed Order.");
    vm->setSelectedConfirmedOrder(vm->getSelectedPreOrder());
    consolidate();
    EXPECT_EQ(alert().message, "An Article is required.");
    vm->IsOptionsValid();
    EXPECT_FALSE(vm->getIsAllocateEnabled());
    vm->setReference("7");
    vm->IsOptionsValid();
    choose("cmbArticle", "710001");
    consolidate();
    EXPECT_EQ(sent("ConsolidateKestrovaPallet").last().body, R"("33000011000001,33000012000001")");
    ASSERT_EQ(vm->getDespatchItems().size(), 1);
    EXPECT_EQ(pallet(vm->getDespatchItems()[0].PalletNumber).wholePacks(), 2);
    EXPECT_TRUE(vm->getPacks().isEmpty());
}

namespace
{
struct FaultyDespatch : Despatch {
    void job()
    {
        begin();
        scan("33000001");
        tap("btnDespatch");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(told.isEmpty());
        EXPECT_NE(told.value(0).title, "Despatch Success");
        EXPECT_LE(sent(DespatchPallets).size(), 1);
        if (mishap.path == path(DespatchPallets))
            EXPECT_EQ(listed().size(), 1);
        else
            job();
        if (mishap.path == path(DespatchPallets) && !mishap.wasStored)
            tap("btnDespatch");
        alerts();
        EXPECT_EQ(pallet("33000001").loading, practice::Pallet::Gone);
    }
};
}

TEST(DespatchFaults, AFailureIsToldAndTheWorkCanBeFinished)
{
    withEachFault<FaultyDespatch>();
}
