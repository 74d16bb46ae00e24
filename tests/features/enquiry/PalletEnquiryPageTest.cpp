#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/pages/WorkPage.h"
#include "device/ScanControl.h"
#include "features/enquiry/EnquiryViewModel.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
struct PalletEnquiryPage : testing::Test {
    PracticeDevice device;
    Shell shell;
    std::shared_ptr<WorkPage> page;

    static std::shared_ptr<WorkPage> make(const QString &callerPage = {})
    {
        return std::static_pointer_cast<WorkPage>(
            PageEntry::make("PalletEnquiryDetails", {{"callerPage", callerPage}}));
    }
    EnquiryViewModel *model() const { return qobject_cast<EnquiryViewModel *>(page->viewModel()); }

    PalletEnquiryPage() { device.signIn("ben"); }
    ~PalletEnquiryPage() override
    {
        page.reset();
        Navigator::instance().closeAll();
        Dialogs::instance().closeAll();
        finishJobs(std::chrono::seconds(5));
        EXPECT_EQ(shell.warnings(), QString());
    }

    void open(const QString &callerPage = {})
    {
        page = make(callerPage);
        Navigator::instance().push(page);
        ASSERT_TRUE(shell.waitForPage());
        waitForMasterdata();
    }
    /// Its message covers the page for a moment.
    void waitForMasterdata() const
    {
        EXPECT_TRUE(QTest::qWaitFor(
            [&] { return model()->getSelectedTarselPrinterGroup() && Dialogs::instance().busyText().isEmpty(); }));
    }
    bool shows(const char *number) const
    {
        return QTest::qWaitFor(
            [&] { return model()->getPallet().PalletNumber == QLatin1String(number) && !model()->getIsBusy(); });
    }
};
}

TEST_F(PalletEnquiryPage, ScannedAndTypedNumbersFillEveryTab)
{
    open();
    EnquiryViewModel *vm = model();
    ScanControl::instance().BarCode("10000002");
    ASSERT_TRUE(shows("10000002"));
    shell.picture("Enquiry-pallet");
    vm->setSelectedTabIndex(EnquiryViewModel::GrowerTab);
    shell.picture("Enquiry-growers");
    vm->setSelectedTabIndex(EnquiryViewModel::PacksTab);
    ScanControl::instance().BarCode("10000002000002");
    EXPECT_TRUE(QTest::qWaitFor([&] { return vm->getPackCount() == 1; }));
    shell.picture("Enquiry-packs");

    // While the operator types, a scan belongs into the entry.
    QQuickItem *search = shell.find("txtSearch");
    ASSERT_TRUE(search);
    shell.tap(search);
    ScanControl::instance().BarCode("10000003");
    EXPECT_EQ(search->property("text").toString(), "10000002");
    shell.type("10000001");
    EXPECT_TRUE(shows("10000001"));

    // The packhouse's own pallets are printed on its own printers.
    search->setFocus(false);
    ScanControl::instance().BarCode("10000004");
    EXPECT_TRUE(shows("10000004"));
    shell.picture("Enquiry-packhouse");
}

TEST_F(PalletEnquiryPage, TakesItsScansBackFromAPageThatCoveredIt)
{
    open();
    struct Cover : BaseContentPage {
        Cover()
            : BaseContentPage(std::make_shared<BaseViewModel>())
        {
        }
        QUrl layout() const override { return {}; }
    };
    Navigator::instance().push(std::make_shared<Cover>());
    Navigator::instance().pop();
    ScanControl::instance().BarCode("10000001");
    EXPECT_TRUE(shows("10000001"));
}

TEST_F(PalletEnquiryPage, CanBeLeftAtAnyMomentOfALookup)
{
    for (const char *path : {"/api/v4/Enquiry", "/api/v4/Enquiry/Packs/10000001"}) {
        for (const Fault &fault : {Fault::silence(), Fault::slow(std::chrono::milliseconds(10)), Fault::answer(500)}) {
            open();
            const std::weak_ptr<BaseViewModel> viewModel = model()->weak_from_this();
            const qsizetype before = device.packhouse.requests(QString::fromLatin1(path)).size();
            device.packhouse.order(QString::fromLatin1(path), fault);
            ScanControl::instance().BarCode("10000001");
            ASSERT_TRUE(
                QTest::qWaitFor([&] { return device.packhouse.requests(QString::fromLatin1(path)).size() > before; }));
            page.reset();
            Navigator::instance().closeAll();
            EXPECT_TRUE(QTest::qWaitFor([&] { return viewModel.expired(); })) << path;
            EXPECT_FALSE(Dialogs::instance().current()) << path;
            EXPECT_EQ(Dialogs::instance().busyText(), QString()) << path;
        }
    }
}

TEST_F(PalletEnquiryPage, OffersTheWayBackToThePageThatOpenedIt)
{
    const auto items = [](const char *callerPage) {
        QStringList items;
        for (const QVariant &item : make(callerPage)->toolbar())
            items << item.toMap()["Description"].toString()
                    + (item.toMap()["IsEnabled"].toBool() ? QString() : " (off)");
        return items;
    };
    EXPECT_EQ(items(""), QStringList());
    EXPECT_EQ(items("DiZideSummary"), QStringList{"DiZide"});
    EXPECT_EQ(items("PreloadMain"), (QStringList{"Preload", "Location (off)"}));
    EXPECT_EQ(items("SetPalletOrBinLocationMain"), (QStringList{"Preload (off)", "Location"}));

    const auto caller = make(); // stands for any page
    Navigator::instance().push(caller);
    page = make("DiZideSummary");
    Navigator::instance().show(page);
    ASSERT_TRUE(QTest::qWaitFor([&] { return shell.find("btnMenu"); }));
    waitForMasterdata();
    shell.picture("Enquiry-empty");
    shell.tap("btnMenu");
    QQuickItem *back = nullptr;
    ASSERT_TRUE(QTest::qWaitFor([&] { return (back = shell.findAnywhere("mi_dizide")); }));
    EXPECT_TRUE(QTest::qWaitFor([&] {
        shell.tap(back);
        return Navigator::instance().current() == caller.get();
    }));
}

TEST_F(PalletEnquiryPage, AsksWhatToPrint)
{
    open();
    model()->OnPrinterTapped();
    ASSERT_TRUE(Dialogs::instance().current());
    EXPECT_EQ(Dialogs::instance().current()->message, "Please enter pallet number first!");
    Dialogs::instance().closeAll();

    Settings::setBackendType("International");
    ScanControl::instance().BarCode("10000001");
    ASSERT_TRUE(shows("10000001"));
    model()->OnPrinterTapped();
    QQuickItem *option = nullptr;
    const auto choose = [&](const char *name) {
        return QTest::qWaitFor([&] { return (option = shell.findAnywhere(QString::fromLatin1(name))); });
    };
    ASSERT_TRUE(choose("chkPalletCard"));
    shell.picture("Enquiry-printing");
    EXPECT_TRUE(QTest::qWaitFor([&] {
        shell.tap(option);
        return model()->getPrintPalletCard();
    }));
    ASSERT_TRUE(choose("chkCornerBoard"));
    shell.tap(option);
    EXPECT_TRUE(model()->getPrintCornerBoard());
    EXPECT_FALSE(model()->getPrintPalletCard());
}
