#include "features/locations/LocationViewModel.h"
#include "core/dialogs/Dialogs.h"
#include "features/locations/LocationDevice.h"
#include "locations/BOLocationTransaction.h"
#include "support/Eventually.h"
#include "support/Gallery.h"

#include <QSignalSpy>

struct OlderLocations : testing::Test {
    LocationDevice device;
    std::shared_ptr<LocationViewModel> vm = std::make_shared<LocationViewModel>();

    OlderLocations() { finished(vm->Load()); }
    ~OlderLocations() override
    {
        Dialogs::instance().closeAll();
        finishJobs(std::chrono::seconds(30));
        DeviceState::instance().setReported(DeviceState::Internet);
    }

    void settle()
    {
        EXPECT_TRUE(eventually([&] { return !vm->getIsBusy() || Dialogs::instance().current(); }));
    }
    void scan(const QStringList &texts)
    {
        for (const QString &text : texts)
            vm->ProcessScan(text);
        settle();
    }
    QString alert()
    {
        if (!Dialogs::instance().current())
            return {};
        const QString text = Dialogs::instance().current()->title + u'|' + Dialogs::instance().current()->message;
        Dialogs::instance().current()->confirm();
        settle();
        return text;
    }
};

TEST_F(OlderLocations, SaveWithTheLastPartOrWithTheRack)
{
    scan({"00942100000010000001", "R-C1", "W-A", "C-2", "L3", "10000002", "KC1 B 2"});
    EXPECT_EQ(alert(), QString());
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-2-3", "10000002 C1-B-0-2"}));
    EXPECT_EQ(vm->getLite().LastLocation, "C1-A-1-2");
    EXPECT_EQ(vm->getMaterial()->getVariety(), "HW");
    EXPECT_TRUE(eventually([&] { return device.packhouse.data()->pallet("10000001")->place.level == "3"; }));

    Settings::setSaveMethod(SaveMethodType::Row);
    Settings::setLocationRackingPrefix("B");
    scan({"2000000001", "R-BINS", "R-C1", "W-A", "BC1AB3"});
    EXPECT_EQ(saved().mid(2), QStringList({"2000000001 C1-A-0-", "2000000001 C1-AB-0-3"}));
}

TEST_F(OlderLocations, RefusalsAreAlertsAndSaveNothing)
{
    const struct {
        QStringList scans;
        const char *alert;
    } cases[] = {
        {{""}, "Invalid scan|Scan data is empty."},
        {{"99999999"}, "Enquiry Error|Pallet does not exist"},
        {{"R-C5"}, "Invalid Room scan|Room C5 cannot be found in the masterdata."},
        {{"R-C1", "W-Q"}, "Invalid Row scan|Row C1Q cannot be found in the masterdata."},
        {{"R-C1", "W-A", "C-11"}, "Invalid Column scan|Scanned column 11 is greatter then max allowable of 10."},
        {{"R-C1", "W-A", "L4"}, "Invalid Level scan|Scanned Level 4 must be one of these values:1, 2 or 3."},
        {{"R-BINS", "L1"}, "Invalid Level scan|Please scan a Row first."},
        {{"99999999", "KC1 A 1"}, "Enquiry Error|Pallet does not exist"},
    };
    for (const auto &[scans, refusal] : cases) {
        SCOPED_TRACE(scans.join(u' ').toStdString());
        scan({"10000001"});
        scan(scans);
        EXPECT_EQ(alert(), QString::fromLatin1(refusal));
        EXPECT_EQ(alert(), QString());
    }
    EXPECT_TRUE(saved().isEmpty());

    Settings::setLocationMethod(LocationMethodIndex::PalletFirst + 1);
    scan({"99999999"});
    alert();
    vm->setLocationRoom("C5");
    vm->ProcessSaveLocation();
    settle();
    EXPECT_EQ(alert(), "Validation Failed|Invalid Room.\r\n Cannot find Room C5 in masterdata.") << "what comes first";
}

TEST_F(OlderLocations, PlaceIsChosenFromLists)
{
    const auto &rows = vm->getRowsCollection().rows();
    const auto row = std::ranges::find(rows, "Z", &MasterdataLocationRow::RowCode);
    ASSERT_NE(row, rows.end());
    const int room = vm->getRoomsCollection().indexIf([&](const auto &each) { return each.RoomID == row->RoomID; });
    ASSERT_GE(room, 0);
    scan({"10000001"});
    vm->setLocationRoom(vm->getRoomsCollection()[room].RoomCode);
    vm->setLocationRow(row->RowCode);
    vm->setLocationHeight(row->Level2);
    vm->ProcessSaveLocation();
    settle();
    EXPECT_EQ(alert(), QString());
    EXPECT_EQ(saved(), QStringList("10000001 C2-Z-0-2"));
}

TEST_F(OlderLocations, CountsTurnGreenWhileTheQueueIsSent)
{
    QSignalSpy colors(vm.get(), &LocationViewModel::changedIsVisibleWhenSending);
    vm->ProcessStartSending();
    EXPECT_EQ(vm->getBatchCountColor(), QColor("lawngreen"));
    EXPECT_FALSE(vm->isHiddenWhenSending());
    vm->ProcessEndSending();
    EXPECT_EQ(vm->getBatchCountColor(), QColor("lightyellow"));
    EXPECT_TRUE(vm->isHiddenWhenSending());
    EXPECT_EQ(colors.size(), 2);
}

TEST_F(OlderLocations, QueueIsSentAndDeletedFrom)
{
    DeviceState::instance().setReported(DeviceState::None);
    scan({"10000001", "R-C1", "W-A", "C-2", "L3", "10000002", "R-C1", "W-A", "C-2", "L3"});
    const auto refresh = [&](int count) {
        vm->ProcessRefreshTransaction();
        return eventually([&] { return vm->getLocTransCount() == count; });
    };
    EXPECT_TRUE(refresh(2));
    vm->setSelectedLocTrans({QVariant::fromValue(vm->getTransactions()[0])});
    vm->ProcessDelete();
    EXPECT_TRUE(eventually([&] { return !vm->getIsRefreshing(); }));
    EXPECT_TRUE(refresh(1));
    DeviceState::instance().setReported(DeviceState::Local);
    vm->ProcessSend();
    EXPECT_TRUE(eventually([&] { return !vm->getIsRefreshing(); }));
    EXPECT_TRUE(refresh(0));
}

TEST(LocationViews, OpenWithoutWarning)
{
    EXPECT_EQ(openGallery(TEST_FOLDER "/gallery"), QString());
}
