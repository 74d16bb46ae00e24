#include "LoadingDevice.h"

#include "features/loading/parts/LoadoutRules.h"
#include "support/Signing.h"

#include <QImage>

namespace
{
struct Loadout : LoadingDevice {
    Loadout()
    {
        shell.resize(lying);
        open(PermissionTypeEnum::LoadoutValidation);
    }

    void sign(const QString &button) { signWith(*this, button); }
    void scanAllOf(const QString &envelope)
    {
        scanEnvelope(envelope);
        for (const QString &pallet : palletsOn(envelope))
            scanPallet(pallet);
    }
    /// Up to the buttons, for a load without a container.
    void prepareCharter(const QString &envelope = "150005")
    {
        scanAllOf(envelope);
        tap("btnNext");
        enter("txtTruckNo", "42117");
        sign("btnPreparedBySignature");
        sign("btnPIPVerifiedSignature");
    }
    /// Of the charter 150009: 3 of ENTR on base E, and 2 of ENBX on base D.
    void saveTotals()
    {
        prepareCharter("150009");
        tap("btnPrev");
        choose("cboBaseENTR", "E - Euro P10");
        choose("cboBaseENBX", "D - Coles");
        enter("txtTotalENTR", "3");
        enter("txtTotalENBX", "2");
        tap("btnNext");
        tap("btnSave");
    }
    /// Of a charter. It has arrived, but can't be looked up.
    void commitWithoutAnAnswer()
    {
        prepareCharter();
        tap("btnCommit");
        device.packhouse.order(path("commitLoadout"), Fault::storedThenHangUp());
        for (int look = 0; look < 2; ++look) // for changes, and for the commit
            device.packhouse.order(path("getEnvelopeDetail"), Fault::answer(500));
        alert("Yes");
        EXPECT_TRUE(alert().message.contains("may have been done"));
    }
    void prepareContainer(const QString &envelope, const QString &tareWeight)
    {
        scanAllOf(envelope);
        tap("btnNext");
        choose("cboTruckCo", "SWIFT - Swift Freight");
        enter("txtTruckNo", "77123");
        enter("entryContainer", "QRVU1500005");
        enter("txtTareWeight", tareWeight);
        for (const char *button : {"btnDriverSignature", "btnPreparedBySignature", "btnPIPVerifiedSignature"})
            sign(button);
    }
    QString refusalOf(const QString &button)
    {
        tap(button);
        return alert().message;
    }
    bool isEnabled(const QString &control) { return item(control)->isEnabled(); }
    QStringList recentNumbers()
    {
        QStringList numbers;
        for (const Last5SavedEnvelopes &entry : vm->recent()->getEntries())
            numbers << entry.Envelope;
        return numbers;
    }
};

struct WholeLoad : Loadout, testing::WithParamInterface<QSize> {
};
}

TEST_P(WholeLoad, GoesFromPreloadToItsPrintedNote)
{
    const bool isUpright = GetParam() == upright;
    const QStringList pallets{
        "15000001", "15000002", "15000003", "15000004", "15000005", "15000006", "15000007", "15000021", "15000022"};
    Settings::setPipsChecklistEnforcementMaterialGroups({11});
    back();
    turn(GetParam());
    open(PermissionTypeEnum::Loadouts);
    scanEnvelope("150001");
    scan("KR15 01 B 1");
    for (const QString &pallet : pallets)
        scanPallet(pallet);
    back();

    open(PermissionTypeEnum::LoadoutValidation);
    choose("grdLast5SavedEnvelopes", "150001");
    tap("imgPIPSChecklist");
    tap("chkAreasCleanYes");
    enter("txtZOVEVAApprovedPerson", "Mira Holt");
    enter("txtName", "Anna");
    tap("btnSave");
    alert();
    EXPECT_EQ(vm->unsavedWork(), "");
    if (isUpright)
        tap("btnNext");
    enter("txtLoadPallet", pallets.last());
    scanPallet(pallets.first());
    picture(isUpright ? "LoadoutPallets" : "Loadout");
    hurry([&] {
        for (const QString &pallet : pallets)
            scanPallet(pallet);
    });
    settle();
    EXPECT_EQ(vm->getPalletsToScanText(), "9 of 9");

    tap("btnNext");
    scan("TSWIFT");
    EXPECT_EQ(vm->truck()->companyCode(), "SWIFT");
    enter("txtTruckNo", "42117");
    enter("entryContainer", "qrvu1500005");
    scan("Z123456");
    scan("1590000001");
    enter("txtSealAppliedBy", "anna");
    enter("txtLOTEmperature", "4.5");
    enter("txtTareWeight", "2200");
    choose("cboLOProtocol", "COLD");
    sign("btnDriverSignature");
    sign("btnPIPVerifiedSignature");
    picture("LoadoutData");
    EXPECT_EQ(refusalOf("btnValidate"), "Envelope Number 150001 is valid.");
    tapTwice("btnCommit");
    EXPECT_EQ(alert("Yes").title, "Auto Commit Loadout");
    EXPECT_EQ(notice(), "Loadout has been committed successfully.");

    const practice::Envelope envelope = booked("150001");
    EXPECT_TRUE(envelope.isCommitted);
    EXPECT_EQ(envelope.checklist.answers["areasClean"], true);
    EXPECT_EQ(envelope.header["palletNumbers"].toVariant().toStringList(), pallets);
    const QMap<QString, QString> expected{{"truckCompanyCode", "KIRK"}, {"truckNo", "42117"},
        {"containerNumber", "QRVU1500005"}, {"tempSealNumber", "Z123456"}, {"sealAppliedBy", "ANNA"},
        {"temperatureRecorderNumber", "1590000001"}, {"loadoutTemperature", "4.5"}, {"tareWeight", "2200"},
        {"loProtocol", "COLD"}};
    for (const QString &key : expected.keys())
        EXPECT_EQ(envelope.header[key].toString(), expected[key]);
    EXPECT_EQ(envelope.header["signatureDriver"].toArray().size(), 1);
    EXPECT_EQ(envelope.header["signaturePrepared"], QJsonArray());
    const QImage name
        = QImage::fromData(QByteArray::fromBase64(envelope.header["preparedBySignatureEncoded"].toString().toLatin1()));
    EXPECT_EQ(name.size(), QSize(1400, 250));
    EXPECT_EQ(placeOf("15000022"), "R15-01-1-B");
    const QList<practice::Print> prints = device.packhouse.data()->prints;
    ASSERT_EQ(prints.size(), 1);
    EXPECT_EQ(prints[0].printer, "\\\\HARB-PRINT\\Loadout2");

    EXPECT_FALSE(isEnabled("imgPIPSChecklist"));
    EXPECT_EQ(vm->getEnvelopeId(), 0);
    EXPECT_EQ(vm->signatures()->PreparedBySignatureEncoded(), "");
    EXPECT_TRUE(vm->signatures()->getDriverSignatureStrokes().isEmpty());
}

INSTANTIATE_TEST_SUITE_P(EitherWay, WholeLoad, testing::Values(LoadingDevice::upright, LoadingDevice::lying));

TEST_F(Loadout, EveryCheckRefusesInItsTurn)
{
    Settings::setPipsChecklistEnforcementMaterialGroups({11});
    const auto refuses = [&](const QString &beginning) {
        const QString message = refusalOf("btnCommit");
        EXPECT_TRUE(message.startsWith(beginning)) << message.toStdString();
    };
    tap("btnNext");
    refuses("Invalid Envelope Number.");
    scanEnvelope("150007");
    EXPECT_EQ(alert().title, "Outstanding Transactions.");
    scanPallet("15000701");
    scanPallet("15000702");
    refuses("The envelope 150007 has bad pallets");
    scanEnvelope("150001");
    alert("Yes");
    refuses("No pallets preloaded on the envelope.");

    scanAllOf("150003");
    for (const char *wrong : {"1", "QRVU15"}) {
        enter("entryContainer", wrong);
        EXPECT_EQ(alert().message, "Please enter a valid 11 character Container Number.");
    }
    enter("txtLOTEmperature", "50.1");
    alert();
    scan("Z123456");
    choose("segmentPestProofing", "Yes");
    refuses("No TruckCo specified.");
    choose("cboTruckCo", "SWIFT - Swift Freight");
    refuses("Truck Number must be 5 digits.");
    choose("cboTruckCo", "KIRK - Kirk & Daughters");
    refuses("Truck Number must be 3 digits.");
    enter("txtTruckNo", " 117 ");
    refuses("Please enter a valid 11 character Container Number.");
    enter("entryContainer", "QRVU1500005");
    refuses("Invalid Loadout Temperature");
    enter("txtLOTEmperature", "-20");
    refuses("Please enter a valid TareWeight for 20FT container");
    enter("txtTareWeight", "3300");
    type("txtTempRecorder", "z123456"); // the seal's, without Return
    refuses("Incorrect Scan");
    scan("1599999999");
    refuses("Please enter a valid Temperature Recorder Number.");
    enter("txtTempRecorder", "1590000002");
    refuses("ZOZ Confimation Signature is Required.");
    sign("btnZOZConfirmationSignature");
    sign("btnPIPVerifiedSignature");
    refuses("Prepared By and PIP Verified Signatures are Required.");
    sign("btnPreparedBySignature");
    DeviceState::instance().setReported(DeviceState::None);
    refuses("This device is offline.");
    DeviceState::instance().setReported(DeviceState::Internet);
    refuses("Unable to commit loadout - PIPS checklist incomplete");
    Settings::setPipsChecklistEnforcementMaterialGroups({12});
    refuses("Please validate before sending Loadout");
    EXPECT_TRUE(requests("setEnvelopeAndPalletsAsLoaded").isEmpty());

    EXPECT_EQ(refusalOf("btnValidate"), "Envelope Number 150003 is valid.");
    EXPECT_EQ(refusalOf("btnValidate"), "Envelope 150003 has already been staged");
    EXPECT_EQ(alert().message, "Envelope Number 150003 is valid.");
    refuses("Driver Signature is Required.");
    EXPECT_FALSE(booked("150003").isCommitted);
}

TEST(LoadoutRules, KnowTheirBounds)
{
    struct Tare {
        QString pallets;
        double weight;
        QString objection;
    };
    for (const Tare &tare : QList<Tare>{{"", 0, ""}, {"", 999, "4 digits"}, {"12", 10000, "4 digits"}, {"12", 9999, ""},
             {"9", 1999, "20FT"}, {"9", 2000, ""}, {"9", 3301, "20FT"}, {"20", 3899, "40FT"}, {"20", 3900, ""},
             {"20", 5200, ""}, {"20", 5201, "40FT"}, {"many", 2200, "Invalid TareWeight"}}) {
        EnvelopeModel envelope;
        envelope.ContainerId = "C01";
        envelope.ExpectedQuantityPalletsInContainer = tare.pallets;
        const QString objection = LoadoutRules::objectionToTareWeight(tare.weight, envelope);
        EXPECT_TRUE(tare.objection.isEmpty() ? objection.isEmpty() : objection.contains(tare.objection)) << tare.weight;
    }
    EXPECT_EQ(LoadoutRules::objectionToContainer("QRVU1500004"), "Please enter a valid Container Number.");
    EXPECT_TRUE(LoadoutRules::objectionToTemperature(50).isEmpty());
    EXPECT_FALSE(LoadoutRules::objectionToTemperature(-20.5).isEmpty());
}

TEST_F(Loadout, NoOrderOfScansTurnsAndEnvelopesCommitsAPalletUnscanned)
{
    turn(upright);
    scanEnvelope("150005");
    scanPallet("15000501");
    EXPECT_EQ(notice(), "15000501: 1 of 2") << "the counter is on the next step";
    scanPallet("15000501");
    scanPallet("15000301");
    EXPECT_EQ(alert().message, "Pallet 15000301 not preloaded on this Envelope!");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 scanned pallet.");
    scanEnvelope("150005");
    EXPECT_EQ(vm->getPalletsToScanText(), "1 of 2") << "its own label takes nothing off the truck";
    hurry([&] {
        scanEnvelope("150003");
        scanPallet("15000301"); // waits for the answer
    });
    EXPECT_EQ(
        alert("No"), (Told{"Loadout", "Not saved: 1 scanned pallet.\n\nGo on with envelope 150003 without saving?"}));
    EXPECT_EQ(alert().title, "Pallet Scan");
    enter("txtEnvelope", "150003");
    alert("No");
    EXPECT_EQ(item("txtEnvelope")->property("text"), "150005");
    tap("btnNext");
    tap("imgSearch");
    picture("ScannedPallets");
    EXPECT_EQ(rows("gridScannedPallet"), QStringList{"15000501"});
    tap("btnClosePopup");

    turn(lying);
    EXPECT_FALSE(shows("btnCommit"));
    tap("btnNext");
    EXPECT_EQ(alert("No").title, "Validation Failed");
    EXPECT_FALSE(shows("btnCommit"));
    tap("btnNext");
    alert("Yes");
    turn(upright);
    EXPECT_FALSE(isEnabled("btnCommit"));
    EXPECT_TRUE(isEnabled("btnSave"));

    scanPallet("15000502");
    EXPECT_TRUE(isEnabled("btnCommit"));
    enter("txtTruckNo", "42117");
    sign("btnPreparedBySignature");
    sign("btnPIPVerifiedSignature");
    tap("btnSave");

    // The tap waits behind the scan of an envelope that has its truck.
    turn(lying);
    scanEnvelope("150003");
    scanPallet("15000301");
    tap("btnNext");
    alert("Yes");
    hurry([&] { scanEnvelope("150005"); });
    vm->OnLoadoutCommand(PalletLoadPreLoadViewModel::Commit);
    alert("Yes");
    EXPECT_TRUE(alert().message.endsWith("which nobody has scanned: 15000501, 15000502"));
    EXPECT_FALSE(isEnabled("btnCommit"));
    EXPECT_TRUE(requests("commitLoadout").isEmpty());
}

TEST_F(Loadout, ATruckThatBeginsLikeAnotherCarriersLeavesWithItsOwn)
{
    prepareCharter();
    const std::function<void()> ways[]{[&] { scan("TSWIFT"); }, [&] { choose("cboTruckCo", "SWIFT - Swift Freight"); }};
    for (const auto &chooseSwift : ways) {
        enter("txtTruckNo", "42501");
        EXPECT_EQ(vm->truck()->companyCode() + ' ' + vm->truck()->getTruckNo(), "KIRK 501");
        chooseSwift();
        EXPECT_EQ(vm->truck()->companyCode() + ' ' + vm->truck()->getTruckNo(), "SWIFT 42501");
        choose("cboTruckCo", "KIRK - Kirk & Daughters");
        EXPECT_EQ(vm->truck()->getTruckNo(), "501");
    }
    choose("cboTruckCo", "SWIFT - Swift Freight");
    tap("btnCommit");
    alert("Yes");
    EXPECT_EQ(booked("150005").header["truckNo"], "42501");
    EXPECT_TRUE(booked("150005").isCommitted);
}

TEST_F(Loadout, ASavedLoadIsTakenUpAgainInAnyLanguage)
{
    const auto english = qScopeGuard([before = QLocale()] { QLocale::setDefault(before); });
    QLocale::setDefault(QLocale::French);
    scanAllOf("150004");
    type("txtEnvelope", "150003");
    tap("btnNext");
    EXPECT_TRUE(alert("No").message.endsWith("Go on with envelope 150003 without saving?"));
    tap("btnNext");
    choose("cboTruckCo", "SWIFT - Swift Freight");
    enter("txtTruckNo", "77123");
    enter("txtPrevSealNo", "t000001");
    enter("txtLOTEmperature", "4,5");
    tapTwice("btnSave");
    ASSERT_EQ(requests("setEnvelopeAndPalletsAsLoaded").size(), 1);
    EXPECT_EQ(booked("150004").header["loadoutTemperature"], "4.5");
    EXPECT_FALSE(booked("150004").header.contains("loadoutDateTime"));

    scanEnvelope("150005");
    scanEnvelope("150006");
    EXPECT_EQ(recentNumbers(), (QStringList{"150006", "150004"}));
    back();
    open(PermissionTypeEnum::LoadoutValidation);
    EXPECT_EQ(recentNumbers(), QStringList{"150004"});
    choose("grdLast5SavedEnvelopes", "150004");
    EXPECT_EQ(vm->truck()->companyCode(), "SWIFT");
    EXPECT_EQ(vm->truck()->getTruckNo(), "77123");
    EXPECT_EQ(vm->getPrevTempSealNumber(), "T000001");
    EXPECT_EQ(vm->getLOTemperature(), 4.5);

    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150004")->checklist.answers
        = {{"areasClean", true}};
    tap("imgPIPSChecklist");
    EXPECT_TRUE(shows("4,5 °C"));
}

TEST_F(Loadout, TheRecentListKeepsTheOpenEnvelopeAndTheSixNewest)
{
    RecentEnvelopes &recent = *vm->recent();
    EnvelopeModel envelope;
    for (const char *number : {"1", "2", "3", "4", "5", "6", "7", "1"}) {
        envelope.EnvelopeNumber = number;
        recent.noteOpened(envelope);
        const DateTime opened = DateTime::now();
        waitUntil([&] { return DateTime::now() > opened; });
        recent.noteSaved();
    }
    scanEnvelope("150003");
    EXPECT_EQ(recentNumbers(), (QStringList{"150003", "1", "7", "6", "5", "4", "3"}));
}

TEST_F(Loadout, WhoSignsBeforeAnyEnvelopeIsOpenSeesNoneAmongTheRecentOnes)
{
    tap("btnNext");
    sign("btnDriverSignature");
    scanEnvelope("150003");
    alert("No");
    EXPECT_EQ(recentNumbers(), QStringList());
}

TEST_F(Loadout, NothingOfAnEnvelopeOutlastsTheNextLookUp)
{
    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150005")->checklist.answers
        = {{"zovevaApprovedPerson", "Mira Holt"}};
    scanAllOf("150005");
    EXPECT_NE(vm->signatures()->PreparedBySignatureEncoded(), "");
    scanEnvelope("999999");
    alert("Yes");
    EXPECT_EQ(readErrorPage(*this), "Envelope 999999 does not exist");
    EXPECT_EQ(vm->signatures()->PreparedBySignatureEncoded(), "");
    EXPECT_EQ(vm->getEnvelopeId(), 0);
    EXPECT_TRUE(vm->getScannedPallets().isEmpty());
    EXPECT_FALSE(isEnabled("imgPIPSChecklist"));

    device.packhouse.order(path("getEnvelopeDetail"), Fault::silence());
    hurry([&] { scanEnvelope("150003"); });
    waitUntil([&] { return requests("getEnvelopeDetail").size() == 3; });
    scanEnvelope("150006");
    EXPECT_EQ(rows("grdPallets"), QStringList{"15000601 | Preloaded | R15 | 02"});
    EXPECT_TRUE(vm->getIsValidated()) << "it is counted in packs";
}

TEST_F(Loadout, AnEnvelopeWithoutPalletsTakesNeitherSealNorPadOfTheOneBefore)
{
    scanEnvelope("150003");
    tap("btnNext");
    alert("Yes");
    tap("is Brenmo Seal");
    signWith(*this, "btnDriverSignature", "btn_cancel");
    scanEnvelope("150002");
    alert("Yes");
    EXPECT_TRUE(vm->signatures()->getCurrentSignatureStrokes().isEmpty());
    tap("btnSave");
    EXPECT_EQ(booked("150002").header["isBrenmoSeal"], false);
}

TEST_F(Loadout, NoPalletIsCheckedOnTheEnvelopeBeforeTheOneTypedWithoutReturn)
{
    scanEnvelope("150003");
    type("txtEnvelope", "150005");
    scanPallet("15000301");
    EXPECT_EQ(alert().message, "Pallet 15000301 not preloaded on this Envelope!");
    EXPECT_TRUE(vm->getScannedPallets().isEmpty());
}

TEST_F(Loadout, TotalsAndPalletBasesAreAskedForAndComeBack)
{
    prepareCharter("150009");
    EXPECT_EQ(refusalOf("btnSave"), "Select a Customer Pallet Base for every Pack Category.");
    tap("btnPrev");
    choose("cboBaseENTR", "E - Euro P10");
    choose("cboBaseENBX", "D - Coles");
    enter("txtTotalENTR", "3");
    picture("LoadoutTotals");
    tap("btnNext");
    tap("btnCommit");
    EXPECT_EQ(alert("Yes").message, "Proceed without Pack Category Totals?");
    EXPECT_EQ(leaveQuestion().title, "Auto Commit Loadout");
    EXPECT_TRUE(requests("setEnvelopeAndPalletsAsLoaded").isEmpty());
    tap("btnCommit");
    alert("Yes");
    alert("No");
    EXPECT_FALSE(booked("150009").isCommitted);
    EXPECT_EQ(device.packhouse.data()->prints.value(0).printer, "\\\\HARB-PRINT\\Loadout1");
    EXPECT_EQ(booked("150009").header["customPackCategoryTotalsJson"].toString(),
        R"([{"PackCategoryCode":"ENTR","CustomerPalletBaseCode":"E","Total":3}])");

    scanEnvelope("150009");
    EXPECT_EQ(item("txtTotalENTR")->property("number"), 3);
    EXPECT_EQ(item("cboBaseENTR")->property("editText").toString(), "E - Euro P10");
    EXPECT_EQ(vm->unsavedWork(), "");
    enter("txtTotalENTR", "4");
    EXPECT_EQ(vm->unsavedWork(), "what you entered for envelope 150009");
}

TEST_F(Loadout, TotalsOfAnotherDeviceStayUnlessOthersAreEnteredHere)
{
    prepareCharter("150009");
    tap("btnPrev");
    choose("cboBaseENTR", "E - Euro P10");
    choose("cboBaseENBX", "D - Coles");
    enter("txtTotalENTR", "3");
    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150009")->header["customPackCategoryTotalsJson"]
        = R"([{"PackCategoryCode":"ENBX","CustomerPalletBaseCode":"D","Total":2}])";
    tap("btnNext");
    tap("btnSave");
    const QString totals = booked("150009").header["customPackCategoryTotalsJson"].toString();
    EXPECT_TRUE(totals.contains(R"("ENTR","CustomerPalletBaseCode":"E","Total":3)")) << totals.toStdString();
    EXPECT_TRUE(totals.contains(R"("ENBX","CustomerPalletBaseCode":"D","Total":2)")) << totals.toStdString();

    scanEnvelope("150009");
    enter("txtTotalENTR", "4");
    choose("cboBaseENTR", "D - Coles");
    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150009")->header["customPackCategoryTotalsJson"]
        = R"([{"PackCategoryCode":"ENTR","CustomerPalletBaseCode":"F","Total":5},
            {"PackCategoryCode":"ENBX","CustomerPalletBaseCode":"D","Total":2}])";
    tap("btnNext");
    alert("Yes");
    tap("btnSave");
    EXPECT_EQ(alert().message.section("\n\n", 1, 1),
        "Total of ENTR: 5, but here 4\nCustomer Pallet Base of ENTR: F, but here D");
    tap("btnSave");
    EXPECT_TRUE(booked("150009").header["customPackCategoryTotalsJson"].toString().contains(R"("D","Total":4)"));
}

TEST_F(Loadout, WhatIsCorrectedAfterASaveWithoutAnAnswerIsBooked)
{
    prepareCharter("150009");
    tap("btnPrev");
    choose("cboBaseENTR", "E - Euro P10");
    choose("cboBaseENBX", "D - Coles");
    const auto fill = [this](const QString &total, const QString &truck) {
        enter("txtTotalENTR", total);
        tap("btnNext");
        enter("txtTruckNo", truck);
    };
    fill("3", "42118");
    device.packhouse.order(path("setEnvelopeAndPalletsAsLoaded"), Fault::storedThenHangUp());
    EXPECT_TRUE(refusalOf("btnSave").contains("may have been done"));
    tap("btnPrev");
    fill("4", "42119");
    tap("btnSave");
    const QJsonObject booking = booked("150009").header;
    EXPECT_EQ(booking["truckNo"], "42119");
    EXPECT_TRUE(booking["customPackCategoryTotalsJson"].toString().contains(R"("E","Total":4)"));
}

TEST_F(Loadout, ABaseThatAnotherDeviceChoosesAfterASaveWithoutAnAnswerStays)
{
    saveTotals();

    scanEnvelope("150009");
    enter("txtTotalENTR", "4");
    tap("btnNext");
    alert("Yes");
    device.packhouse.order(path("setEnvelopeAndPalletsAsLoaded"), Fault::storedThenHangUp());
    EXPECT_TRUE(refusalOf("btnSave").contains("may have been done"));
    QJsonObject &header = device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150009")->header;
    header["customPackCategoryTotalsJson"] = R"([{"PackCategoryCode":"ENTR","CustomerPalletBaseCode":"F","Total":4},
        {"PackCategoryCode":"ENBX","CustomerPalletBaseCode":"D","Total":2}])";
    tap("btnSave");
    EXPECT_TRUE(header["customPackCategoryTotalsJson"].toString().contains(R"("F","Total":4)"));
}

TEST_F(Loadout, SavedTotalsOutliveAFailureToFetchTheOrder)
{
    saveTotals();
    const QString totals = booked("150009").header["customPackCategoryTotalsJson"].toString();
    ASSERT_TRUE(totals.contains("ENBX"));

    device.packhouse.order(path("getPreLoadOrderData"), Fault::answer(200, R"({"errorMessage": "Order is locked"})"));
    scanEnvelope("150009");
    EXPECT_EQ(readErrorPage(*this), "Order is locked");
    for (const QString &pallet : palletsOn("150009"))
        scanPallet(pallet);
    tap("btnNext");
    enter("txtTruckNo", "42118");
    tap("btnSave");
    EXPECT_EQ(requests("setEnvelopeAndPalletsAsLoaded").size(), 2);
    EXPECT_EQ(booked("150009").header["customPackCategoryTotalsJson"].toString(), totals);
}

TEST_F(Loadout, ACommitWithoutAYesFromTheServerIsNoSuccess)
{
    prepareCharter();
    device.packhouse.order(path("commitLoadout"), Fault::answer(200, R"({"result": false})"));
    tap("btnCommit");
    alert("Yes");
    EXPECT_EQ(alert().title, "Commit of loadout 150005 failed.");
    EXPECT_EQ(notice(), QString());

    Settings::setIsPromptUserToCommit(false);
    tap("btnCommit");
    EXPECT_EQ(alert(), (Told{"Loadout", "Loadout 150005 is saved, but not committed."}));
    EXPECT_EQ(requests("commitLoadout").size(), 1);
    EXPECT_EQ(requests("printLoadoutReport").size(), 1);
    EXPECT_FALSE(vm->isEnvelopeOpen());
}

TEST_F(Loadout, WhoHasEmptiedTheEnvelopesEntryIsToldThatItIsEmpty)
{
    scanEnvelope("150001");
    vm->setEnvelopeNo("");
    scanPallet("15000001");
    EXPECT_EQ(alert(), (Told{"Invalid Envelope", "Invalid Envelope Number."}));
}

TEST_F(Loadout, APalletPreloadedMeanwhileCanBeScannedAtOnce)
{
    scanPallet("15000501");
    EXPECT_EQ(alert().message, "Pallet 15000501 not preloaded on this Envelope!") << "none is open";
    turn(upright);
    scanEnvelope("150005");
    scanPallet("15000501");
    device.packhouse.data()->load("150005")->pallets << "15000001";
    scanPallet("15000001");
    EXPECT_EQ(notice(), "15000001: 2 of 3");

    device.packhouse.data()->load("150005")->pallets = {"15000501", "15000502", "15000002"};
    scanPallet("15000002");
    EXPECT_TRUE(alert().message.startsWith("Scanned, but no longer on envelope 150005: 15000001"));
    scanPallet("15000002");
    EXPECT_EQ(notice(), "15000002: 2 of 3");
}

TEST_F(Loadout, APalletPreloadedMeanwhileDoesNotLeaveUnseen)
{
    prepareCharter();
    device.packhouse.data()->load("150005")->pallets << "15000001";
    tap("btnCommit");
    EXPECT_EQ(alert(),
        (Told{"Validation Failed",
            "Envelope 150005 has got more pallets meanwhile, which nobody has scanned: 15000001"}));
    EXPECT_FALSE(isEnabled("btnCommit"));
    scanPallet("15000001");

    device.packhouse.data()->load("150005")->pallets.removeOne("15000001");
    tap("btnCommit");
    EXPECT_EQ(alert().message, "Scanned, but no longer on envelope 150005: 15000001");
    EXPECT_TRUE(requests("setEnvelopeAndPalletsAsLoaded").isEmpty());
    tap("btnCommit");
    alert("Yes");
    EXPECT_TRUE(booked("150005").isCommitted);
}

TEST_F(Loadout, NothingLeavesThatCameUnderTheLastQuestion)
{
    prepareCharter();
    tap("btnCommit");
    device.packhouse.data()->load("150005")->pallets << "15000002";
    EXPECT_EQ(alert("Yes").title, "Auto Commit Loadout");
    EXPECT_EQ(alert().message, "Envelope 150005 has got more pallets meanwhile, which nobody has scanned: 15000002");
    EXPECT_FALSE(booked("150005").isCommitted);

    scanPallet("15000002");
    device.packhouse.data()->load("150005")->pallets.removeOne("15000002");
    EXPECT_EQ(refusalOf("btnSave"), "Scanned, but no longer on envelope 150005: 15000002");
    Settings::setForcePalletScanning(false);
    device.packhouse.data()->load("150005")->pallets << "15000003";
    EXPECT_EQ(refusalOf("btnCommit"), "Envelope 150005 has got more pallets meanwhile: 15000003");
    EXPECT_FALSE(booked("150005").isCommitted);
    Settings::setForcePalletScanning(true);
    scanPallet("15000003");
    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150005")->isCommitted = true;
    EXPECT_EQ(refusalOf("btnCommit"),
        "Envelope 150005 was committed meanwhile by another device. What was entered here since is not part of it.");
}

TEST_F(Loadout, APalletThatTookThePlaceOfAValidatedOneHasToBeValidated)
{
    prepareContainer("150003", "2200");
    EXPECT_EQ(refusalOf("btnValidate"), "Envelope Number 150003 is valid.");

    QStringList pallets = palletsOn("150003");
    pallets.last() = "15000002";
    device.packhouse.data()->load("150003")->pallets = pallets;
    EXPECT_EQ(refusalOf("btnCommit"), "Scanned, but no longer on envelope 150003: 15000309");
    scanPallet("15000002");
    EXPECT_EQ(refusalOf("btnCommit"), "Please validate before sending Loadout");
    EXPECT_FALSE(booked("150003").isCommitted);
}

TEST_F(Loadout, WhoeverIsAskedToValidateCan)
{
    scanEnvelope("150003"); // fills its container
    tap("btnNext");
    alert("Yes");
    tap("swSharedContainer");
    tap("btnSave");
    prepareContainer("150003", "2200");
    EXPECT_TRUE(vm->getIsSharedContainer());
    for (const char *envelope : {"150003", "150004"}) {
        SCOPED_TRACE(envelope);
        if (!vm->isEnvelopeOpen()) {
            prepareContainer(envelope, "4000");
            EXPECT_FALSE(isEnabled("btnValidate"));
            tap("swSharedContainer");
        }
        EXPECT_EQ(refusalOf("btnCommit"), "Please validate before sending Loadout");
        EXPECT_EQ(refusalOf("btnValidate"), QString("Envelope Number %1 is valid.").arg(envelope));
        tap("btnCommit");
        alert("Yes");
        EXPECT_TRUE(booked(envelope).isCommitted);
    }
}

TEST_F(Loadout, BinsOfSeveralGrowersNeedNoSignaturesButThoseUnscannedAreNamed)
{
    vm->header()->setSelectedMaterialGroup(vm->header()->getMaterialGroups()[vm->header()->getMaterialGroups().indexIf(
        [](const auto &group) { return group.MaterialGroupCode == "ORCHARD"; })]);
    scanEnvelope("150008");
    scan("M150000001");
    tap("btnNext");
    enter("txtTruckNo", "42117");
    tap("btnCommit");
    EXPECT_EQ(alert("No"),
        (Told{"Validation Failed",
            "Nobody has scanned M150000002.\n\nDo you want to commit envelope 150008 all the same?"}));
    EXPECT_TRUE(requests("setEnvelopeAndPalletsAsLoaded").isEmpty());

    scan("M150000002");
    tap("btnCommit");
    EXPECT_EQ(leaveQuestion().title, "Auto Commit Loadout");
}

TEST_F(Loadout, AChecklistThatAnotherDeviceHasSavedMeanwhileIsShown)
{
    scanEnvelope("150003");
    device.packhouse.order(path("getEnvelopeDetail"), Fault::answer(500));
    tap("imgPIPSChecklist");
    alert();
    EXPECT_FALSE(shows("chkAreasCleanYes")) << "a save might wipe out what nobody has seen";

    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150003")->checklist.answers
        = {{"areasClean", true}, {"zovevaApprovedPerson", "Mira Holt"}};
    vm->setPestProofingIndex(0); // chosen here, and not yet sent
    tap("imgPIPSChecklist");
    EXPECT_EQ(item("txtZOVEVAApprovedPerson")->property("text"), "Mira Holt");
    EXPECT_TRUE(item("chkPestProofingYes")->property("isOn").toBool());
}

TEST_F(Loadout, TheTruckMayBeEnteredElsewhereWhilePalletsAreScannedHere)
{
    scanAllOf("150005");
    tap("btnNext");
    sign("btnPreparedBySignature");
    sign("btnPIPVerifiedSignature");
    {
        const auto data = device.packhouse.data();
        QJsonObject &header = data->own<practice::EnvelopeBook>().envelope("150005")->header;
        header["truckCompanyCode"] = "SWIFT";
        header["truckNo"] = "55555";
    }
    EXPECT_TRUE(refusalOf("btnCommit").contains("Truck Co: SWIFT\nTruck No: 55555"));
    tap("btnCommit");
    alert("Yes");
    EXPECT_TRUE(booked("150005").isCommitted);
}

TEST_F(Loadout, NoTruckOfAnotherDeviceVanishesUnseen)
{
    const auto send = [&](const QString &company, const QString &number) {
        const auto data = device.packhouse.data();
        QJsonObject &header = data->own<practice::EnvelopeBook>().envelope("150003")->header;
        header["truckCompanyCode"] = company;
        header["truckNo"] = number;
    };
    const auto truck = [&] {
        const QJsonObject header = booked("150003").header;
        return header["truckCompanyCode"].toString() + ' ' + header["truckNo"].toString();
    };
    scanAllOf("150003");
    tap("btnNext");
    enter("txtTareWeight", "2200");
    send("VALE", "41555"); // isn't offered here
    tap("btnSave");
    EXPECT_EQ(truck(), "VALE 41555");

    scanEnvelope("150003");
    tap("btnNext");
    alert("Yes");
    EXPECT_TRUE(shows("VALE - Vale Haulage"));
    send("NEW", "99555"); // isn't known here
    tap("btnSave");
    EXPECT_EQ(alert("No").message,
        "Truck 99555 can't be saved without its Truck Co.\n\nDo you want to save envelope 150003 without a truck?");
    EXPECT_EQ(truck(), "NEW 99555");
}

TEST_F(Loadout, AnotherApprovedPersonIsToldByNameBeforeACommit)
{
    const auto approve = [&](const QString &name) {
        device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150005")->checklist.answers
            = {{"zovevaApprovedPerson", name}};
    };
    approve("Mira Holt");
    scanAllOf("150005");
    tap("btnNext");
    enter("txtTruckNo", "42117");
    sign("btnPIPVerifiedSignature");
    approve("Ben Oakes");
    tap("btnCommit");
    EXPECT_EQ(alert().message,
        "Envelope 150005 has changed meanwhile.\n\nApproved Person: Ben Oakes, no longer Mira Holt\n\n"
        "Please check it, and try again.");
}

TEST_F(Loadout, WhatWasEnteredStaysWithItsEnvelopeUntilItIsGivenUp)
{
    const QString question = "Not saved: what you entered for envelope 150004.";
    const auto enterData = [&](const QString &truck) {
        tap("btnNext");
        alert("Yes");
        enter("txtTruckNo", truck);
    };
    scanEnvelope("150004");
    EXPECT_EQ(vm->unsavedWork(), "");
    enterData("42117");
    enter("entryContainer", "QRVU1500005");
    scanAll({"Z123456", "1590000001"});
    tap("btnPrev");
    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150004")->header["tareWeight"] = "4000";
    scanEnvelope("150004");
    EXPECT_EQ(vm->getTareWeight(), 4000) << "what others have entered is shown, too";
    back();
    EXPECT_EQ(alert("Keep").message, question);
    scanEnvelope("150005");
    EXPECT_TRUE(alert("No").message.startsWith(question));

    tap("btnNext");
    alert("Yes");
    tap("btnSave");
    const QJsonObject saved = booked("150004").header;
    const QMap<QString, QString> expected{{"truckNo", "42117"}, {"containerNumber", "QRVU1500005"},
        {"tempSealNumber", "Z123456"}, {"temperatureRecorderNumber", "1590000001"}, {"tareWeight", "4000"}};
    for (const QString &key : expected.keys())
        EXPECT_EQ(saved[key].toString(), expected[key]);

    scanEnvelope("150004");
    EXPECT_EQ(vm->unsavedWork(), "");
    enterData("42118");
    back();
    EXPECT_EQ(alert("Keep").message, question);
}

TEST_F(Loadout, OnlyWhatTheServerHasNotGotCountsAsUnsaved)
{
    prepareCharter();
    device.packhouse.order(path("printLoadoutReport"), Fault::answer(500));
    tap("btnCommit");
    alert("No");
    alert();
    EXPECT_EQ(vm->unsavedWork(), "");
    enter("txtTruckNo", "42118");
    EXPECT_EQ(vm->unsavedWork(), "2 scanned pallets");

    device.packhouse.order(path("printLoadoutReport"), Fault::answer(500));
    tap("btnCommit");
    alert("Yes");
    EXPECT_TRUE(alert().message.contains("is committed, but its note"));
    EXPECT_TRUE(booked("150005").isCommitted);
    EXPECT_EQ(vm->unsavedWork(), "");
    tap("btnCommit");
    EXPECT_EQ(device.packhouse.data()->prints.size(), 1) << "only the note was left to do";
    EXPECT_EQ(requests("commitLoadout").size(), 1);
    EXPECT_FALSE(vm->isEnvelopeOpen());
}

TEST_F(Loadout, ACommitWhoseAnswerWasLostIsFoundOutByTheNextTry)
{
    commitWithoutAnAnswer();
    tap("btnCommit");
    EXPECT_EQ(requests("commitLoadout").size(), 1);
    EXPECT_EQ(device.packhouse.data()->prints.size(), 1);
}

TEST_F(Loadout, ATruckThatIsCorrectedAfterACommitWithoutAnAnswerIsNotLostUnseen)
{
    commitWithoutAnAnswer();
    enter("txtTruckNo", "42118");
    EXPECT_EQ(refusalOf("btnCommit"), "Envelope 150005 is committed. What was entered here since is not part of it.");
    EXPECT_EQ(device.packhouse.data()->prints.size(), 1);
}

TEST_F(Loadout, SignaturesGoWithTheirEnvelopeAfterAQuestion)
{
    prepareCharter();
    device.packhouse.order(path("printLoadoutReport"), Fault::answer(500));
    tap("btnCommit");
    alert("No");
    alert();
    scanEnvelope("150006");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: 2 scanned pallets.")) << "a commit needs them again";
    EXPECT_TRUE(isEnabled("btnCommit"));

    scanEnvelope("150006");
    alert("Yes");
    EXPECT_FALSE(vm->signatures()->isSigned());
    sign("btnPreparedBySignature");
    EXPECT_EQ(vm->unsavedWork(), "the signatures");
}

TEST(LoadoutFaults, AFailureIsToldOnceAndLeavesAnUncommittedLoadOnScreen)
{
    struct Faulty : Loadout {
        Faulty() { prepareCharter(); }
        void job()
        {
            tap("btnCommit");
            alert("Yes");
        }
        void check(const Mishap &mishap)
        {
            const bool isFoundOut = mishap.path == path("commitLoadout") && mishap.wasStored;
            const bool isHarmless = mishap.path == path("getEnvelopeDetail"); // a look for what others have changed
            EXPECT_EQ(told.size(), isFoundOut || isHarmless ? 1 : 2)
                << "the question, and the failure; one before the question isn't answered by Yes";
            if (isFoundOut || isHarmless) {
                EXPECT_EQ(notice(), "Loadout has been committed successfully.");
                EXPECT_EQ(requests("printLoadoutReport").size(), 1);
                return;
            }
            EXPECT_EQ(vm->getEnvelope().EnvelopeNumber, "150005");
            EXPECT_EQ(vm->truck()->wholeNumber(), "42117");
            EXPECT_EQ(requests("printLoadoutReport").isEmpty(), mishap.path != path("printLoadoutReport"));
            if (mishap.path != path("printLoadoutReport"))
                EXPECT_EQ(notice(), QString());
        }
    };
    withEachFault<Faulty>();
}
