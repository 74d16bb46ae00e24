#include "TransferDevice.h"

namespace
{
const QStringList arriving{"27000201", "27000202", "27000203", "27000204"};

struct Receiving : TransferDevice {
    Receiving()
        : TransferDevice(PermissionTypeEnum::PalletTransferIn)
    {
    }
};
}

TEST_F(Receiving, EveryCheckRefusesInItsTurn)
{
    EXPECT_EQ(refusalOf("btnReceipt"), (Told{"Receipt Transfer", "Please enter transfer number"}));
    scan("401HILL2799");
    EXPECT_EQ(alert(), (Told{"Pallet Transfer", "HILL2799 - Transfer HILL2799 does not exist"}));
    EXPECT_EQ(refusalOf("btnReceipt"), (Told{"Receipt Transfer", "Please get the receipt number first!"}));
    scan("401HILL2702");
    EXPECT_EQ(
        refusalOf("btnReceipt"), (Told{"Validation", "This load can only be receipted by scanning all pallets!"}));

    scan(arriving[1]);
    enter("txtPalletNumber", "27000014");
    EXPECT_EQ(alert(), (Told{"Receipt Pallet", "Pallet 27000014 not found on load!"}));
    EXPECT_EQ(vm->getPalletNumber(), "27000014");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 scanned pallet.");
    EXPECT_TRUE(shows("1 of 4"));
    EXPECT_EQ(vm->getProgress(), 25);
    Settings::setPalletTransferForcePalletScanning(false);
    EXPECT_EQ(refusalOf("btnReceipt"), (Told{"Receipt Transfer", "Pallets still to be scanned on this transfer"}));
    EXPECT_TRUE(requests("receipt").isEmpty());

    scan("401HARB2701"); // whichever barcode it is
    EXPECT_EQ(alert("No").message, "Not saved: 1 scanned pallet.\n\nGo on with transfer HARB2701 without saving?");
    enter("txtTransferNumber", "401hill2702");
    alert("Yes");
    EXPECT_EQ(listed(), arriving);
    EXPECT_EQ(vm->getProgress(), 0);
    answerNextWith("receipt", R"({"errorMessage": "The store is full"})");
    tap("btnReceipt");
    EXPECT_EQ(readErrorPage(*this), "The store is full");
    EXPECT_EQ(refusalOf("btnReceipt").message, "Transfer: HILL2702 has been received");
    EXPECT_EQ(siteOf(arriving[0]), "HARB");
}

TEST_F(Receiving, TheNextTruckIsReceivedWithoutChoosingTheSiteAgain)
{
    practice::addTransfer(
        *device.packhouse.data(), {"HILL2703", "HILL", "HARB", practice::Transfer::Committed}, {"27000014"});
    scan("401HILL2702");
    scanAll(arriving);
    EXPECT_EQ(refusalOf("btnReceipt").message, "Transfer: HILL2702 has been received");
    scan("401HILL2703");
    scan("27000014");
    EXPECT_EQ(refusalOf("btnReceipt").message, "Transfer: HILL2703 has been received");
}

TEST_F(Receiving, APalletIsTickedOffOnceHoweverOftenItIsScanned)
{
    scan("401HILL2702");
    scanAll({arriving[1], arriving[0], arriving[1]});
    EXPECT_EQ(notice(), "Pallet 27000202 was scanned already.");
    EXPECT_EQ(listed(), arriving.mid(2));
    EXPECT_TRUE(shows("2 of 4"));
    scan("401HILL2702");
    alert("Yes");
    scan(arriving[1]);
    EXPECT_TRUE(shows("1 of 4"));
}

TEST_F(Receiving, APalletScannedUnderTheErrorPageIsTickedOff)
{
    Settings::setPalletTransferForcePalletScanning(false);
    scan("401HILL2702");
    answerNextWith("receipt", R"({"errorMessage": "Scan every pallet"})");
    tap("btnReceipt");
    scan(arriving[0]);
    EXPECT_EQ(readErrorPage(*this), "Scan every pallet");
    EXPECT_EQ(listed(), arriving.mid(1));
}

TEST_F(Receiving, AReceiptIsOnlyForTheTransferOnScreen)
{
    Settings::setPalletTransferForcePalletScanning(false);
    scan("401HILL2702");
    enter("txtTransferNumber", "HILL2799");
    alert();
    EXPECT_EQ(vm->getTransferNumber(), "HILL2702");
    EXPECT_TRUE(isUnused("2700000001"));
    EXPECT_EQ(vm->getTransferNumber(), "HILL2702");
    answerNextWith("details", "{}");
    enter("txtTransferNumber", "HARB2701");
    EXPECT_EQ(vm->getTransferNumber(), "HILL2702");

    type("txtTransferNumber", "HARB2701"); // not on its way: it has no receipt number
    scan(arriving[0]);
    EXPECT_EQ(alert().message, "Pallet " + arriving[0] + " not found on load!");
    EXPECT_EQ(refusalOf("btnReceipt").message, "Please get the receipt number first!");
    EXPECT_TRUE(requests("receipt").isEmpty());
}

TEST_F(Receiving, APalletThatWasTypedWithoutReturnIsTickedOffBeforeAnotherTransferIsTyped)
{
    scan("401HILL2702");
    type("txtPalletNumber", arriving[0]);
    enter("txtTransferNumber", "HARB2701");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: 1 scanned pallet."));
    EXPECT_EQ(listed(), arriving.mid(1));
}

TEST_F(Receiving, ANewerBarcodeOvertakesASilentLookUp)
{
    device.packhouse.order(path("details"), Fault::silence());
    hurry([&] { scan("401HARB2701"); });
    waitUntil([&] { return !requests("details").isEmpty(); });
    scan("401HILL2702");
    EXPECT_EQ(listed(), arriving);
    EXPECT_EQ(requests("details").last().query,
        "coolstoreIntegrationId=1&appUserName=anna&transferNumber=HILL2702&receivingSite=HARB&receiptData=true");
    EXPECT_EQ(recorded(), QStringList());
}

TEST_F(Receiving, TheTruckIsShownBehindItsCompanysNumber)
{
    const QList<std::tuple<QString, QString, QString>> cases{{"KIRK", "42205", "42|205"}, {"KIRK", "99205", "42|205"},
        {"KIRK", "4", "42|4"}, {"SWIFT", "12345", "|12345"}, {"GONE", "42205", "|42205"}};
    for (const auto &[company, number, shown] : cases) {
        device.packhouse.data()->own<practice::TransferBook>().transfer("HILL2702")->header
            = {{"truckCompany", company}, {"truckNumber", number}};
        enter("txtTransferNumber", "HILL2702");
        EXPECT_EQ(vm->truck()->getTruckCompanyNumber() + '|' + vm->truck()->getTruckNo(), shown);
    }
}

TEST_F(Receiving, ATapOnWhatIsOnlyShownLosesNoScan)
{
    scan("401HILL2702");
    const QStringList shown{"txtReceiptNumber", "txtTransferDateDesc", "txtTruckNumber", "txtNotes"};
    for (int i = 0; i < shown.size(); ++i) {
        tap(shown[i]);
        scan(arriving[i]);
    }
    EXPECT_EQ(listed(), QStringList());
}

namespace
{
struct FaultyReceiving : Receiving {
    void job()
    {
        scan("401HILL2702");
        scanAll(arriving);
        refusalOf("btnReceipt");
    }
    void check(const Mishap &mishap)
    {
        const bool isFoundOut = mishap.wasStored && mishap.path == path("receipt");
        EXPECT_EQ(told.value(0).title, isFoundOut ? "ReceiptTransfer" : "Pallet Transfer");
        if (mishap.path == path("details")) {
            scan("401HILL2702");
            scanAll(arriving);
        }
        if (!isFoundOut)
            EXPECT_EQ(refusalOf("btnReceipt").message, "Transfer: HILL2702 has been received");
        for (const QString &pallet : arriving)
            EXPECT_EQ(siteOf(pallet), "HARB");
    }
};
}

TEST(ReceivingFaults, ASecondTryReceivesTheLoadOnce)
{
    withEachFault<FaultyReceiving>();
}
