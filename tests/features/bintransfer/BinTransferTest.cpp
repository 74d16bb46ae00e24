#include "core/async/NewDay.h"
#include "core/pages/Navigator.h"
#include "device/DeviceInfo.h"
#include "features/bintransfer/BinTransferViewModel.h"
#include "server/clients/BinTransferClient.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"
#include "support/InZone.h"
#include "support/Requests.h"
#include "support/RevokedTokens.h"

#include <QJsonArray>
#include <QJsonObject>
#include <QQuickItem>

namespace
{
constexpr auto sendPath = "/api/v4/BinTransfer/Send";
const Told saved{"Bin Transfer", "Save Successfully"};

struct BinTransfer : ScreenTest<BinTransferViewModel> {
    BinTransfer()
    {
        shell.resize({1280, 800});
        open(PermissionTypeEnum::BinTransfer);
    }

    void fillDocket(const QString &number, const QString &siteTo = "Hillside Packhouse")
    {
        choose("ddlSiteTo", siteTo);
        choose("ddlTruckingCompany", "Vale Haulage");
        scan(number);
    }
    QStringList receivingSites() const
    {
        QStringList codes;
        for (const MasterdataProductionFacility &site : vm->getReceivingSiteCollection())
            codes << site.Code;
        return codes;
    }
    QString siteOf(const QString &bin) { return device.packhouse.data()->fieldBin(bin)->site; }
    QList<QJsonValue> transfers() { return device.packhouse.data()->booked(sendPath); }
};
}

TEST_F(BinTransfer, TheNewestBinIsInSightAndDeletingLeavesTheListWhereItIs)
{
    shell.resize({800, 480});
    const auto seen = [this] { return item("dgBins")->property("view").toRectF(); };
    const auto isAtEnd = [&] { return seen().bottom() >= item("dgBins")->property("content").toSizeF().height(); };
    for (int bin = 1; bin <= 12; ++bin)
        scan(QString::number(2901000000 + bin));
    waitUntil([&] { return seen().top() > 0 && isAtEnd(); }, "the last bin in sight");

    swipe("dgBins", "2901000001", "Delete");
    waitUntil([&] { return rows("dgBins").size() == 11; });
    settle();
    EXPECT_EQ(seen().top(), 0);
}

TEST_F(BinTransfer, ASessionThatTheServerHasEndedCostsNoScans)
{
    fillDocket("290002");
    scan("2901000001");
    revokeTokens(device.packhouse);
    device.packhouse.data()->user("anna")->password = "pear";
    tap("btnSend");
    EXPECT_EQ(leaveQuestion().title, "Credential Expired: Please login again ");
    const QString told = readErrorPage(*this);
    EXPECT_TRUE(told.contains("Please log out then back in")) << told.toStdString();
    EXPECT_FALSE(told.contains("may have been")) << told.toStdString();
    EXPECT_EQ(rows("dgBins").size(), 1);

    device.packhouse.data()->user("anna")->password = "apple";
    Settings::setIsUnAuthorizedLogin(false);
    tap("btnSend");
    EXPECT_EQ(alert(), saved) << "with the password that the device remembers";
    EXPECT_EQ(transfers().size(), 1);
}

TEST_F(BinTransfer, ARefusedDocketIsCorrectedAndSent)
{
    fillDocket("290001");
    enter("txtNote", "Top row is wet");
    scan("290100001"); // misread
    alert("No");
    enter("txtBinNumber", "2901000001");
    for (const char *bin : {"9999000001", "2912000001", "2901000007", "2901000002"})
        scan(bin);
    tapTwice("btnSend");
    EXPECT_EQ(alert(), (Told{"Bin Transfer", "Docket 290001 has already been used."}));
    EXPECT_EQ(rows("dgBins"),
        (QStringList{"2901000001 | 2901 | Y", "9999000001 | 9999 | Bin does not exist.",
            "2912000001 | 2912 | Bin has been tipped.",
            "2901000007 | 2901 | Bin is not at the sending site: it is at Riverside Coolstore.",
            "2901000002 | 2901 | Y"}));
    picture("BinTransfer");

    const auto replacing = [](const QString &number) {
        return Told{
            "Bin Transfer", "Docket 290001 with 5 scanned bins isn't sent yet.\nIs " + number + " its right number?"};
    };
    sounds.clear();
    scan("290100008"); // a misread bin
    EXPECT_EQ(sounds.size(), 1) << "the operator looks at the truck";
    EXPECT_EQ(leaveQuestion(), replacing("290100008"));
    EXPECT_EQ(vm->getDocketNumber(), "290001");
    scan("2901000008");
    EXPECT_EQ(Dialogs::instance().current(), nullptr) << "a second question about the misread label";
    swipe("dgBins", "2901000008", "Delete");
    scan("290002");
    EXPECT_EQ(alert("Yes"), replacing("290002"));
    swipe("dgBins", "9999000001", "Delete");
    scan("2912000001");
    EXPECT_EQ(alert("Yes"), (Told{"Bin Already Scanned?", "Bin 2912000001: Do you want to remove it?"}));
    tap("btnSend");
    EXPECT_EQ(alert().message, QString("1 of 3 bins cannot be transferred."));
    EXPECT_EQ(siteOf("2901000001"), QString("HARB"));

    swipe("dgBins", "2901000007", "Delete");
    vm->setLoadDate(DateTime(2024, 3, 5));
    tapTwice("btnSend");
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(device.packhouse.requests(sendPath).size(), 3);
    EXPECT_EQ(transfers(),
        QList<QJsonValue>{(QJsonObject{{"docketNumber", "290002"}, {"sourceSiteID", 1},
            {"sourceSite", "Harbour Coolstore"}, {"destinationSiteID", 2}, {"destinationSite", "Hillside Packhouse"},
            {"truckCompanyID", 1}, {"truckCompany", "VALE"}, {"scanDate", "2024-03-05T00:00:00"}, {"binType", 0},
            {"transferType", 0}, {"note", "Top row is wet"}, {"binList", QJsonArray{"2901000001", "2901000002"}},
            {"appUserID", 1}, {"deviceName", DeviceInfo::current().name}, {"createXML", false}})});
    EXPECT_EQ(siteOf("2901000002"), QString("HILL"));

    EXPECT_EQ(vm->getNote(), QString(""));
    EXPECT_EQ(vm->getLoadDate().date(), DateTime::today());
    tap("btnSend");
    EXPECT_EQ(readErrorPage(*this),
        QString("Validation Failed..!!\nDocket Number is required\nSite To is required\nTruck Company is required\n"
                "Scanned Bin is required\n"));
}

TEST_F(BinTransfer, WhenTheNextDocketIsScannedBeforeSendEachBinGoesOnItsOwn)
{
    fillDocket("290002");
    scan("2901000001");
    scan("290003");
    scan("2901000002"); // under the question, whose answer is that this is the next truck
    alert("No");
    EXPECT_EQ(alert("No").message, "Go on with docket 290002?\n\n290003 was not used.");
    scan("2901000002");
    alert("No");
    tap("btnSend");
    EXPECT_EQ(alert(), saved);
    fillDocket("290003");
    scan("2901000002");
    tap("btnSend");
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(transfers()[0]["binList"], QJsonArray{"2901000001"});
    EXPECT_EQ(transfers()[1]["binList"], QJsonArray{"2901000002"});
}

TEST_F(BinTransfer, WhoGoesBackToTodayMeansTheNextDayToo)
{
    const InZone evening("WEST+12");
    NewDay::instance().look();
    vm->setLoadDate(DateTime::today().addDays(1));
    vm->setLoadDate(DateTime::today());
    const InZone morning("EAST-12");
    NewDay::instance().look();
    EXPECT_EQ(vm->getLoadDate().date(), DateTime::today());
}

TEST_F(BinTransfer, TheTypeShownIsTheTypeSent)
{
    EXPECT_TRUE(receivingSites().contains("HILL") && !receivingSites().contains("HARB"));
    choose("ddlSiteTo", "Hillside Packhouse");
    choose("rdoTransferType", "External");
    EXPECT_TRUE(receivingSites().contains("PORT") && !receivingSites().contains("HILL"));
    EXPECT_FALSE(vm->getSelectedSiteTo());
    fillDocket("290002", "Port Store");
    scan("2901000001");
    tap("btnSend");
    scan("2901000002");
    EXPECT_EQ(alerts(), (QList<Told>{{"Bin Transfer", "Port Store has been advised."}, saved}));
    EXPECT_EQ(transfers().last()["transferType"], 1);
    EXPECT_EQ(transfers().last()["createXML"], true);

    EXPECT_EQ(item("rdoTransferType")->property("selectedItem"), "Internal");
    fillDocket("290003");
    tap("btnSend");
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(transfers().last()["transferType"], 0);
    EXPECT_EQ(transfers().last()["binList"], QJsonArray{"2901000002"}) << "scanned under the alert about the first";
}

TEST_F(BinTransfer, ADocketIsOfTheDayOfItsFirstBinUnlessAnotherWasChosen)
{
    const InZone yesterday("WEST+12");
    tap("btnClear");
    const InZone today("EAST-12");
    fillDocket("290002");
    scan("2901000001");
    tap("btnSend");
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(vm->getSteps()->getCurrent(), 0) << "where a handheld asks for the next site and company";
    fillDocket("290003");
    vm->setLoadDate(DateTime(2024, 3, 5));
    scan("2901000002");
    tap("btnSend");
    EXPECT_EQ(alert(), saved);
    const auto dayOf = [this](int docket) { return transfers()[docket]["scanDate"].toString().left(10); };
    EXPECT_EQ(dayOf(0), QDate::currentDate().toString(Qt::ISODate));
    EXPECT_EQ(dayOf(1), "2024-03-05");
}

TEST_F(BinTransfer, AnotherSenderHasOtherReceivers)
{
    choose("ddlSiteFrom", "Hillside Packhouse");
    choose("ddlSiteTo", "Harbour Coolstore");
    choose("ddlSiteFrom", "Harbour Coolstore");
    EXPECT_FALSE(vm->getSelectedSiteTo());
    choose("ddlSiteTo", "Hillside Packhouse");
}

TEST_F(BinTransfer, ALoadoutWouldGoToAThirdParty)
{
    fillDocket("290002");
    scan("2901000001");
    vm->setSelectedTransferType(BinTransferViewModel::Loadout);
    EXPECT_FALSE(shows("ddlSiteTo"));
    choose("ddlThirdParty", "Juice Works");
    tap("btnSend");
    alert();
    EXPECT_EQ(device.packhouse.requests(sendPath).constLast().json()["destinationSite"], "Juice Works");
}

TEST_F(BinTransfer, AHandheldTakesScansOnEitherStep)
{
    shell.resize({480, 800});
    fillDocket("   ");
    scan("2901000001");
    EXPECT_TRUE(shows("dgBins")) << "what the scan has done";
    enter("txtBinNumber", "");
    enter("txtBinNumber", " 2901000002");
    scan("2901000003");
    scan("2901000001");
    EXPECT_EQ(alert(), (Told{"Bin Transfer", "Invalid Bin Number!"}));
    alert("No");
    EXPECT_EQ(rows("dgBins"), (QStringList{"2901000001 | 2901 | ", "2901000003 | 2901 | "}));
    EXPECT_EQ(item("dgBins")->property("summary"), "Bins Scanned: 2");
    EXPECT_EQ(vm->getBinNumber(), QString(""));
    picture("BinTransfer-bins");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 2 scanned bins.");
    tap("btnSend");
    EXPECT_EQ(readErrorPage(*this), QString("Validation Failed..!!\nDocket Number is required\n"));

    tap("btnClear");
    EXPECT_EQ(alert("No").message, "Not saved: 2 scanned bins.\n\nGo on with an empty docket without saving?");
    EXPECT_EQ(rows("dgBins").size(), 2);
    tap("btnClear");
    alert("Yes");
    EXPECT_TRUE(rows("dgBins").isEmpty());
    scan("2901000002");
    sounds.clear();
    scan("290100003");
    EXPECT_EQ(sounds.size(), 1) << "a misread bin, and now the number of a docket that had none";
    tap("btnPrev");
    EXPECT_TRUE(shows("Harbour Coolstore") && shows("Select Trucking Company"));
}

TEST_F(BinTransfer, OnlyAnEmptyErrorTextAccepts)
{
    fillDocket("290002");
    scan("2901000001");
    device.packhouse.order(sendPath, Fault::answer(200, R"({"isSuccess":true})"));
    tap("btnSend");
    EXPECT_EQ(alert(), (Told{"Bin Transfer", "The server did not confirm this."}));
    EXPECT_EQ(rows("dgBins").size(), 1);
}

TEST_F(BinTransfer, TheOperatorIsToldToWaitWhileTheListsAreOnTheirWay)
{
    back();
    device.packhouse.order("/api/v4/MasterdataBinReceipts", Fault::silence());
    finished(Navigator::instance().open("BinTransferSummary"));
    waitUntil([] { return !waitingRequests("/api/v4/MasterdataBinReceipts").isEmpty(); }, "the download");
    EXPECT_EQ(Dialogs::instance().busyText(), "Getting Masterdata, please wait...");
    timeOutRequests();
}

TEST_F(BinTransfer, TheStoredListsServeWhenThereIsNoDownload)
{
    back();
    for (const char *list : {"/api/v4/MasterdataBinReceipts", "/api/v4/Masterdata/MasterdataBinTransfer"})
        device.packhouse.order(list, Fault::answer(500));
    open(PermissionTypeEnum::BinTransfer);
    EXPECT_EQ(alert().title, QString("Bin Transfer"));
    fillDocket("290002");

    back();
    const qsizetype requests = device.packhouse.requests().size();
    DeviceState::instance().setReported(DeviceState::None);
    open(PermissionTypeEnum::BinTransfer);
    fillDocket("290002");
    EXPECT_EQ(device.packhouse.requests().size(), requests);
}

TEST(BinTransferClient, HasBinsValidatedForASite)
{
    PracticeDevice device;
    device.signIn("anna");
    const auto answer = finished(
        BinTransferClient().ValidateNSSBinsAsync({.BinList = {"2901000007", "2901000001"}, .ProductionFacilityID = 3}));
    ASSERT_EQ(answer.Info->BinScannedList.size(), 2);
    EXPECT_EQ(answer.Info->BinScannedList[0].Success, QString("Y"));
    EXPECT_NE(answer.Info->BinScannedList[1].Success, QString("Y"));
}

namespace
{
struct FaultyTransfer : BinTransfer {
    void job()
    {
        fillDocket("290002");
        scan("2901000001");
        tap("btnSend");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_TRUE(told.isEmpty());
        EXPECT_FALSE(readErrorPage(*this).isEmpty());
        EXPECT_EQ(rows("dgBins").size(), 1);
        tap("btnSend");
        EXPECT_EQ(alert().message, mishap.wasStored ? "Docket 290002 has already been used." : saved.message);
        EXPECT_EQ(transfers().size(), 1);
        EXPECT_EQ(siteOf("2901000001"), QString("HILL"));
    }
};
}

TEST(BinTransferFaults, TheDocketStaysAndIsBookedOnce)
{
    withEachFault<FaultyTransfer>();
}
