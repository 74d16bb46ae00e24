#include "features/testpages/TestPages.h"
#include "core/pages/Navigator.h"
#include "design/photo/TestImagePopup.h"
#include "design/scanning/CameraBarcodeScanControl.h"
#include "device/Scanner.h"
#include "support/ScreenTest.h"

#include <QDesktopServices>

namespace
{
using TestPages = ScreenFixture;

/// Stands in for the program that the desktop starts for a telephone number.
class Dialer : public QObject
{
    Q_OBJECT

public:
    Dialer() { QDesktopServices::setUrlHandler("tel", this, "dial"); }
    ~Dialer() override { QDesktopServices::unsetUrlHandler("tel"); }
    Q_SLOT void dial(const QUrl &address) { dialled << address.toString(QUrl::FullyEncoded); }

    QStringList dialled;
};
}

TEST_F(TestPages, RemovingAllClearsTheChoiceAndKeepsTheList)
{
    open("TestNumeric");
    choose("comboBox", "480 X 640");
    picture("TestNumeric");
    tap("btnRemoveRow");
    EXPECT_EQ(item("comboBox")->property("editText"), "");
    choose("comboBox", "320 x 240");
}

TEST_F(TestPages, TheRowsAreThoseOfTheChosenRoom)
{
    open("ComboTestView");
    choose("comboBoxRooms", "Coolstore 1");
    choose("comboBoxRows", "C");
    picture("ComboTestView");
    choose("comboBoxRooms", "Loading dock");
    choose("comboBoxRows", "02");
}

TEST_F(TestPages, TheSearchInputTellsItsTwoEventsApart)
{
    open("MainTestPage");
    choose("btnMenu", "test");
    open("ControlsTestView");
    picture("ControlsTestView");
    enter("txtSearch", "kiwi");
    EXPECT_EQ(alert(), (Told{"OnCompleted", "Completed the data entry"}));
    tap("imgSearchId");
    EXPECT_EQ(alert(), (Told{"OnImageTapped", "Tapped on image"}));
}

TEST_F(TestPages, DownloadsAreShownAndEndAtTheFirstFailure)
{
    open("Test");
    EXPECT_EQ(rows("grd"), QStringList());
    tap("btnGetFruitSize");
    tap("btnDisplayFruitSize");
    EXPECT_FALSE(rows("grdFruitSize").isEmpty() || shows("grd"));
    tap("btnGetLocations");
    tap("btnDisplayLocations");
    EXPECT_EQ(rows("grd").filter("| C1 | Coolstore 1 |").size(), 1);
    picture("Test");

    constexpr auto lastPath = "/api/v4/MasterdataPalletTransfer";
    const qsizetype before = device.packhouse.requests(lastPath).size();
    device.packhouse.order("/api/v4/MasterdataPalletEnquiry", Fault::answer(500));
    tap("btnDownloadAll");
    EXPECT_EQ(device.packhouse.requests(lastPath).size(), before);
    tap("btnDownloadAll");
    EXPECT_EQ(device.packhouse.requests(lastPath).size(), before + 1);
}

TEST_F(TestPages, OnlyADeviceThatScansWithItsCameraShowsWhatThatReads)
{
    open("Test");
    for (const auto &[scanner, shown] : {std::pair(Scanner::DeviceCamera, "10000001"), std::pair(Scanner::Wedge, "")}) {
        Settings::setScannerType(scanner);
        tap("btnCameraScan");
        auto *camera = qobject_cast<CameraBarcodeScanControl *>(Navigator::instance().current());
        ASSERT_TRUE(camera);
        camera->Handle_OnScanResult("10000001");
        alerts(); // there is no camera here
        EXPECT_EQ(shell.find("lblScan")->property("text"), shown);
    }
}

TEST_F(TestPages, ANumberGoesToTheDesktopsDialerIfThereIsOne)
{
    open("TestImage");
    {
        Dialer dialer;
        tap("btnCall");
        type("txtPhoneNo", "*12#");
        tap("btnCall");
        type("txtPhoneNo", "");
        tap("btnCall");
        EXPECT_EQ(dialer.dialled, (QStringList{"tel:+12025550142", "tel:*12%23"}));
    }
    type("txtPhoneNo", "123");
    tap("btnCall");
    EXPECT_EQ(item("txtPhoneNo")->property("text"), "Phone Dialer is not supported on this device.");
    EXPECT_EQ(recorded().size(), 1);
}

TEST_F(TestPages, EachPictureOpensInThePopup)
{
    open("TestImage");
    picture("TestImage");
    QSet<QUrl> shown;
    for (const QString button : {"img1", "img2", "img3"}) {
        tap(button);
        const auto *popup = qobject_cast<TestImagePopup *>(Navigator::instance().current());
        ASSERT_TRUE(popup);
        shown << popup->getSource();
        const auto isPainted = [](const QObject *part) { return part->property("paintedWidth").toReal() > 100; };
        waitUntil([&] { return std::ranges::any_of(item("imgZoom")->findChildren<QObject *>(), isPainted); });
        picture("TestImagePopup");
        back();
    }
    EXPECT_EQ(shown.size(), 3);
}

#include "TestPagesTest.moc"
