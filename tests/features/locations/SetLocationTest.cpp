#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/DeviZuriVudevavo.h"
#include "features/locations/LocationBatchesViewModel.h"
#include "features/locations/LocationDevice.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "locations/BOLocationTransaction.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "packhouse/areas/ItemLocation.h"

#include <QTest>

using namespace std::chrono_literals;
using practice::Fault;

struct SetLocation : testing::Test {
    LocationDevice device;
    std::shared_ptr<SetPalletOrBinLocationViewModel> vm;

    SetLocation() { open(); }
    ~SetLocation() override
    {
        Dialogs::instance().closeAll();
        if (Notice *notice = Dialogs::instance().notice())
            notice->dismiss();
        Navigator::instance().closeAll();
        finishJobs(5s);
        DeviceState::instance().setReported(DeviceState::Internet);
    }

    void open()
    {
        vm = std::make_shared<SetPalletOrBinLocationViewModel>();
        vm->Start();
        settle();
    }
    void settle()
    {
        EXPECT_TRUE(QTest::qWaitFor([&] { return !vm->getIsBusy() || Dialogs::instance().current(); }));
    }
    void scan(const QStringList &texts)
    {
        for (const QString &text : texts)
            vm->HandleScan(text);
        settle();
    }
    QString alert()
    {
        if (!QTest::qWaitFor([&] { return Dialogs::instance().current() != nullptr; }))
            return {};
        const QString text = Dialogs::instance().current()->title + u'|' + Dialogs::instance().current()->message;
        Dialogs::instance().current()->confirm();
        settle();
        return text;
    }
    qsizetype inPackhouse() { return device.packhouse.data()->own<practice::LocationBook>().moves.size(); }
};

TEST_F(SetLocation, PalletAndThenItsPlace)
{
    scan({"10000001"});
    EXPECT_EQ(vm->getPalletData().Variety, "HW");
    scan({"R-C1", "W-A", "C-2"});
    EXPECT_TRUE(saved().isEmpty());
    scan({"L1"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-2-1"));
    EXPECT_TRUE(QTest::qWaitFor([&] { return inPackhouse() == 1; }));
    EXPECT_TRUE(QTest::qWaitFor([] { return BOLocationTransaction::GetLocationTransactionCount() == 0; }));
    EXPECT_EQ(vm->getItemNumber(), "10000001");

    scan({"10000002"});
    EXPECT_EQ(vm->getLocationRoom(), "") << "another pallet stands elsewhere";
}

TEST_F(SetLocation, SystemIsTheModuleWhereNoOtherIsSet)
{
    Settings::setBackendType({});
    scan({"10000001", "R-C1", "W-A", "C-2", "L1"});
    EXPECT_TRUE(QTest::qWaitFor([&] { return inPackhouse() == 1; }));
}

TEST_F(SetLocation, PlaceAndThenPallets)
{
    Settings::setLocationMethod(1);
    open();
    EXPECT_EQ(vm->getSelectedSaveMethod(), "Item scanned");
    Settings::setClearDataOnPalletScan(false);
    scan({"R-C1", "W-A", "C-3", "L2", "10000001", "10000002"});
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-3-2", "10000002 C1-A-3-2"}));
}

TEST_F(SetLocation, ScansWaitForTheItemBeforeThem)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    device.packhouse.order("/api/v4/Enquiry", Fault::slow(5ms));
    scan({"10000001", "R-C1", "W-A", "10000002", "R-C2", "W-A"});
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-0-", "10000002 C2-A-0-"}));
}

TEST_F(SetLocation, RefusedItemLeavesNothingToSave)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    scan({"10000001"});
    const struct {
        const char *scan, *alert;
    } cases[] = {
        {"99999999", "Enquiry Error|Pallet 99999999 does not exist"},
        {"2999999999", "Enquiry Error|Bin 2999999999 does not exist."},
        {"B12", "Invalid data|The item scanned or entered is not a valid Pallet or Bin number"},
    };
    for (const auto &[text, refusal] : cases) {
        vm->HandleScan(QString::fromLatin1(text));
        vm->HandleScan("R-C1");
        vm->HandleScan("W-A");
        EXPECT_EQ(alert(), QString::fromLatin1(refusal));
        EXPECT_EQ(alert(), "Validation Failed|Invalid Pallet/Bin scan");
        EXPECT_TRUE(saved().isEmpty());
    }
}

TEST_F(SetLocation, TypedNumberThatWasNotTakenIsNoItem)
{
    Settings::setSaveMethod(SaveMethodType::Room);
    scan({"10000001"});
    vm->setItemNumber("10000002");
    scan({"R-C1"});
    EXPECT_EQ(alert(), "Validation Failed|Invalid Pallet/Bin scan");
    EXPECT_TRUE(saved().isEmpty());
}

TEST_F(SetLocation, PoorNetworkKeepsNobodyFromLocating)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    device.packhouse.order("/api/v4/Enquiry", Fault::storedThenHangUp());
    scan({"10000001"});
    EXPECT_TRUE(alert().startsWith("Network connectivity not available|"));
    scan({"R-C1", "W-A"});
    EXPECT_EQ(saved().size(), 1);

    DeviceState::instance().setReported(DeviceState::None);
    scan({"10000002", "R-C1", "W-B"});
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-0-", "10000002 C1-B-0-"}));
    EXPECT_EQ(vm->getPalletData(), LocatedPallet()) << "nothing of the pallet before";
}

TEST_F(SetLocation, MoveThatCanNotBeStoredIsToldAndStaysOnScreen)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    scan({"10000001", "R-C1"});
    finished(DatabaseAsync::write([] { connection().exec("DROP TABLE LocationTransaction"); }));
    scan({"W-A"});
    EXPECT_TRUE(alert().startsWith("Error|"));
    EXPECT_EQ(vm->getItemNumber(), "10000001");
    EXPECT_EQ(vm->getLocationRow(), "A");
    EXPECT_FALSE(Dialogs::instance().notice()) << "nobody is told that it was saved";
}

TEST_F(SetLocation, OnlyTheSameMoveAgainIsDropped)
{
    scan({"10000001", "R-C1", "W-A", "C-2", "L1"});
    vm->OnSaveLocationAsync();
    vm->HandleScan("L2");
    settle();
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-2-1", "10000001 C1-A-2-2"}));
}

TEST_F(SetLocation, WrongPlacesAreRefusedWithTheirReason)
{
    Settings::setUseAutoFocus(false);
    const struct {
        QStringList scans;
        const char *alert;
    } cases[] = {
        {{"R-C5"}, "Validation Failed|Invalid Room.\r\n Cannot find Room C5 in masterdata."},
        {{"R-BINS"}, "Validation Failed|Cannot store Pallets in this Room: BINS."},
        {{"W-A"}, "Invalid Row scan|Please scan a Room first."},
        {{"R-C1", "W-Z"}, "Invalid Row scan|Row 'C1Z' cannot be found in the masterdata."},
        {{"R-C1", "W-A", "C-11"}, "Invalid Column scan|Scanned column 11 is greatter then max allowable of 10."},
        {{"R-C1", "W-A", "C-X"}, "Invalid Column|Please enter numeric only in Column"},
        {{"R-C1", "W-A", "C-1", "LX"}, "Invalid Level scan|Scanned Level X must be one of these values:1, 2 or 3."},
        {{"R-C2", "W-Z", "C-1", "L3"}, "Validation Failed|Specified Level 3 must be one of these values:1 or 2"},
        {{"R-C1", "W-A", "C-1", "L9"}, "Validation Failed|Specified Level 9 must be one of these values:1, 2 or 3"},
        {{"?"}, "Invalid scan|Please scan a valid Pallet or Location detail."},
        {{"KC1 A"}, "Invalid Racking barcode|Racking barcode must contain Room, Row and Height delimited by a space."},
        {{"KC1 Q 3"}, "Invalid Row scan|Row 'Q' cannot be found in the masterdata. Room Code is 'C1', RoomID is 1."},
        {{"KC1 A X"}, "Invalid Height scan|Height X cannot be found against Row A."},
    };
    for (const auto &[scans, refusal] : cases) {
        SCOPED_TRACE(scans.join(u' ').toStdString());
        scan({"10000001"});
        scan(scans);
        EXPECT_EQ(alert(), QString::fromLatin1(refusal));
    }
    EXPECT_TRUE(saved().isEmpty());
}

TEST_F(SetLocation, OneBarcodeOnTheRackSavesAll)
{
    const struct {
        const char *prefix, *barcode, *place;
    } cases[] = {
        {"K", "KC1 B 3", "10000001 C1-B-0-3"},
        {"K", "KC1_B__2", "10000001 C1-B-0-2"},
        {"B", "BC1AB3", "10000001 C1-AB-0-3"},
    };
    for (const auto &[prefix, barcode, place] : cases) {
        Settings::setLocationRackingPrefix(QString::fromLatin1(prefix));
        scan({"10000001", QString::fromLatin1(barcode)});
        ASSERT_FALSE(saved().isEmpty());
        EXPECT_EQ(saved().last(), QString::fromLatin1(place));
    }
    Settings::setBTypeRacking6CharactersColumnRequired(true);
    scan({"10000002", "BC1AB3"});
    EXPECT_EQ(saved().size(), 3) << "the column is still to come";
}

TEST_F(SetLocation, SitePrefixBelongsToTheRoom)
{
    Settings::setShowSitePrefixInLocation(true);
    Settings::setDefaultSitePrefix("CS");
    scan({"10000001", "R-7"});
    EXPECT_EQ(vm->getSelectedRoom()->RoomCode, "CS7");
    scan({"R-CS7"});
    EXPECT_EQ(vm->getSelectedRoom()->RoomCode, "CS7");

    scan({"10000001", "KC1 B 3"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-0-3")) << "a racking barcode names its room in full";
}

TEST_F(SetLocation, PalletOfAnotherSiteIsRefusedOrItsSiteChosen)
{
    Settings::setStickyInternalSite("HILL");
    Settings::setSaveMethod(SaveMethodType::Row);
    scan({"10000001"});
    EXPECT_EQ(alert(), "Invalid Pallet|Pallet 10000001 is at a different Site");

    Settings::setOverrideStickySiteForLocation(true);
    for (const char *button : {"HILL", "HARB"}) {
        scan({"10000001", "R-C1"});
        vm->HandleScan(QByteArray(button) == "HILL" ? "W-A" : "W-B");
        ASSERT_TRUE(QTest::qWaitFor([] { return Navigator::instance().isModalOpen<DeviZuriVudevavo>(); }));
        const auto dialog = std::static_pointer_cast<DeviZuriVudevavo>(Navigator::instance().modalPages().last());
        QByteArray(button) == "HILL" ? dialog->HandlePrimaryButtonTapped() : dialog->HandleSecondaryButtonTapped();
        settle();
        EXPECT_EQ(BOLocationTransaction::GetLocationTransactionHistory().first().SiteCode, QString::fromLatin1(button));
    }
}

TEST_F(SetLocation, BinsAreCountedInTheirRow)
{
    scan({"2000000001", "R-C1", "W-B"});
    EXPECT_TRUE(vm->isFieldBin());
    EXPECT_EQ(vm->getBin().DocketNumber, "D5501");
    EXPECT_TRUE(QTest::qWaitFor([&] { return vm->getBinLocationCount() == "1/12"; }));
    scan({"C-1", "LX"});
    EXPECT_EQ(saved(), QStringList("2000000001 C1-B-1-B"));
}

TEST_F(SetLocation, ShowsWhereTheLastPalletHasBeen)
{
    const auto refusal = [&] {
        vm->OnShowLastLocationsAsync();
        return alert();
    };
    EXPECT_EQ(refusal(), "Invalid Last Pallet/Bin|Please scan a valid Pallet or a Bin");
    scan({"2000000001"});
    EXPECT_EQ(refusal(), "Function not available|Location history not available for Bins");
    scan({"10000001"});
    EXPECT_EQ(refusal(),
        "Error pallet data|Material Group Produce not specified on the pallet\n"
        "Unable to get last location transactions");

    QList<MasterdataProduce> produces(1);
    produces[0].ProduceID = vm->getPalletData().ProduceID;
    Database::insertAll(produces);
    device.packhouse.order("/api/v4/RoomMap/getPalletsLastLocationTransactions", Fault::answer(500));
    EXPECT_TRUE(refusal().startsWith("Error getting Location Trans.|"));
    EXPECT_FALSE(vm->getHistory()->getIsOpen());

    using Move = practice::LocationBook::Move;
    device.packhouse.data()->own<practice::LocationBook>().moves
        << Move{"HH-1", 1, "2026-05-03T08:00:00", "10000001", {"C1", "A", 4, "1"}}
        << Move{"HH-2", 1, "2026-05-04T09:30:00", "10000001", {"C2", "Z", 1, "2"}}
        << Move{"HH-1", 2, "2026-05-05T10:00:00", "10000002", {"C1", "B", 1, "1"}};
    vm->OnShowLastLocationsAsync();
    ASSERT_TRUE(QTest::qWaitFor([&] { return vm->getHistory()->getIsOpen(); }));
    QStringList places;
    for (const LocationModel &place : vm->getHistory()->getPalletLocationHistory().rows())
        places << place.LocationRoom + u'-' + place.LocationRow + u'-' + place.LocationColumn + u'-'
                + place.LocationHeight;
    EXPECT_EQ(places, QStringList({"C2-Z-1-2", "C1-A-4-1"})) << "the newest first, rows without their room";
    EXPECT_EQ(vm->getHistory()->getShowPalletLocationTitle(), "Pallet 10000001 location history");
    EXPECT_TRUE(vm->getHistory()->getIsItemNumberHiddenInLocationPopup());
}

TEST_F(SetLocation, BatchesShowWhatTheServerSaysAndSendItAgain)
{
    scan({"10000001", "R-C9", "W-A", "C-1", "L1"});
    ASSERT_TRUE(QTest::qWaitFor([] { return BOLocationTransaction::GetLocationTransactionErrorCount() == 1; }));
    const auto batches = std::make_shared<LocationBatchesViewModel>(QVariantMap{{"mode", "Error"}});
    batches->Start();
    ASSERT_TRUE(QTest::qWaitFor([&] { return batches->getIsLoaded(); }));
    ASSERT_EQ(batches->getTransactions().size(), 1);
    EXPECT_EQ(batches->getTransactions()[0].ProcessingError, "There is no place C9-A-1-1");

    const auto sendAll = [&] {
        batches->OnSendAllBatchLocationsAsync();
        EXPECT_TRUE(QTest::qWaitFor([&] { return !batches->getIsBusy() || Dialogs::instance().current(); }));
    };
    device.packhouse.order("/api/v4/ItemLocation", Fault::answer(503));
    sendAll();
    EXPECT_TRUE(alert().startsWith("Error Sending transactions|Unable to send data"));
    device.packhouse.data()->addRoom({"C9"});
    EXPECT_TRUE(QTest::qWaitFor([&] { return !batches->getIsBusy(); }));
    sendAll();
    EXPECT_TRUE(batches->getTransactions().isEmpty());
    EXPECT_EQ(inPackhouse(), 1);
}
