#include "TemperaturePage.h"

#include "support/ErrorPages.h"
#include "support/Seed.h"

#include <QJsonArray>
#include <QJsonObject>
#include <QScopeGuard>

using Readings = QList<practice::TemperatureBatch::Reading>;

namespace
{
struct Temperatures : TemperaturePage {
    Temperatures() { begin(); }
};

/// Measures pallet after pallet on a handheld, and leaves out Return and "Add" now and then.
struct ProbeInHand : TemperaturePage {
    QRandomGenerator random{printedSeed()};
    QStringList meant;
    /// The reading that stands in the entries.
    QString forgotten;

    ProbeInHand()
    {
        shell.resize(Upright);
        begin();
    }
    static QString readingOf(const QString &pallet, double internal, double external)
    {
        return QString("%1 %2 %3").arg(pallet).arg(internal).arg(external);
    }
    bool forgets() { return random.bounded(3) == 0; }
    void typeInto(const QString &entry, int degrees)
    {
        type(entry, QString::number(degrees));
        if (!forgets())
            press(Qt::Key_Return);
    }
    void answerAboutForgotten()
    {
        if (forgotten.isEmpty())
            return;
        const bool isMeant = !forgets();
        EXPECT_EQ(alert(isMeant ? "Yes" : "No"), notAdded(forgotten.section(' ', 0, 0)));
        if (isMeant)
            meant << forgotten;
        forgotten.clear();
    }
    void measure(const QString &pallet, int degrees)
    {
        if (random.bounded(2) == 0) {
            scan(pallet);
        } else {
            type("txtPalletNumber", pallet);
            if (forgets())
                tap("txtInternal");
            else
                press(Qt::Key_Return);
        }
        answerAboutForgotten();
        typeInto("txtInternal", degrees);
        typeInto("txtExternal", -degrees);
        if (forgets()) {
            forgotten = readingOf(pallet, degrees, -degrees);
        } else {
            tap("btnAddPallet");
            meant << readingOf(pallet, degrees, -degrees);
        }
    }
};

struct TemperaturesHeld : TemperaturePage, testing::WithParamInterface<QSize> {
    /// Either tap takes the focus from the notes.
    void toPallets() { tap(GetParam() == Upright ? "btnNext" : "Pallet/Location"); }
};
}

TEST_P(TemperaturesHeld, TheBooksHoldWhatWasEnteredEachBatchUnderItsOwnMaterialGroup)
{
    shell.resize(GetParam());
    begin();
    choose("ddlCoolstoreRoom", "T31 - Precooler 31");
    for (const char *sample : {"1.5", "9", "-0.55"})
        enter("txtAirTemperature", sample);
    swipe("gridAirTemperatures", "9", "Delete");
    type("txtComment", "Door was open");
    picture("TemperatureRoom");
    toPallets();
    add("31000001", "-0.55", "0");
    add("10000001", "7", "7");
    add("00000000000031000002", "2.25");
    add("31000003");
    swipe("gridScannedPallet", "10000001", "Delete");
    EXPECT_EQ(rows("gridScannedPallet"), (QStringList{"31000001 | 0 | -0.55", "31000002 |  | 2.25", "31000003 |  | "}));
    scan("10000002");
    picture(GetParam() == Upright ? "TemperaturePallets" : "Temperatures");
    save();
    EXPECT_EQ(rows("gridAirTemperatures"), QStringList());
    EXPECT_EQ(text("txtComment"), "");

    setOnline(false);
    choose("ddlMaterialGroup", "ORCHARD");
    choose("ddlCoolstoreRoom", "C2 - Coolstore 2");
    toPallets();
    EXPECT_EQ(text("txtPalletNumber"), "");
    add("10000003", "4");
    add("10000001", "5");
    add("10000001", "6");
    save();
    toPallets();
    EXPECT_EQ(text("lblBatchAll"), "2");
    tap("lblBatchAll");
    EXPECT_EQ(rows("grdBatchPallet").first(), "31000001 | 0 | -0.55 | A | 1 | 1");
    picture("TemperatureBatches");
    choose("grdBatch", "ORCHARD");
    swipe("grdBatchPallet", "10000001", "Delete");
    EXPECT_TRUE(rows("grdBatch").last().startsWith("2 | ORCHARD | C2 | 1 | "));
    EXPECT_EQ(vm->getSelectedBatch()->RoomCode, "C2") << "the next one to be deleted is of it, too";
    tap("btnClosePopup");
    tap("btnSendAll");
    EXPECT_EQ(alert(), said("Please go online and send Transaction"));

    setOnline(true);
    tapTwice("btnSendAll");
    EXPECT_EQ(alerts(), (QList{Sent, Sent}));
    const auto batches = books();
    ASSERT_EQ(batches.size(), 2);
    EXPECT_EQ(std::tie(batches[0].integration, batches[0].room, batches[0].userName, batches[0].comment),
        std::tuple(1, "T31", "anna", "Door was open"));
    EXPECT_EQ(batches[0].air, (QList{1.5, -0.55}));
    EXPECT_EQ(batches[0].readings,
        (Readings{
            {"31000001", -0.55, 0, "A", "1", "1"}, {"31000002", 2.25, std::nullopt, "A", "2", "3"}, {"31000003"}}));
    EXPECT_EQ(std::tie(batches[1].integration, batches[1].room, batches[1].comment), std::tuple(2, "C2", ""));
    EXPECT_EQ(batches[1].air, QList<double>());
    EXPECT_EQ(batches[1].readings, (Readings{{"10000003", 4}}));
    const QJsonValue offline = device.packhouse.requests(SetTemperature).last().json()["transactions"];
    for (const char *part : {"locationRow", "locationColumn", "locationHeight"})
        EXPECT_EQ(offline["palletTemperatureTransactions"][0][part], QJsonValue("")) << part;
    EXPECT_EQ(rowsOnDevice(), 0);
    EXPECT_EQ(vm->getBatchCount(), 0);
}
INSTANTIATE_TEST_SUITE_P(, TemperaturesHeld, testing::Values(Upright, Lying),
    [](const auto &info) { return info.param == Upright ? "Upright" : "Lying"; });

TEST_F(Temperatures, TurningTheDeviceLosesNothingAndIconAndScanLeadToThePallets)
{
    type("txtAirTemperature", "3.");
    type("txtPalletNumber", "3100");
    type("txtInternal", "-1.5");
    shell.resize(Upright);
    EXPECT_FALSE(shows("txtInternal"));
    EXPECT_EQ(text("txtAirTemperature"), "3.");
    tap("imgScannerType");
    EXPECT_EQ(text("txtPalletNumber"), "3100");
    EXPECT_EQ(item("txtInternal")->property("typed"), "-1.5");
    tap("btnPrev");
    scan("31000001");
    EXPECT_TRUE(shows("txtInternal"));
    shell.resize({700, 700});
    EXPECT_TRUE(shows("txtAirTemperature") && shows("txtInternal") && !shows("btnNext"));
}

TEST_F(Temperatures, ABatchIsOfTheRoomThatWasChosenForIt)
{
    for (const char *room : {"C1 - Coolstore 1", "T31 - Precooler 31"}) {
        add("31000002", "4");
        tap("btnSave");
        EXPECT_EQ(alert(), said("Please select coolstore room"));
        choose("ddlCoolstoreRoom", room);
        save();
    }
    tap("btnSendAll");
    EXPECT_EQ(alerts(), (QList{Sent, Sent}));
    EXPECT_EQ(books().value(0).room + books().value(1).room, "C1T31");
}

TEST_F(Temperatures, AnotherRoomTakesNoReadingsOfTheOneBefore)
{
    const auto isAsked = [](const QString &before, const QString &next) {
        return said("Not saved yet: 1 reading in room " + before + ".\n\nSave that for " + before
            + " before you go on in " + next + '?');
    };
    choose("ddlCoolstoreRoom", "C2 - Coolstore 2");
    enter("txtAirTemperature", "1");
    choose("ddlCoolstoreRoom", "C1 - Coolstore 1");
    alert("Yes");
    EXPECT_EQ(alert("Yes").message, "Not saved: 1 reading.\n\nGo on with room C1 without saving?");
    add("31000002", "4");
    choose("ddlCoolstoreRoom", "T31 - Precooler 31");
    leaveQuestion();
    EXPECT_TRUE(shows("C1 - Coolstore 1"));
    vm->ChooseRoom({}); // the cross of a picker that can be typed into
    choose("ddlCoolstoreRoom", "T31 - Precooler 31");
    EXPECT_EQ(alert("Yes"), isAsked("C1", "T31"));
    EXPECT_EQ(alert(), Saved);
    add("31000003", "5");
    choose("ddlCoolstoreRoom", "C2 - Coolstore 2");
    EXPECT_EQ(alert("No"), isAsked("T31", "C2"));
    tap("btnSave");
    alert();
    tap("btnSendAll");
    EXPECT_EQ(alerts(), (QList{Sent, Sent}));
    EXPECT_EQ(books().value(0).room + books().value(1).room, "C1C2");
}

TEST_F(Temperatures, AHandheldOnItsSideHasRoomForBothLists)
{
    shell.resize({800, 480});
    for (const char *sample : {"1", "2.5", "3"})
        enter("txtAirTemperature", sample);
    add("31000001");
    add("31000002");
    swipe("gridAirTemperatures", "2.5", "Delete");
    swipe("gridScannedPallet", "31000002", "Delete");
    save();
    tap("btnSendAll");
    EXPECT_EQ(alert(), Sent);
    EXPECT_EQ(books().value(0).air, (QList{1., 3.}));
    EXPECT_EQ(books().value(0).readings.size(), 1);
}

TEST_F(Temperatures, AirSamplesAreNumbersAndCountOnFromTheHighest)
{
    for (const char *wrong : {"abc", " ", "NaN", "Infinity", "inf"}) {
        enter("txtAirTemperature", wrong);
        EXPECT_EQ(alert(), said("Please enter number in air temperature!")) << wrong;
        EXPECT_EQ(text("txtAirTemperature"), "");
    }
    for (const char *sample : {"", "12.5", "7"}) // Return alone takes the 0 that the entry proposes
        enter("txtAirTemperature", sample);
    swipe("gridAirTemperatures", "12.5", "Delete");
    enter("txtAirTemperature", "8");
    swipe("gridAirTemperatures", "8", "Delete");
    enter("txtAirTemperature", "9");
    scan("31000001"); // no sample
    EXPECT_EQ(rows("gridAirTemperatures"), (QStringList{"1 | 0", "3 | 7", "4 | 9"}));
    tap("btnClear");
    EXPECT_EQ(rows("gridAirTemperatures"), QStringList());
}

TEST_F(Temperatures, AGloveThatPressesReturnTwiceAddsOneSample)
{
    enter("txtAirTemperature", "4.5\r");
    EXPECT_EQ(rows("gridAirTemperatures"), QStringList("1 | 4.5"));
}

TEST_F(Temperatures, WhatIsMissingIsNamedAndNothingIsStored)
{
    tap("btnSendAll");
    EXPECT_EQ(alert(), said("Please save the batch first"));
    enter("txtAirTemperature", "1");
    chooseRoom();
    tap("btnSave");
    EXPECT_EQ(alert(), said("Please enter pallet information first before save"));
    for (const char *misread : {"3100000", "3100000100", "000000000000031000001"}) {
        scan(misread);
        EXPECT_EQ(alert(), said("Invalid Pallet Number.\n" + QString(misread)));
    }
    enter("txtPalletNumber", "3100000");
    EXPECT_EQ(alert(), said("Invalid Pallet Number.\n3100000"));
    EXPECT_EQ(device.packhouse.requests(PalletLookup).size(), 0);
    tap("btnAddPallet");
    EXPECT_EQ(alert(), said("Please enter pallet information to add"));

    add("31000001");
    vm->setSelectedCoolstoreIntegration({});
    tap("btnSave");
    EXPECT_EQ(alert(), said("Please select coolstore integration"));
    vm->setSelectedCoolstoreRoom({});
    tap("btnSave");
    EXPECT_EQ(alert(), said("Please select coolstore room"));
    EXPECT_EQ(rowsOnDevice(), 0);
}

TEST_F(Temperatures, AReadingNeverGetsAnotherPalletsNumberOrPlace)
{
    scan("31000001");
    EXPECT_EQ(text("txtLocation"), "T31-A-1-1");
    setOnline(false);
    add("10000001");
    setOnline(true);

    scan("31000001");
    device.packhouse.order(PalletLookup, Fault::answer(500));
    scan("10000002");
    EXPECT_EQ(alert().title, "Pallet Temperature");
    EXPECT_EQ(text("txtLocation"), "N.A.");
    tap("btnAddPallet");

    scan("31000001");
    scan("99999999");
    EXPECT_EQ(readErrorPage(*this), "Pallet does not exist");
    tap("btnAddPallet");

    device.packhouse.order(PalletLookup, Fault::silence());
    const auto asked = device.packhouse.requests(PalletLookup).size();
    hurry([&] { scan("31000001"); });
    waitUntil([&] { return device.packhouse.requests(PalletLookup).size() > asked; });
    add("31000002");

    scan("31000001");
    type("txtPalletNumber", "10000003"); // without Return
    tap("btnAddPallet");

    QStringList places;
    for (const auto &row : vm->getScannedPalletList())
        places << row.PalletNumber + ':' + row.LocationRow + row.LocationColumn + row.LocationHeight;
    EXPECT_EQ(places, (QStringList{"10000001:", "10000002:", "99999999:", "31000002:A23", "10000003:B41"}));
}

TEST_F(Temperatures, TheTapAfterATypedNumberArrivesWhereItWasMade)
{
    type("txtPalletNumber", "31000002");
    tap("txtInternal");
    shell.keys("1.5");
    tap("btnAddPallet");
    type("txtPalletNumber", "31000003");
    tap("btnAddPallet");
    scan("31000001");
    type("txtPalletNumber", "31000001");
    EXPECT_EQ(text("txtLocation"), "T31-A-1-1") << "the same pallet as before";
    tap("txtExternal");
    shell.keys("2");
    tap("btnAddPallet");
    EXPECT_EQ(rows("gridScannedPallet"), (QStringList{"31000002 |  | 1.5", "31000003 |  | ", "31000001 | 2 | "}));
}

TEST_F(Temperatures, ATextThatIsNoNumberIsToldBeforeAnythingIsAdded)
{
    scan("31000001");
    type("txtInternal", "1,5");
    tap("btnAddPallet");
    EXPECT_EQ(alert(), said("Please enter a number such as 1.5, not 1,5"));
    EXPECT_FALSE(vm->getInternal());
    EXPECT_EQ(rows("gridScannedPallet"), QStringList());

    type("txtInternal", "1,5");
    scan("31000002");
    EXPECT_EQ(notice(), "Not done: 31000002");
    alert();
    EXPECT_EQ(vm->getPalletNumber(), "31000001") << "whose temperature is typed again";
}

TEST_F(Temperatures, AScanAfterTypingOrUnderAnAlertIsTheNextPallet)
{
    add("31000001", "1", "2");
    scan("31000002");
    enter("txtInternal", "3");
    scan("4"); // Return has led to the next entry
    EXPECT_EQ(*vm->getExternal(), 4);
    scan("99999999");
    scan("31000003");
    EXPECT_EQ(alerts(), QList{notAdded("31000002")});
    EXPECT_EQ(text("txtPalletNumber"), "31000003");
    EXPECT_FALSE(vm->getInternal() || vm->getExternal()) << "those of the pallet that was not added";

    chooseRoom();
    hurry([&] {
        tapTwice("btnSave");
        scan("10000001");
    });
    EXPECT_EQ(alerts(), QList{Saved});
    EXPECT_EQ(text("txtPalletNumber") + ' ' + text("txtLocation"), "10000001 C1-A-1-1");
    EXPECT_EQ(text("lblBatchAll"), "1");
}

TEST_F(ProbeInHand, EveryReadingIsInItsBatchOrWasAskedAbout)
{
    QList<double> air;
    for (int degrees = -1; degrees < 40;) {
        air << ++degrees;
        typeInto("txtAirTemperature", degrees);
        tap("btnNext");
        for (const char *pallet : {"31000001", "31000002", "10000001", "31000003", "10000002"})
            measure(pallet, ++degrees);
        chooseRoom();
        tap("btnSave");
        answerAboutForgotten();
        EXPECT_EQ(alert(), Saved);
    }

    QStringList readings;
    for (const PalletTemp_Pallets &row : Rows<PalletTemp_Pallets>().list())
        readings << readingOf(row.PalletNumber, *row.InternalTemperature, *row.ExternalTemperature);
    EXPECT_EQ(readings, meant);
    QList<double> samples;
    for (const PalletTemp_AirTemp &row : Rows<PalletTemp_AirTemp>().list())
        samples << row.AirTemperature;
    EXPECT_EQ(samples, air);
}

TEST_F(Temperatures, APalletScannedIntoTheEntryOfATemperatureIsTheNextPallet)
{
    for (const char *entry : {"txtAirTemperature", "txtInternal", "txtExternal"}) {
        scan("31000001");
        enter(entry, "00000000000031000002");
        EXPECT_EQ(text("txtPalletNumber"), "31000002") << entry;
        EXPECT_EQ(text("txtInternal") + text("txtExternal"), "") << entry;
    }
    EXPECT_EQ(rows("gridAirTemperatures"), QStringList());
}

TEST_F(Temperatures, AMisreadLabelIsNoTemperature)
{
    scan("31000001");
    for (const char *entry : {"txtAirTemperature", "txtInternal", "txtExternal"}) {
        enter(entry, "3100002");
        EXPECT_EQ(alert(), said("Invalid Pallet Number.\n3100002")) << entry;
    }
    EXPECT_EQ(text("txtInternal") + text("txtExternal"), "");
    EXPECT_EQ(rows("gridAirTemperatures"), QStringList());
}

TEST_F(Temperatures, ARefusedBatchStaysAndHoldsNothingBack)
{
    setOnline(false);
    for (const char *pallet : {"99999999", "31000001"}) {
        enter("txtAirTemperature", "1");
        add(pallet);
        save();
    }
    setOnline(true);
    add("31000002", "5");
    tap("btnSendAll");
    EXPECT_EQ(alert(), (Told{"Tarsel/Virelo Error", "There is no pallet 99999999"}));
    EXPECT_EQ(Rows<PalletTemp_Header>().count(), 1) << "the accepted batch waits for its alert";
    EXPECT_EQ(alert(), Sent);
    EXPECT_EQ(text("lblBatchAll"), "1");
    EXPECT_EQ(rows("gridScannedPallet"), QStringList{"31000002 |  | 5"});

    const Told lossOfWork{"Are you sure you want to cancel?", "Not saved: 1 reading."};
    back();
    EXPECT_EQ(alert("Keep"), lossOfWork);
    EXPECT_EQ(rows("gridScannedPallet").size(), 1);
    back();
    EXPECT_EQ(alert("Cancel"), lossOfWork);
    begin();
    EXPECT_EQ(rows("gridScannedPallet"), QStringList());
    tap("lblBatchAll");
    swipe("grdBatch", "ZOVEVA", "Delete");
    EXPECT_EQ(rows("grdBatchPallet"), QStringList());
    EXPECT_EQ(rowsOnDevice(), 0);
}

TEST_F(Temperatures, AnAnswerIsJudgedByItsWordsAndWithoutAnyByItsFlag)
{
    const Told unconfirmed{"Tarsel/Virelo Error", "The server did not confirm this."};
    const std::pair<const char *, Told> answers[] = {
        {R"({"setPalletTemperaturesAPIResult":false,"errorMessage":""})", Sent},
        {R"({"setPalletTemperaturesAPIResult":true})", Sent},
        {R"({"setPalletTemperaturesAPIResult":false})", unconfirmed},
        {R"({"setPalletTemperaturesAPIResult":true,"errorMessage":"Closed"})", {unconfirmed.title, "Closed"}},
    };
    for (const auto &[answer, expected] : answers) {
        if (vm->getBatchCount() == 0) {
            add("31000001");
            save();
        }
        device.packhouse.order(SetTemperature, Fault::answer(200, answer));
        tap("btnSendAll");
        EXPECT_EQ(alert(), expected) << answer;
        EXPECT_EQ(Rows<PalletTemp_Header>().count(), expected == Sent ? 0 : 1) << answer;
    }
}

TEST_F(Temperatures, TheRequestIsTheSameWithADecimalCommaAndUnderAnotherMaterialGroup)
{
    const auto restore = qScopeGuard([before = QLocale()] { QLocale::setDefault(before); });
    QLocale::setDefault(QLocale("de_DE"));
    add("31000001", "-0,55", "1234,5");
    add("31000003");
    save();
    device.packhouse.order(SetTemperature, Fault::answer(204));
    tap("btnSendAll");
    EXPECT_TRUE(alert().message.contains("(204)"));
    QLocale::setDefault(QLocale::c());
    choose("ddlMaterialGroup", "ORCHARD");
    tap("btnSendAll");
    EXPECT_EQ(alert(), Sent);

    const auto requests = device.packhouse.requests(SetTemperature);
    ASSERT_EQ(requests.size(), 2);
    EXPECT_EQ(requests[0].body, requests[1].body);
    const QJsonValue sent = requests[0].json()["transactions"];
    EXPECT_EQ(sent["palletTemperatureAirTemp"], QJsonArray());
    EXPECT_EQ(sent["palletTemperatureTransactions"][0]["internalTemperature"], "-0.55");
    EXPECT_EQ(sent["palletTemperatureTransactions"][0]["externalTemperature"], "1234.5");
    EXPECT_TRUE(sent["palletTemperatureTransactions"][1]["internalTemperature"].isUndefined());
}

TEST_F(Temperatures, OnAFullDiskSaveSaysSoAndTheScreenKeepsEverything)
{
    const auto limit = [](const char *pages) {
        finished(DatabaseAsync::write([=] { connection().exec(std::string("PRAGMA max_page_count = ") + pages); }));
    };
    enter("txtAirTemperature", "1");
    add("31000001", "2");
    // The header and the air sample find room, the last of the readings don't.
    vm->getScannedPalletList().addRange(
        QList<PalletTemperature_ScannedPallet>(20'000, vm->getScannedPalletList().first()));
    limit("1");
    chooseRoom();
    tap("btnSave");
    EXPECT_TRUE(readErrorPage(*this).contains("full"));
    EXPECT_EQ(rowsOnDevice(), 0);
    EXPECT_EQ(rows("gridAirTemperatures").size(), 1);
    limit("1000000");
    save();
    EXPECT_EQ(rowsOnDevice(), 20'003);
}

TEST_F(TemperaturePage, AFailedDownloadIsToldAndTheStoredListsAreUsed)
{
    finished(Rows<MasterdataLocationRoom>().removeAsync());
    for (const char *code : {"R10", "R2"})
        finished(DatabaseAsync::insert(MasterdataLocationRoom{.RoomCode = code}));
    device.packhouse.order("/api/v4/MasterdataMaterialGroup", Fault::answer(500));
    begin();
    EXPECT_EQ(alert().title, "Pallet Temperature");
    EXPECT_FALSE(vm->getIsBusy());
    EXPECT_EQ(vm->getCoolstoreRoomCollection()[0].RoomCode, "R2");
    EXPECT_EQ(vm->getSelectedCoolstoreIntegration()->MaterialGroupCode, "ZOVEVA");
}

TEST_F(TemperaturePage, AMaterialGroupThatComesWithTheDownloadIsOffered)
{
    device.packhouse.data()->materialGroups.append({41, "LATE", "KIWI", 31});
    Settings::setDefaultMaterialGroupCode("LATE");
    begin();
    EXPECT_EQ(vm->getSelectedCoolstoreIntegration()->CoolstoreIntegrationID, 31);
}
