#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "device/ScanControl.h"
#include "features/enquiry/BinEnquiryViewModel.h"
#include "server/records/EnquiryRecords.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
struct BinEnquiry : testing::Test {
    PracticeDevice device;
    Shell shell;
    std::shared_ptr<Page> page = PageEntry::make("BinEnquiryDetails");
    BinEnquiryViewModel *vm = qobject_cast<BinEnquiryViewModel *>(static_cast<WorkPage &>(*page).viewModel());
    const QString path = "/api/v4/Enquiry/EnquiryByBinNo";

    BinEnquiry()
    {
        device.signIn("ben");
        Navigator::instance().push(page);
        EXPECT_TRUE(shell.waitForPage());
    }
    ~BinEnquiry() override
    {
        Navigator::instance().closeAll();
        Dialogs::instance().closeAll();
        finishJobs(std::chrono::seconds(5));
        EXPECT_EQ(shell.warnings(), QString());
    }
    QString docket() const { return vm->getBin() ? vm->getBin()->DocketNumber : QString(); }
};
}

TEST_F(BinEnquiry, ShowsTheBinThatWasScannedOrTyped)
{
    ScanControl::instance().BarCode("2000000001");
    EXPECT_TRUE(QTest::qWaitFor([&] { return docket() == "D5501"; }));
    shell.picture("BinEnquiry");

    QQuickItem *entry = shell.find("txtBinNumber");
    ASSERT_TRUE(entry);
    shell.tap(entry);
    shell.type("2000000002");
    EXPECT_TRUE(QTest::qWaitFor([&] { return docket() == "D5502"; }));
    EXPECT_FALSE(entry->hasActiveFocus());

    ScanControl::instance().BarCode("10000001");
    EXPECT_EQ(answerNext().message, "Scan is not a bin");
    vm->BinNumber_CompletedCommand({});
    EXPECT_EQ(answerNext().message, "Invalid Bin Number!");
    EXPECT_EQ(docket(), "D5502");
}

TEST_F(BinEnquiry, TheLastBinAskedForWinsAndFailuresAreTold)
{
    device.packhouse.order(path, Fault::silence());
    vm->BinNumber_CompletedCommand("2000000001");
    ASSERT_TRUE(QTest::qWaitFor([&] { return device.packhouse.requests(path).size() == 1; }));
    vm->BinNumber_CompletedCommand("2000000002");
    EXPECT_TRUE(QTest::qWaitFor([&] { return docket() == "D5502"; }));

    device.packhouse.order(path, Fault::storedThenHangUp());
    vm->BinNumber_CompletedCommand("2000000001");
    EXPECT_NE(answerNext().message, QString());
    EXPECT_FALSE(vm->getBin());
    EXPECT_EQ(vm->getBinNumber(), "2000000001");

    vm->BinNumber_CompletedCommand("2999999999");
    EXPECT_EQ(answerNext().message, "Bin does not exist");
}
