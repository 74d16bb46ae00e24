#include "database/Rows.h"
#include "features/printonline/LabelSender.h"
#include "masterdata/Masterdata.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "packhouse/PrintService.h"
#include "support/ScreenTest.h"

#include <QTcpServer>
#include <QTcpSocket>

namespace
{
constexpr auto dropPath = "/api/v4/PrintOnline";

Told required(const QString &what, const QString &purpose)
{
    return {"", what + " is required to " + purpose + ", please select one and try again."};
}

struct GraderDrop : ScreenFixture {
    explicit GraderDrop(const QString &userName = "anna")
        : ScreenFixture(userName)
    {
        LabelSender::Port = service.port();
        Settings::setTarselPackOnlineIPAddress("127.0.0.1");
        Settings::setStickyGraderID(1);
    }

    /// The subjects of all that was printed, once there are so many.
    QStringList printed(int count = 0)
    {
        waitUntil([&] { return device.packhouse.data()->prints.size() >= count; }, "the labels");
        QStringList subjects;
        for (const practice::Print &print : QList(device.packhouse.data()->prints))
            subjects << print.subject;
        return subjects;
    }

    practice::PrintService service{device.packhouse};
};

using SingleDrop = GraderDrop;
using ViewOnline = GraderDrop;
using LabelRequest = GraderDrop;

struct DualDrop : GraderDrop {
    DualDrop() { Settings::setPrintOnlineDualDropMode(true); }
};

struct NoAdministrator : GraderDrop {
    NoAdministrator()
        : GraderDrop("ben")
    {
    }

    QStringList changeableOn(const QString &page)
    {
        open(page);
        QStringList boxes{"cmbSite", "cmbGrader", page == "DualDrop" ? "cmbDropLeft" : "cmbDrop"};
        boxes.removeIf([this](const QString &box) { return !item(box)->isEnabled(); });
        back();
        return boxes;
    }
};
}

TEST_F(SingleDrop, EachPressIsOneMessageInTheOrderOfThePresses)
{
    Settings::setPrintOnlinePrintTenLabels(true);
    open(PermissionTypeEnum::PrintOnline);
    choose("cmbDrop", "Drop 2");
    tap("btnRetrieve");
    EXPECT_TRUE(shows("30"));
    EXPECT_EQ(device.packhouse.requests(dropPath).last().query, "nProductionFacilityID=1&nGraderID=1&nGraderDropID=2");
    picture("PrintOnline");

    QStringList expected;
    hurry([&] {
        for (const bool isTen : {false, false, true, false, true, true, false, false, false, true}) {
            tap(isTen ? "btnPrintTen" : "btnPrintOne");
            expected << (isTen ? "GR1|D2|1|EAN|10" : "GR1|D2|1|EAN|1");
        }
        back();
    });
    settle();
    EXPECT_EQ(printed(10), expected) << "also those that were waiting when the page closed";

    open(PermissionTypeEnum::PrintOnline);
    tapTwice("btnPrintTen");
    tap("btnPrintOne");
    EXPECT_EQ(printed(12).mid(10), (QStringList{"GR1|D2|1|EAN|10", "GR1|D2|1|EAN|1"}));
}

TEST_F(SingleDrop, SaysWhatIsMissingAndRemembersGraderAndDrop)
{
    Settings::setStickyGraderID(0);
    Settings::setTarselPackOnlineIPAddress("");
    open(PermissionTypeEnum::PrintOnline);
    EXPECT_FALSE(shows("btnPrintTen"));
    tap("btnPrintOne");
    EXPECT_EQ(alert(), required("Grader", "print labels"));
    choose("cmbGrader", "Grader of Harbour Coolstore");
    tap("btnRetrieve");
    EXPECT_EQ(alert(), required("Grader Drop", "retrieve drop data"));
    choose("cmbDrop", "Drop 4");
    tap("btnRetrieve");
    EXPECT_EQ(alert(), (Told{"", "There is no pack job on this drop"}));
    choose("cmbDrop", "Drop 1");
    tap("btnRetrieve");
    choose("cmbDrop", "Drop 2");
    EXPECT_FALSE(shows("33")) << "that is not the size of the labels that would be printed";
    tap("btnPrintOne");
    EXPECT_EQ(alert().message, "No Tarsel Pack Online IP Address set, please enter in Settings and try again.");

    back();
    Settings::setTarselPackOnlineIPAddress("127.0.0.1");
    open(PermissionTypeEnum::PrintOnline);
    tap("btnPrintOne");
    choose("cmbSite", "Hillside Packhouse");
    tap("btnPrintOne");
    EXPECT_EQ(alert(), required("Grader", "print labels"));
    EXPECT_EQ(printed(1), QStringList{"GR1|D2|1|EAN|1"});
}

TEST_F(SingleDrop, AServiceThatIsDownIsToldAndASilentOneHoldsNothingUp)
{
    QTcpServer silent;
    ASSERT_TRUE(silent.listen(QHostAddress::LocalHost));
    LabelSender::Port = silent.serverPort();
    open(PermissionTypeEnum::PrintOnline);
    choose("cmbDrop", "Drop 1");
    hurry([&] {
        tapTwice("btnPrintOne");
        tap("btnRetrieve");
    });
    settle();
    EXPECT_TRUE(shows("33"));
    EXPECT_EQ(silent.findChildren<QTcpSocket *>().size(), 2);

    silent.close();
    hurry([&] { tapTwice("btnPrintOne"); });
    waitUntil([this] { return recorded().size() == 2; }, "both failures");
    const Told failure = alert();
    EXPECT_EQ(failure.title, "Error Printing Label");
    EXPECT_TRUE(failure.message.contains("127.0.0.1: Connection refused")) << failure.message.toStdString();
    EXPECT_EQ(alert().message, "2 labels have not been printed.");

    LabelSender::Port = service.port();
    tap("btnPrintOne");
    EXPECT_EQ(printed(1), QStringList{"GR1|D1|1|EAN|1"}) << "no label comes late";
}

TEST_F(SingleDrop, WhatIsNoAsciiGoesOutAsAQuestionMark)
{
    std::make_shared<LabelSender>()->send("Gr\u00FC\U0001F95D", " D|7", {.kind = "BASE"});
    EXPECT_EQ(printed(1), QStringList{"Gr??| D|7|1|BASE|1"});
}

TEST_F(DualDrop, EachSidePrintsForItsOwnDrop)
{
    Settings::setStickyGraderDropID(3);
    open(PermissionTypeEnum::PrintOnline);
    choose("cmbDropLeft", "Drop 1");
    EXPECT_FALSE(item("btnPrintOneRight")->isEnabled());
    choose("cmbDropRight", "Drop 1");
    EXPECT_EQ(
        alert().message, "Grader Drop Left and Right cannot be the same, please select different drops and try again.");
    choose("cmbDropRight", "Drop 4");
    EXPECT_EQ(alert().message, "There is no pack job on this drop");
    EXPECT_FALSE(item("btnPrintOneRight")->isEnabled());
    choose("cmbDropRight", "Drop 2");
    tap("btnRetrieve");
    EXPECT_TRUE(shows("33") && shows("30"));
    picture("DualDrop");

    tap("btnPrintOneRight");
    tap("btnPrintOne");
    EXPECT_EQ(printed(2), (QStringList{"GR1|D2|1|EAN|1", "GR1|D1|1|EAN|1"}));
    EXPECT_EQ(device.packhouse.requests(dropPath).size(), 4);
    EXPECT_EQ(Settings::StickyGraderDropID(), 3);
}

TEST_F(DualDrop, AnotherGraderClearsBothSides)
{
    finished(Masterdata::GetPrintOnlineMasterdata());
    MasterdataGrader second{9, "Small grader", "GR9", 1};
    Database::insert(second);
    open(PermissionTypeEnum::PrintOnline);
    choose("cmbDropLeft", "Drop 1");
    choose("cmbDropRight", "Drop 2");
    choose("cmbGrader", "Small grader");
    EXPECT_FALSE(item("btnPrintOne")->isEnabled() || item("btnPrintOneRight")->isEnabled());
    EXPECT_FALSE(shows("33") || shows("30"));
}

TEST_F(DualDrop, WorksWhileNobodyIsSignedIn)
{
    Settings::setCurrentUser({.Id = -1});
    open("DualDrop");
    choose("cmbDropLeft", "Drop 3");
    tap("btnPrintOne");
    EXPECT_EQ(printed(1), QStringList{"GR1|D3|1|EAN|1"});
}

TEST_F(NoAdministrator, MayChangeWhatThePageAllows)
{
    EXPECT_EQ(changeableOn("PrintOnline"), QStringList{"cmbDrop"});
    EXPECT_EQ(changeableOn("DualDrop"), QStringList{"cmbDropLeft"});
    EXPECT_EQ(changeableOn("ViewOnline"), QStringList());
    EXPECT_EQ(changeableOn("CreateUnpalletisedPallets"), (QStringList{"cmbSite", "cmbGrader", "cmbDrop"}));
}

TEST_F(NoAdministrator, WorksWhereAnAdministratorHasPutTheDevice)
{
    Settings::setStickyGraderID(2);
    open("PrintOnline");
    EXPECT_TRUE(shows("Hillside Packhouse") && shows("Grader of Hillside Packhouse"));
}

TEST_F(ViewOnline, ShowsTheRememberedDropAndNeverPassesOldDataForFresh)
{
    Settings::setStickyGraderDropID(1);
    open(PermissionTypeEnum::ViewOnline);
    tap("btnRetrieve");
    EXPECT_TRUE(shows("Z HW 1 33 CON") && shows("33") && shows("ENTR"));
    for (const char *image : {"imgPackStyle", "imgFruitLabel"})
        waitUntil([&] { return item(image)->implicitWidth() > 0; }, image);
    picture("ViewOnline");

    const Told noConnection{"", "Cannot connect to Tarsel Pack Online screen."};
    device.packhouse.order(dropPath, Fault::answer(500));
    tap("btnRetrieve");
    EXPECT_EQ(alert(), noConnection);
    choose("cmbDrop", "Drop 4");
    tap("btnRetrieve");
    EXPECT_EQ(alert(), noConnection);
    EXPECT_FALSE(shows("33")) << "the drop before packs that";
    EXPECT_EQ(recorded().size(), 1) << "a refusal is no failure";

    device.packhouse.order(dropPath, Fault::answer(200, R"({"fruitSizeCode":"25"})"));
    tap("btnRetrieve");
    EXPECT_TRUE(shows("25"));
    EXPECT_EQ(item("imgPackStyle")->property("source").toUrl(), QUrl());
}

TEST_F(LabelRequest, ATileAsksForTheLabelOfItsDrop)
{
    const auto reappearAt = [this](int station) {
        Settings::setPrintingStationId(station);
        open("ViewOnline");
        back();
    };
    finished(Masterdata::GetPrintingStationMasterdata());
    open("LabelRequestView");
    EXPECT_EQ(alert(), (Told{"Printing Station", "Please set the Printing Station in the Settings"}));
    EXPECT_FALSE(item("frameMaterial1")->isEnabled());

    reappearAt(1);
    EXPECT_FALSE(shows("frameMaterial3"));
    tap("D4");
    EXPECT_EQ(alert(), (Told{"Error Printing Label", "There is no pack job on this drop"}));

    reappearAt(2);
    EXPECT_FALSE(shows("D5"));
    waitUntil([this] { return item("frameMaterial2")->scale() == 1; }, "the end of the tap effect");
    picture("LabelRequest");
    tapTwice("frameMaterial3");
    EXPECT_EQ(printed(2), (QStringList{"D3", "D3"}));
}
