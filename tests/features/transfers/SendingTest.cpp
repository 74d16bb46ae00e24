#include "TransferDevice.h"

#include "device/DeviceState.h"
#include "support/InZone.h"
#include "support/RevokedTokens.h"
#include "support/Signing.h"

namespace
{
struct Sending : TransferDevice {
    Sending()
        : TransferDevice(PermissionTypeEnum::PalletTransferOut)
    {
    }

    void openSaved() { scan("401HARB2701"); }
    template <class Row> static QString codeOf(const Optional<Row> &row) { return row ? row->Code : "none"; }
    template <class List> static QString codesOf(const List &rows)
    {
        QStringList codes;
        for (const auto &row : rows)
            codes << row.Code;
        return codes.join(' ');
    }
};

struct WholeTransfer : Sending, testing::WithParamInterface<QSize> {
    void turnTo(const QString &button)
    {
        if (GetParam() == upright)
            tap(button);
    }
};
}

TEST_P(WholeTransfer, GoesFromNewToItsReceipt)
{
    Settings::setPipsChecklistEnforcementMaterialGroups({11});
    const QStringList pallets{"27000001", "27000013", "M270000001"};
    shell.resize(GetParam());
    settle();
    createForHillside(3);
    scan("00942123456727000001"); // leads a handheld to the pallets
    enter("txtPalletNumber", "27000002");
    scan("27000013");
    EXPECT_EQ(alert("Yes"), (Told{"Preloading Pallet", "Pallet 27000013 is on hold. Do you wish to continue?"}));
    scan("TKIRK");
    enter("txtTruckNumber", "117");
    enter("1.5"); // the temperature has the focus now
    enter("txtNotes", "Keep cold");
    EXPECT_EQ(rows("gridBins").value(1), "27000002 | 20 | KB | ENTR | 30 | HW");
    picture(GetParam() == upright ? "TransferOutPallets" : "TransferOut");
    scan("27000002");
    EXPECT_EQ(alert("Yes"),
        (Told{"Pallet Preloaded", "Pallet 27000002 is already on the load\r\n Do you wish to remove it?"}));
    EXPECT_EQ(alert(), (Told{"PreloadPallet", "Pallet Number: 27000002 has been removed"}));
    EXPECT_TRUE(shows("2 of 3"));
    EXPECT_EQ(vm->getProgress(), 66);
    scan("M270000001");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"SaveTransfer", "Transfer: 2711 has been saved"}));
    EXPECT_EQ(requests("save").size(), 1);
    EXPECT_EQ(booked("HARB2711").header["signatureDriver"], QJsonValue(QJsonArray()));
    EXPECT_TRUE(shows("btnCreate"));
    back();

    open(PermissionTypeEnum::PalletTransferOut);
    enter("txtTransferNumber", "2711");
    EXPECT_FALSE(isEnabled("btnCreate"));
    tap("imgPIPSChecklist");
    EXPECT_TRUE(shows("Hillside Packhouse"));
    enter("txtName", "Anna");
    tap("btnSave");
    alert();
    EXPECT_TRUE(vm->getHasChecklist());
    signWith(*this, "btnDriverSignature");
    signWith(*this, "btnPIPVerifiedSignature");
    picture("TransferOutDetails");
    turnTo("btnNext");
    EXPECT_EQ(listed(), pallets);
    EXPECT_TRUE(vm->getScannedPalletList()[1].HasWarning);
    tapTwice("btnCommit");
    EXPECT_EQ(alert(), (Told{"CommitTransfer", "Transfer: 2711 has been committed"}));
    EXPECT_EQ(alert(), (Told{"Print TransferNote", "Transfer Note : 2711 has been printed"}));

    const QJsonObject sent = booked("HARB2711").header;
    const QMap<QString, QString> expected{{"truckCompany", "KIRK"}, {"truckNumber", "42117"}, {"temperature", "1.5"},
        {"notes", "Keep cold"}, {"appUserName", "anna"}, {"siteTo", "HILL"}};
    for (const QString &key : expected.keys())
        EXPECT_EQ(sent[key].toString(), expected[key]);
    EXPECT_EQ(sent["signatureDriver"].toArray().size(), 1);
    EXPECT_EQ(sent["signaturePrepared"], QJsonArray());
    EXPECT_EQ(sent["signaturePIPS"].toArray().size(), 1);
    EXPECT_FALSE(sent.contains("siteFrom") || sent.contains("signatureZOZConfirmation"));
    EXPECT_EQ(booked("HARB2711").date, QDate::currentDate());
    const QList<practice::Print> prints = device.packhouse.data()->prints;
    ASSERT_EQ(prints.size(), 1);
    EXPECT_EQ(prints[0].printer, "\\\\HARB-PRINT\\Transfer");

    EXPECT_TRUE(isEnabled("btnCreate"));
    EXPECT_FALSE(isEnabled("imgPIPSChecklist") || vm->getHasChecklist());
    EXPECT_EQ(vm->getProgress(), 0);
    EXPECT_TRUE(vm->signatures()->getDriverSignatureStrokes().isEmpty());
    EXPECT_EQ(codeOf(vm->getSendingSite()) + ' ' + codeOf(vm->getReceivingSite()), "HARB none");
    back();

    Settings::setStickyInternalSite("HILL");
    open(PermissionTypeEnum::PalletTransferIn);
    scan("401HARB2711");
    picture("TransferInDetails");
    scan(pallets[2]);
    picture(GetParam() == upright ? "TransferInPallets" : "TransferIn");
    enter("txtPalletNumber", pallets[0]);
    scan("009421234567" + pallets[1]);
    EXPECT_TRUE(shows("3 of 3"));
    tapTwice("btnReceipt");
    EXPECT_EQ(alert(), (Told{"ReceiptTransfer", "Transfer: HARB2711 has been received"}));
    for (const QString &pallet : pallets)
        EXPECT_EQ(siteOf(pallet), "HILL");
    EXPECT_EQ(siteOf("27000002"), "HARB");
    EXPECT_EQ(vm->getReceiptNumber() + vm->getTransferNumber(), "");
}

INSTANTIATE_TEST_SUITE_P(EitherWay, WholeTransfer, testing::Values(TransferDevice::upright, TransferDevice::lying));

TEST_F(Sending, AnExternalTransferGoesToItsCoolstore)
{
    Settings::setPalletTransferPreventSiteChangeAfterTransferNote(true);
    choose("ddlReceivingSite", "HILL - Hillside Packhouse");
    tap("External");
    EXPECT_EQ(refusalOf("btnCreate"), (Told{"CreateTransfer", "Receiving Site is required"}));
    choose("ddlExReceivingSite", "FARC - Far Coolstore");
    type("txtTransferNumber", "ab12");
    type("txtPalletCount", "1");
    EXPECT_EQ(refusalOf("btnCreate").message, "Transfer: AB12 has been created");
    EXPECT_FALSE(isEnabled("rgTransferType") || isEnabled("ddlSendingSite"));
    EXPECT_TRUE(isEnabled("ddlExReceivingSite"));
    scan("27000001");
    tap("btnCommit");
    EXPECT_EQ(alerts().size(), 2);

    const practice::Transfer transfer = booked("HARBAB12");
    EXPECT_EQ(transfer.state, practice::Transfer::Committed);
    EXPECT_EQ(transfer.to, "FARC");
    EXPECT_EQ(transfer.header["isExternal"], true);
    EXPECT_EQ(device.packhouse.requests("/api/v4/Print/PrintTransferNote").value(0).json()["siteCode"], "FARC");
    EXPECT_TRUE(isEnabled("ddlSendingSite"));
    EXPECT_EQ(codeOf(vm->getExReceivingSite()), "FARC");
}

TEST_F(Sending, ATransferThatIsLookedUpGoesToItsOwnDestinationOrAsksForOne)
{
    practice::addTransfer(*device.packhouse.data(), {"HARB2703", "HARB", "FARC"}, {"27000001"});
    const auto destination = [&] {
        return QStringList{vm->getIsExternal() ? "external" : "internal", codeOf(vm->getReceivingSite()),
            codeOf(vm->getExReceivingSite()), codeOf(vm->getReceivingSupplier())}
            .join(' ');
    };
    choose("ddlReceivingSite", "RIVR - Riverside Coolstore");
    scan("401HARB2701");
    EXPECT_EQ(destination(), "internal HILL none HFS");
    scan("401HARB2703");
    EXPECT_EQ(destination(), "external none FARC HGR");
    scan("401HARB2701");
    EXPECT_EQ(destination(), "internal HILL none HFS");

    for (int look = 0; look < 2; ++look) // and the one before it is saved
        answerNextWith(
            "details", R"({"dataset": {"transferdata": [{"transferID": 7, "truckCode": ""}], "palletdata": []}})");
    scan("401HARB2703");
    EXPECT_EQ(destination(), "internal none none none");
    EXPECT_EQ(refusalOf("btnSave").message, "Receiving Site is required");
}

TEST_F(Sending, ANewTransferBehindASavedOneGetsANumberAndPalletsOfItsOwn)
{
    createForHillside(1);
    scan("27000001");
    EXPECT_EQ(refusalOf("btnSave").title, "SaveTransfer");
    EXPECT_EQ(refusalOf("btnCreate").message, "Transfer: 2712 has been created");
    scan("27000002");
    EXPECT_EQ(palletsOn("HARB2711"), QStringList{"27000001"});
    EXPECT_EQ(palletsOn("HARB2712"), QStringList{"27000002"});
}

TEST_F(Sending, WhereNewGotNoAnswerTheNextPalletsGoOntoTheSavedTransferOnlyWhenThatIsWanted)
{
    const QString question = "Go on with transfer %1?\n\nThe transfer after %1 was not used.";
    createForHillside(1);
    for (const char *saved : {"2711", "2712"}) {
        device.packhouse.order(path("create"), Fault::answer(502));
        EXPECT_EQ(refusalOf("btnCreate").title, "Pallet Transfer");
        scan("27000001");
        EXPECT_EQ(alert("No").message, question.arg(saved));
        EXPECT_TRUE(refusalOf("btnCreate").message.endsWith("has been created"));
    }
    scan("27000001");
    EXPECT_EQ(palletsOn("HARB2713"), QStringList{"27000001"});

    device.packhouse.order(path("create"), Fault::answer(502));
    tap("btnCreate");
    alert();
    scan("27000002");
    alert("Yes");
    scan("27000003");
    EXPECT_EQ(palletsOn("HARB2713").size(), 3) << "asked once";
}

TEST_F(Sending, AnotherExternalDestinationIsSaved)
{
    practice::addTransfer(*device.packhouse.data(), {"HARB2703", "HARB", "FARC"}, {"27000001"});
    scan("401HARB2703");
    choose("ddlExReceivingSite", "PORT - Port Store");
    tap("btnSave");
    EXPECT_EQ(alert().title, "SaveTransfer");
    EXPECT_EQ(codeOf(vm->getExReceivingSite()), "PORT");
}

TEST_F(Sending, DestinationsAndSuppliersFollowTheChoices)
{
    const auto chosen = [&] {
        return QStringList{codeOf(vm->getSendingSite()), codeOf(vm->getSendingSupplier()),
            vm->getIsExternal() ? codeOf(vm->getExReceivingSite()) : codeOf(vm->getReceivingSite()),
            codeOf(vm->getReceivingSupplier())}
            .join(' ');
    };
    EXPECT_EQ(chosen(), "HARB HFS none none");
    EXPECT_EQ(codesOf(vm->getSiteCollectionExcludingSource()), "HILL RIVR");
    choose("ddlReceivingSite", "RIVR - Riverside Coolstore");
    choose("cboMaterialGroup", "ORCHARD");
    EXPECT_EQ(chosen(), "HARB HFS RIVR HGR");
    tap("External");
    EXPECT_EQ(chosen(), "HARB HFS none none");
    choose("ddlExReceivingSite", "PORT - Port Store");
    EXPECT_EQ(chosen(), "HARB HFS PORT HGR");
    choose("ddlSendingSite", "PORT - Port Store");
    EXPECT_EQ(chosen(), "PORT HGR none none");
    EXPECT_EQ(codesOf(vm->getExSiteCollectionExcludingSource()), "FARC");
    tap("Internal");
    EXPECT_EQ(chosen(), "PORT HGR RIVR HFS");
    choose("ddlSendingSite", "RIVR - Riverside Coolstore");
    EXPECT_EQ(codeOf(vm->getReceivingSite()), "none");

    scan("TKIRK");
    EXPECT_TRUE(shows("42"));
    scan("TVALE"); // carries bins only
    EXPECT_FALSE(shows("42"));
}

TEST_F(Sending, EveryCheckRefusesInItsTurn)
{
    back();
    Settings::setDefaultMaterialGroupCode("zoveva");
    Settings::setStickyInternalSite("");
    Settings::setPipsChecklistEnforcementMaterialGroups({11});
    open(PermissionTypeEnum::PalletTransferOut);
    const auto refuses = [&](const QString &button, const QString &title, const QString &message) {
        EXPECT_EQ(refusalOf(button), (Told{title, message}));
    };
    refuses("btnCreate", "CreateTransfer", "Material Group is required");
    refuses("btnCommit", "Commit Transfer", "At least 1 pallet is required to be preloaded!");
    refuses("btnSave", "Save Transfer", "Please enter transfer number");
    scan("27000001");
    EXPECT_EQ(alert(), (Told{"Validation", "Invalid Coolstore Integration!"}));
    enter("txtTransferNumber", "2701");
    EXPECT_EQ(alert(), (Told{"Pallet Transfer", "Material Group is required"}));
    refuses("btnSave", "Validation", "Invalid Coolstore Integration!");
    choose("cboMaterialGroup", "ZOVEVA");
    refuses("btnCreate", "CreateTransfer", "Sending Site is required");
    refuses("btnSave", "Pallet Transfer", "Sending Site is required");
    choose("ddlSendingSite", "HARB - Harbour Coolstore");
    refuses("btnCreate", "CreateTransfer", "Receiving Site is required");
    refuses("btnSave", "Pallet Transfer", "Receiving Site is required");
    choose("ddlReceivingSite", "HILL - Hillside Packhouse");
    tap("btnCreate");
    EXPECT_EQ(readErrorPage(*this), "Transfer HARB2701 exists already");

    enter("txtTransferNumber", "2701");
    scan("27000001");
    refuses("btnSave", "Save Transfer", "Pallet Count does not match");
    refuses("btnCommit", "Commit Transfer", "Pallet Count does not match");
    enter("txtPalletCount", "4");
    scan("TSWIFT");
    type("txtTruckNumber", "1234");
    refuses("btnSave", "Validation", "Truck Number must be 5 digits!");
    choose("ddlTruckCompany", "KIRK - Kirk & Daughters");
    type("txtTruckNumber", "42117");
    refuses("btnCommit", "Validation", "Truck Number must be 3 digits!");
    type("txtTruckNumber", "ABC");
    finished(BOPrinter::RemoveAllPrinter());
    refuses("btnCommit", "Print Setting", "Please define Loadout Note Printer!");
    finished(BOPrinter::GetGeneralPrinterData());
    refuses("btnCommit", "PIPS Checklist", "Unable to commit transfer - PIPS checklist incomplete");
    EXPECT_EQ(listed(), palletsOn("HARB2701"));
    EXPECT_TRUE(requests("save").isEmpty() && requests("commit").isEmpty());
}

TEST_F(Sending, FastScansGiveTheirRowsInOrder)
{
    QStringList pallets;
    for (int i = 0; i < 20; ++i)
        pallets.prepend(device.packhouse.data()->addPallet({}, {{"10011", 3}}).number);
    createForHillside(20);
    device.packhouse.order(path("preload"), Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        scanAll(pallets);
        scan(pallets.last());
    });
    settle();
    EXPECT_EQ(alert("No").title, "Pallet Preloaded");
    EXPECT_EQ(listed(), pallets);
    EXPECT_EQ(palletsOn("HARB2711"), pallets);
    EXPECT_EQ(vm->getProgress(), 100);
    picture("TransferOutFull");
}

TEST_F(Sending, ARefusedOrMisreadScanSaysWhyAndTheNextOneWorks)
{
    createForHillside(5);
    const QList<std::pair<QString, Told>> cases{
        {"99999999", {"Validation", "Pallet 99999999 does not exist"}},
        {"27000014", {"Validation", "Pallet 27000014 is at HILL"}},
        {"27000101", {"Validation", "Pallet 27000101 is on load HARB2701"}},
        {"401999999", {"Pallet Transfer", "HARB999999 - Transfer HARB999999 does not exist"}},
    };
    QStringList good;
    for (const auto &[text, refusal] : cases) {
        scan(text);
        scan(good.emplaceBack(QString::number(27000001 + good.size()))); // under the alert
        EXPECT_EQ(alert(), refusal);
    }
    EXPECT_EQ(alert().message, "Go on with transfer 2711?\n\n999999 was not used.");
    EXPECT_TRUE(isUnused("270000") && isUnused("2700000001"));
    for (const char *entry : {"txtTruckNumber", "txtTemperature"}) {
        tap(entry);
        EXPECT_TRUE(isUnused("2700000001")) << "a misread pallet is no " << entry;
    }
    EXPECT_EQ(listed(), good);
    EXPECT_EQ(palletsOn("HARB2711"), good);
    device.packhouse.order(path("preload"), Fault::answer(500));
    scan("27000008");
    EXPECT_EQ(alert().message, "Go on with transfer 2711?\n\n2700000001 was not used.");
    scan("27000009"); // under the error page
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    EXPECT_EQ(listed(), good << "27000009");
    enter("txtPalletNumber", "2700007");
    alert();
    EXPECT_EQ(vm->getPalletNumber(), "2700007");
}

TEST_F(Sending, AWarningAndAShortAnswerDecideAboutTheRow)
{
    const QByteArray warning = R"({"preloadPalletToTransferResult": true, "errorMessage": "Sure?", "szValues": "|KB"})";
    createForHillside(3);
    scan("27000013");
    alert("Yes");
    EXPECT_TRUE(vm->getScannedPalletList().first().HasWarning);

    answerNextWith("preload", warning);
    scan("27000001");
    alert("No");
    EXPECT_EQ(readErrorPage(*this), "Pallet 27000001 has not been added to the list.");

    answerNextWith("preload", warning);
    answerNextWith("preload", R"({"errorMessage": "Not even so"})");
    scan("27000002");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"Validation", "Not even so"}));

    answerNextWith("preload", warning);
    answerNextWith("preload", warning);
    scan("27000003");
    alert("Yes");
    EXPECT_EQ(requests("preload").last().json()["bOverride"], true);
    EXPECT_EQ(listed(), QStringList({"27000013", "27000003"}));
    EXPECT_EQ(rows("gridBins").last(), "27000003 |  | KB |  |  | ");
}

TEST_F(Sending, WhoeverDoesNotWantAPalletOnHoldHasItTakenOff)
{
    scan("27000001");
    EXPECT_EQ(alert(), (Told{"Validation", "Please enter transfer number"}));
    EXPECT_TRUE(requests("preload").isEmpty());

    createForHillside(2);
    scan("27000001");
    const std::function<void()> refusals[]{[&] { alert("No"); }, [&] { leaveQuestion(); }};
    for (const auto &refuse : refusals) {
        scan("27000013");
        refuse();
        EXPECT_EQ(alert(), (Told{"PreloadPallet", "Pallet Number: 27000013 has been removed"}));
        EXPECT_EQ(listed(), QStringList{"27000001"});
        EXPECT_EQ(palletsOn("HARB2711"), QStringList{"27000001"});
    }

    scan("27000013");
    device.packhouse.order(path("preload"), Fault::answer(500));
    alert("No");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    EXPECT_EQ(listed(), palletsOn("HARB2711")) << "it is still there";
}

TEST_F(Sending, ATransferThatWasTypedWithoutReturnIsShownBeforeItTakesPallets)
{
    type("txtTransferNumber", "2799");
    scan("27000001");
    EXPECT_TRUE(alerts().first().message.contains("does not exist"));
    EXPECT_TRUE(requests("preload").isEmpty());

    type("txtTransferNumber", "2701");
    scan("27000001");
    EXPECT_EQ(listed(), palletsOn("HARB2701"));
    EXPECT_EQ(vm->getNotes(), "For repacking") << "a save would wipe out what isn't shown";
}

TEST_F(Sending, APalletThatWasTypedWithoutReturnIsOnItsTransferWhenAnotherOneIsTyped)
{
    createForHillside(2);
    scan("27000001");
    type("txtPalletNumber", "27000002");
    enter("txtTransferNumber", "2701");
    EXPECT_EQ(palletsOn("HARB2711"), QStringList({"27000001", "27000002"}));
    EXPECT_EQ(listed(), palletsOn("HARB2701"));
}

TEST_F(Sending, OneTransfersPalletsNeverStandUnderAnothersNumber)
{
    createForHillside(1);
    scan("27000001");
    type("txtTransferNumber", "2750");
    EXPECT_EQ(refusalOf("btnCreate").message, "Transfer: 2750 has been created");
    EXPECT_TRUE(shows("0 of 1"));
    EXPECT_EQ(vm->getTransferId(), booked("HARB2750").id);
    type("txtTransferNumber", "2701");
    tap("btnCommit");
    EXPECT_EQ(notice(), "Look at it first, then press again: Commit");
    EXPECT_EQ(listed(), palletsOn("HARB2701"));
}

TEST_F(Sending, WhatWasSignedForOneTransferIsNotSentWithAnother)
{
    createForHillside(1);
    signWith(*this, "btnDriverSignature");
    scan("401HILL2702");
    EXPECT_EQ(alert("No").message, "Not saved: the signatures.\n\nGo on with transfer HILL2702 without saving?");
    EXPECT_FALSE(vm->signatures()->getDriverSignatureStrokes().isEmpty());
    scan("401HILL2702");
    alert("Yes");
    EXPECT_EQ(vm->getTransferNumber(), "HILL2702");
    EXPECT_TRUE(vm->signatures()->getDriverSignatureStrokes().isEmpty());
}

TEST_F(Sending, ANewTransferTakesNothingOfTheOneBefore)
{
    createForHillside(1);
    scan("27000001");
    scan("TKIRK");
    enter("txtTruckNumber", "117");
    enter("txtTemperature", "3");
    enter("txtNotes", "Rush");
    signWith(*this, "btnDriverSignature");
    refusalOf("btnSave");
    type("txtTransferNumber", "2750");
    tap("btnCreate");
    EXPECT_EQ(alert("No").message, "Not saved: the signatures.\n\nGo on with a new transfer without saving?");
    EXPECT_EQ(requests("create").size(), 1);
    tap("btnCreate");
    alert("Yes");
    EXPECT_EQ(alert().message, "Transfer: 2750 has been created");
    scan("27000002");
    tap("btnCommit");
    alerts();
    const QJsonObject sent = booked("HARB2750").header;
    for (const char *key : {"truckCompany", "truckNumber", "temperature", "notes"})
        EXPECT_EQ(sent[key].toString(), "") << key;
    EXPECT_EQ(sent["signatureDriver"], QJsonArray());
}

TEST_F(Sending, ATemperatureIsTheSameInAnyLanguage)
{
    const auto restore = qScopeGuard([before = QLocale()] { QLocale::setDefault(before); });
    QLocale::setDefault(QLocale("de_DE"));
    createForHillside(1);
    scan("27000001");
    enter("txtTemperature", "2,5");
    tap("btnSave");
    EXPECT_EQ(alert().title, "SaveTransfer");
    EXPECT_EQ(booked("HARB2711").header["temperature"], "2.5");
    scan("401HARB2711");
    EXPECT_EQ(vm->getTemperature(), "2,5");
    tap("btnCommit");
    EXPECT_EQ(alert().title, "CommitTransfer");
    alert();
    EXPECT_EQ(booked("HARB2711").header["temperature"], "2.5");
}

TEST_F(Sending, ATransferWithoutATruckShowsNoneAndItsPadIsEmpty)
{
    practice::addTransfer(*device.packhouse.data(), {"HARB2703", "HARB", "HILL"}, {"27000001"});
    openSaved();
    signWith(*this, "btnDriverSignature", "btn_cancel");
    scan("401HARB2703");
    EXPECT_EQ(vm->truck()->companyCode() + vm->truck()->wholeNumber(), "");
    EXPECT_TRUE(vm->signatures()->getCurrentSignatureStrokes().isEmpty());
    choose("ddlTruckCompany", "KIRK - Kirk & Daughters");
    enter("txtTruckNumber", "117");
    EXPECT_EQ(refusalOf("btnSave").title, "SaveTransfer") << "nobody else has changed it";
}

TEST_F(Sending, WhatOthersPutOntoATransferMadeHereIsSeenBeforeItLeaves)
{
    createForHillside(2);
    scan("27000001");
    device.packhouse.data()->load("HARB2711")->pallets << "27000002";
    EXPECT_EQ(refusalOf("btnCommit").message,
        "Transfer 2711 has changed meanwhile.\n\nPallets: added 27000002\n\nPlease check it, and try again.");
    EXPECT_EQ(refusalOf("btnCommit").title, "CommitTransfer");
    alerts();
}

TEST_F(Sending, WhoHasToSignInFirstStillSeesWhatOthersPutOntoATransfer)
{
    createForHillside(2);
    scan("27000001");
    device.packhouse.data()->load("HARB2711")->pallets << "27000002";
    device.packhouse.data()->user("anna")->password = "pear";
    revokeTokens(device.packhouse);
    tap("btnCommit");
    EXPECT_EQ(leaveQuestion().title, "Credential Expired: Please login again ");
    EXPECT_TRUE(alert().message.contains("Please log out then back in")) << "and no second question";
    tap("btnCommit");
    scan("pear");
    EXPECT_TRUE(alert().message.contains("changed meanwhile"));
    EXPECT_TRUE(requests("commit").isEmpty());
}

TEST_F(Sending, ACompleteCountGrowsWithThePalletsOfOthers)
{
    openSaved();
    enter("txtPalletCount", "4");
    scan("27000001");
    device.packhouse.data()->load("HARB2701")->pallets << "27000002";
    tap("btnSave");
    EXPECT_EQ(alert().title, "SaveTransfer");
    EXPECT_EQ(vm->getPalletCount(), 5);
}

TEST_F(Sending, ATransferThatAnotherDeviceHasCommittedIsShownAsItLeft)
{
    scan("401HARB2701");
    enter("txtTruckNumber", "666");
    signWith(*this, "btnDriverSignature");
    {
        const auto data = device.packhouse.data();
        practice::Transfer &transfer = *data->own<practice::TransferBook>().transfer("HARB2701");
        transfer.state = practice::Transfer::Committed;
        transfer.header["truckCompany"] = "BOXC"; // which isn't offered here
        transfer.header["truckNumber"] = "43555";
    }
    EXPECT_TRUE(
        refusalOf("btnCommit").message.startsWith("Transfer HARB2701 was committed meanwhile by another device."));
    EXPECT_EQ(vm->truck()->companyCode() + ' ' + vm->truck()->wholeNumber(), "BOXC 43555");
    tap("btnCommit");
    EXPECT_EQ(alerts().last().message, "Transfer Note : HARB2701 has been printed");
    EXPECT_TRUE(requests("commit").isEmpty()) << "it has left with the signatures of the others";
}

TEST_F(Sending, ATransferIsOfTheDayOnWhichItIsCreated)
{
    const InZone yesterday("WEST+12");
    tap("btnClear");
    const InZone today("EAST-12");
    createForHillside(1);
    scan("27000001");
    tap("btnCommit");
    alerts();
    const QString day = QDate::currentDate().toString(Qt::ISODate);
    for (const char *operation : {"create", "commit"})
        EXPECT_EQ(requests(operation).first().json()["transferDate"].toString().left(10), day) << operation;
}

TEST_F(Sending, ClearAsksBeforeSignaturesAreLost)
{
    openSaved();
    signWith(*this, "btnDriverSignature");
    tap("btnSave");
    alert();
    tap("btnClear");
    EXPECT_EQ(alert("No").message,
        "Not saved: the signatures.\n\nGo on with an empty page in place of transfer HARB2701 without saving?");
    EXPECT_TRUE(vm->signatures()->isSigned());
    tap("btnClear");
    alert("Yes");
    EXPECT_EQ(vm->getTransferNumber(), "");
}

TEST_F(Sending, WhatWasEnteredForATransferIsGivenUpOnlyAfterAQuestion)
{
    createForHillside(1);
    EXPECT_EQ(vm->unsavedWork(), "");
    enter("txtNotes", "Rush");
    EXPECT_EQ(vm->unsavedWork(), "what you entered for transfer 2711");
    scan("27000001");
    EXPECT_EQ(refusalOf("btnSave").title, "SaveTransfer");
    EXPECT_EQ(vm->unsavedWork(), "");
    openSaved();
    enter("txtTemperature", "3");
    tap("btnClear");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: what you entered for transfer HARB2701."));
}

TEST_F(Sending, ADestinationThatIsCorrectedAfterNewIsNobodyElsesChange)
{
    scan("TKIRK");
    enter("txtTruckNumber", "117");
    enter("txtNotes", "Rush");
    createForHillside(1);
    scan("27000001");
    choose("ddlReceivingSite", "RIVR - Riverside Coolstore");
    EXPECT_EQ(refusalOf("btnSave").title, "SaveTransfer");
    const practice::Transfer saved = booked("HARB2711");
    EXPECT_EQ(saved.to, "RIVR");
    EXPECT_EQ(saved.header["truckNumber"], "42117") << "typed before New, and not sent with it";
    EXPECT_EQ(saved.header["notes"], "Rush");
    EXPECT_EQ(vm->unsavedWork(), "");

    choose("ddlReceivingSite", "HILL - Hillside Packhouse");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: what you entered for transfer 2711.");
    type("txtTransferNumber", "2750");
    EXPECT_EQ(refusalOf("btnCreate").message, "Transfer: 2750 has been created") << "that was the new one's";
    EXPECT_EQ(vm->unsavedWork(), "");
    device.packhouse.data()->own<practice::TransferBook>().transfer("HARB2750")->to = "RIVR";
    scan("27000002");
    EXPECT_EQ(refusalOf("btnCommit").message.section("\n\n", 1, 1), "Dest. Site: RIVR, no longer HILL");
}

TEST_F(Sending, ATransferBelongsToItsMaterialGroup)
{
    createForHillside(1);
    choose("cboMaterialGroup", "ORCHARD");
    scan("27000001");
    EXPECT_TRUE(alert().message.contains("must be looked up"));
    EXPECT_TRUE(requests("preload").isEmpty());
}

TEST_F(Sending, PalletsGoOntoTheTransferThatWasScannedBeforeThem)
{
    practice::addTransfer(*device.packhouse.data(), {"HARB27", "HARB", "HILL"});
    hurry([&] { scanAll({"401HARB2701", "27000001", "401HARB27", "27000002"}); });
    settle();
    EXPECT_EQ(palletsOn("HARB2701").last(), "27000001");
    EXPECT_EQ(palletsOn("HARB27"), QStringList{"27000002"});
    EXPECT_EQ(listed(), QStringList{"27000002"});
}

TEST_F(Sending, TheTransferThatWasLookedUpStaysTheSameWhateverItsNumberAndTheSitesChosenSince)
{
    practice::addTransfer(*device.packhouse.data(), {"HARB270", "HARB", "HILL"}, {"27000001"});
    for (const auto &[number, pallet] : {std::pair{"270", "27000002"}, {"2701", "27000003"}}) {
        choose("ddlSendingSite", "HARB - Harbour Coolstore");
        enter("txtTransferNumber", number);
        choose("ddlSendingSite", "RIVR - Riverside Coolstore");
        scan(pallet);
        EXPECT_EQ(palletsOn(QString("HARB") + number).last(), pallet);
        tap("btnClear");
    }
}

TEST_F(Sending, ARefusedCommitKeepsTheScreenAndAMissingPrinterPathDoesNot)
{
    openSaved();
    answerNextWith("commit", R"({"commitTransferResult": true, "errorMessage": "Too warm"})");
    tap("btnCommit");
    EXPECT_EQ(readErrorPage(*this), "HARB2701 -Too warm");
    EXPECT_TRUE(shows("3 of 3"));
    EXPECT_EQ(vm->getNotes(), "For repacking");

    for (PrinterInfo printer : BOPrinter::GetPrinterList()) {
        printer.UNCPath = "";
        BOPrinter::Update(printer);
    }
    EXPECT_EQ(refusalOf("btnCommit").title, "CommitTransfer");
    const Told unprinted = alert("Not now");
    EXPECT_EQ(unprinted.title, "Print Setting");
    EXPECT_TRUE(unprinted.message.contains("Please define Loadout Note Printer!"));
    EXPECT_TRUE(shows("0 of 0"));
}

TEST_F(Sending, LostAnswersLeaveTheListAndTheLoadTheSame)
{
    const auto loseAnswerTo
        = [&](const char *operation) { device.packhouse.order(path(operation), Fault::storedThenHangUp()); };
    createForHillside(2);
    scan("27000001");
    loseAnswerTo("preload");
    scan("27000002");
    EXPECT_EQ(rows("gridBins").value(1), "27000002 | 20 | KB | ENTR | 30 | HW");
    loseAnswerTo("preload");
    scan("27000013");
    EXPECT_EQ(alert("Yes"), (Told{"Preloading Pallet", "Pallet 27000013 is on hold. Do you wish to continue?"}));
    loseAnswerTo("preload");
    scan("27000001");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"PreloadPallet", "Pallet Number: 27000001 has been removed"}));
    EXPECT_EQ(listed(), (QStringList{"27000002", "27000013"}));

    // The server can't be asked at once; the next scan of the same pallet finds out.
    loseAnswerTo("preload");
    device.packhouse.order(path("details"), Fault::answer(500));
    scan("27000003");
    EXPECT_TRUE(readErrorPage(*this).contains("may have been done"));
    scan("27000003");
    EXPECT_EQ(listed(), palletsOn("HARB2711"));
    scan("27000003");
    alert("Yes");
    alert();

    loseAnswerTo("commit");
    EXPECT_EQ(refusalOf("btnCommit"), (Told{"CommitTransfer", "Transfer: 2711 has been committed"}));
    EXPECT_EQ(alert(), (Told{"Print TransferNote", "Transfer Note : 2711 has been printed"}));
}

TEST_F(Sending, ATruckThatIsCorrectedAfterASaveWithoutAnAnswerIsBooked)
{
    createForHillside(1);
    scan("27000001");
    scan("TKIRK");
    const auto saveWithoutAnAnswer = [this](const QString &truck) {
        enter("txtTruckNumber", truck);
        device.packhouse.order(path("save"), Fault::storedThenHangUp());
        tap("btnSave");
        EXPECT_TRUE(alert().message.contains("may have been done"));
    };
    saveWithoutAnAnswer("117");
    enter("txtTruckNumber", "118");
    EXPECT_EQ(refusalOf("btnSave").title, "SaveTransfer");
    saveWithoutAnAnswer("119");
    enter("txtTruckNumber", "118"); // as it was
    EXPECT_EQ(refusalOf("btnCommit").title, "CommitTransfer");
    alert();
    EXPECT_EQ(booked("HARB2711").header["truckNumber"], "42118");
}

TEST_F(Sending, ATruckThatIsCorrectedAfterACommitWithoutAnAnswerIsNotLostUnseen)
{
    for (const bool isCorrected : {false, true}) {
        if (isCorrected) {
            createForHillside(1);
            scan("27000001");
            scan("TKIRK");
        } else {
            openSaved();
        }
        enter("txtTruckNumber", "117");
        device.packhouse.order(path("commit"), Fault::storedThenHangUp());
        for (int look = 0; look < (isCorrected ? 2 : 3); ++look) // for changes, for the commit, and for changes again
            device.packhouse.order(path("details"), Fault::answer(500));
        EXPECT_TRUE(refusalOf("btnCommit").message.contains("may have been done"));
        if (isCorrected)
            enter("txtTruckNumber", "118");
        const Told committed = refusalOf("btnCommit");
        EXPECT_EQ(committed.title, "CommitTransfer");
        EXPECT_EQ(committed.message.contains("What was entered here since may not be part of it."), isCorrected);
        alert();
    }
}

TEST_F(Sending, TheNoteOfACommittedTransferCanBePrintedAgain)
{
    const QString note = "/api/v4/Print/PrintTransferNote";
    openSaved();
    device.packhouse.order(note, Fault::answer(500));
    device.packhouse.order(note, Fault::answer(200, R"({"errorMessage": "No paper"})"));
    tap("btnCommit");
    alert();
    picture("TransferNoteAgain");
    EXPECT_TRUE(alert("Print again").message.contains("is committed, but its note may not have been printed."));
    EXPECT_TRUE(alert("Not now").message.contains("No paper"));
    openSaved();
    tap("btnCommit");
    alert();
    EXPECT_EQ(alert().title, "Print TransferNote");
    EXPECT_EQ(device.packhouse.data()->prints.size(), 1);
    EXPECT_EQ(requests("commit").size(), 1) << "or the signatures would be gone";

    openSaved();
    enter("txtNotes", "For the ship");
    answerNextWith("commit", R"({"commitTransferResult": true})"); // a server that takes corrections
    tap("btnCommit");
    alert();
    alert();
    EXPECT_EQ(requests("commit").value(1).json()["notes"], "For the ship");
}

TEST_F(Sending, AShortNumberIsCommittedBehindItsSite)
{
    practice::addTransfer(*device.packhouse.data(), {"HARB123", "HARB", "HILL"}, {"27000001"});
    choose("ddlReceivingSite", "HILL - Hillside Packhouse");
    enter("txtPalletCount", "1");
    answerNextWith("create", R"({"createPalletTransferResult": true, "transferNumber": "123"})");
    tap("btnCreate");
    alert();
    answerNextWith("preload", R"({"preloadPalletToTransferResult": true, "szValues": "27000001"})");
    scan("27000001");
    choose("ddlSendingSite", "RIVR - Riverside Coolstore");
    device.packhouse.order("/api/v4/Print/PrintTransferNote", Fault::answer(200, R"({"printResponseResult": true})"));
    EXPECT_EQ(refusalOf("btnCommit").message, "Transfer: 123 has been committed");
    EXPECT_EQ(booked("HARB123").state, practice::Transfer::Committed);
    alert();
}

TEST_F(Sending, SaveTurnsToTheFirstStepBeforeItsAnswerAndClearAsksNothing)
{
    shell.resize(upright);
    openSaved();
    tap("btnNext");
    device.packhouse.order(path("save"), Fault::silence());
    hurry([&] { tap("btnSave"); });
    waitUntil([&] { return !requests("save").isEmpty(); });
    EXPECT_EQ(vm->steps()->getCurrent(), 0);
    timeOutRequests();
    EXPECT_EQ(alert().title, "Pallet Transfer");
    EXPECT_FALSE(isEnabled("btnPrev"));
    tap("btnNext");
    tap("btnClear");
    EXPECT_TRUE(isEnabled("btnCreate"));
    EXPECT_EQ(vm->truck()->wholeNumber() + vm->getNotes() + vm->getTemperature() + vm->getTransferNumber(), "");
    EXPECT_EQ(palletsOn("HARB2701").size(), 3);
}

TEST_F(Sending, WithoutNewListsTheStoredOnesAreOffered)
{
    const auto reopen = [&] {
        back();
        open(PermissionTypeEnum::PalletTransferOut);
    };
    device.packhouse.order("/api/v4/MasterdataMaterialGroup", Fault::answer(500));
    reopen();
    EXPECT_EQ(alert().title, "Pallet Transfer");
    EXPECT_EQ(codesOf(vm->truck()->getTruckCos()), "KIRK SWIFT");
    EXPECT_EQ(codeOf(vm->getSendingSite()), "HARB");

    DeviceState::instance().setReported(DeviceState::None);
    const qsizetype before = device.packhouse.requests().size();
    reopen();
    EXPECT_EQ(device.packhouse.requests().size(), before);
    EXPECT_EQ(codesOf(vm->truck()->getTruckCos()), "KIRK SWIFT");
    EXPECT_EQ(codeOf(vm->getSendingSite()), "HARB");
}

namespace
{
struct FaultySending : Sending {
    void job()
    {
        choose("ddlReceivingSite", "HILL - Hillside Packhouse");
        enter("txtPalletCount", "1");
        refusalOf("btnCreate");
        scan("27000001");
        refusalOf("btnSave");
        refusalOf("btnCommit");
        alerts();
    }
    void check(const Mishap &mishap)
    {
        const int failures
            = int(std::ranges::count(told, "Pallet Transfer", &Told::title)) + !readErrorPage(*this).isEmpty();
        const bool isFoundOut = mishap.wasStored && (mishap.path == path("preload") || mishap.path == path("commit"));
        // The transfer is read when it is created, and for what others have changed before each save.
        const bool isHarmless = mishap.path == path("details") && requests("details").size() == 3 && failures == 0;
        if (isFoundOut || isHarmless) {
            EXPECT_EQ(failures, 0);
            EXPECT_EQ(booked("HARB2711").state, practice::Transfer::Committed);
            EXPECT_EQ(palletsOn("HARB2711"), QStringList{"27000001"});
            EXPECT_EQ(device.packhouse.data()->prints.size(), 1);
            return;
        }
        EXPECT_GE(failures, 1);
        for (const auto &[operation, title] : {std::pair{"/save", "SaveTransfer"}, {"/commit", "CommitTransfer"},
                 {"/PrintTransferNote", "Print TransferNote"}})
            EXPECT_FALSE(mishap.path.endsWith(operation) && std::ranges::count(told, title, &Told::title));
        EXPECT_LE(device.packhouse.data()->prints.size(), 1);
        if (!device.packhouse.data()->load("HARB2711"))
            return;
        enter("txtTransferNumber", "HARB2711");
        EXPECT_EQ(listed(), palletsOn("HARB2711"));
    }
};
}

TEST(SendingFaults, AFailureIsToldAndALookUpShowsWhatTheServerHas)
{
    withEachFault<FaultySending>();
}
