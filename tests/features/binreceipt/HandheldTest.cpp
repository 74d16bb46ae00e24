#include "ReceiptPages.h"

#include "core/pages/TileEntry.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "device/Scanner.h"
#include "features/binreceipt/DocketRequests.h"

#include <QScopeGuard>

TEST_F(HandheldReceipt, TheTileOpensItUnlessALargeDeviceStandsOnSite)
{
    const auto restore = qScopeGuard([real = DeviceInfo::current()] { DeviceInfo::setCurrent(real); });
    const auto pageOn = [](DeviceInfo::Idiom idiom, int scanner, int apiType) {
        DeviceInfo::setCurrent({.idiom = idiom});
        Settings::setScannerType(scanner);
        Settings::setAPIType(apiType);
        return QString(TileEntry::find(PermissionTypeEnum::BinReceipts)->page);
    };
    using enum Constants::eAPIType::Value;
    EXPECT_EQ(pageOn(DeviceInfo::Tablet, Scanner::Wedge, OnSite), "BinReceiptLandscapeView");
    EXPECT_EQ(pageOn(DeviceInfo::Tablet, Scanner::Wedge, OffSite), "BinReceiptView");
    EXPECT_EQ(pageOn(DeviceInfo::Desktop, 3, OnSite), "BinReceiptView");
    EXPECT_EQ(pageOn(DeviceInfo::Phone, Scanner::Wedge, OnSite), "BinReceiptView");
}

TEST_F(HandheldReceipt, ADocketIsEnteredEditedAndBookedAsItWasEntered)
{
    begin();
    enterHeader("170100", 3);
    enter("txtTempMax", "9");
    enter("txtTempAvg", "7.5");
    type("txtNotes", "Wet bins");
    picture("ReceiptHeader");
    tapTwice("btnNext");
    EXPECT_EQ(vm->getCurrentNavPage(), BinReceiptViewModel::ScanningPage);
    choose("ddlRoom", "YARD - Bin yard");
    choose("ddlRow", "2");
    scanAll({"GG2", "1701000101", "1700000102", "1700000103"});
    EXPECT_EQ(sounds.size(), 1) << "the lot has changed once";
    enter("txtBinNumber", "9001000104");
    keyLot("1702");
    enterTemperature("1701", "12.5");
    tapCell("gridBinLotSmy", "1702", "EndOfMA");
    EXPECT_EQ(vm->scanned()->getBinLotSmys().first().BinLot, "1700");
    picture("ReceiptScan");
    tap("btnNext");
    tap("btnNext");
    EXPECT_EQ(
        alert(), (Told{"Validation Error", "Incomplete number of bins scanned.\nScanned = 4 while Expected is 3"}));
    swipe("gridBins", "1700000102", "Delete");
    picture("ReceiptSummary");
    const auto areaOf
        = [this](const char *button) { return item(button)->mapRectToScene(item(button)->boundingRect()); };
    const QRectF next = areaOf("btnNext");
    tapTwice("btnNext");
    EXPECT_FALSE(areaOf("btnSend").intersects(next)) << "a glove's slow second tap would send";

    choose("docketsListView", "170100");
    picture("ReceiptDockets");
    tap("btnEdit");
    EXPECT_TRUE(vm->getDockets().isEmpty());
    tap("swIsNeedsFixing");
    enter("numSpinerQty", "4");
    tap("btnNext");
    scan("1700000105"); // with the gang and the place of the last bin
    tap("btnNext");
    tap("btnNext");
    tapTwice("btnSend");
    EXPECT_EQ(alerts(), (QList<Told>{{"Bin Receipt 170100", "Bins receipted: 4"}}));

    EXPECT_EQ(booked("170100"),
        (QStringList{"1701000101 1701 G2 WOOD CN YARD-2", "1700000103 1700 G2 WOOD CN YARD-2",
            "9001000104 1702 G2 WOOD CN YARD-2", "1700000105 1700 G2 WOOD CN YARD-2", "1701: 12.5",
            "1700:", "1702:  end"}));
    const practice::TruckDocket docket = books().received.last();
    EXPECT_EQ((QStringList{docket.site, docket.truckingCompany, docket.produce, docket.problemNote, docket.comments}),
        (QStringList{"HARB", "VALE", "KIWI", "Wet bins", ""}));
    EXPECT_EQ(docket.temperatures, (QStringList{"0", "7.5", "9"}));
    EXPECT_TRUE(docket.isProblemLoad && docket.isLastLoad);
    EXPECT_EQ(docket.received.date(), QDate::currentDate());
    EXPECT_EQ(rowsOnDevice(), 0);
    EXPECT_TRUE(shows("txtDocketNumber"));
}

TEST_F(HandheldReceipt, TheHeaderIsCheckedInOrder)
{
    begin();
    DocketForm &form = *vm->form();
    const DateTime today = DateTime::today();
    const auto receivedOn = [&](double days) { return [&, days] { form.chooseReceivedDate(today.addDays(days)); }; };
    const QList<std::pair<std::function<void()>, QString>> steps{
        {[] {}, "Invalid Docket Number."},
        {[&] { scan("D123456789"); }, "Invalid Docket Number.\nDocket must have max 8 characters."},
        {[&] { type("txtDocketNumber", " 12345678 "); }, "Invalid Trucking Company."},
        {[&] { choose("ddlTruckCo", "VALE - Vale Haulage"); }, "Invalid Expected Quantity."},
        {receivedOn(-3.01), "Invalid Receiving date.\nThe receiving date cannot be more than 3 days prior to today"},
        {receivedOn(3.01), "Invalid Receiving date."},
        {receivedOn(-3), "Invalid Expected Quantity."},
        {[&] { enter("numSpinerQty", "1"), type("txtTempMin", "99.1"); }, "Invalid temperature!"},
        {[] {}, "Invalid format Min. temperature!"},
        {[&] { type("txtTempMin", "1"); }, "Average cannot be less than the minimum"},
        {[&] { type("txtTempAvg", "2"); }, "Max temp must be greater than Avg temp"},
    };
    for (const auto &[change, refusal] : steps) {
        change();
        tap("btnNext");
        EXPECT_EQ(alert(), (Told{"Validation Error", refusal}));
    }
    enter("txtTempMax", "warm");
    EXPECT_EQ(alert().message, "Invalid temperature!");
    EXPECT_EQ(form.getTemperatureMax(), "");
    EXPECT_EQ(rowsOnDevice(), 0);
    enter("txtTempMax", "2");
    tap("btnNext");
    EXPECT_EQ(Rows<BinReceipt_Docket>().first().value().DocketNumber, "12345678");
}

TEST_F(HandheldReceipt, ABinNeedsItsChoicesAndKiwifruitARecentPickDate)
{
    Settings::setUseLocationsForBin(true);
    Settings::setStickyBinReceiptBinType("Plastic bin");
    begin();
    enterHeader("170100", 1);
    tap("btnNext");
    const auto refusal = [&] { return scan("1700000101"), alert().message; };
    EXPECT_EQ(refusal(), "Please enter location Room/Row.");
    choose("ddlRoom", "YARD - Bin yard");
    choose("ddlRow", "1");
    choose("ddlRoom", "C1 - Coolstore 1");
    scanAll({"GG1", "GNONE"});
    EXPECT_EQ(refusal(), "Invalid Picking Gang.");
    scan("GG3");
    vm->form()->setPickDate(DateTime::today().addDays(1));
    EXPECT_EQ(refusal(), "Invalid Pick date.");
    vm->form()->setPickDate(DateTime::today().addDays(-4));
    EXPECT_TRUE(refusal().contains("Maximum allowable days"));
    vm->form()->setPickDate(DateTime::today().addDays(-3));
    scan("1700000101");
    const BinReceipt_Bin bin = Rows<BinReceipt_Bin>().first().value();
    EXPECT_EQ((QStringList{bin.Room, bin.Row, bin.BinType}), (QStringList{"C1", "", "PLAS"}));
    EXPECT_EQ(Settings::StickyBinReceiptPickGang(), "GANG3");
}

TEST_F(HandheldReceipt, APickDateThatIsCorrectedWhileABinIsMissingIsThatOfAllBins)
{
    begin();
    enterHeader("170100", 2);
    tap("btnNext");
    scanAll({"GG1", "1700000101"});
    const DateTime yesterday = DateTime::today().addDays(-1);
    vm->form()->choosePickDate(yesterday);
    tap("btnNext");
    EXPECT_EQ(alert("Yes").title, "Pick Date");
    tap("btnNext");
    EXPECT_TRUE(alert().message.startsWith("Incomplete number of bins scanned."));
    tap("btnPrev");
    scan("1700000102");
    tap("btnNext");
    tap("btnNext");
    EXPECT_EQ(vm->getDockets().size(), 1);
    for (const BinReceipt_Bin &bin : Rows<BinReceipt_Bin>().list())
        EXPECT_EQ(bin.PickDate, yesterday) << bin.BinNumber.toStdString();
}

TEST_F(HandheldReceipt, AQRCodeFillsTheHeaderAndHoldsItsLotUntilTheDocketEnds)
{
    begin();
    scan(binCard({{"yard_number", "1700"}}));
    EXPECT_EQ(alert().message, "Invalid QR Code format");
    scan(binCard());
    tap("btnNext");
    scanAll({"17", "1701000101"});
    EXPECT_EQ(alert().message, "QR Code Bin Lot 1700 doesn’t match the Scanned Bin Lot 1701");
    EXPECT_EQ(rowsOnDevice(), 0);

    scan(binCard({{"bin_type", "AWOO"}}));
    EXPECT_FALSE(vm->form()->getSelectedBinType()) << "of another produce";
    scan(binCard());
    tap("btnNext");
    enter("txtBinNumber", "1701000101");
    EXPECT_EQ(alert().message, "QR Code Bin Lot 1700 doesn’t match the Scanned Bin Lot 1701");
    tap("switchOnSite"); // a card is of a docket at the gate
    scan(binCard());
    tap("btnNext");
    scanAll({"1700000101", "9001000102"});
    keyLot("1701");
    EXPECT_EQ(alert().message, "Entered Bin Lot 1701 doesn’t match the QR Code Bin Lot 1700");
    scan("1700000102");
    tap("btnNext");
    tap("btnNext");
    EXPECT_EQ(vm->getValidBinLot(), "");
    tap("btnSend");
    alert();
    EXPECT_EQ(booked("Q77").first(), "1700000101 1700 G2 PLAS CA YARD-2");
    EXPECT_EQ(books().received.last().site, "HILL");
}

TEST_F(HandheldReceipt, APageThatIsLeftBeforeTheFirstBinKeepsTheCardsGangAndBinType)
{
    begin();
    scan(binCard()); // wooden bins are offered first
    reopen("BinReceiptView");
    tap("btnNext");
    scan("1700000101");
    const BinReceipt_Bin bin = Rows<BinReceipt_Bin>().first().value();
    EXPECT_EQ((QStringList{bin.PickGang, bin.BinType}), (QStringList{"G2", "PLAS"}));
}

TEST_F(HandheldReceipt, WhoComesBackToThePageKeepsTheirChoicesForTheNextTruck)
{
    begin();
    enterHeader("170100", 2);
    tap("btnNext");
    choose("ddlBinType", "Plastic bin"); // wooden ones are offered first
    choose("ddlStoreMethod", "Air");
    scanAll({"GG1", "1700000101"});
    reopen("BinReceiptView");
    tap("btnNext");
    scan("1700000102");
    tap("btnNext");
    tap("btnNext");
    choose("tabHdr", "Bin Receipts");
    enterHeader("170101", 1);
    tap("btnNext");
    scan("1700000103");
    const BinReceipt_Bin bin = vm->scanned()->getBins().rows().value(0);
    EXPECT_EQ((QStringList{bin.BinNumber, bin.BinType, bin.StorageMethod}), (QStringList{"1700000103", "PLAS", "AIR"}));
}

TEST_F(HandheldReceipt, ADocketSentOffSiteIsDownloadedTickedOffAndBookedOnSite)
{
    Settings::setAPIType(Constants::eAPIType::OffSite);
    begin();
    EXPECT_FALSE(shows("switchOnSite") || shows("txtTempMin"));
    choose("ddlSite", "Port Store");
    choose("ddlSite", "Hillside Packhouse");
    enterHeader("170200", 2);
    tap("btnNext");
    scanAll({"GG1", "1700000201", "1701000202"});
    enterTemperature("1701", "13.5");
    tap("btnNext");
    tap("btnNext");
    choose("tabHdr", "Bin Receipts");
    EXPECT_EQ(alert().title, "Truck Docket ready to send.");
    reopen("BinReceiptView");
    EXPECT_EQ(alert().title, "Truck Docket ready to send.");
    tap("btnSend");
    EXPECT_EQ(alert(), (Told{"Truck Docket 170200", "Docket data successfully sent."}));
    EXPECT_EQ(rowsOnDevice(), 0);

    Settings::setAPIType(Constants::eAPIType::OnSite);
    reopen("BinReceiptView");
    tap("switchOnSite");
    scan("D170200");
    alert("NO");
    tap("switchOnSite");
    tap("switchOnSite");
    EXPECT_EQ(alert("YES").message,
        "Are you sure you want to download Docket: 170200?\nSite: Hillside Packhouse\nTrucking Co: Vale Haulage\n");
    tap("btnNext");
    scanAll({"1700000201", "1700000999"});
    EXPECT_EQ(alert().message, "Invalid Bin Number (1700000999) - to remove.");
    picture("ReceiptCentral");
    tap("switchShowAll");
    EXPECT_EQ(rows("gridBins"), QStringList{"1701000202 | WOOD | G1"});
    tap("btnNext");
    EXPECT_EQ(alert("No").title, "Bin scan validation");
    enter("txtBinNumber", "1701000202");
    tap("btnNext");
    choose("ddlRoom", "YARD - Bin yard");
    choose("ddlRow", "1");
    tap("btnNext");
    choose("docketsListView", "170200");
    tap("btnEdit");
    tap("btnNext");
    choose("ddlRow", "2");
    tap("btnNext");
    tap("btnNext");
    EXPECT_EQ(alert("Yes").title, "Location");
    tap("btnSend");
    alert();
    EXPECT_EQ(booked("170200"),
        (QStringList{"1700000201 1700 G1 WOOD CN YARD-2", "1701000202 1701 G1 WOOD CN YARD-2", "1700:", "1701: 13.5"}));
    EXPECT_EQ(books().central.last().processedBy, "anna");
}

TEST_F(HandheldReceipt, WhatIsRefusedStaysAndTheOpenDocketKeepsItsBins)
{
    begin();
    finishDocket("170100", {"1799000101", "1798000102"});
    choose("tabHdr", "Bin Receipts");
    finishDocket("170101", {"1700000103"});
    choose("tabHdr", "Bin Receipts");
    enterHeader("170102", 5);
    tap("btnNext");
    scan("1700000104");
    tap("Dockets To Send");
    DeviceState::instance().setReported(DeviceState::None);
    tap("btnSend");
    EXPECT_EQ(alert().message, "Please go online and send transaction.");
    DeviceState::instance().setReported(DeviceState::Internet);
    tap("btnSend");
    EXPECT_EQ(alert().title, "Bin Receipt 170101");
    EXPECT_TRUE(shows("Bin Receipt 170100") && shows("The docket was not receipted."));
    EXPECT_TRUE(shows("Bin lot 1798 does not exist.\nBin lot 1799 does not exist."));
    picture("ReceiptErrors");
    tap("btnClosePopup");

    tap("btnDelete");
    EXPECT_EQ(alert(), (Told{"Delete Dockets", "No Docket selected."}));
    choose("docketsListView", "170100");
    tap("btnDelete");
    alert("YES");
    EXPECT_EQ(rowsOnDevice(), 3) << "the open docket with its bin and its lot";
    EXPECT_EQ(vm->form()->getDocketNumber(), "170102");
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000104"});
}

TEST_F(HandheldReceipt, AFailedMasterdataDownloadIsToldAndTheOpenDocketResumed)
{
    begin();
    enterHeader("170100", 2);
    tap("btnNext");
    scanAll({"GG1", "1700000101"});
    device.packhouse.order("/api/v4/MasterdataLocations", Fault::storedThenHangUp());
    reopen("BinReceiptView");
    EXPECT_TRUE(alert().message.startsWith("Setup: "));
    tap("btnNext");
    scan("1700000102");
    EXPECT_EQ(binsOnScreen(), (QStringList{"1700000101", "1700000102"}));
}

TEST_F(HandheldReceipt, ASaveThatFailsStopsTheMoveAndResetsNothing)
{
    begin();
    enterHeader("170100", 1);
    tap("btnNext");
    scanAll({"GG1", "1700000101", "GG2"});
    tap("btnNext");
    Database::execute("CREATE TRIGGER Fail BEFORE UPDATE ON BinReceipt_Docket BEGIN SELECT RAISE(ABORT, 'No'); END");
    tap("btnNext");
    EXPECT_EQ(alert("No").title, "Pick Gang"); // which isn't asked again
    EXPECT_STREQ(Navigator::instance().current()->metaObject()->className(), "ErrorPage");
    back();
    EXPECT_EQ(rows("gridBins").size(), 1);
    Database::execute("DROP TRIGGER Fail");
    tap("btnNext");
    EXPECT_EQ(vm->getDockets().size(), 1);
}

TEST_F(HandheldReceipt, ADocketScannedUnderTheErrorPageIsTheOneThatIsSaved)
{
    begin();
    enterHeader("170100", 1);
    Database::execute("CREATE TRIGGER Fail BEFORE INSERT ON BinReceipt_Docket BEGIN SELECT RAISE(ABORT, 'No'); END");
    tap("btnNext");
    Database::execute("DROP TRIGGER Fail");
    scan("D170101");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    tap("btnNext");
    EXPECT_EQ(Rows<BinReceipt_Docket>().first().value().DocketNumber, "170101");
}

TEST_F(HandheldReceipt, AnotherTrucksLabelLeavesTheBinsOnTheirDocket)
{
    begin();
    enterHeader("170100", 3);
    tap("btnNext");
    scanAll({"GG1", "1700000101"});
    reopen("BinReceiptView"); // begins with the header
    scan("D170101");
    EXPECT_EQ(alert("Yes").title, "Create New Docket");
    enter("numSpinerQty", "1");
    tap("btnNext");
    scan("1700000102");
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000102"});
    tap("btnNext");
    tap("btnNext");
    choose("tabHdr", "Bin Receipts");
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000101"});

    for (const char *answer : {"No", "Yes"}) {
        scan("D170102");
        alert(answer);
    }
    scan("D170100");
    alert("Yes");
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000101"}) << "under its own number";
    type("txtDocketNumber", "170109"); // which it should have had
    tap("btnNext");
    alert("No");
    alert("Yes");
    reopen("BinReceiptView");
    tap("btnNext");
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000101"});
    EXPECT_EQ(Rows<BinReceipt_Docket>().first()->DocketNumber, "170109");

    tap("btnPrev");
    type("txtDocketNumber", "170110");
    tap("btnNext");
    leaveQuestion();
    EXPECT_EQ(Rows<BinReceipt_Docket>().first()->DocketNumber, "170109");
    EXPECT_TRUE(shows("txtDocketNumber")) << "who leaves the question hasn't gone on";
    type("txtDocketNumber", "170110");
    tap("btnNext");
    EXPECT_EQ(alert("Yes").title, "Create New Docket");
    EXPECT_EQ(alert().message, "Invalid Expected Quantity.");
    EXPECT_TRUE(binsOnScreen().isEmpty());
    EXPECT_EQ(vm->form()->getDocketNumber(), "170110");
}

TEST_F(HandheldReceipt, BinsBehindTheNextTrucksLabelAreNotBookedOnTheDocketBefore)
{
    begin();
    enterHeader("170100", 3);
    tap("btnNext");
    scanAll({"GG1", "1700000101", "17000001", "1700000102"});
    EXPECT_EQ(binsOnScreen().size(), 2) << "a bin that was misread is no next truck";
    for (const QString &label : {QString("D170101"), binCard({{"trucking_docket", "170101"}})}) {
        tap("txtBinNumber"); // which would take whatever the page leaves
        scanAll({label, "1700000201"});
        EXPECT_EQ(alert("No").message, "Go on with docket 170100?\n\n170101 was not used.");
    }
    EXPECT_EQ(binsOnScreen().size(), 2);
    scanAll({"D170101", "D170100", "1700000102"});
    EXPECT_EQ(alert("No").title, "Bin Already Scanned?") << "its own label has been scanned since";
    for (const char *isNextTruck : {"No", "Yes"}) {
        tap("btnPrev");
        scan("D170101");
        alert(isNextTruck);
        enter("numSpinerQty", "3");
        tap("btnNext");
        scan(isNextTruck == QString("No") ? "1700000103" : "1700000201");
    }
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000201"});

    scanAll({"1700000201", "D170102"}); // while the page asks whether the bin is to be removed
    alert("No");
    scan("1700000202");
    EXPECT_EQ(alert("No").message, "Go on with docket 170101?\n\n170102 was not used.");
}

TEST_F(HandheldReceipt, AnAutomaticNumberIsForTheNextTruckAlone)
{
    Settings::setAutoCreateDocketNumber(true);
    Settings::setAutoCreateDocketNumberCurrentNumber(170'500);
    begin();
    enterHeader("170100", 3);
    tap("btnNext");
    scanAll({"GG1", "1700000101"});
    tap("btnPrev");
    tap("btnAutoGenerateDocketNumber");
    EXPECT_EQ(alert("No").title, "Create New Docket");
    tap("btnNext");
    EXPECT_EQ(binsOnScreen(), QStringList{"1700000101"});
    EXPECT_EQ(vm->getCurrentDocket().DocketNumber, "170100");
    tap("btnPrev");
    tap("btnAutoGenerateDocketNumber");
    alert("Yes");
    EXPECT_EQ(vm->form()->getDocketNumber(), "170501");
    EXPECT_EQ(vm->getItemNumber(), "") << "the last bin was of the other truck";
    EXPECT_EQ(binsOnScreen(), QStringList());
}

TEST_F(HandheldReceipt, WithoutAProduceNothingIsScannedOrSent)
{
    begin();
    finishDocket("170100", {"1700000101"});
    Settings::setDefaultProduceCode("NONE");
    reopen("BinReceiptView");
    enterHeader("170101", 1);
    tap("btnNext");
    scanAll({"GG1", "1700000102"});
    EXPECT_EQ(alert().message, "Default produce is not selected!");
    tap("Dockets To Send");
    tap("btnSend");
    EXPECT_EQ(alert().message, "Default produce is not selected!");
}

TEST_F(HandheldReceipt, ADayChosenOnTheCalendarCounts)
{
    begin();
    enterHeader("170100", 1);
    const QDate day(
        QDate::currentDate().year(), QDate::currentDate().month(), QDate::currentDate().day() < 15 ? 20 : 10);
    tap("calReceivedDate");
    tap(QString::number(day.day()));
    tap("Save");
    EXPECT_EQ(vm->form()->getReceivedDate().toQDate(), day);
    EXPECT_TRUE(shows(QString("%1 | %2").arg(day.weekNumber(), 2, 10, QChar('0')).arg(day.dayOfWeek())));
    tap("btnNext");
    EXPECT_TRUE(alert().message.startsWith("Invalid Receiving date."));
}

TEST(DocketRequest, TemperaturesGoOutWithAPointInAnyLanguage)
{
    const auto restore = qScopeGuard([before = QLocale()] { QLocale::setDefault(before); });
    QLocale::setDefault(QLocale::French);
    const auto sent = [](const QString &typed) {
        const WholeDocket whole{.docket = {}, .lots = {{.BinTemperature = typed}}};
        return DocketRequests::receiptOf(whole).Summary.first().BinTemperature.toString();
    };
    EXPECT_EQ(sent("12,5"), "12.5");
    const WholeDocket whole{.docket = {.TempMin = "-0,5", .TempMax = "7"}, .lots = {{.BinTemperature = "12,5"}}};
    const wire::BinReceiptRequestModel data = *DocketRequests::bundleOf(whole).Data;
    EXPECT_EQ(data.Dockets[0].TempMin + ' ' + data.Dockets[0].TempMax, "-0.5 7");
    EXPECT_EQ(data.BinLotSmys[0].BinTemperature, "12.5");
    EXPECT_EQ(sent("-0.5"), "-0.5");
    EXPECT_EQ(sent(""), "0");
    EXPECT_THROW(sent("warm"), Exception);
}
