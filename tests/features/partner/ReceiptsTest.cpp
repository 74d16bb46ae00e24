#include "PartnerStorePage.h"
#include "support/OnItsSide.h"

TEST_F(PartnerReceipt, APalletIsReceivedLookedUpMovedAndTransferred)
{
    choose("cboRoom", "BR1");
    scanAll({"W-1", "C-002", "00942123456732000101"});
    enter("txtPosition", "12");
    enter("txtItemNumber", "32000102");
    scanAll({"R-BR2", "32000103"});
    EXPECT_EQ(lines(), QStringList({"32000103 | BR2 | none | ", "32000102 | BR1 | 1 | 12", "32000101 | BR1 | 1 | 2"}));
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnSave"));
    picture("PartnerReceipt");
    tapTwice("btnSave");
    EXPECT_EQ(vm->getReceiptItems().size(), 3);
    EXPECT_EQ(alert(), (Told{"Save Receipt", "Receipt successfully saved"}));
    EXPECT_EQ(requests("SendBrenmoLocationToTarsel").size(), 1);
    EXPECT_EQ(booked("32000101"), "in store BR1-1-2");
    EXPECT_EQ(booked("32000103"), "in store BR2");
    EXPECT_EQ(lines(), QStringList());
    EXPECT_EQ(textOf("txtDocketNumber") + textOf("txtItemNumber"), "");

    follow("Locations/Buffer Return");
    scan("32000101");
    EXPECT_EQ(status(), "Instore");
    for (const QString &fact : QStringList{"Partner's buffer", "3200000200", DateTime::today().format("d")})
        EXPECT_TRUE(shows(fact)) << fact.toStdString();
    scanAll({"R-BR2", "W-3", "C-6", "SAVE"});
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
    EXPECT_EQ(booked("32000101"), "in store BR2-3-6");

    back();
    choose("rdoOptions", "Transfer");
    scanAll({"0003200000777", "32000101"});
    enter("txtTransferItemNumber", "32000102");
    enter("txtTransferItemNumber", "");
    EXPECT_EQ(rows("gridTransferLines"), QStringList({"32000101", "32000102"}));
    picture("PartnerTransfer");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 2 scanned items.");
    tapTwice("btnTransferSave");
    EXPECT_EQ(alert().message, "Transfer successfully saved");
    ASSERT_EQ(requests("LoadoutBrenmoItem").size(), 1);
    EXPECT_EQ(requests("LoadoutBrenmoItem").first()["docketNumber"], "3200000777");
    EXPECT_EQ(booked("32000101"), "transferred");

    follow("Locations/Buffer Return");
    scan("32000101");
    EXPECT_EQ(status(), "Transferred");
}

TEST_F(PartnerReceipt, AnItemHasOneLineWhicheverComesFirst)
{
    scan("32000101");
    EXPECT_TRUE(isUnused("R-BR1")) << "until a room has been chosen";
    choose("cboRoom", "BR1");
    EXPECT_EQ(lines(), QStringList());
    scanAll({"W-2", "C-5", "W-1"});
    EXPECT_EQ(lines(), QStringList{"32000101 | BR1 | 2 | 5"});
    EXPECT_EQ(textOf("txtPosition"), "");

    const Told question{"Remove Item", "Item '32000101' already scanned, do you wish to remove from this Receipt?"};
    scanAll({"32000101", "32000102"}); // the second under the question
    EXPECT_EQ(alert("No"), question);
    EXPECT_EQ(lines().size(), 2);
    scan("32000102");
    alert("Yes");
    scan("C-3");
    EXPECT_EQ(lines(), QStringList{"32000101 | BR1 | 2 | 5"});
}

TEST_F(PartnerReceipt, AnotherDocketTakesTheListOnlyWhenThatIsWanted)
{
    scan("9412345678903"); // a carton's
    EXPECT_EQ(alert("No").message, "Docket 3200000200 will become 2345678903. Do you want that?");
    EXPECT_EQ(textOf("txtDocketNumber"), "3200000200");
    choose("cboRoom", "BR1");
    scanAll({"32000101", "000320000020199"});
    EXPECT_EQ(alert("No").message, "1 scanned item will go from docket 3200000200 to 3200000201. Do you want that?");
    EXPECT_EQ(textOf("txtDocketNumber"), "3200000200");
    scan("000320000020199");
    alert("Yes");
    EXPECT_EQ(textOf("txtDocketNumber"), "3200000201");
}

TEST_F(PartnerReceipt, TheNextTrucksPalletsStayOffTheDocketBeforeWhenItsOwnWasMisread)
{
    choose("cboRoom", "BR1");
    scanAll({"32000101", "3200010", "0094212345673200010", "32000102"}); // pallets that are misread are no docket
    EXPECT_TRUE(isUnused("00032000002019"));
    scanAll({"32000103", "32000104"}); // both before they look
    EXPECT_EQ(alert("No").message, "Go on with docket 3200000200?\n\n00032000002019 was not used.");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Receipt successfully saved");
    EXPECT_EQ(booked("32000102") + ", " + booked("32000103"), "in store BR1, not received");

    choose("rdoOptions", "Transfer");
    scanAll({"0003200000777", "32000111"});
    EXPECT_TRUE(isUnused("000320000077"));
    scan("32000112");
    EXPECT_EQ(alert("Yes").message, "Go on with transfer 3200000777?\n\n000320000077 was not used.");
    scan("32000113");
    EXPECT_TRUE(isUnused("000320000077"));
    enter("txtTransferIDocketNumber", "3200000777");
    scan("32000114");
    EXPECT_EQ(rows("gridTransferLines").size(), 4) << "its number was typed anew";
}

TEST_F(PartnerReceipt, ATransferLeavesTheReceiptThatIsBegunItsDocket)
{
    const auto transfer = [&](const QString &item) {
        choose("rdoOptions", "Transfer");
        scanAll({"0003200000777", item});
        tap("btnTransferSave");
        EXPECT_EQ(alert().message, "Transfer successfully saved");
        choose("rdoOptions", "Receipt");
        return textOf("txtDocketNumber");
    };
    scan("32000101");
    EXPECT_EQ(transfer("32000111"), "3200000200") << "the item waits for its place";
    choose("cboRoom", "BR1");
    scan("W-1");
    EXPECT_EQ(transfer("32000112"), "3200000200");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Receipt successfully saved");
    scan("000320000020199");
    EXPECT_EQ(transfer("32000113"), "") << "nothing was received on it";
}

TEST_F(PartnerReceipt, AnItemThatWaitsForItsPlaceIsNeverDroppedUnnoticed)
{
    scanAll({"32000101", "000320000020199"});
    EXPECT_EQ(alert("No").message, "1 scanned item will go from docket 3200000200 to 3200000201. Do you want that?");
    scan("32000102");
    EXPECT_EQ(alert(), refusal("Pallet not added to Receipt.\n'32000101' was given no location."));
    choose("cboRoom", "BR1");
    scanAll({"W-1", "R-XX"});
    alert();
    scan("32000103");
    tap("btnSave");
    alert();
    EXPECT_EQ(booked("32000102"), "in store BR1-1");
    EXPECT_EQ(textOf("txtItemNumber"), "32000103");
    EXPECT_EQ(textOf("txtDocketNumber"), "3200000200");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 scanned item.");
}

TEST_F(PartnerReceipt, AnItemScannedBeforeItsPlaceGetsAllPartsOfIt)
{
    scan("32000101");
    choose("cboRoom", "BR1");
    scanAll({"W-1", "C-2", "C-3"});
    EXPECT_EQ(lines(), QStringList{"32000101 | BR1 | 1 | 2"}) << "the second position is the next item's";
    scanAll({"32000102", "C-4"});
    EXPECT_EQ(lines().first(), "32000102 | BR1 | 1 | 3");
}

TEST_F(PartnerReceipt, APlaceBehindEachItemIsThatItemsOwn)
{
    scan("32000101");
    choose("cboRoom", "BR1");
    scanAll({"W-1", "C-2", "32000102"});
    EXPECT_EQ(lines().first(), "32000102 | BR1 | 1 | 2") << "until its own place comes";
    scanAll({"C-3", "32000103", "R-BR2", "W-3", "C-4"});
    EXPECT_EQ(lines(), QStringList({"32000103 | BR2 | 3 | 4", "32000102 | BR1 | 1 | 3", "32000101 | BR1 | 1 | 2"}));

    scanAll({"32000104", "32000105", "C-5", "32000106"});
    EXPECT_EQ(
        lines().mid(0, 3), QStringList({"32000106 | BR2 | 3 | 5", "32000105 | BR2 | 3 | 4", "32000104 | BR2 | 3 | 4"}))
        << "who scans items one after the other gives the next ones their place first";
}

TEST_F(PartnerReceipt, EachItemGetsItsOwnPlaceWhicheverIsScannedFirst)
{
    // Numbers are items, those with a minus are scanned again and taken off. The room BR1 is chosen from its list.
    const struct {
        QString steps, places;
    } cases[] = {
        // The item first
        {"BR1 101 W-1 C-1 102 W-1 C-2 103 W-2 C-3", "1-1 1-2 2-3"},
        {"101 BR1 W-1 C-1 102 C-2 103 C-3", "1-1 1-2 1-3"},
        {"BR1 W-1 101 C-1 102 C-2 103 C-3", "1-1 1-2 1-3"},
        {"BR1 101 R-BR1 W-1 C-1 102 R-BR2 W-3 C-1 103 R-BR2 W-3 C-2", "1-1 3-1 3-2"},
        {"BR1 101 W-1 102 W-1 103 W-2", "1- 1- 2-"},
        {"BR1 101 W-1 C-1 C-1 102 C-2 C-2 103 C-3", "1-1 1-2 1-3"},
        {"BR1 101 W-1 C-1 W-1 C-1 102 W-1 C-2 W-1 103 W-1 C-3", "1-1 1-2 1-3"},
        {"BR1 101 W-1 C-1 102 W-1 C-7 C-2 103 W-1 C-3 W-2 C-4 104 C-5", "1-1 1-2 2-4 2-5"},
        {"BR1 101 W-1 C-1 109 -109 102 C-2 103 C-3", "1-1 1-2 1-3"},
        {"BR1 109 W-1 C-1 -109 101 102 C-2 103 C-3", "1-1 1-2 1-3"},
        {"BR1 101 W-1 C-7 -101 101 W-1 C-1 102 C-2 103 C-3", "1-1 1-2 1-3"},
        {"BR1 W-1 101 C-1 102 C-2 W-2 103 C-1 104 C-2", "1-1 1-2 2-1 2-2"},
        {"BR1 101 W-1 C-1 W-2 102 C-1 R-BR2 W-3 103 C-5", "1-1 2-1 3-5"},
        // The place first
        {"BR1 W-1 C-1 101 W-1 C-2 102 W-2 C-3 103", "1-1 1-2 2-3"},
        {"BR1 W-1 C-1 C-1 101 C-7 C-2 102 C-3 103", "1-1 1-2 1-3"},
        {"BR1 W-1 C-1 101 102 C-2 103 104 W-2 105", "1-1 1-1 1-2 1-2 2-"},
        {"BR1 W-1 C-1 101 109 -109 C-2 102 C-3 103", "1-1 1-2 1-3"},
        {"BR1 W-1 C-1 101 R-XX 102 R-BR1 W-1 C-2 C-3 103 C-4 104", "1-1 1-2 1-3 1-4"},
        {"BR1 W-1 101 W-2 102 W-1 103", "1- 2- 1-"},
        {"BR1 101 102 W-1 C-1 103 C-2 104", "- - 1-1 1-2"},
        {"BR1 101 R-BR2 102 R-BR1 W-1 103 W-2 104", "- - 1- 2-"},
    };
    for (const auto &[steps, places] : cases) {
        SCOPED_TRACE(steps.toStdString());
        for (const QString &step : steps.split(' ')) {
            const int item = step.toInt();
            if (step == "BR1")
                choose("cboRoom", step);
            else
                scan(item ? QString::number(32000000 + std::abs(item)) : step);
            if (item < 0)
                alert("Yes");
            else if (step == "R-XX")
                alert();
        }
        QStringList listed;
        for (const partner::ReceiptItem &line : vm->getReceiptItems())
            listed.prepend(line.Row + '-' + line.Position);
        EXPECT_EQ(listed.join(' '), places);
        tap("btnCancel");
        alert("Yes");
        scan("000320000020099");
    }
}

TEST_F(PartnerReceipt, ALineNeverCarriesAPlaceThatWasRefused)
{
    const struct {
        QStringList scans;
        Told told;
        QString sent; // room, row and column by their numbers, and the position
    } cases[] = {
        {{"W-3"}, refusal("Row not found."), "1 0 0 "}, // a row of the other room
        {{"C-13"}, refusal("Position is invalid."), "1 2 0 "},
        {{"C--1"}, refusal("Position is invalid."), "1 2 0 "},
        {{"C-X"}, {"Error", "Position 'X' is not a number."}, "1 2 0 "},
        {{"R-BR2", "C-1"}, refusal("Position is invalid."), "2 0 0 "},
    };
    choose("cboRoom", "BR1");
    int number = 32000101;
    for (const auto &[scans, told, sent] : cases) {
        SCOPED_TRACE(scans.join(' ').toStdString());
        scanAll(QStringList{"R-BR1", "W-2", "C-4"} + scans);
        EXPECT_EQ(alert(), told);
        scan(QString::number(number++));
        const partner::ReceiptItem line = vm->getReceiptItems().first();
        EXPECT_EQ(QString("%1 %2 %3 ").arg(line.RoomId).arg(line.RowId).arg(line.ColumnId) + line.Position, sent);
    }
    scan("R-XX");
    EXPECT_EQ(alert(), refusal("Room not found."));
    scan("W-1");
    EXPECT_EQ(alert(), refusal("Room is required."));
    choose("cboRoom", "BR1");
    scan("C-1");
    EXPECT_EQ(alert(), refusal("Row is required."));
}

TEST_F(PartnerReceipt, WhatWasTypedWithoutReturnIsCheckedAndBooked)
{
    choose("cboRoom", "BR1");
    scanAll({"W-1", "C-1"});
    type("txtRow", "2");
    type("txtPosition", "9");
    enter("txtItemNumber", "32000101");
    type("txtPosition", "99");
    enter("txtItemNumber", "32000102");
    EXPECT_EQ(alert(), refusal("Position is invalid."));
    type("txtPosition", "10");
    tap("btnSave");
    alert();
    EXPECT_EQ(booked("32000101"), "in store BR1-2-9");
    EXPECT_EQ(booked("32000102"), "in store BR1-2-10");
}

TEST_F(PartnerReceipt, LabelsWithOneCharacterOrAnUnknownPrefixAreOneThingEach)
{
    Settings::setLocationRoomPrefix("");
    Settings::setLocationRowPrefix("");
    Settings::setLocationColumnPrefix("P");
    choose("cboRoom", "BR1");
    scan("#BR2");
    enter("txtRow", "3");
    scanAll({"P4", "P2000101"});
    EXPECT_EQ(lines(), QStringList{"P2000101 | BR2 | 3 | 4"});
}

TEST_F(PartnerReceipt, WhatIsMissingIsNamedAndNothingIsSent)
{
    const auto saying = [&](const QString &button) {
        tap(button);
        return alert().message;
    };
    EXPECT_EQ(saying("btnSave"), "No Receipt Item(s) scanned.");
    choose("cboRoom", "BR1");
    enter("txtItemNumber", "3200010");
    EXPECT_EQ(alert(), refusal("Invalid Pallet."));
    scanAll({"3200010", "32000101"});
    EXPECT_EQ(sounds.size(), 1);
    enter("txtDocketNumber", "");
    for (const char *text : {"32000102", "W-1", "R-BR2"}) {
        scan(text);
        EXPECT_EQ(alert(), refusal("Docket Number is required."));
    }
    EXPECT_EQ(saying("btnSave"), "Docket Number is required.");
    enter("txtDocketNumber", "7");
    vm->setSelectedFacility({});
    EXPECT_EQ(saying("btnSave"), "Facility is required.");
    vm->setSelectedProduce({});
    EXPECT_EQ(saying("btnSave"), "Produce is required.");
    tap("btnCancel");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: 1 scanned item."));
    EXPECT_EQ(lines().size(), 1);
    tap("btnCancel");
    alert("Yes");
    EXPECT_EQ(lines(), QStringList());

    choose("rdoOptions", "Transfer");
    scan("32000111");
    EXPECT_EQ(alert(), refusal("Transfer Number is required."));
    EXPECT_EQ(saying("btnTransferSave"), "No Transfer Item(s) scanned.");
    scanAll({"0003200000777", "32000111"});
    enter("txtTransferIDocketNumber", "");
    EXPECT_EQ(saying("btnTransferSave"), "Transfer Number is required.");
    tap("btnTransferCancel");
    alert("Yes");
    EXPECT_EQ(rows("gridTransferLines"), QStringList());
    EXPECT_EQ(requests("SendBrenmoLocationToTarsel").size() + requests("LoadoutBrenmoItem").size(), 0);
}

TEST_F(PartnerReceipt, ARefusedListBooksNothingAndCanBeMended)
{
    choose("cboRoom", "BR1");
    scanAll({"32000111", "32000101"});
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"SendReceiptDataToTarsel", "Item 32000111 is in store already"}));
    EXPECT_EQ(recorded().size(), 1);
    EXPECT_EQ(booked("32000101"), "not received");
    scan("32000111");
    alert("Yes");
    tap("btnSave");
    alert();
    EXPECT_EQ(booked("32000101"), "in store BR1");
}

TEST_F(PartnerReceipt, AfterALostAnswerTheNextSaveBooksWhatWasScannedSince)
{
    const auto saveTwice = [&](const QString &operation, const QString &button, const QString &next) {
        device.packhouse.order(storePath + operation, Fault::storedThenHangUp());
        tap(button);
        EXPECT_FALSE(alert().message.contains("successfully"));
        scan(next);
        tap(button);
        EXPECT_TRUE(alert().message.endsWith("successfully saved"));
        EXPECT_EQ(requests(operation).size(), 2);
    };
    choose("cboRoom", "BR1");
    scanAll({"32000101", "32000102"});
    saveTwice("SendBrenmoLocationToTarsel", "btnSave", "32000103");
    EXPECT_EQ(booked("32000101") + ", " + booked("32000103"), "in store BR1, in store BR1");

    choose("rdoOptions", "Transfer");
    scanAll({"0003200000777", "32000111"});
    saveTwice("LoadoutBrenmoItem", "btnTransferSave", "32000112");
    EXPECT_EQ(booked("32000111") + ", " + booked("32000112"), "transferred, transferred");
}

TEST_F(PartnerReceipt, AnItemThatWasTakenOffAfterALostAnswerIsNamedWhenItIsBookedAllTheSame)
{
    choose("cboRoom", "BR1");
    scanAll({"32000101", "32000102"});
    device.packhouse.order(storePath + "SendBrenmoLocationToTarsel", Fault::storedThenHangUp());
    tap("btnSave");
    alert();
    scan("32000102");
    alert("Yes");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Item '32000102' is no longer on the list, but the last try has saved it.");
    EXPECT_EQ(alert().message, "Receipt successfully saved");
}

TEST_F(PartnerReceipt, AReceiptWithoutAnAnswerIsSavedBehindATransferAndLeavesNoItemForTheNextDocket)
{
    choose("cboRoom", "BR1");
    scanAll({"32000101", "32000102"});
    device.packhouse.order(storePath + "SendBrenmoLocationToTarsel", Fault::storedThenHangUp());
    tap("btnSave");
    alert();
    choose("rdoOptions", "Transfer");
    scanAll({"0003200000777", "32000111"});
    tap("btnTransferSave");
    EXPECT_EQ(alert().message, "Transfer successfully saved");
    choose("rdoOptions", "Receipt");
    for (const Fault &fault : {Fault::slow({}), Fault::answer(502)}) // only the first look gets its answer
        device.packhouse.order(storePath + "BrenmoItemEnquiry", fault);
    tap("btnSave");
    alert();
    EXPECT_EQ(lines(), QStringList{"32000101 | BR1 | none | "});
    tap("btnSave");
    EXPECT_EQ(alert().message, "Receipt successfully saved");
    EXPECT_EQ(textOf("txtItemNumber"), "");
    EXPECT_EQ(textOf("txtDocketNumber"), "");
}

TEST_F(PartnerReceipt, AnItemThatWentWithAnotherTransferIsNotSaidToBeSavedWithThisOne)
{
    choose("rdoOptions", "Transfer");
    scanAll({"0003200000777", "32000111"});
    device.packhouse.order(storePath + "LoadoutBrenmoItem", Fault::storedThenHangUp());
    tap("btnTransferSave");
    alert();
    scan("0003200000778");
    alert("Yes");
    tap("btnTransferSave");
    EXPECT_FALSE(alert().message.contains("successfully"));
}

TEST_F(PartnerReceipt, WhatNeverArrivedIsSentAgainThoughTheStoreDoesNotKnowIt)
{
    choose("cboRoom", "BR1");
    scan("32000101");
    device.packhouse.order(storePath + "SendBrenmoLocationToTarsel", Fault::answer(502));
    tap("btnSave");
    alert();
    device.packhouse.order(storePath + "BrenmoItemEnquiry", Fault::answer(200, R"({"errorMessage": "Unknown item"})"));
    tap("btnSave");
    EXPECT_EQ(alert().message, "Receipt successfully saved");
    EXPECT_EQ(booked("32000101"), "in store BR1");
}

TEST_F(PartnerReceipt, AnItemThatWasInStoreBeforeIsNotSaidToBeSavedWithAReceiptThatNeverArrived)
{
    choose("cboRoom", "BR1");
    scanAll({"32000111", "32000101"});
    device.packhouse.order(storePath + "SendBrenmoLocationToTarsel", Fault::answer(502));
    tap("btnSave");
    alert();
    tap("btnSave");
    EXPECT_EQ(alert().message, "Item 32000111 is in store already");
    EXPECT_EQ(booked("32000101"), "not received");
}

TEST_F(PartnerReceipt, WhatIsScannedDuringASaveWaitsAndIsNotClearedWithIt)
{
    choose("rdoOptions", "Transfer");
    scanAll({"0003200000777", "32000111"});
    device.packhouse.order(storePath + "LoadoutBrenmoItem", Fault::slow(std::chrono::milliseconds(5)));
    hurry([&] {
        tap("btnTransferSave");
        scanAll({"32000112", "0003200000778", "32000113"});
    });
    EXPECT_EQ(alert().message, "Transfer successfully saved");
    EXPECT_EQ(alert(), refusal("Transfer Number is required."));
    EXPECT_EQ(rows("gridTransferLines"), QStringList{"32000113"});
    EXPECT_EQ(booked("32000112"), "in store BR1-1-7");
}

TEST_F(PartnerReceipt, TheFacilityIsRememberedAndListsThatAreMissingAreNamed)
{
    const auto reopen = [&] {
        back();
        open(PermissionTypeEnum::BrenmoReceiptsTransfers);
    };
    DeviceState::instance().setReported(DeviceState::None);
    reopen();
    EXPECT_TRUE(shows("Partner's buffer") && shows("Kiwifruit"));
    EXPECT_EQ(Settings::StickyInternalSite(), "") << "that is the home page's";

    DeviceState::instance().setReported(DeviceState::Internet);
    device.packhouse.order("/api/v4/Masterdata/MasterdataBrenmo", Fault::answer(500));
    reopen();
    EXPECT_EQ(alert().title, "Get Masterdata");
    EXPECT_EQ(recorded().size(), 1);
    EXPECT_TRUE(shows("Partner's buffer") && shows("Kiwifruit")) << "the device still has them";

    device.packhouse.data()->own<practice::PartnerStore>().facilities.clear();
    reopen();
    EXPECT_EQ(alert(), (Told{"Get Masterdata", "No Brenmo Facilities."}));
}

TEST_F(PartnerReceipt, TheNewestLineOfALongListIsInSight)
{
    choose("rdoOptions", "Transfer");
    scan("0003200000777");
    for (int number = 32000101; number <= 32000120; ++number)
        scan(QString::number(number));
    const QQuickItem *grid = item("gridTransferLines");
    const QRectF seen = grid->property("view").toRectF();
    EXPECT_GT(seen.top(), 0);
    EXPECT_EQ(seen.bottom(), grid->property("content").toSizeF().height());
}
