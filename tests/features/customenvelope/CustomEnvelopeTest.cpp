#include "core/pages/Navigator.h"
#include "features/customenvelope/CustomEnvelopeRules.h"
#include "features/customenvelope/MultiGrowerLoadoutViewModel.h"
#include "masterdata/BOMasterdataCustomEnvelope.h"
#include "packhouse/areas/containers/CustomEnvelopes.h"
#include "server/clients/CustomEnvelopeClient.h"
#include "support/EachFault.h"
#include "support/Requests.h"
#include "support/TakeBack.h"

namespace
{
struct CustomEnvelopes : ScreenTest<MultiGrowerLoadoutViewModel> {
    CustomEnvelopes()
    {
        shell.resize({1280, 800});
        open(PermissionTypeEnum::MultiGrowerCustomEnvelope);
    }

    static QString path(const char *operation) { return QString("/api/v4/CustomEnvelope/") + operation; }
    QList<practice::Request> requests(const char *operation) { return device.packhouse.requests(path(operation)); }
    QStringList binsOn(const QString &envelope) { return device.packhouse.data()->load(envelope)->pallets; }
    practice::CustomEnvelope booked(const QString &number)
    {
        return *device.packhouse.data()->own<practice::CustomEnvelopeBook>().envelope(number);
    }
    void reopen()
    {
        back();
        open(PermissionTypeEnum::MultiGrowerCustomEnvelope);
    }
    QString choices() const
    {
        const auto &coolstore = vm->getSelectedCoolstore();
        return vm->getSelectedMaterialGroup()->MaterialGroupCode + ' '
            + (coolstore ? coolstore->CoolstoreCode : "none");
    }
    QStringList openEnvelopes() const
    {
        QStringList numbers;
        for (const auto &envelope : vm->getCurrentEnvelopes())
            numbers << envelope.EnvelopeNumber;
        return numbers;
    }
};
}

TEST_F(CustomEnvelopes, TheServerGetsExactlyTheListOnScreen)
{
    tap("imgFetchEnvelopes");
    EXPECT_EQ(rows("grdChoices"), QStringList({"280011 | 0", "280012 | 2"}));
    tap("btnSelect"); // without a row it stays
    choose("grdChoices", "280012");
    picture("CustomEnvelopeChoice");
    tap("btnSelect");
    EXPECT_TRUE(shows("Market Lane Fruit"));
    EXPECT_EQ(vm->getSelectedTruckingCompany()->TruckingCompanyCode + vm->getTruckNumber(), "KIRK42280");
    EXPECT_EQ(vm->getLoadoutTemp(), "1.5");
    enter("txtBinScan", " m280000001");
    scan("M280000002");
    picture("CustomEnvelope");
    scan("M280000011");
    EXPECT_EQ(alert("Yes").title, "Bin M280000011 already added");
    scan("M280000002");
    alert("No");
    type("txtLoadoutTemp", "-0,5");
    tapTwice("Save");
    EXPECT_EQ(notice(), "Loadout has been saved successfully.");
    EXPECT_EQ(requests("edit").size(), 1);
    EXPECT_EQ(binsOn("280012"), QStringList({"M280000002", "M280000001", "M280000012"}));
    const QJsonObject saved = booked("280012").header;
    EXPECT_EQ(saved["loadoutTemperature"], -0.5);
    EXPECT_FALSE(saved.contains("loadoutDate"));
    const QMap<QString, QJsonValue> asTheyCame{{"materialGroupId", 3}, {"reference", "PO-0012"}, {"customerId", 21},
        {"shipmentId", 31}, {"loadPortId", 41}, {"destinationPortId", 42}, {"truckingCompanyId", 2}};
    for (const QString &key : asTheyCame.keys())
        EXPECT_EQ(saved[key], asTheyCame[key]) << key.toStdString();

    choose("cboTrucking", "Vale Haulage");
    type("txtTruckNumber", "  ");
    type("txtLoadoutTemp", " ");
    scan(""); // leaves the entry
    Dialogs::instance().dismissNotices();
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: what you changed on envelope 280012.");
    scan("M280000003");
    const QStringList onScreen = rows("gridBins");
    EXPECT_EQ(item("boxTotalScanned")->property("value"), 4);
    tapTwice("Commit");
    EXPECT_EQ(notice(), "Loadout has been committed successfully.");
    EXPECT_EQ(binsOn("280012"), onScreen);
    const practice::CustomEnvelope committed = booked("280012");
    EXPECT_TRUE(committed.isCommitted);
    EXPECT_EQ(committed.header["truckingCompanyId"], 1);
    EXPECT_TRUE(committed.header.contains("loadoutDate"));
    EXPECT_FALSE(committed.header.contains("truckNumber") || committed.header.contains("loadoutTemperature"));
    EXPECT_EQ(rows("gridBins") + openEnvelopes(), QStringList());
    EXPECT_EQ(vm->getEnvelopeNo(), "");
    tap("imgFetchEnvelopes");
    EXPECT_EQ(rows("grdChoices"), QStringList{"280011 | 0"});
}

TEST_F(CustomEnvelopes, ABinScannedDuringASaveIsKeptAndNotCountedAsSaved)
{
    enter("txtEnvelope", " 280011 ");
    scan("M280000001");
    hurry([&] {
        tap("Save");
        scan("M280000002");
    });
    settle();
    EXPECT_EQ(binsOn("280011"), QStringList{"M280000001"});
    Dialogs::instance().notice()->dismiss();
    tap("Cancel");
    EXPECT_EQ(alert("No"), (Told{"Cancel", "Clear all unsaved scans?"}));
    EXPECT_EQ(rows("gridBins"), QStringList({"M280000002", "M280000001"}));
    tap("Cancel");
    alert("Yes");
    tap("Cancel");
    EXPECT_EQ(rows("gridBins"), QStringList{"M280000001"});

    device.packhouse.order(path("commit"), Fault::slow(std::chrono::milliseconds(20)));
    hurry([&] {
        tap("Commit");
        scan("M280000003");
    });
    settle();
    EXPECT_EQ(alert().message, "Bin M280000003 was not added: no envelope is open.");
}

TEST_F(CustomEnvelopes, ATruckEnteredDuringASaveIsBookedByTheNextOne)
{
    enter("txtEnvelope", "280012");
    device.packhouse.order(path("edit"), Fault::slow(std::chrono::milliseconds(200)));
    hurry([&] {
        tap("Save");
        waitUntil([&] { return !requests("edit").isEmpty(); });
        type("txtTruckNumber", "66");
    });
    settle();
    tap("Save");
    EXPECT_EQ(booked("280012").header["truckNumber"], "66");
}

TEST_F(CustomEnvelopes, ABinThatIsTakenOffAfterASaveWithoutAnAnswerStaysOff)
{
    enter("txtEnvelope", "280012");
    scan("M280000001");
    scan("M280000002");
    device.packhouse.order(path("edit"), Fault::storedThenHangUp());
    tap("Save");
    EXPECT_TRUE(alert().message.contains("may have been done"));
    device.packhouse.order(path("edit"), Fault::answer(502)); // the next try never arrives
    tap("Save");
    alert();
    device.packhouse.data()->load("280012")->pallets << "M280000003"; // another device's
    scan("M280000002");
    alert("Yes");
    tap("Save");
    const QStringList bins = binsOn("280012");
    EXPECT_EQ(bins.size(), 4);
    EXPECT_TRUE(bins.contains("M280000001") && bins.contains("M280000003"));
    EXPECT_EQ(rows("gridBins"), bins);
}

TEST_F(CustomEnvelopes, ATruckingCompanyThatIsTakenBackIsNotSaved)
{
    enter("txtEnvelope", "280012");
    takeBack(*this, "cboTrucking");
    tap("Save");
    EXPECT_FALSE(booked("280012").header.contains("truckingCompanyId"));
}

TEST_F(CustomEnvelopes, TheNextEnvelopeIsTypedAfterACommit)
{
    enter("txtEnvelope", "280012");
    tap("Commit");
    enter("txtEnvelope", "280011");
    EXPECT_EQ(vm->getLoadedHeader()->EnvelopeNumber, "280011");

    device.packhouse.order(path("getUncommitted"), Fault::answer(500));
    enter("txtEnvelope", "280012");
    EXPECT_EQ(alert().title, "Could not load envelopes") << "and nothing untrue";
}

TEST_F(CustomEnvelopes, BinsBehindARefusedEnvelopeAreListedOnTheOneBeforeOnlyAfterAQuestion)
{
    enter("txtEnvelope", "280012");
    const QStringList before = rows("gridBins");
    enter("txtEnvelope", "280099");
    scanAll({"M280000001", "M280000002"}); // under the alert
    EXPECT_EQ(alert().title, "Not found");
    EXPECT_EQ(alert("No").message, "Go on with envelope 280012?\n\n280099 was not used.");
    EXPECT_EQ(rows("gridBins"), before);
    scan("M280000001");
    alert("Yes");
    scan("M280000002");
    EXPECT_EQ(rows("gridBins").size(), before.size() + 2);

    device.packhouse.order(path("getHeader"), Fault::answer(500));
    tap("imgFetchEnvelopes");
    choose("grdChoices", "280011");
    tap("btnSelect");
    alert("Yes"); // to the bins that weren't saved
    scan("M280000003");
    EXPECT_EQ(alert().title, "Could not load envelope");
    EXPECT_EQ(alert("No").message, "Go on with envelope 280012?\n\n280011 was not used.");
}

TEST_F(CustomEnvelopes, UnsavedScansAreGivenUpOnlyAfterAQuestion)
{
    enter("txtEnvelope", "280011");
    scan("M280000001");
    enter("txtEnvelope", "280011"); // leaves nothing
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_EQ(rows("gridBins"), QStringList{"M280000001"});
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 scanned bin.");
    const std::function<void()> ways[]{
        [&] { enter("txtEnvelope", "280012"); },
        [&] { choose("cboMaterialGroup", "ORCHARD"); },
        [&] { choose("cboCoolstore", "HILL - Hillside Packhouse"); },
    };
    for (const auto &leave : ways) {
        leave();
        EXPECT_TRUE(alert("No").message.startsWith("Not saved: 1 scanned bin."));
        EXPECT_EQ(rows("gridBins"), QStringList{"M280000001"});
        EXPECT_EQ(vm->getEnvelopeNo() + ' ' + choices(), "280011 Non-Zoveva HARB");
    }
    type("txtEnvelope", "280012");
    scan("M280000002");
    EXPECT_TRUE(alert("No").message.endsWith("Go on with envelope 280012 without saving?"));
    EXPECT_EQ(notice(), "Not done: M280000002");
    type("txtEnvelope", "");
    tap("Commit");
    EXPECT_EQ(alert().message, "These bins are on envelope 280011.");
    EXPECT_FALSE(booked("280011").isCommitted);
    choose("cboMaterialGroup", "ORCHARD");
    alert("Yes");
    EXPECT_EQ(choices(), "ORCHARD HARB");
    EXPECT_EQ(rows("gridBins"), QStringList());
    back();
    EXPECT_EQ(Navigator::instance().current()->name(), "Home");
}

TEST_F(CustomEnvelopes, ABinTypedWithoutReturnCountsBeforeTheOneThatIsScanned)
{
    enter("txtEnvelope", "280011");
    type("txtBinScan", "M280000001");
    scan("M280000002");
    EXPECT_EQ(rows("gridBins"), QStringList({"M280000002", "M280000001"}));
    type("txtBinScan", "M280000003");
    scan("M280000003"); // its label can be read after all
    EXPECT_EQ(rows("gridBins"), QStringList({"M280000003", "M280000002", "M280000001"}));
}

TEST_F(CustomEnvelopes, ABinTypedWithoutReturnIsOnItsEnvelopeWhenAnotherOneIsTyped)
{
    enter("txtEnvelope", "280011");
    type("txtBinScan", "M280000001");
    enter("txtEnvelope", "280012");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: 1 scanned bin."));
    EXPECT_EQ(rows("gridBins"), QStringList("M280000001"));
}

TEST_F(CustomEnvelopes, NoEnvelopeIsCommittedUnseen)
{
    enter("txtEnvelope", "280011");
    scan("M280000001");
    tap("Save");
    type("txtEnvelope", "280012");
    tap("Commit");
    EXPECT_TRUE(requests("commit").isEmpty());
    EXPECT_TRUE(shows("Market Lane Fruit"));
    tap("Commit");
    EXPECT_EQ(requests("commit").size(), 1);
    EXPECT_TRUE(booked("280012").isCommitted);
    EXPECT_FALSE(booked("280011").isCommitted);
}

TEST_F(CustomEnvelopes, ARefusalSaysWhyAndKeepsTheScreen)
{
    const auto refuses = [&](const QString &button, const QString &title, const QString &message) {
        tap(button);
        EXPECT_EQ(alert(), (Told{title, message}));
    };
    scan("M280000001");
    EXPECT_EQ(alert(), (Told{"No envelope", "Bin M280000001 was not added: no envelope is open."}));
    refuses("Commit", "No envelope", "Select an envelope before saving.");
    enter("txtEnvelope", "280011");
    refuses("Commit", "Commit failed", "Envelope 280011 is empty");
    EXPECT_TRUE(isUnused("M28000001"));
    enter("txtBinScan", "m28000001");
    EXPECT_EQ(alert(), (Told{"Invalid scan", "Pallet/bin number must be 8 or 10 characters."}));
    scan("M280000011");
    refuses("Save", "Save failed", "Pallet M280000011 is on load 280012");
    scan("99999999");
    refuses("Commit", "Commit failed", "Pallet 99999999 does not exist");
    for (const char *entry : {"txtTruckNumber", "txtLoadoutTemp"}) {
        tap(entry);
        EXPECT_TRUE(isUnused("2800000")) << "a misread bin is no " << entry;
    }
    type("txtLoadoutTemp", "abc");
    refuses("Save", "Save failed", "Loadout Temp must be a number.");
    EXPECT_EQ(requests("edit").size(), 3);

    enter("txtEnvelope", "280013");
    EXPECT_EQ(alert(), (Told{"Not found", "Envelope 280013 is not in the uncommitted list for this coolstore."}));
    EXPECT_EQ(vm->getEnvelopeNo(), "280011");
    device.packhouse.order(path("getHeader"), Fault::answer(200, R"({"result": true, "errorMessage": "Locked"})"));
    enter("txtEnvelope", "280012");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"Could not load envelope", "Locked"}));
    EXPECT_EQ(vm->getEnvelopeNo(), "280011");
    EXPECT_EQ(rows("gridBins"), QStringList({"99999999", "M280000011"}));
    enter("txtEnvelope", "280012");
    alert("Yes");
    EXPECT_EQ(rows("gridBins"), binsOn("280012"));
}

TEST_F(CustomEnvelopes, TheEnvelopesAreThoseOfTheLastChoice)
{
    EXPECT_EQ(choices(), "Non-Zoveva HARB");
    EXPECT_EQ(vm->getMaterialGroups().size(), 2);
    EXPECT_EQ(vm->getCoolstores().size(), 3);
    enter("txtEnvelope", "280012");
    device.packhouse.order(path("getUncommitted"), Fault::silence());
    hurry([&] { choose("cboCoolstore", "HILL - Hillside Packhouse"); });
    waitUntil([&] { return requests("getUncommitted").size() == 2; });
    hurry([&] { choose("cboMaterialGroup", "ORCHARD"); });
    settle();
    EXPECT_EQ(choices(), "ORCHARD HARB");
    EXPECT_EQ(openEnvelopes(), QStringList{"280013"});
    EXPECT_EQ(rows("gridBins"), QStringList());

    choose("cboCoolstore", "HILL - Hillside Packhouse");
    Settings::setStickyInternalSite("RIVR"); // has no part in the default group
    reopen();
    EXPECT_EQ(choices(), "Non-Zoveva HILL");
    Settings::setStickyInternalSite(" rivr ");
    choose("cboMaterialGroup", "ORCHARD");
    EXPECT_EQ(choices(), "ORCHARD RIVR");
    choose("cboMaterialGroup", "Non-Zoveva");
    EXPECT_EQ(choices(), "Non-Zoveva none");
    tap("imgFetchEnvelopes");
    EXPECT_EQ(alert(), (Told{"Select envelope", "Select a material group and coolstore first."}));
}

TEST_F(CustomEnvelopes, TheStoredListsServeWhenTheDownloadFails)
{
    const QString download = "/api/v4/MasterdataCustomEnvelope";
    device.packhouse.order(download, Fault::answer(200, R"({"hash": "1", "truckingCompanies": [], "coolstores": [],
        "materialGroups": [{"id": 9, "materialGroupCode": "non_zoveva"}, {"id": 8, "materialGroupCode": "Citrus"}]})"));
    reopen();
    EXPECT_EQ(choices(), "non_zoveva none");
    device.packhouse.order(download, Fault::answer(200, R"({"errorMessage": "Season is closed"})"));
    reopen();
    EXPECT_EQ(alert().title, "Could not refresh masterdata");
    EXPECT_EQ(vm->getMaterialGroups().first().MaterialGroupCode, "Citrus");

    finished(BOMasterdataCustomEnvelope::RemoveAllMasterdataCustomEnvelope());
    EXPECT_TRUE(finished(BOMasterdataCustomEnvelope::GetMaterialGroupsAsync()).isEmpty());
}

TEST(CustomEnvelopeClient, ReadsTheServersLists)
{
    PracticeDevice device;
    device.signIn("anna");
    EXPECT_EQ(finished(CustomEnvelopeClient().GetCoolstoresAsync()).Coolstores.value(0).CoolstoreCode, "HARB");
    EXPECT_EQ(finished(CustomEnvelopeClient().GetMaterialGroupsAsync()).MaterialGroups.value(2).Id, 3);
    EXPECT_EQ(finished(CustomEnvelopeClient().GetTruckingCompaniesAsync()).TruckingCompanies.size(), 2);
}

TEST(CustomEnvelopeRules, ATemperatureIsReadAsOperatorsWriteIt)
{
    const QList<std::pair<QString, QString>> cases{{"-0.5", "-0.5"}, {"1,5", "1.5"}, {" +2 ", "2"}, {".5", "0.5"},
        {"3.", "3"}, {"007", "7"}, {"1.5-", "-1.5"}, {"(4)", "-4"}, {"1,000.5", "1000.5"}, {"15e-1", "1.5"},
        {"", "none"}, {"abc", "none"}, {"-", "none"}, {"1,2,3", "none"}, {"(4", "none"}, {"-4-", "none"}};
    for (const auto &[text, number] : cases) {
        const std::optional<Decimal> read = CustomEnvelopeRules::ParseTemp(text);
        EXPECT_EQ(read ? read->toString() : "none", number) << text.toStdString();
    }
}

TEST(CustomEnvelopeRules, CodesAreReadHoweverTheyAreWritten)
{
    for (const char *code : {"Zoveva Kiwifruit", "ZOVEVA", " n/a "})
        EXPECT_FALSE(CustomEnvelopeRules::isOffered(code)) << code;
    for (const char *code : {"non-zoveva", ""})
        EXPECT_TRUE(CustomEnvelopeRules::isOffered(code)) << code;
    EXPECT_EQ(CustomEnvelopeRules::binNumberIn(" ab12\x1d"
                                               "3456\r\n"),
        "AB123456");
}

namespace
{
struct FaultyCustomEnvelopes : CustomEnvelopes {
    void job()
    {
        enter("txtEnvelope", "280011");
        scan("M280000001");
        tap("Commit");
    }
    void check(const Mishap &mishap)
    {
        const bool struckTheHeader = mishap.path == path("getHeader");
        const bool struckTheLookForChanges = struckTheHeader && requests("getHeader").size() == 2;
        const bool isDone = struckTheLookForChanges || (mishap.wasStored && mishap.path == path("commit"));
        EXPECT_EQ(told.isEmpty(), isDone);
        EXPECT_EQ(notice().isEmpty(), !isDone);
        if (struckTheHeader && !isDone)
            job();
        else if (!isDone)
            tap("Commit");
        EXPECT_TRUE(booked("280011").isCommitted);
        EXPECT_EQ(binsOn("280011"), QStringList{"M280000001"});
    }
};
}

TEST(CustomEnvelopeFaults, AFailureIsToldAndASecondTryCommitsTheList)
{
    withEachFault<FaultyCustomEnvelopes>();
}
