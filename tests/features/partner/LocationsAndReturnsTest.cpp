#include "PartnerStorePage.h"
#include "server/clients/BrenmoLogisticsClient.h"
#include "support/OnItsSide.h"
#include "support/Seed.h"

#include <random>

TEST_F(PartnerLocations, TheTileTellsEachState)
{
    for (const QString &expected : QStringList{"32000115 Transferred #ff0000", "32000116 Returned #ffff00",
             "32000120 Unknown #ff0000", "99999999  #dcdcdc", "32000111 Instore #90ee90"}) {
        const QString number = expected.first(8);
        scan(number);
        EXPECT_EQ(
            number + ' ' + status() + ' ' + item("tileStatus")->property("color").value<QColor>().name(), expected);
        EXPECT_EQ(textOf("txtError"), number == "99999999" ? "There is no pallet 99999999" : "");
        EXPECT_EQ(item("btnReturnSave")->isEnabled(), number != "99999999");
    }
    EXPECT_EQ(textOf("txtRow") + '-' + textOf("txtPosition"), "2-4");
    EXPECT_EQ(vm->unsavedWork(), "") << "they were only looked at";
    picture("PartnerLocations");
    enter("txtItemNumber", "3200011");
    EXPECT_EQ(alert(), refusal("Invalid Pallet."));
    EXPECT_EQ(status(), "Instore");
}

TEST_F(PartnerLocations, AMoveSendsWhatTheEntriesShow)
{
    scanAll({"32000111", "W-1"});
    tapTwice("btnReturnSave");
    EXPECT_EQ(booked("32000111"), "in store BR1-1");
    EXPECT_EQ(requests("LocateBrenmoItem").size(), 1);
    EXPECT_EQ(status(), "Instore");
    scan("S");
    EXPECT_EQ(alert(), refusal("Item Number is required."));
    EXPECT_TRUE(isUnused("W-2")) << "without an item";

    scan("32000112");
    type("txtPosition", "x");
    tap("btnReturnSave");
    EXPECT_EQ(alert().message, "Position 'x' is not a number.");
    type("txtRow", "2");
    tap("btnReturnSave");
    EXPECT_EQ(booked("32000112"), "in store BR1-2");

    scanAll({"32000115", "S"});
    EXPECT_EQ(alert(), refusal("Room is required."));
    choose("cboRoom", "BR2");
    tap("btnReturnSave");
    EXPECT_EQ(requests("LocateBrenmoItem").last().query, "itemNumber=32000115&roomId=2&rowId=-1&col=");
    EXPECT_EQ(textOf("txtError"), "Item 32000115 is not in store");

    type("txtItemNumber", "32000113"); // the place isn't its
    tap("btnReturnSave");
    EXPECT_TRUE(alert().message.startsWith("The item must be looked up first."));
    EXPECT_EQ(booked("32000113"), "in store BR2-3-1");
}

TEST_F(PartnerLocations, TheLabelThatSavesIsNoRowOrPositionWhereTheCursorStands)
{
    const std::pair<std::function<void()>, const char *> orders[] = {
        {[&] { tap("txtRow"); }, "in store BR2-3"},
        {[&] { tap("txtPosition"); }, "in store BR2-3"},
        {[&] { type("txtRow", "1"); }, "in store BR2-1"},
        {[&] { tap("txtRow"), scan("1"); }, "in store BR2-1"},
        {[&] { type("txtPosition", "5"); }, "in store BR2-3-5"},
        {[&] { type("txtRow", "1"), type("txtPosition", "5"); }, "in store BR2-1-5"},
    };
    for (const auto &[aim, place] : orders) {
        scanAll({"32000111", "R-BR2", "W-3"});
        aim();
        scan("S");
        EXPECT_EQ(booked("32000111"), place);
    }
    scan("32000111");
    enter("txtRow", "S");
    EXPECT_EQ(alert(), refusal("Row not found.")) << "fingers type the name of a row";
    EXPECT_EQ(requests("LocateBrenmoItem").size(), std::size(orders));
}

TEST_F(PartnerLocations, AnItemWhosePlaceIsRefusedIsNotSavedBeforeTheOperatorHasReadIt)
{
    for (const char *misread : {"W-9", "C-99"}) {
        scanAll({"32000111", "W-2", misread, "S", "S"});
        alert();
        EXPECT_EQ(notice(), "Not saved: 32000111");
    }
    EXPECT_EQ(booked("32000111"), "in store BR1-2-4");
    scanAll({"W-9", "W-1", "S"});
    alert();
    EXPECT_EQ(booked("32000111"), "in store BR1-1");

    scanAll({"32000112", "W-9"});
    alert();
    scan("S");
    EXPECT_EQ(booked("32000112"), "in store BR1") << "a new row, which the device doesn't know yet";
}

TEST_F(PartnerLocations, APlaceAfterALabelOfNoUseIsNotThatOfTheItemBefore)
{
    const QString before = booked("32000111");
    for (const char *label : {"3200011", "32000112000001"}) {
        scan("32000111");
        EXPECT_TRUE(isUnused(label));
        scanAll({"R-BR2", "W-3", "S"});
        EXPECT_EQ(alert("No").message, QString("Go on with item 32000111?\n\n%1 was not used.").arg(label));
    }
    EXPECT_EQ(booked("32000111"), before);
    scan("R-BR9"); // misread
    EXPECT_EQ(alert(), refusal("Room not found."));
    scanAll({"R-BR2", "W-3", "S"});
    alert("Yes");
    EXPECT_EQ(booked("32000111"), "in store BR2-3");
}

TEST_F(PartnerLocations, APlaceThatWasNotSavedIsToldWhenTheNextItemComes)
{
    scanAll({"32000111", "32000112"});
    EXPECT_EQ(notice(), QString()) << "it was only looked at";
    device.packhouse.order(storePath + "LocateBrenmoItem", Fault::answer(502));
    scanAll({"W-2", "S"});
    alert();
    scan("32000113");
    EXPECT_EQ(notice(), QString()) << "it may have been saved";
    scanAll({"32000112", "W-2"});
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the place of 32000112.");
    scan("32000113");
    EXPECT_EQ(notice(), "Not saved: 32000112");
    EXPECT_EQ(booked("32000112"), "in store BR1-1-7");
}

TEST_F(PartnerLocations, AnItemThatIsScannedAgainKeepsThePlaceThatWasEnteredForIt)
{
    const QString path = storePath + "LocateBrenmoItem";
    scanAll({"32000111", "W-1", "32000111", "S"});
    EXPECT_EQ(booked("32000111"), "in store BR1-1");
    for (const Fault &fault : {Fault::answer(502), Fault::answer(200, R"({"errorMessage": "Row 3 is full"})")}) {
        device.packhouse.order(path, fault);
        scanAll({"32000112", "R-BR2", "W-3", "S"});
        alerts();
        scanAll({"32000112", "S"});
        EXPECT_EQ(requests("LocateBrenmoItem").last()["rowId"], "4");
        EXPECT_EQ(booked("32000112"), "in store BR2-3");
        scanAll({"32000112", "R-BR1", "S"});
    }
    scan("32000113");
    device.packhouse.data()->own<practice::PartnerStore>().items["32000113"].place = {"BR1", "2"};
    scan("32000113");
    EXPECT_EQ(textOf("txtRow"), "2") << "it was only looked at, and another driver has moved it";
}

TEST_F(PartnerLocations, ARefusalIsHeardAndNeverStandsBesideGoodNews)
{
    scanAll({"32000111", "W-1", "S"});
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
    scanAll({"32000115"});
    choose("cboRoom", "BR2");
    scan("S");
    EXPECT_EQ(textOf("txtError"), "Item 32000115 is not in store");
    EXPECT_EQ(notice(), QString());
    EXPECT_EQ(sounds.size(), 1);
}

TEST_F(PartnerLocations, TheNoticeOfAMoveHidesTheTilesRatherThanAnEntryOrTheMenu)
{
    shell.resize({480, 800});
    scanAll({"32000111", "R-BR2", "W-3", "S"});
    (void)shell.window()->grabWindow();
    const auto place = [this](const char *name) { return item(name)->mapRectToScene(item(name)->boundingRect()); };
    for (const char *control : {"btnMenu", "txtItemNumber", "txtRow", "btnReturnSave"})
        EXPECT_FALSE(place("notice").intersects(place(control))) << control;
}

TEST_F(PartnerLocations, ItemsThatAreMovedFasterThanTheServerAnswersAreEachBookedOrRefusedAloud)
{
    const QString locate = storePath + "LocateBrenmoItem";
    device.packhouse.order(locate, Fault::answer(200, R"({"errorMessage": "Row 3 is full"})"));
    for (const char *item : {"32000111", "32000112", "32000113"}) { // all before the first answer
        for (const char *text : {item, "R-BR2", "W-3", "S", "S"})
            vm->HandleScan(text);
    }
    EXPECT_EQ(alert(), (Told{"Error", "Row 3 is full"}));
    EXPECT_EQ(QStringList({booked("32000111"), booked("32000112"), booked("32000113")}),
        QStringList({"in store BR1-2-4", "in store BR2-3", "in store BR2-3"}));
    EXPECT_EQ(device.packhouse.requests(locate).size(), 3);
}

TEST_F(PartnerLocations, TheNewestScanCountsAndAnOddAnswerIsShownAsFarAsItGoes)
{
    const QString path = storePath + "BrenmoItemEnquiry";
    device.packhouse.order(path, Fault::silence());
    hurry([&] { scan("32000111"); });
    waitUntil([&] { return requests("BrenmoItemEnquiry").size() == 1; });
    scan("32000115");
    EXPECT_EQ(status(), "Transferred");

    device.packhouse.order(path, Fault::answer(200, R"({"data": {"NROOMID": 1, "szRowCode": "XXX77", "instoreNum": 7,
        "szDocketReceiptDate": "last week", "szOrderNumber": "4711"}})"));
    scan("32000111");
    EXPECT_TRUE(shows("last week") && shows("4711"));
    EXPECT_EQ(status() + textOf("txtRow"), "77");

    device.packhouse.order(path, Fault::answer(200, R"({"data": null})"));
    scan("32000112");
    EXPECT_EQ(alert().title, "Error");
    EXPECT_FALSE(shows("4711") || item("btnReturnSave")->isEnabled());
}

namespace
{
/// A driver who takes what comes: any label at any time, some of them misread, and now and then an empty line.
struct RandomPartnerDriverFaults : PartnerLocations {
    std::minstd_rand random{printedSeed()};
    QStringList diary;
    QString onForks;
    /// Where the item stood, and what was scanned of a place since.
    practice::Place given;

    QString anyOf(const QStringList &texts) { return texts[random() % texts.size()]; }
    practice::Place placeOf(const QString &item)
    {
        return device.packhouse.data()->own<practice::PartnerStore>().items.value(item).place;
    }

    void take(const QString &item)
    {
        onForks = item;
        if (textOf("txtItemNumber") != item) // else what was scanned for it stays
            given = placeOf(item);
        scanLabel(item);
    }
    void scanPart()
    {
        switch (random() % 4) {
        case 0:
            given = {anyOf({"BR1", "BR2"}), ""};
            return scanLabel("R-" + given.room);
        case 1:
            given = {given.room, anyOf({"1", "2", "3"})};
            return scanLabel("W-" + given.row);
        default:
            given.column = int(random() % 13);
            return scanLabel(QString("C-%1").arg(given.column));
        }
    }
    void scanLabel(const QString &label)
    {
        diary << label;
        scan(label);
        alerts();
    }
    void step()
    {
        switch (random() % 12) {
        case 0:
            onForks.clear();
            return scanLabel(anyOf({"3200011", "320001111"}));
        case 1:
            return scanLabel("");
        case 2:
        case 3:
        case 4:
            return take(anyOf({"32000111", "32000112", "32000113", "32000115"})); // the last one isn't in store
        case 5:
        case 6:
            return scanLabel("S");
        default:
            return scanPart();
        }
    }
};
}

TEST_F(RandomPartnerDriverFaults, EveryItemIsBookedWhereItWasScannedTo)
{
    const int steps = isThorough() ? 3000 : 200;
    qsizetype sent = 0;
    for (int i = 0; i < steps && !HasFailure(); ++i) {
        step();
        const auto moves = requests("LocateBrenmoItem");
        if (moves.size() == std::exchange(sent, moves.size()) || !textOf("txtItemNumber").isEmpty())
            continue; // nothing was saved, or it was refused
        const practice::Place place = placeOf(onForks);
        EXPECT_EQ(moves.last()["itemNumber"], onForks) << qPrintable(diary.join(' '));
        EXPECT_TRUE(place.room == given.room && (place.row.isEmpty() || place.row == given.row)
            && (place.column == 0 || place.column == given.column))
            << qPrintable(place.inWords() + " after " + diary.join(' '));
        onForks.clear();
    }
    EXPECT_GT(sent, steps / 50);
}

TEST(PartnerDates, AreReadInTheServersFormAndInTheDevices)
{
    const QString day = DateTime(2026, 3, 14).format("d");
    for (const QString &text : QStringList{"2026-03-14", "2026-03-14T09:30:00", day, day + " 9:30:00 AM"})
        EXPECT_EQ(partner::shortDateOf(text), day) << text.toStdString();

    const auto restore = qScopeGuard([before = QLocale()] { QLocale::setDefault(before); });
    QLocale::setDefault(QLocale("en_US"));
    EXPECT_EQ(partner::shortDateOf("05/01/2027"), "1/5/2027") << "as devices send it";
}

TEST_F(PartnerReturns, PalletsGoBackOnANewDocketAndOnAContinuedOne)
{
    tap("NextDocketNumber");
    EXPECT_EQ(requests("GetBrenmoNextFreeValidDocketNumber").last()["docketNumberWithPrefix"], "00001");
    EXPECT_EQ(textOf("txtDocketNumber"), "32002");
    fillInTruck();
    scanAll({"32000111", "32000112", "32000111"});
    EXPECT_EQ(alert("Yes").title, "Remove Item");
    tapTwice("btnReturnSendLoad");
    EXPECT_EQ(alert(),
        (Told{"Save Success", "Coolstore Return of 1 Pallet(s) successfully returned to 'Harbour Coolstore'."}));
    EXPECT_EQ(booked("32000112"), "returned");
    EXPECT_EQ(booked("32000111"), "in store BR1-2-4");
    EXPECT_EQ(textOf("txtDocketNumber") + textOf("txtTruckNumber") + rows("gridReturns").join(""), "");
    EXPECT_EQ(Settings::StickyInternalSite(), "");

    enter("txtDocketNumber", "32001");
    EXPECT_TRUE(shows(DateTime::today().addDays(-1).format("d")));
    scan("00942123456732000113");
    EXPECT_EQ(rows("gridReturns"), QStringList({"32000116", "32000117", "32000113"}));
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnReturnSendLoad"));
    picture("PartnerReturns");
    tap("btnReturnSendLoad");
    alert();
    const auto sent = requests("SendBrenmoReturnToCoolstoreReceipt");
    ASSERT_EQ(sent.size(), 2);
    EXPECT_EQ(
        QStringList({sent[1]["docketNumber"], sent[1]["coolstoreCode"], sent[1]["truckNumber"], sent[1]["docketDate"]}),
        QStringList({"32001", "HILL", "4217", DateTime::today().toString("dd/MM/yyyy")}));
    EXPECT_TRUE(sent[1].json()[0]["dateTimeScanned"].toString().endsWith("T15:20:00"));

    choose("rdoOptions", "Locations");
    scan("32000113");
    EXPECT_EQ(status(), "Returned");
    EXPECT_EQ(finished(BrenmoLogisticsClient().PrintReturnToCoolstoreReceiptAsync("32002")).ErrorMessage, "");
    EXPECT_EQ(device.packhouse.data()->prints.last().subject, "32002");
}

TEST_F(PartnerReturns, AnItemThatIsTakenOffAfterASaveWithoutAnAnswerIsNotReturned)
{
    tap("NextDocketNumber");
    fillInTruck();
    scan("32000111");
    device.packhouse.order(storePath + "SendBrenmoReturnToCoolstoreReceipt", Fault::storedThenHangUp());
    tap("btnReturnSendLoad");
    EXPECT_TRUE(alert().message.contains("may have been done"));
    EXPECT_EQ(booked("32000111"), "returned");
    scan("32000111");
    alert("Yes");
    scan("32000112");
    tap("btnReturnSendLoad");
    EXPECT_EQ(alert().title, "Save Success");
    EXPECT_EQ(requests("SendBrenmoReturnToCoolstoreReceipt").last()["docketNumber"], "32002");
    EXPECT_EQ(booked("32000112"), "returned");
    EXPECT_TRUE(booked("32000111").startsWith("in store"));
}

TEST_F(PartnerReturns, ALookedUpDocketKeepsTheScansAndTakesAlongNoPalletOfAnother)
{
    type("txtDocketNumber", "32001");
    type("txtTruckNumber", "88");
    EXPECT_TRUE(isUnused("3200011")) << "a misread pallet is no truck";
    scan("32000111");
    enter("txtDocketNumber", "32001");
    EXPECT_EQ(rows("gridReturns"), QStringList({"32000116", "32000117", "32000111"}));
    enter("txtDocketNumber", "32005");
    EXPECT_EQ(alert("No").message, "Not saved: 1 scanned item.\n\nGo on with docket 32005 without saving?");
    EXPECT_EQ(textOf("txtDocketNumber"), "32001");
    EXPECT_EQ(rows("gridReturns").size(), 3);
    enter("txtDocketNumber", "32005");
    alert("Yes");
    EXPECT_EQ(textOf("txtDocketNumber") + textOf("txtTruckNumber"), "32005");
    EXPECT_EQ(rows("gridReturns"), QStringList());
    EXPECT_FALSE(vm->getSelectedCoolstore());
}

TEST_F(PartnerReturns, PlusLeavesTheDocketThatIsShownForTheNextFreeOne)
{
    enter("txtDocketNumber", "32001");
    scan("32000111");
    tap("NextDocketNumber");
    EXPECT_EQ(alert("No").message, "Not saved: 1 scanned item.\n\nGo on with docket 32002 without saving?");
    EXPECT_EQ(rows("gridReturns").size(), 3);
    tap("NextDocketNumber");
    alert("Yes");
    EXPECT_EQ(textOf("txtDocketNumber") + textOf("txtTruckNumber"), "32002");
    EXPECT_EQ(rows("gridReturns"), QStringList());

    type("txtDocketNumber", "32001");
    tap("NextDocketNumber");
    EXPECT_EQ(rows("gridReturns"), QStringList({"32000116", "32000117"})) << "the one that was typed";
}

TEST_F(PartnerReturns, ADocketThatOnlySaveLooksUpIsSeenBeforeItIsSent)
{
    device.packhouse.order(storePath + "GetBrenmoNextFreeValidDocketNumber", Fault::answer(500));
    type("txtDocketNumber", "32001");
    fillInTruck();
    scan("32000111");
    EXPECT_EQ(alert().title, "GetBrenmoNextFreeValidDocketNumber");
    EXPECT_EQ(notice(), "Not done: 32000111");
    scan("32000111");
    tap("btnReturnSendLoad");
    EXPECT_EQ(alert(), refusal("Docket 32001 has only now been looked up. Please check it, and save again."));
    EXPECT_TRUE(requests("SendBrenmoReturnToCoolstoreReceipt").isEmpty());
    EXPECT_EQ(rows("gridReturns"), QStringList({"32000116", "32000117", "32000111"}));
    EXPECT_EQ(textOf("txtTruckNumber"), "4217");

    fillInTruck();
    tap("btnReturnSendLoad");
    EXPECT_EQ(alert().title, "Save Success");
    EXPECT_EQ(requests("SendBrenmoReturnToCoolstoreReceipt").last()["truckNumber"], "88");

    type("txtDocketNumber", "32005"); // a new one, which changes nothing
    fillInTruck();
    scan("32000112");
    tap("btnReturnSendLoad");
    EXPECT_EQ(alert().title, "Save Success");
}

TEST_F(PartnerReturns, WhatIsMissingIsNamedInOrderAndARefusalKeepsTheReturn)
{
    const auto saving = [&] {
        tap("btnReturnSendLoad");
        return alert();
    };
    scan("32000111");
    EXPECT_EQ(alert(), refusal("Return Number is required."));
    EXPECT_EQ(saving(), refusal("Docket Number is required."));
    enter("txtDocketNumber", "12x");
    EXPECT_EQ(alert().title, "GetBrenmoNextFreeValidDocketNumber");
    enter("txtDocketNumber", "123456");
    EXPECT_EQ(alert(), (Told{"Error", "A docket number has five digits"}));

    device.packhouse.order(storePath + "GetBrenmoNextFreeValidDocketNumber",
        Fault::answer(200, R"({"pallets": [{"itemNumber": "32000115"}], "produceId": 9, "docketDate": "soon"})"));
    enter("txtDocketNumber", "42");
    EXPECT_TRUE(shows("soon"));
    EXPECT_EQ(saving(), refusal("Truck Number is required."));
    enter("txtTruckNumber", "88");
    EXPECT_EQ(saving(), refusal("Produce is required."));
    choose("cboProduce", "Kiwifruit");
    EXPECT_EQ(saving(), refusal("Coolstore is required."));
    fillInTruck();
    EXPECT_EQ(saving(), (Told{"SendBrenmoReturnToCoolstoreReceiptAsync", "Item 32000115 is not in store"}));
    enter("txtReturnItemNumber", "32000115");
    alert("Yes");
    enter("txtReturnItemNumber", "");
    EXPECT_EQ(saving(), refusal("At least one Pallet is required."));
    tap("btnReceiptCancel");
    EXPECT_EQ(textOf("txtDocketNumber") + textOf("txtTruckNumber"), "");
}
