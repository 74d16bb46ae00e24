#include "LoadingDevice.h"

#include "database/Rows.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "device/FileSystemService.h"
#include "locations/BOLocationTransaction.h"
#include "packhouse/areas/ItemLocation.h"
#include "pallets/header/FirstWith.h"
#include "support/Kills.h"
#include "support/OutOfReach.h"
#include "support/SecondDevice.h"

#include <QFile>
#include <QSignalSpy>

namespace
{
struct Preload : LoadingDevice {
    Preload()
    {
        shell.resize(lying);
        open(PermissionTypeEnum::Loadouts);
    }

    QString locationLine()
    {
        QStringList parts;
        for (const char *part : {"lblRoom", "lblRow", "lblLevel", "lblColumn"})
            parts << item(part)->property("text").toString();
        return parts.join('/');
    }
    /// Those that wait on the device and those that have arrived; one whose answer was lost is both.
    qsizetype moves(const QString &pallet)
    {
        const qsizetype waiting = Rows<LocationTransaction>().where(&LocationTransaction::ItemNumber, pallet).count();
        const auto arrived = device.packhouse.data()->own<practice::LocationBook>().moves;
        return std::max<qsizetype>(waiting, std::ranges::count(arrived, pallet, &practice::LocationBook::Move::item));
    }
};

/// Each job preloads a pallet of its own in a column of its own.
struct KilledPreload : Preload {
    KilledPreload() { openEnvelope(); }

    static QString palletOf(int job) { return QString::number(15'900'000 + job); }
    static void stock(Packhouse &packhouse, int jobs)
    {
        const auto data = packhouse.data();
        data->addRoom({"KILL", "Long room", "HARB", {{"A", jobs}}});
        for (int job = 1; job <= jobs; ++job)
            data->addPallet({palletOf(job)});
    }
    /// The operator knows where the pallets stand that the last life has left without a place.
    void openEnvelope()
    {
        scanEnvelope("150002");
        while (Dialogs::instance().current())
            alert();
    }
    bool isListed(const QString &pallet) const
    {
        return firstWith(vm->getPallets(), &EnvelopePalletModel::PalletNumber, pallet).has_value();
    }
    void job(int number)
    {
        scan(QString("KKILL A  %1").arg(number));
        while (!isListed(palletOf(number))) {
            scanPallet(palletOf(number));
            while (Dialogs::instance().current())
                alert();
        }
    }
    /// What the task timer does.
    bool catchUp()
    {
        launch(nullptr, [] { return BOLocationTransaction::TaskAutoProcessAsync("tarsel"); });
        settle();
        return Rows<LocationTransaction>().count() == 0;
    }
    static void check(Packhouse &packhouse, const KilledJobs &jobs)
    {
        const auto data = packhouse.data();
        const QStringList preloaded = data->load("150002")->pallets;
        for (int job = 1; job <= jobs.begun; ++job) {
            const QString place = data->pallet(palletOf(job))->place.inWords();
            EXPECT_EQ(place, preloaded.contains(palletOf(job)) ? QString("KILL-A-%1").arg(job) : QString()) << job;
            EXPECT_TRUE(preloaded.contains(palletOf(job)) || !jobs.done.contains(job)) << job;
        }
    }
};
}

TEST_F(Preload, PalletsGoOntoTheEnvelopeAndToThePlaceScannedBeforeThem)
{
    scanEnvelope("150001");
    EXPECT_EQ(rows("grdEnvelopeOrderLines"),
        (QStringList{"10 | HW1CK ENTR 33 CON | 7 | 7", "20 | HW1CK ENTR 30 CON | 2 | 2"}));
    hurry([&] {
        scan("KR15 01 M 004");
        scanPallet("15000021");
    });
    settle();
    EXPECT_EQ(notice(), "Location transaction successfully saved: R15/01/M/4");
    EXPECT_EQ(locationLine(), "R15/01/M/4");

    enter("txtPallet", " 15000022");
    scan("LT");
    scanPallet("15000023");
    picture("Preload");
    EXPECT_EQ(palletsOn("150001"), (QStringList{"15000021", "15000022", "15000023"}));
    EXPECT_EQ(rows("grdPallets").first(), "15000023 | 3 | STD | ENTR | 33 | part.png");
    EXPECT_EQ(rows("grdEnvelopeOrderLines"), QStringList{"10 | HW1CK ENTR 33 CON | 7 | 6"});
    EXPECT_EQ(vm->getLoadWeight(), 3 * 1180);
    EXPECT_EQ(placeOf("15000021"), "R15-01-4-M");
    EXPECT_EQ(placeOf("15000022"), "R15-01-4-M");
    EXPECT_EQ(placeOf("15000023"), "R15-01-4-T");

    const auto recent = Rows<LastFiveEnvelopes>().list();
    ASSERT_EQ(recent.size(), 1);
    EXPECT_EQ(recent[0].Source, LastFiveEnvelopes::Preload);

    turn(upright);
    tap("btnNext");
    picture("PreloadPallets");
    const auto boxOf = [&](const char *name) { return item(name)->mapRectToScene(item(name)->boundingRect()); };
    Dialogs::instance().showSnackbar("Location transaction successfully saved. The next pallet can be scanned.");
    EXPECT_FALSE(boxOf("notice").intersects(boxOf("btnPreverify")));
    tapTwice("btnPreverify");
    EXPECT_EQ(alert().message, "Envelope has been preverified.");
    EXPECT_EQ(requests("Preverify").size(), 1);
}

TEST_F(Preload, APalletScannedAgainComesOffAfterAQuestion)
{
    scanEnvelope("150005");
    scanPallet("15000501");
    EXPECT_EQ(alert("No").title, "Pallet 15000501 already Preloaded");
    EXPECT_EQ(palletsOn("150005").size(), 2);

    scanPallet("15000501");
    scanPallet("15000001"); // under the question
    scanPallet("15000501");
    alert("Yes");
    EXPECT_EQ(palletsOn("150005"), QStringList({"15000502", "15000001"}));
    EXPECT_EQ(vm->getTotalPallets(), 2);

    scan("KR15 01 T 5");
    scanPallet("15000502");
    alert("Yes");
    EXPECT_EQ(palletsOn("150005"), QStringList("15000001"));
    EXPECT_EQ(moves("15000502"), 0) << "it stands where it stood";

    device.packhouse.data()->load("150005")->pallets.clear(); // by another device
    scanPallet("15000001");
    alert("Yes");
    EXPECT_TRUE(readErrorPage(*this).contains("15000001 is not on"));
    EXPECT_EQ(vm->getTotalPallets(), 0);
}

TEST_F(Preload, PalletsBehindARefusedLocationLabelAreNotPutJustAnywhere)
{
    scanEnvelope("150001");
    scan("KR15 01 B 1");
    hurry([&] {
        scan("KR15 09 B 1");
        scanPallet("15000001");
        scanPallet("15000002");
    });
    EXPECT_EQ(alert().title, "Invalid Row Scan");
    const QString question = "The last location was not taken.\n\nDo you want to preload pallet ";
    EXPECT_EQ(alert("No"), (Told{"Pallet 15000001", question + "15000001 without a location?"}));
    EXPECT_EQ(leaveQuestion().title, "Pallet 15000002");
    EXPECT_EQ(palletsOn("150001"), QStringList());

    scan("KR15 01 T 5");
    scanPallet("15000001");
    Settings::setLocationRackingPrefix("B");
    scan("B1T");
    alert();
    scanPallet("15000002");
    EXPECT_EQ(alert("Yes").message, question + "15000002 at the location before it?");
    scanPallet("15000003");
    EXPECT_EQ(palletsOn("150001").size(), 3);
    for (const char *pallet : {"15000001", "15000002", "15000003"})
        EXPECT_EQ(placeOf(pallet), "R15-01-5-T");
}

TEST_F(Preload, ThePlaceOfOneEnvelopesPalletsIsThatOfAnothersOnlyAfterAQuestion)
{
    scan("KR15 01 B 1"); // before its envelope
    scanEnvelope("150001");
    scanPallet("15000001");
    scanEnvelope("150002");
    scanPallet("15000002");
    EXPECT_EQ(alert("No"),
        (Told{"Pallet 15000002",
            "The pallets of envelope 150001 are at R15/01/B/1.\n\nDo you want to preload pallet 15000002 there, "
            "too?"}));
    scanPallet("15000002");
    alert("Yes");
    scanPallet("15000003");
    scanEnvelope("150005");
    scan("C-2");
    scanPallet("15000004");
    EXPECT_EQ(palletsOn("150002"), QStringList({"15000002", "15000003"}));
    EXPECT_EQ(placeOf("15000003"), "R15-01-1-B");
    EXPECT_EQ(placeOf("15000004"), "R15-01-2-B");
}

TEST_F(Preload, APalletWhoseEnvelopeCannotBeReadAgainGetsItsPlaceWhenThatOpens)
{
    scanEnvelope("150001");
    scan("KR15 01 B 1");
    {
        const OutOfReach outOfReach;
        scanPallet("15000001");
        EXPECT_EQ(alert().message, "The server can't be reached: Connection refused");
    }
    device.packhouse.order(path("preloadPallet"), Fault::storedThenHangUp());
    device.packhouse.order(path("getEnvelopeDetail"), Fault::answer(500));
    scanPallet("15000001");
    EXPECT_TRUE(alert().message.endsWith("to see whether pallet 15000001 is on it."));
    EXPECT_EQ(alert().title, "Preload");
    scanPallet("15000002");
    EXPECT_EQ(alert().message, "Envelope 150001 is not open yet. Press Return behind its number.");

    scanEnvelope("150001");
    EXPECT_EQ(leaveQuestion().title, "Location");
    EXPECT_EQ(moves("15000001"), 0);
    SecondDevice(device.packhouse).locate("15000001", {"C1", "A", 7, "3"});
    scanEnvelope("150001");
    EXPECT_EQ(alert("Yes").message,
        "Pallet 15000001 went onto envelope 150001, but its location was not saved.\n\nDoes it stand at R15/01/B/1?");
    EXPECT_EQ(placeOf("15000001"), "R15-01-1-B") << "the operator has seen it there";
    scanEnvelope("150001");
    EXPECT_EQ(moves("15000001"), 2);
}

TEST_F(Preload, APalletScannedInADeadSpotIsLeftWhereAnotherDeviceHasPutItSince)
{
    scanEnvelope("150001");
    scan("KR15 01 B 1");
    device.packhouse.order(path("preloadPallet"), Fault::answer(500));
    hurry([&] {
        scanPallet("15000001");
        scanPallet("15000002");
        // The packhouse rounds the times to milliseconds.
        waitUntil([later = DateTime::now() + std::chrono::milliseconds(2)] {
            return Dialogs::instance().current() && DateTime::now() > later;
        });
    });
    SecondDevice(device.packhouse).locate("15000002", {"C1", "A", 7, "3"});
    alert();
    EXPECT_EQ(palletsOn("150001"), QStringList("15000002"));
    EXPECT_EQ(moves("15000002"), 2);
    EXPECT_EQ(placeOf("15000002"), "C1-A-7-3");
}

TEST_F(Preload, ANumberThatWasTypedGoesOnBeforeThePalletThatIsScannedNext)
{
    scanEnvelope("150001");
    type("txtPallet", "15000004");
    scanPallet("15000005");
    EXPECT_EQ(palletsOn("150001"), QStringList({"15000004", "15000005"}));
    EXPECT_EQ(item("txtPallet")->property("text"), "");
}

TEST_F(Preload, ANumberThatWasTypedGoesOntoItsEnvelopeBeforeTheNextOneOpens)
{
    scanEnvelope("150001");
    type("txtPallet", "15000004");
    enter("txtEnvelope", "15OOO2");
    EXPECT_EQ(alert().title, "Invalid Scan");
    EXPECT_EQ(item("txtEnvelope")->property("text"), "150001");
    type("txtPallet", "15000005");
    enter("txtEnvelope", "150002");
    EXPECT_EQ(palletsOn("150001"), QStringList({"15000004", "15000005"}));
    scanPallet("15000006");
    type("txtPallet", "15000007");
    type("txtEnvelope", "150001");
    scanPallet("15000008");
    EXPECT_EQ(palletsOn("150002"), QStringList({"15000006", "15000007"}));
    EXPECT_EQ(palletsOn("150001"), QStringList({"15000004", "15000005", "15000008"}));
}

TEST_F(Preload, ScansFasterThanTheServerGoWhereTheyWereMeantTo)
{
    device.packhouse.order(path("preloadPallet"), Fault::slow(std::chrono::milliseconds(20)));
    hurry([&] {
        scanEnvelope("150001");
        scan("KR15 01 B 1");
        scanPallet("15000001");
        scanPallet("15000001"); // read twice
        scan("KR15 01 T 2");
        scanPallet("15000002");
        scanEnvelope("150002");
        scanPallet("15000003");
    });
    settle();
    alert("Yes");
    EXPECT_EQ(palletsOn("150001"), QStringList({"15000001", "15000002"}));
    EXPECT_EQ(palletsOn("150002"), QStringList{"15000003"});
    EXPECT_EQ(placeOf("15000001"), "R15-01-1-B");
    EXPECT_EQ(placeOf("15000002"), "R15-01-2-T");
}

TEST_F(Preload, AnEnvelopeBelongsToTheGroupAndTheSiteThatItWasOpenedFor)
{
    scanEnvelope("150001");
    choose("cboSite", "HILL");
    scanPallet("15000001");
    EXPECT_EQ(alert().title, "Validation Error");
    EXPECT_TRUE(requests("preloadPallet").isEmpty());
    choose("cboSite", "HARB");
    scanPallet("15000001");
    EXPECT_EQ(palletsOn("150001"), QStringList{"15000001"});
}

TEST_F(Preload, ANumberTypedWithoutReturnIsOpenedOnTheWayToThePallets)
{
    turn(upright);
    scanEnvelope("150001");
    type("txtEnvelope", "150002");
    tap("btnNext");
    scanPallet("15000001");
    EXPECT_EQ(palletsOn("150002"), QStringList{"15000001"});
}

TEST_F(Preload, WhatIsRefusedSaysWhyAndTheNextScanWorks)
{
    enter("txtPallet", "15000001");
    EXPECT_EQ(alert(), (Told{"Invalid Envelope", "Invalid Envelope Number."}));
    enter("txtEnvelope", "15A001");
    EXPECT_EQ(alert().message, "Not a valid Envelope number\n-only digits allowed-");
    scanEnvelope("150001");

    for (const auto &[text, message] :
        QList<std::pair<QString, QString>>{{"402000015000100", "Not a valid Envelope barcode scan"},
            {"0094212345671500000X", "Not a valid Pallet number\n-only digits allowed-"}}) {
        scan(text);
        EXPECT_EQ(alert().message, message);
    }
    for (const char *misread : {"0094212345671500", "1500000", "1500000001"})
        EXPECT_TRUE(isUnused(misread)) << misread;
    scanPallet("99999999");
    EXPECT_EQ(alert().message, "Go on with envelope 150001?\n\n1500000001 was not used.");
    EXPECT_NE(readErrorPage(*this), "");
    for (const auto &[pallet, words] : QList<std::pair<QString, QString>>{
             {"99999999", "does not exist"}, {"15000024", "is at HILL"}, {"15000301", "is on load 150003"}}) {
        scanPallet(pallet);
        EXPECT_EQ(readErrorPage(*this), "Pallet " + pallet + ' ' + words);
    }

    type("txtEnvelope", "150999");
    enter("txtPallet", "15000001");
    EXPECT_NE(readErrorPage(*this), "");
    EXPECT_EQ(palletsOn("150001"), QStringList());
}

TEST_F(Preload, ARefusedPalletCostsNeitherTheNextPlaceNorTheNextPallet)
{
    scanEnvelope("150001");
    scan("KR15 01 M 004");
    scanPallet("99999999");
    scan("LT");
    scanPallet("15000021");
    EXPECT_EQ(readErrorPage(*this), "Pallet 99999999 does not exist");
    scanPallet("15000022");
    EXPECT_EQ(palletsOn("150001"), (QStringList{"15000021", "15000022"}));
    EXPECT_EQ(placeOf("15000022"), "R15-01-4-T");
}

TEST_F(Preload, TheLocationLineShowsOnlyWhatWasAccepted)
{
    struct Step {
        QString scan, line;
        bool isInForce;
        QString refusal{};
    };
    for (const Step &step : QList<Step>{
             {"W-01", "Room/Row/Level/Column", false, "Invalid Location Row (01). Please scan a Room first"},
             {"LB", "Room/Row/Level/Column", false, "Invalid Location Level (B). Please scan a Room/Row first"},
             {"C-2", "Room/Row/Level/Column", false, "Invalid Location Column (2). Please scan a Room/Row first."},
             {"R-R15", "R15/Row/Level/Column", false},
             {"W-01", "R15/01/Level/Column", true},
             {"LB", "R15/01/B/Column", true},
             {"C-7", "R15/01/B/Column", false, "Invalid Location Column (7) in barcode scan."},
             {"C-06", "R15/01/B/6", true},
             {"LX", "R15/01/Level/6", false, "Invalid Location Level in barcode scan."},
             {"R-C1", "C1/Row/Level/Column", false},
             {"KC1 A 2 3", "C1/A/2/3", true},
             {"KR15", "R15/Row/Level/Column", false},
             {"KR15 09 B", "R15/Row/Level/Column", false, "Invalid Location Row (09) in barcode scan"},
             {"KR99 01 B", "Room/Row/Level/Column", false, "Invalid Location Room (R99) in barcode scan"},
             {"KR15 01 B 2", "R15/01/B/2", true},
             {"W-02", "R15/02/Level/Column", true},
             {"KR15 01 B 2", "R15/01/B/2", true},
         }) {
        SCOPED_TRACE(step.scan.toStdString());
        scan(step.scan);
        EXPECT_EQ(alerts().value(0).message, step.refusal);
        EXPECT_EQ(locationLine(), step.line);
        EXPECT_EQ(vm->location()->place().has_value(), step.isInForce);
    }

    Settings::setLocationRackingPrefix("B");
    scan("BR1501T");
    scan("B1T");
    EXPECT_EQ(alert().message, "Not a valid Location barcode scan");
    scanEnvelope("150001");
    scanPallet("15000001");
    alert("Yes");
    EXPECT_EQ(placeOf("15000001"), "R15-01-T");
}

TEST_F(Preload, ALocationIsChosenByHand)
{
    device.packhouse.data()->addRoom({.code = "R15B", .inventory = practice::Room::Pallets});
    back();
    open(PermissionTypeEnum::Loadouts);
    scanEnvelope("150001");

    tap("btnManualLocation");
    choose("cboRoom", "Room R15B");
    choose("cboRow", "A");
    choose("cboRoom", "Export lanes");
    tap("btnSelect");
    EXPECT_EQ(locationLine(), "Room/Row/Level/Column") << "the row belonged to the other room";
    scanPallet("15000001");
    EXPECT_TRUE(alert("No").message.startsWith("The last location was not taken."));

    tap("btnManualLocation");
    choose("cboRow", "01");
    type("txtSelectedLocColumn", "9");
    picture("ManualLocation");
    tap("btnSelect");
    EXPECT_EQ(locationLine(), "R15/01/B/6") << "the last of its columns, which count from 1";

    tap("btnManualLocation");
    choose("cboLevel", "T");
    tap("btnCancel");
    scanPallet("15000001");
    EXPECT_EQ(placeOf("15000001"), "R15-01-6-B");

    tap("btnManualLocation");
    choose("cboRow", "02");
    for (const char *answer : {"No", "Yes"}) {
        EXPECT_TRUE(shows("btnSelect"));
        tap("txtSelectedLocColumn");
        scanPallet("15000002");
        EXPECT_TRUE(alert(answer).message.startsWith("The last location was not taken."));
    }
    EXPECT_FALSE(shows("btnSelect"));
    EXPECT_EQ(placeOf("15000002"), "R15-01-6-B") << "as the operator was told";

    tap("btnManualLocation");
    choose("cboRow", "02");
    tap("btnSelect");
    EXPECT_EQ(locationLine(), "R15/02/Level/6") << "the level belonged to the other row";

    scan("KC1 A 2 3");
    tap("btnManualLocation");
    EXPECT_TRUE(shows("Coolstore 1"));
    type("txtSelectedLocColumn", "4");
    tap("btnSelect");
    EXPECT_EQ(locationLine(), "C1/A/2/4") << "it opens at the place that is in force";
}

TEST_F(Preload, AMoveThatCannotBeStoredIsTold)
{
    scanEnvelope("150001");
    scan("KR15 01 B 1");
    Database::execute("CREATE TRIGGER full BEFORE INSERT ON LocationTransaction BEGIN SELECT RAISE(FAIL, 'full'); END");
    scanPallet("15000001");
    EXPECT_EQ(alert().title, "The location of pallet 15000001 was not saved");
    EXPECT_EQ(notice(), QString());
    EXPECT_EQ(rows("grdPallets").size(), 1);
}

TEST_F(Preload, AnEnvelopeIsChosenFromThoseOfTheSite)
{
    tap("imgRefreshEnvelope");
    back();
    EXPECT_FALSE(shows("Available Envelopes"));
    tap("imgRefreshEnvelope");
    tap("btnSelect");
    picture("CurrentEnvelopes");
    const QStringList ofTheSite = rows("grdChoices");
    EXPECT_TRUE(ofTheSite.contains("150005 | 150102 |  | JP | Pacific Dawn"));

    choose("cboContainerId", "C04");
    waitUntil([&] { return rows("grdChoices").size() == 1; });
    choose("cboMarket", "JP"); // which then decides alone
    waitUntil([&] { return rows("grdChoices").size() > 1; });
    EXPECT_EQ(rows("grdChoices"), ofTheSite.filter("| JP |"));
    choose("grdChoices", "150007");
    tap("btnSelect");
    EXPECT_EQ(vm->getEnvelopeNo(), "150007");
    EXPECT_EQ(rows("grdPallets").size(), 2);

    choose("grdPallets", "15000702");
    picture("PreloadNotOk");
    EXPECT_EQ(item("grdPallets")->property("selectionColor").value<QColor>(), QColor("orangered"));
    for (const auto &[row, message] : {std::pair{0, "Pallet is OK"}, {1, "Pallet has outstanding transactions"}}) {
        QMetaObject::invokeMethod(item("grdPallets"), "longPressed", Q_ARG(QVariant, vm->getPallets().get(row)));
        EXPECT_EQ(alert().message.section('\n', 0, 0), message);
    }
}

TEST_F(Preload, BinsOfSeveralGrowersAreScannedByTheirOwnNumbers)
{
    scanEnvelope("150001");
    EXPECT_TRUE(isUnused("M150000003")) << "the marketer has no such bins";

    vm->header()->setSelectedMaterialGroup(vm->header()->getMaterialGroups()[vm->header()->getMaterialGroups().indexIf(
        [](const auto &group) { return group.MaterialGroupCode == "ORCHARD"; })]);
    scanEnvelope("150008");
    scan("M150000003");
    EXPECT_EQ(palletsOn("150008").size(), 3);
    EXPECT_FALSE(shows("boxLoadWeight"));
}

TEST_F(Preload, TheCameraComesAgainAfterAScannedPalletButNotAfterATypedOne)
{
    Settings::setBatchScanningPalletPreload(true);
    scanEnvelope("150001");
    const QSignalSpy camera(vm, &PalletLoadPreLoadViewModel::batchModeScanning);
    enter("txtPallet", "15000001");
    EXPECT_EQ(camera.size(), 0);
    scanPallet("15000002");
    ASSERT_EQ(camera.size(), 1);
    EXPECT_TRUE(camera[0][0].toString().endsWith("15000002")) << "which is still in sight";
}

TEST_F(Preload, TheListOfPalletsOpensAndANoteIsPrintedAgain)
{
    QByteArray viewed;
    FileSystemService::setViewer([&](const QString &file) {
        QFile pdf(file);
        viewed = pdf.open(QIODevice::ReadOnly) ? pdf.readAll() : "unreadable";
    });
    tap("Loadout Pallet List Report");
    EXPECT_EQ(alert().title, "Display CCP PDF Report");
    type("txtEnvelope", "150010");
    tap("Loadout Pallet List Report");
    FileSystemService::setViewer([](const QString &) {});
    EXPECT_TRUE(viewed.startsWith("%PDF") && viewed.contains("15001001"));

    tap("imgPrinter");
    EXPECT_EQ(alert(), (Told{"Reprint", "Reprinted envelope successfully"}));
    type("txtEnvelope", "150001");
    tapTwice("imgPrinter");
    EXPECT_TRUE(notice().startsWith("Look at it first"));
    tap("imgPrinter");
    EXPECT_EQ(alert().title, "Loadout 150001 reprint failed.");
    EXPECT_EQ(device.packhouse.data()->prints.size(), 1);
}

TEST(PreloadFaults, TheEnvelopeItsListAndItsPlacesAgreeAndAFailureIsToldOnce)
{
    struct Faulty : Preload {
        void job()
        {
            scanEnvelope("150005");
            if (!vm->isEnvelopeOpen() || Navigator::instance().isModalOpen<ErrorPage>())
                return;
            scan("KR15 01 B 2");
            scanPallet("15000501");
            alert("Yes");
            scanPallet("15000001");
        }
        void check(const Mishap &mishap)
        {
            told.removeIf([](const Told &each) { return each.title.endsWith("already Preloaded"); });
            const int tellings = int(told.size()) + !readErrorPage(*this).isEmpty();
            EXPECT_EQ(tellings, mishap.path.contains("ItemLocation") ? 0 : 1);

            QStringList listed;
            for (const EnvelopePalletModel &pallet : vm->getPallets())
                listed << pallet.PalletNumber;
            QStringList booked = palletsOn("150005");
            if (vm->isEnvelopeOpen())
                EXPECT_EQ(QSet(listed.begin(), listed.end()), QSet(booked.begin(), booked.end()));
            EXPECT_EQ(moves("15000501"), 0);
            EXPECT_EQ(moves("15000001"), booked.count("15000001"));

            scanEnvelope("150002");
            scan("KR15 01 B 3");
            scanPallet("15000001");
            EXPECT_EQ(readErrorPage(*this).isEmpty(), !booked.contains("15000001"));
        }
    };
    withEachFault<Faulty>();
}

TEST(PreloadKills, EveryPalletOnTheEnvelopeStandsWhereItWasPut)
{
    withKills<KilledPreload>({.faultyPaths = {LoadingDevice::path("preloadPallet"), "/api/v4/ItemLocation"}});
}
