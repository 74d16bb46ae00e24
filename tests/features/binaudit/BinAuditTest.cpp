#include "core/async/NewDay.h"
#include "features/binaudit/BinAuditViewModel.h"
#include "support/EachFault.h"
#include "support/InZone.h"
#include "support/SecondDevice.h"
#include "support/TakeBack.h"

#include <QJsonArray>
#include <QJsonObject>
#include <QQuickItem>

namespace
{
constexpr auto summaryPath = "/api/v4/BinAudit/Summary";
constexpr auto sendPath = "/api/v4/BinAudit/Send";
constexpr auto grid = "grdBinAuditData";

struct BinAudit : ScreenTest<BinAuditViewModel> {
    BinAudit()
    {
        shell.resize({1280, 800});
        open(PermissionTypeEnum::BinAudit);
    }

    void search()
    {
        choose("ddlRoom", "B29");
        tap("btnSearch");
    }
    /// The grid's rows without their dates.
    QStringList lines()
    {
        QStringList all;
        for (const QString &row : rows(grid)) {
            QStringList cells = row.split(" | ");
            cells.removeAt(2);
            all << cells.join(' ').trimmed();
        }
        return all;
    }
    void count(const QString &lot, int actual)
    {
        swipe(grid, lot, "EDIT");
        type("txtActual", QString::number(actual));
        tapTwice("btnSave");
    }
    void countOnSecondDevice(int lot, int actual, const QString &temperature)
    {
        const QJsonObject line{{"row", "B292"}, {"yard", lot}, {"actual", actual}, {"temp", temperature},
            {"pickDate", practice::inDays(-3).startOfDay().toString(Qt::ISODate)}};
        SecondDevice(device.packhouse).post(sendPath, QJsonObject{{"binAudits", QJsonArray{line}}});
    }
    QByteArray lastSearch() { return device.packhouse.requests(summaryPath).constLast().query; }
    QList<QJsonValue> audits() { return device.packhouse.data()->booked(sendPath); }
};

const QStringList asTallied{"B29A 2902 4 0", "B292 2902 3 0", "B292 2903 2 0"};
}

TEST_F(BinAudit, LinesAreAddedEditedDeletedAndSent)
{
    search();
    EXPECT_EQ(lines(), asTallied) << "by lot, then by the day of picking";
    choose("ddlRow", "A");
    choose(grid, "B29A");
    tap("btnEdit");
    EXPECT_FALSE(item("btnSend")->isEnabled() || item("btnNew")->isEnabled());
    type("txtActual", "5");
    EXPECT_TRUE(isUnused("2902000003")) << "a bin is no count";
    swipe(grid, "2903", "EDIT");
    EXPECT_EQ(alert("No").message,
        "Not saved: the line that you are entering.\n\nGo on with the line of lot 2903 without saving?");
    type("txtTemp", "1.5");
    picture("BinAudit-line");
    tapTwice("btnSave");

    choose(grid, "3");
    choose("ddlRow", "NONE");
    tap("btnNew");
    enter("txtYard", "29045");
    enter("txtActual", "1");
    tap("btnSave");
    swipe(grid, "2903", "DELETE");
    EXPECT_EQ(lines(), (QStringList{"B292 2902 3 0", "B29A 2902 4 5 1.5", "B29 2904 0 1"}))
        << "neither New nor a swipe touches the selected line";
    picture("BinAudit");
    tap("btnSearch");
    EXPECT_EQ(
        alert("No").message, "Not saved: what you changed on the lines.\n\nGo on with a new search without saving?");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: what you changed on the lines.");

    tapTwice("btnSend");
    EXPECT_TRUE(lines().isEmpty());
    tap("btnSend");
    EXPECT_EQ(alert(), (Told{"Validation Failed", "There is nothing to send."}));
    ASSERT_EQ(device.packhouse.requests(sendPath).size(), 1);
    QJsonObject audit = audits().last().toObject();
    const QJsonArray sent = audit.take("binAudits").toArray();
    EXPECT_EQ(audit, (QJsonObject{{"roomCode", "B29"}, {"rowCode", ""}, {"siteCode", "HARB"}, {"appUserId", 1}}));
    ASSERT_EQ(sent.size(), 3);
    EXPECT_EQ(sent[1]["pickDate"], practice::inDays(-4).toString(Qt::ISODate) + "T00:00:00");
    EXPECT_TRUE(sent[2]["pickDate"].toString().startsWith(QDate::currentDate().toString(Qt::ISODate)));
    tap("btnSearch");
    EXPECT_EQ(lines().first(), QString("B29A 2902 4 5 1.5"));
}

TEST_F(BinAudit, AWholeRoomHasEveryCountInItsRowAfterwards)
{
    device.packhouse.data()->fieldBins << practice::FieldBin{
        .number = "2902000099", .lot = 2902, .place = {"B29", "A"}, .picked = practice::inDays(-3)};
    search();
    EXPECT_EQ(lines(), (QStringList{"B29A 2902 4 0", "B292 2902 3 0", "B29A 2902 1 0", "B292 2903 2 0"}))
        << "lot 2902 stands in both rows, picked on the same day";
    for (int count = 5; count < 9; ++count) { // a saved line goes to the end, so the first one is the next to count
        swipe(grid, lines().first().section(' ', 1, 1), "EDIT");
        type("txtActual", QString::number(count));
        tapTwice("btnSave");
    }
    choose("ddlRoom", "C1");
    tap("btnNew");
    EXPECT_EQ(alert(), (Told{"Validation Failed", "Please send the audit of room B29 first."}));
    tap("btnSearch"); // which reminds the operator
    alert("No");
    tapTwice("btnSend");
    EXPECT_EQ(audits().last()["roomCode"], "B29");
    search();
    EXPECT_EQ(lines(), (QStringList{"B29A 2902 4 5", "B292 2902 3 6", "B29A 2902 1 7", "B292 2903 2 8"}));
}

TEST_F(BinAudit, TwoWhoCountOneRoomLoseNoCount)
{
    search();
    countOnSecondDevice(2902, 3, "1.5");
    count("B29A", 4);
    tap("btnSend");
    search();
    EXPECT_EQ(lines(), (QStringList{"B29A 2902 4 4", "B292 2902 3 3 1.5", "B292 2903 2 0"}));

    count("2903", 2);
    countOnSecondDevice(2903, 1, "1.5");
    tap("btnSend");
    EXPECT_EQ(alert(),
        (Told{"Changed Meanwhile",
            "Another device has counted the same.\n\nLot 2903 in B292: 1 bin, 1.5 °C\n\n"
            "Please check your lines, and send again."}));
    EXPECT_EQ(lines().last(), QString("B292 2903 2 2 1.5"));
    tap("btnSend");
    search();
    EXPECT_EQ(lines().last(), QString("B292 2903 2 2 1.5"));
    swipe(grid, "2903", "DELETE");
    countOnSecondDevice(2903, 1, "1.5");
    tap("btnSend");
    EXPECT_TRUE(alert().message.contains("Lot 2903 in B292: 1 bin, 1.5 °C"));
    EXPECT_EQ(lines().last(), QString("B292 2903 2 1 1.5")) << "to be checked, too";
    swipe(grid, "2903", "DELETE");
    tap("btnSend");
    EXPECT_EQ(audits().last()["binAudits"].toArray().size(), 2) << "it was deleted knowingly";
    search();
    choose("ddlRoom", "C1");
    tap("btnNew");
    EXPECT_EQ(alert().message, "Please search room C1 first.");
}

TEST_F(BinAudit, ACountThatIsCorrectedAfterAnAuditWithoutAnAnswerIsBooked)
{
    search();
    for (const int wrong : {1, 3}) { // then 2 is what it was before
        count("2903", wrong);
        device.packhouse.order(sendPath, Fault::storedThenHangUp());
        tap("btnSend");
        EXPECT_TRUE(alert().message.contains("may have been done"));
        count("2903", 2);
        tap("btnSend");
        search();
        EXPECT_EQ(lines().last(), "B292 2903 2 2");
    }
    count("2903", 1);
    device.packhouse.order(sendPath, Fault::storedThenHangUp());
    tap("btnSend");
    alert();
    countOnSecondDevice(2903, 3, "");
    count("2903", 2);
    tap("btnSend");
    EXPECT_TRUE(alert().message.contains("Lot 2903 in B292: 3 bins"));
}

TEST_F(BinAudit, ATemperatureThatAnotherDeviceNotesAfterAnAuditWithoutAnAnswerStays)
{
    for (const int actual : {2, 1}) { // as it was sent, and as it was before
        countOnSecondDevice(2903, 1, "1.5");
        search();
        count("2903", 2);
        device.packhouse.order(sendPath, Fault::storedThenHangUp());
        tap("btnSend");
        alert();
        countOnSecondDevice(2903, 2, "3");
        count("2903", actual);
        tap("btnSend");
        search();
        EXPECT_EQ(lines().last(), QString("B292 2903 2 %1 3").arg(actual));
    }
}

TEST_F(BinAudit, AnOpenLineKeepsItsDayOverMidnight)
{
    const auto passMidnight = [this](const std::function<void()> &openLine) {
        const InZone evening("WEST+12");
        NewDay::instance().look();
        openLine();
        const DateTime today = DateTime::today();
        EXPECT_EQ(vm->getPickDate(), today);
        const InZone night("EAST-12");
        NewDay::instance().look();
        EXPECT_EQ(vm->getPickDate(), today);
        EXPECT_EQ(vm->unsavedWork(), "") << "nothing was typed";
        tap("btnCancel");
        EXPECT_EQ(vm->getPickDate(), DateTime::today());
    };
    passMidnight([this] {
        device.packhouse.data()->fieldBins << practice::FieldBin{
            .number = "2904000001", .lot = 2904, .place = {"B29", "A"}, .picked = QDate::currentDate()};
        search();
        swipe(grid, "2904", "EDIT");
    });
    passMidnight([this] { tap("btnNew"); });
}

TEST_F(BinAudit, ATemperatureIsNoNewsInAnotherLanguage)
{
    const auto restore = qScopeGuard([before = QLocale()] { QLocale::setDefault(before); });
    QLocale::setDefault(QLocale("de_DE"));
    for (const char *lot : {"2903", "B29A"}) {
        search();
        swipe(grid, lot, "EDIT");
        type("txtActual", "2");
        type("txtTemp", "5,5");
        tap("btnSave");
        tap("btnSend");
        EXPECT_EQ(audits().last()["binAudits"].toArray().last()["temp"], "5.5");
    }
    search();
    EXPECT_EQ(lines(), (QStringList{"B29A 2902 4 2 5,5", "B292 2902 3 0", "B292 2903 2 2 5,5"}));
}

TEST_F(BinAudit, ARowThatWasEmptyMayHaveBeenCountedMeanwhile)
{
    const QDate today = QDate::currentDate();
    choose("ddlRoom", "C1");
    choose("ddlRow", "A");
    tap("btnSearch");
    EXPECT_EQ(lines(), QStringList());
    tap("btnNew");
    enter("txtYard", "2981");
    enter("txtActual", "4");
    tap("btnSave");
    device.packhouse.data()->fieldBins << practice::FieldBin{
        .number = "2981000001", .lot = 2981, .place = {"C1", "A"}, .picked = today};
    const QJsonObject line{
        {"row", "C1A"}, {"yard", 2981}, {"actual", 3}, {"pickDate", today.startOfDay().toString(Qt::ISODate)}};
    SecondDevice(device.packhouse).post(sendPath, QJsonObject{{"binAudits", QJsonArray{line}}});
    tap("btnSend");
    EXPECT_TRUE(alert().message.contains("\n\nLot 2981 in C1A: 3 bins\n\n"));
    EXPECT_EQ(lines(), QStringList{"C1A 2981 1 4"});
}

TEST_F(BinAudit, LinesOfARoomThatWasNotSearchedAreSentAsItsOwn)
{
    choose("ddlRoom", "C1");
    tap("btnNew");
    enter("txtYard", "2981");
    enter("txtActual", "4");
    tap("btnSave");
    choose("ddlRoom", "B29");
    tap("btnSend");
    EXPECT_EQ(audits().last()["roomCode"], "C1");
    EXPECT_EQ(audits().last()["binAudits"][0]["row"], "C1");
    tap("btnNew");
    enter("txtYard", "2981");
    enter("txtActual", "4");
    tap("btnSave");
    tap("btnSend");
    EXPECT_EQ(audits().last()["binAudits"].toArray().size(), 1) << "nobody has counted the lots of B29";
}

TEST_F(BinAudit, SearchesTheRoomOrOneOfItsRows)
{
    tap("btnSearch");
    EXPECT_EQ(lastSearch(), "appUserId=1&siteCode=HARB&roomCode=&rowCode=NONE");
    EXPECT_EQ(alert(), (Told{"GetValidMaterials Error", "Please choose a room."}));
    tap("btnNew");
    EXPECT_EQ(alert(), (Told{"Validation Failed", "Room is required."}));
    EXPECT_LT(vm->getRoomCollection().indexIf([](const auto &room) { return room.RoomCode == "DOCK"; }), 0);

    search();
    EXPECT_TRUE(lastSearch().endsWith("roomCode=B29&rowCode=B29NONE"));
    takeBack(*this, "ddlRow");
    tap("btnSearch");
    EXPECT_TRUE(lastSearch().endsWith("roomCode=B29&rowCode=NONE"));
    QStringList offered;
    for (const MasterdataLocationRow &row : vm->getRowCollection())
        offered << row.RowCode;
    EXPECT_EQ(offered, (QStringList{"NONE", "10", "2", "A"}));
    choose("ddlRow", "A");
    swipe(grid, "2903", "EDIT");
    type("txtActual", "2");
    tap("btnSearch");
    EXPECT_EQ(alert().message, "Not saved: the line that you are entering.\n\nGo on with a new search without saving?");
    EXPECT_EQ(lines(), QStringList{"B29A 2902 4 0"});
    EXPECT_FALSE(item("btnSave")->isEnabled()) << "its line is gone";
    choose("ddlRoom", "YARD");
    EXPECT_EQ(vm->getSelectedRow()->RowCode, QString("NONE"));
    EXPECT_EQ(lines().size(), 1) << "until the next search";
}

TEST_F(BinAudit, AnEditThatFailsACheckOrIsCancelledLosesNoLine)
{
    shell.resize({480, 800});
    search();
    swipe(grid, "2903", "EDIT");
    for (const auto &[lot, why] : {std::pair{"0", "Bin Lot is required."}, {"999", "Valid Bin Lot is required."}}) {
        enter("txtYard", lot);
        tapTwice("btnSave");
        EXPECT_EQ(alert(), (Told{"Validation Failed", why}));
    }
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the line that you are entering.");
    tap("btnCancel");
    EXPECT_EQ(lines(), asTallied);

    choose(grid, "2903");
    tap("btnDelete");
    EXPECT_EQ(lines(), asTallied.first(2));
    EXPECT_FALSE(item("btnEdit")->isEnabled());
}

TEST_F(BinAudit, AnEditedLineMovesOnlyToAPlaceThatIsChosenMeanwhile)
{
    search();
    const auto placeAfter = [this](const std::function<void()> &choosing) {
        swipe(grid, "2903", "EDIT");
        choosing();
        tap("btnSave");
        return lines().constLast().section(' ', 0, 0);
    };
    choose("ddlRow", "10");
    EXPECT_EQ(placeAfter([] {}), QString("B292"));
    EXPECT_EQ(placeAfter([this] { choose("ddlRow", "A"); }), QString("B29A"));
    EXPECT_EQ(placeAfter([this] { vm->setSelectedRoom({}); }), QString("B29A"));
    EXPECT_EQ(placeAfter([this] {
        choose("ddlRoom", "YARD");
        vm->setSelectedRow({});
    }),
        QString("YARD"));
    EXPECT_EQ(lines().size(), 3);
}

TEST_F(BinAudit, AnAnswerWithoutAnErrorTextConfirmsNothing)
{
    search();
    device.packhouse.order(summaryPath, Fault::answer(200, "{}"));
    device.packhouse.order(sendPath, Fault::answer(200, "{}"));
    tap("btnSearch");
    EXPECT_EQ(alert(), (Told{"GetValidMaterials Error", "The server did not confirm this."}));
    tap("btnSend");
    EXPECT_EQ(alert(), (Told{"Bin Audit Send Data Error", "The server did not confirm this."}));
    EXPECT_EQ(lines(), asTallied);
}

TEST_F(BinAudit, AFailedDownloadIsToldAndTheStoredRoomsServe)
{
    back();
    device.packhouse.order(device.packhouse.requests().constLast().path, Fault::answer(500));
    open(PermissionTypeEnum::BinAudit);
    EXPECT_EQ(alert().title, QString("Bin Audit"));
    search();
    EXPECT_EQ(lines(), asTallied);
}

namespace
{
struct FaultyAudit : BinAudit {
    void job()
    {
        search();
        tap("btnSend");
    }
    void check(const Mishap &mishap)
    {
        if (audits().size() == 1 && told.isEmpty()) // the look before it is sent, which stops nothing
            return;
        const bool wasSending = mishap.path == sendPath;
        ASSERT_EQ(told.size(), 1);
        EXPECT_EQ(told.first().title, QString(wasSending ? "Bin Audit Send Data Error" : "GetValidMaterials Error"));
        if (!wasSending)
            tap("btnSearch");
        EXPECT_EQ(lines(), asTallied);
        tap("btnSend");
        EXPECT_TRUE(lines().isEmpty());
        ASSERT_FALSE(audits().isEmpty());
        EXPECT_EQ(audits().last()["binAudits"].toArray().size(), 3);
    }
};
}

TEST(BinAuditFaults, AFailureIsToldOnceAndLosesNoLine)
{
    withEachFault<FaultyAudit>();
}
