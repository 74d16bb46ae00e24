#include "RadidarYard.h"

#include "design/inputs/InputItem.h"
#include "features/radidar/ScanOutViewModel.h"
#include "support/OutOfReach.h"
#include "support/Rounds.h"

namespace
{
struct ScanOut : RadidarYard {
    ScanOut() { open(Tile::RadIdarOut); }

    QStringList listed()
    {
        QStringList sleeves;
        for (const QString &row : rows("gridSleeves"))
            sleeves << row.section(" | ", 1, 1).right(3);
        return sleeves;
    }
    QString counts()
    {
        return text("lblSleeveCount") + ", " + text("lblBudCount") + " buds, " + rows("lstKpins").join("; ");
    }
    using RadidarYard::type;
    QString type()
    {
        return ScanOutViewModel::getTransactionTypeCollection()[vm->property("SelectedTransactionType").toInt()];
    }
    QString kpin() { return item("cboKpin")->property("editText").toString().left(4); }
};
}

TEST_F(ScanOut, WhatCannotLeaveIsRefusedAndAddsNothing)
{
    scan("30000001");
    EXPECT_EQ(alert(), (Told{"Invalid Kpin", "Please select a Kpin to receive the sleeves first."}));
    choose("cboKpin", "3021 - Top Paddock (Gold)");
    const Told mismatch{"Variety mismatch", "Sleeve Variety RS does not match Kpin Variety GA."};
    const Told neither{"Invalid data", "The scanned/entered value is not a Sleeve nor a Bin number."};
    const std::pair<const char *, Told> refusals[] = {
        {"3999999999", {"Invalid data", "There is no bin or sleeve 3999999999"}},
        {"3000000001", {"Invalid sleeve 3000000001", "The sleeve has not been receipted into a Bin."}},
        {"3000000104", {"Invalid scan", "The Sleeve 3000000104 is not in store anymore."}},
        {"3000000601", mismatch},
        {"30000006", mismatch},
        {"30000004", {"Bin 30000004 is empty", "The are no sleeves in store in this bin."}},
    };
    for (const auto &[code, refusal] : refusals) {
        scan(code);
        EXPECT_EQ(alert(), refusal) << code;
    }
    EXPECT_TRUE(isUnused("300000001"));
    enter("txtItemScan", "300000001");
    EXPECT_EQ(alert(), neither);
    answerNext("BinOrSleeveDetail", "{}");
    scan("30000001");
    EXPECT_EQ(alert(), (Told{"Invalid data", Unconfirmed}));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"No Sleeves specified.", "Please scan a Bin or Sleeves before saving the Loadout"}));

    enter("txtItemScan", " 3000000701 "); // a third variety goes anywhere
    scan("30000001");
    EXPECT_EQ(alert().title, "Invalid scan in Sleeve-Scan mode");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Please enter the Collected By before saving the Loadout");
    EXPECT_EQ(listed(), QStringList{"701"});
    EXPECT_EQ(requests("SaveDispatch").size(), 0);
}

TEST_F(ScanOut, BinsAreCountedByTheirOwnBudsLockTheKpinAndLeaveOnlyOnYes)
{
    beginLoadout();
    scanAll({"30000001", "30000005"});
    EXPECT_EQ(listed(), (QStringList{"501", "103", "102", "101"}));
    EXPECT_EQ(counts(), "4, 115 buds, 3011 | 2; 3012 | 2");
    scan("3000000301");
    EXPECT_EQ(alert().title, "Invalid scan in Bin-Scan mode");
    choose("cboKpin", "3022 - Fern Gully (Red)");
    EXPECT_EQ(alert().title, "Change Kpin");
    EXPECT_EQ(kpin(), "3021");

    changeBook([](auto &book) { book.sleeve("3000000101").bin = "30000003"; });
    scan("30000003");
    EXPECT_EQ(listed(), (QStringList{"302", "301", "501", "103", "102", "101"}));

    scan("30000001");
    back();
    scan("30000001");
    alert("No");
    EXPECT_EQ(listed().size(), 6);
    scan("30000001");
    EXPECT_EQ(alert("Yes").message, "Would you like to remove ALL bin's sleeves from this Loadout?");
    EXPECT_EQ(counts(), "3, 90 buds, 3012 | 1; 3011 | 2");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 3 scanned sleeves.");
}

TEST_F(ScanOut, WithoutAKpinAnyIsTakenThatFitsTheList)
{
    choose("segTransactionType", "Cane Loss");
    scanAll({"30000001", "30000006"});
    choose("segTransactionType", "Loadout");
    for (const auto &[orchard, misfit] :
        {std::pair("3021 - Top Paddock (Gold)", "30000006"), {"3022 - Fern Gully (Red)", "30000001"}}) {
        choose("cboKpin", orchard);
        const Told refusal = alert();
        EXPECT_EQ(refusal.title, "Variety mismatch");
        EXPECT_TRUE(refusal.message.endsWith(misfit)) << qPrintable(refusal.message);
        EXPECT_EQ(kpin(), "");
    }
    scan("30000006");
    alert("Yes");
    beginLoadout();
    EXPECT_EQ(kpin(), "3021");
    EXPECT_EQ(listed().size(), 3);

    choose("segTransactionType", "Return");
    EXPECT_EQ(alert("No").message, "Not saved: 3 scanned sleeves.\n\nGo on with a Return without saving?");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Loadout successfully saved");
}

TEST_F(ScanOut, AHandheldNamesWhatIsBookedAndShowsEachScanArrive)
{
    shell.resize({480, 800});
    choose("segTransactionType", "Cane Loss");
    scan("3000000101");
    EXPECT_TRUE(shows("gridSleeves") && shows("Cane Loss"));
    tap("Cane Loss");
    choose("segTransactionType", "Loadout");
    choose("cboKpin", "3021 - Top Paddock (Gold)");
    scan("3000000103");
    EXPECT_TRUE(shows("gridSleeves") && shows("Loadout 3021"));
    EXPECT_FALSE(shows("segTransactionType"));
}

TEST_F(ScanOut, ASleeveThatWasTypedWithoutReturnIsSavedOnceWhateverIsScannedAfterIt)
{
    beginLoadout();
    type("txtItemScan", "3000000101");
    scanAll({"3000000102", "3000000103"});
    EXPECT_EQ(listed(), (QStringList{"103", "102", "101"}));
    tap("btnSave");
    EXPECT_EQ(alert().message, "Loadout successfully saved");
    EXPECT_EQ(book().count("30000001", "LO"), 4);

    beginLoadout();
    type("txtItemScan", "3000000301");
    scan("3000000301");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Loadout successfully saved");
}

TEST_F(ScanOut, AnEmptyListTakesAnotherKpinAndEitherKindOfScan)
{
    beginLoadout();
    scan("3000000101");
    choose("cboKpin", "3023 - Mill Farm (Green)");
    EXPECT_EQ(alert("No").title, "Change Kpin");
    EXPECT_EQ(kpin() + ": " + counts(), "3021: 1, 25 buds, 3011 | 1");
    choose("cboKpin", "3023 - Mill Farm (Green)");
    alert("Yes");
    EXPECT_EQ(counts() + text("txtCollectedBy"), "0, 0 buds, ");
    scan("30000007");
    scan("30000007");
    alert("Yes");

    choose("cboKpin", "3021 - Top Paddock (Gold)");
    scanAll({"3000000101", "3000000103", "3000000103"});
    EXPECT_EQ(alert("YES").title, "Sleeve already scanned.");
    EXPECT_EQ(counts(), "1, 25 buds, 3011 | 1");
    choose("cboKpin", "3023 - Mill Farm (Green)");
    alert();
    EXPECT_EQ(kpin(), "3021");
    scan("3000000101");
    alert("YES");
    choose("cboKpin", "3023 - Mill Farm (Green)");
    EXPECT_EQ(kpin(), "3023");
}

TEST_F(ScanOut, AfterAPartialSaveOnlyTheRefusedAreSentAgain)
{
    const Told notAll{"Save result.", "Not all sleeves were valid for the Loadout."};
    const auto set = [&](const char *sleeve, const char *status) {
        changeBook([&](auto &book) { book.sleeve(sleeve).status = status; });
    };
    beginLoadout();
    static_cast<InputItem *>(item("txtLoDate"))->enter(QVariant::fromValue(DateTime(2024, 3, 7)));
    scanAll({"3000000101", "3000000102", "3000000103"});
    set("3000000102", "CL");
    set("3000000103", "CL");

    answerNext("SaveDispatch", R"({"errorMessage":"Closed today"})");
    tap("btnSave");
    EXPECT_EQ(alert().message, notAll.message + "\nClosed today");
    hold("gridSleeves", 0); // has nothing to say yet
    tap("btnSave");
    EXPECT_EQ(alert(), notAll);
    EXPECT_TRUE(requests("SaveDispatch").last().json()["loadoutDateTime"].toString().startsWith("2024-03-07T"));
    scan("3000000301");
    picture("RadidarScanOut");
    hold("gridSleeves", 1);
    EXPECT_EQ(alert(), (Told{"Error Saving Loadout for sleeve 3000000103", "Sleeve 3000000103 is not in store"}));

    set("3000000103", "IS");
    tap("btnSave");
    EXPECT_EQ(alert(), notAll);
    EXPECT_EQ(sleevesIn(requests("SaveDispatch").last()), (QStringList{"3000000301", "3000000103", "3000000102"}));
    hold("gridSleeves", 1);
    EXPECT_EQ(alert(), (Told{"Sleeve 3000000103", "Successfuly saved."}));

    scan("3000000102");
    alert("YES");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Loadout successfully saved");
    EXPECT_EQ(requests("SaveDispatch").size(), 3);
    EXPECT_EQ(listed(), QStringList());
}

TEST_F(ScanOut, ASaveThatWasNeverSentIsNotSaidToBeMade)
{
    beginLoadout();
    scan("30000001");
    {
        const OutOfReach outOfReach;
        tap("btnSave");
        EXPECT_EQ(alert().message, "The server can't be reached: Connection refused");
    }
    tap("btnSave");
    EXPECT_EQ(alert().message, "Loadout successfully saved");
}

TEST_F(ScanOut, ASaveWhoseAnswerIsLostIsLookedUpBeforeAnythingElse)
{
    const auto loseAnswer = [&](const Fault &fault) {
        device.packhouse.order(radidar("SaveDispatch"), fault);
        tap("btnSave");
        EXPECT_TRUE(alert().message.startsWith("The " + type() + " may have been saved"));
    };
    beginLoadout();
    scanAll({"30000001", "30000005"});
    loseAnswer(Fault::storedThenHangUp());
    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::answer(500));
    tap("btnSave");
    EXPECT_TRUE(alert().message.startsWith("It is not known yet whether the Loadout was saved."));
    tap("btnSave");
    EXPECT_EQ(alert().message, "Loadout successfully saved");
    EXPECT_EQ(requests("SaveDispatch").size(), 1);

    choose("segTransactionType", "Return");
    scan("3000000101");
    loseAnswer(Fault::storedThenHangUp());
    scan("3000000102");
    EXPECT_EQ(notice(), "Return of 1 sleeve was saved.");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Return successfully saved");
    EXPECT_EQ(sleevesIn(requests("SaveDispatch").last()), QStringList{"3000000102"});

    choose("segTransactionType", "Cane Loss");
    scanAll({"3000000101", "3000000102"});
    loseAnswer(Fault::storedThenHangUp());
    choose("segTransactionType", "Loadout");
    EXPECT_EQ(notice(), "Cane Loss of 2 sleeves was saved.");
    EXPECT_EQ(listed(), QStringList());
}

namespace
{
/// Loads out two bins, and goes a way round before one of the steps.
struct ScanOutFaults : ScanOut {
    const practice::RadidarBook beginning = book();
    const std::function<void()> steps[4] = {
        [&] {
            if (item("cboKpin")->isEnabled())
                beginLoadout();
        },
        [&] { scan("30000001"); },
        [&] { scan("30000005"); },
        [&] { tap("btnSave"); },
    };
    const std::function<void()> waysRound[6] = {
        [&] { choose("segTransactionType", "Cane Loss"); },
        [&] {
            choose("segTransactionType", "Cane Loss");
            choose("segTransactionType", "Loadout");
        },
        [&] { choose("segTransactionType", "Return"); },
        [&] {
            choose("segTransactionType", "Return");
            if (Dialogs::instance().current())
                alert("Yes");
            choose("segTransactionType", "Loadout");
        },
        [&] { choose("cboKpin", "3023 - Mill Farm (Green)"); },
        [&] { choose("cboKpin", "3022 - Fern Gully (Red)"); },
    };

    /// Does what the page asks for until it tells of a success, which has to be true.
    void finish()
    {
        for (int press = 0; press < 9; ++press) {
            const QStringList sleeves = listed();
            const QString receiver = type() == "Loadout" ? kpin() : "";
            tap("btnSave");
            const Told answer = alert();
            if (answer.message == type() + " successfully saved") {
                const QString status = type() == "Loadout" ? "LO" : type() == "Return" ? "IS" : "CL";
                for (const QString &sleeve : sleeves) {
                    const auto booked = book().sleeve("3000000" + sleeve);
                    EXPECT_EQ(booked.status + booked.receiver, status + receiver) << qPrintable(sleeve);
                }
                return;
            }
            if (answer.title == "Invalid Kpin")
                choose("cboKpin", "3021 - Top Paddock (Gold)");
            else if (answer.title == "Invalid data.")
                enter("txtCollectedBy", "Jo");
            else if (answer.title == "No Sleeves specified.")
                scan(type() == "Return" ? "30000004" : "30000007");
            else
                EXPECT_TRUE(answer.message.contains("may have been saved")) << qPrintable(answer.message);
        }
        ADD_FAILURE() << "can't be finished";
    }
};
}

TEST_F(ScanOutFaults, WhateverIsChangedOnTheWayASaveSucceedsAndIsToldTruly)
{
    for (size_t way = 0; way < std::size(waysRound); ++way)
        for (size_t point = 0; point <= std::size(steps); ++point) {
            if (!isThorough() && (way + point) % 3)
                continue;
            SCOPED_TRACE(QString("way %1 before step %2").arg(way).arg(point).toStdString());
            changeBook([&](auto &book) { book = beginning; });
            goTo(Tile::RadIdarOut);
            device.packhouse.order(
                radidar("SaveDispatch"), (way + point) % 2 ? Fault::storedThenHangUp() : Fault::answer(500));
            for (size_t step = 0; step <= std::size(steps); ++step) {
                if (step == point && item("cboKpin")->isEnabled())
                    waysRound[way]();
                alerts();
                if (step < std::size(steps))
                    steps[step]();
                alerts();
            }
            finish();
        }
}

TEST_F(ScanOut, AReturnTakesOnlyWhatWasLoadedOut)
{
    choose("segTransactionType", "Return");
    scan("3000000103");
    EXPECT_EQ(alert().message, "The Sleeve 3000000103 is not loaded out.");
    scan("30000003");
    EXPECT_EQ(alert().message, "No Sleeve of the Bin 30000003 is loaded out.");
    scan("30000001");
    EXPECT_EQ(listed(), QStringList{"104"});
    answerNext("SaveDispatch", "{}");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Return successfully saved");
}

TEST_F(RadidarYard, OnlyOrchardsThatAreNoSourceReceiveAndAFailedDownloadIsTold)
{
    answerNext("GetAllOrchards", R"({"kPins":[{"kPin":"4","radidarStatus":"S"},{"kPin":"3","radidarStatus":""},
        {"kPin":"2","kPinName":"Smith","varietyDescription":"Gold"},{"kPin":"1","radidarStatus":"X"}]})");
    open(Tile::RadIdarOut);
    const auto *kpins = vm->property("Kpins").value<QAbstractItemModel *>();
    EXPECT_EQ(kpins->rowCount(), 3);
    choose("cboKpin", "2 - Smith (Gold)");

    answerNext("GetAllOrchards", R"({"errorMessage":"Not now"})");
    goTo(Tile::RadIdarOut);
    EXPECT_EQ(alert(), (Told{"Scan Out", "Not now"}));
    EXPECT_FALSE(vm->getIsBusy());
}
