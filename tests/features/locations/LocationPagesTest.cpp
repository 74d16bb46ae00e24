#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "device/ScanControl.h"
#include "features/locations/LocationBatchesViewModel.h"
#include "features/locations/LocationDevice.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "locations/BOLocationTransaction.h"
#include "support/Shell.h"

#include <QGuiApplication>
#include <QPalette>
#include <QTest>

struct LocationPages : testing::Test {
    LocationDevice device;
    Shell shell;
    std::shared_ptr<WorkPage> page;
    auto *vm() { return static_cast<SetPalletOrBinLocationViewModel *>(page->viewModel()); }

    ~LocationPages() override
    {
        page.reset();
        Navigator::instance().closeAll();
        Dialogs::instance().closeAll();
        finishJobs(std::chrono::seconds(5));
        (void)QTest::qWaitFor([&] { return !shell.currentView(); });
        DeviceState::instance().setReported(DeviceState::Internet);
        EXPECT_EQ(shell.warnings(), QString());
    }

    void open(const QString &callerPage = {})
    {
        page = std::static_pointer_cast<WorkPage>(
            finished(Navigator::instance().open("SetPalletOrBinLocationMain", {{"callerPage", callerPage}})));
        ASSERT_TRUE(shell.waitForPage());
        ASSERT_TRUE(QTest::qWaitFor([&] { return !vm()->getIsBusy(); }));
    }
    void scan(const char *text)
    {
        ScanControl::instance().BarCode(QString::fromLatin1(text));
        EXPECT_TRUE(QTest::qWaitFor([&] { return !vm()->getIsBusy(); }));
    }
    /// What an operator sees, at both sizes and in both themes, when pictures are wanted.
    void picture(const char *name)
    {
        const QString folder = qEnvironmentVariable("QUORVEL_PICTURES");
        if (folder.isEmpty())
            return;
        const QPalette light = QGuiApplication::palette();
        for (const bool isDark : {false, true}) {
            QGuiApplication::setPalette(isDark ? QPalette(QColor(0x34, 0x34, 0x34)) : light);
            for (const QSize size : {QSize(480, 800), QSize(1280, 800)}) {
                shell.resize(size);
                (void)shell.window()->grabWindow(); // lets layouts settle
                QCoreApplication::processEvents();
                shell.window()->grabWindow().save(QString("%1/%2-%3%4.png")
                                                      .arg(folder, QString::fromLatin1(name))
                                                      .arg(size.width())
                                                      .arg(isDark ? "-dark" : QString()));
            }
        }
        QGuiApplication::setPalette(light);
    }
};

TEST_F(LocationPages, TypedPartsLeadFromEntryToEntryAndSave)
{
    Settings::setUseAutoFocus(true);
    Settings::setScannerType(6);
    open();
    shell.find("txtName")->forceActiveFocus();
    for (const char *text : {"10000001", "C1", "A", "2", "3"}) {
        shell.type(QString::fromLatin1(text));
        EXPECT_TRUE(QTest::qWaitFor([&] { return !vm()->getIsBusy(); }));
        QTest::qWait(1);
    }
    const auto moves = BOLocationTransaction::GetLocationTransactionHistory();
    ASSERT_EQ(moves.size(), 1);
    EXPECT_EQ(
        moves.first().Room + moves.first().Row + QString::number(moves.first().Column) + moves.first().Height, "C1A23");
}

TEST_F(LocationPages, ShowItemPlaceAndWhatWaits)
{
    open("PreloadMain");
    EXPECT_EQ(page->toolbar().size(), 1);
    picture("locations-empty");
    for (const char *text : {"10000002", "R-C9", "W-A", "C-1", "L1"})
        scan(text);
    EXPECT_TRUE(QTest::qWaitFor([&] { return shell.find("lblBatchErr")->property("text") == 1; }));
    picture("locations-pallet");
    vm()->OnShowHistoryAsync();
    EXPECT_TRUE(QTest::qWaitFor([&] { return vm()->getHistory()->getIsOpen(); }));
    picture("locations-history");
    vm()->getHistory()->setIsOpen(false);
    scan("2000000001");
    picture("locations-bin");
    Messages::send("LocTransStartSending");
    picture("locations-sending");

    for (int i = 0; i < 3; ++i) {
        LocationTransaction move("tarsel");
        move.ItemNumber = QString("1000000%1").arg(i + 2);
        move.Room = "C1";
        move.LocationDateTime = move.CreatedDate = DateTime::now();
        finished(BOLocationTransaction::AddLocationTransactionAsync(move));
    }
    shell.tap("lblBatchAll");
    ASSERT_TRUE(QTest::qWaitFor([] { return Navigator::instance().isOpen("LocationBatches"); }));
    const auto batches = static_cast<LocationBatchesViewModel *>(
        static_cast<WorkPage *>(Navigator::instance().current())->viewModel());
    EXPECT_TRUE(QTest::qWaitFor([&] { return batches->getTransactions().size() == 4; }));
    picture("locations-batches");

    shell.tap("btnDelete");
    ASSERT_TRUE(QTest::qWaitFor([] { return Dialogs::instance().current() != nullptr; }));
    EXPECT_EQ(Dialogs::instance().current()->message, "No batches selected.");
    Dialogs::instance().current()->confirm();
    ASSERT_TRUE(QTest::qWaitFor([&] { return !batches->getIsBusy(); }));
    QVariantList one{QVariant::fromValue(batches->getTransactions()[1])};
    batches->setSelectedTransactions(one);
    shell.tap("btnDelete");
    ASSERT_TRUE(QTest::qWaitFor([] { return Dialogs::instance().current() != nullptr; }));
    Dialogs::instance().current()->confirm();
    EXPECT_TRUE(QTest::qWaitFor([&] { return batches->getTransactions().size() == 3; }));
}
