#include "RadidarYard.h"

#include "support/Requests.h"
#include "support/Seed.h"

#include <random>

using namespace std::chrono_literals;

TEST_F(RadidarYard, SleevesGoFromTheirLabelsThroughTheStoreAndOut)
{
    const QString one = "9300000001", two = "9300000002", three = "9300000003";
    open(Tile::RadidarPrinting);
    choose("cboMaterial", "Wood-Gold");
    choose("cboKpin", "3012 - River Flats ");
    type("txtLabelsToPrint", "3");
    tapTwice("btnPrint");
    EXPECT_EQ(alerts(), (QList<Told>{{"Label Print", "Successfully Printed 3 Label(s)"}}));
    EXPECT_EQ(printed(), (QStringList{one, two, three}));
    picture("RadidarPrint");

    goTo(Tile::RadIdarIn);
    tapTwice("btnNewBin");
    const QString bin = text("txtBin");
    EXPECT_EQ(requests("CreateBin").size(), 1);
    scanAll({one, "3000000001", two, three});
    picture("RadidarScanIn");
    scan("3000000001");
    EXPECT_EQ(alert("YES").title, "Sleeve already in a Bin");
    EXPECT_EQ(whereIs("3000000001"), " ");
    EXPECT_EQ(book().count(bin), 3);
    tapTwice("btnPrintCard");
    EXPECT_EQ(alerts(), (QList<Told>{{"Print bin card", "Bin card successfully printed."}}));
    EXPECT_EQ(printed().mid(3), QStringList{bin});

    goTo(Tile::RadIdarBinLocation);
    scanAll({bin, "R-S30", "W-B", "C-007"});
    picture("RadidarLocate");
    scan("L2");
    EXPECT_EQ(book().bin(bin).place.inWords(), "S30-B-7-2");

    goTo(Tile::RadIdarQuerry);
    scan(two);
    EXPECT_EQ(text("lblBinNumber") + ' ' + text("lblLocation"), bin + " S30-B-7-2");

    goTo(Tile::RadIdarMoveSleeve);
    scanAll({three, "30000001"});
    EXPECT_EQ(text("lblSourceBin"), bin);
    picture("RadidarMove");
    tapTwice("btnSave");
    EXPECT_EQ(alerts(), (QList<Told>{{"Move Sleeve", "Moved successfully"}}));
    EXPECT_EQ(whereIs(three), "30000001 IS");
    EXPECT_EQ(text("txtSleeveNo") + text("txtDestBinNo") + text("lblSourceBin"), "");

    goTo(Tile::RadIdarOut);
    beginLoadout();
    scan(bin);
    tapTwice("btnSave");
    EXPECT_EQ(alerts(), (QList<Told>{{"Save result.", "Loadout successfully saved"}}));
    EXPECT_EQ(book().count(bin, "LO"), 2);
    EXPECT_EQ(book().sleeve(one).receiver + book().sleeve(one).collectedBy, "3021JO BLOGGS");
    for (const auto &[type, status] : {std::pair("Return", " IS"), {"Cane Loss", " CL"}}) {
        choose("segTransactionType", type);
        scan(one);
        tap("btnSave");
        EXPECT_EQ(alert().message, type + QString(" successfully saved"));
        EXPECT_EQ(whereIs(one), bin + status);
        EXPECT_EQ(requests("SaveDispatch").last().json()["destinationKPinID"], -1);
    }
    EXPECT_EQ(whereIs(two), bin + " LO");

    goTo(Tile::RadidarPrinting);
    tap("chkReprint");
    scanAll({bin, three});
    picture("RadidarReprint");
    tapTwice("btnReprint");
    EXPECT_EQ(alerts(),
        (QList<Told>{{"Label Reprint", "Successfully Reprinted 1 Sleeve Label(s)"},
            {"Label Reprint", "Successfully Reprinted 1 Bin Label(s)"}}));
    EXPECT_EQ(printed().mid(4), (QStringList{three, bin}));
}

namespace
{
/// Sleeves are scanned in and out, moved and booked out at random, while one booking in three meets a fault.
struct RandomYard : RadidarYard {
    const QStringList bins{"30000001", "30000002", "30000005"};
    const QStringList sleeves{"3000000001", "3000000002", "3000000003", "3000000101", "3000000103", "3000000104"};
    std::minstd_rand random{printedSeed()};

    QString anyOf(const QStringList &all) { return all[qsizetype(random() % all.size())]; }

    /// Takes a step that makes one booking, and gives what the operator is told.
    QList<Told> risk(const char *operation, const std::function<void()> &step)
    {
        const Fault faults[] = {Fault::answer(500), Fault::answer(200, "<html>"), Fault::silence(),
            Fault::storedThenSilence(), Fault::storedThenHangUp(), Fault::cutShort(), Fault::slow(1ms)};
        const size_t drawn = random() % (3 * std::size(faults));
        const Fault fault = drawn < std::size(faults) ? faults[drawn] : Fault();
        const qsizetype before = requests(operation).size();
        device.packhouse.order(radidar(operation), fault);
        hurry(step);
        waitUntil([&] { return requests(operation).size() > before; }, operation);
        if (fault.delivery == Fault::Never)
            timeOutRequests(radidar(operation));
        settle();
        QList<Told> heard = alerts();
        if (const QString words = readErrorPage(*this); !words.isNull())
            heard.append({"Error page", words});
        EXPECT_EQ(requests(operation).size(), before + 1);
        EXPECT_LE(heard.size(), 1);
        EXPECT_FALSE(vm->getIsBusy());
        return heard;
    }

    void scanInOrOut()
    {
        const QString bin = anyOf(bins), sleeve = anyOf(sleeves);
        const bool isThere = whereIs(sleeve) == bin + " IS";
        goTo(Tile::RadIdarIn);
        scan(bin);
        if (isThere)
            scan(sleeve);
        const QList<Told> heard = isThere ? risk("RemoveSleeveFromBin", [&] { alert("YES"); })
                                          : risk("AddSleeveToBin", [&] { scan(sleeve); });
        if (!heard.isEmpty())
            return;
        EXPECT_EQ(whereIs(sleeve), isThere ? " " : bin + " IS");
        EXPECT_EQ(text("lblSleeveCount").toInt(), book().count(bin));
    }

    void move()
    {
        const QString bin = anyOf(bins), sleeve = anyOf(sleeves);
        goTo(Tile::RadIdarMoveSleeve);
        scanAll({sleeve, bin});
        if (risk("MoveSleeve", [&] { tap("btnSave"); }).value(0).message == "Moved successfully")
            EXPECT_EQ(whereIs(sleeve), bin + " IS");
        else
            EXPECT_EQ(text("txtSleeveNo"), sleeve);
    }

    /// Somebody else books one of the listed sleeves first. Save is pressed until the list is done, or three times.
    void bookOut()
    {
        const QString type = anyOf({"Loadout", "Loadout", "Return", "Return", "Cane Loss"});
        const QString status = type == "Return" ? "IS" : type == "Loadout" ? "LO" : "CL";
        goTo(Tile::RadIdarOut);
        choose("segTransactionType", type);
        if (type == "Loadout")
            beginLoadout();
        for (int i = 0; i < 2; ++i) {
            scan(type == "Cane Loss" ? anyOf(sleeves) : anyOf(bins));
            alerts();
        }
        QStringList listed;
        for (const QString &row : rows("gridSleeves"))
            listed << row.section(" | ", 1, 1);
        if (!listed.isEmpty() && random() % 2)
            changeBook([&](auto &book) { book.sleeve(listed.first()).status = status; });

        QStringList due = listed;
        for (int press = 0; press < 3 && !due.isEmpty(); ++press) {
            QStringList refusable = due;
            refusable.removeIf([&](const QString &sleeve) { return book().sleeve(sleeve).status != status; });
            const QString heard = risk("SaveDispatch", [&] { tap("btnSave"); }).value(0).message;
            ASSERT_EQ(sleevesIn(requests("SaveDispatch").last()), due);
            if (heard.contains("may have been saved")) {
                due.removeIf([&](const QString &sleeve) { return book().sleeve(sleeve).status == status; });
                if (due.isEmpty()) {
                    tap("btnSave");
                    EXPECT_EQ(alert().message, type + " successfully saved");
                }
                continue;
            }
            due = refusable;
            EXPECT_EQ(heard.endsWith("successfully saved"), due.isEmpty());
            for (const QString &sleeve : listed)
                EXPECT_EQ(book().sleeve(sleeve).status, status);
        }
    }

    /// As the enquiry counts them, against what the journal says was scanned in.
    void checkCounts()
    {
        goTo(Tile::RadIdarQuerry);
        int counted = 0;
        for (const QString &bin : bins) {
            scan(bin);
            for (const QString &row : rows("grdKPinCount"))
                for (const QString &figure : row.split(" | ").mid(1, 3))
                    counted += figure.toInt();
        }
        constexpr int atFirst = 6;
        const auto data = device.packhouse.data();
        EXPECT_EQ(counted,
            atFirst + data->booked(radidar("AddSleeveToBin")).size()
                - data->booked(radidar("RemoveSleeveFromBin")).size());
    }
};
}

TEST(RadidarFaults, WhatTheOperatorIsToldIsInTheBooksAndNoSleeveKnownAsTakenIsSentAgain)
{
    for (int round = 0; round < (isThorough() ? 20 : 1); ++round) {
        RoundOf<RandomYard> yard;
        yard.open(PermissionTypeEnum::RadIdarQuerry);
        for (int job = 0; job < 36 && !testing::Test::HasFailure(); ++job) {
            constexpr void (RandomYard::*jobs[])()
                = {&RandomYard::scanInOrOut, &RandomYard::move, &RandomYard::bookOut};
            (yard.*jobs[yard.random() % std::size(jobs)])();
        }
        yard.checkCounts();
    }
}
