#include "RadidarYard.h"

#include "design/inputs/InputItem.h"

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
    EXPECT_EQ(alert("Keep").message, "3 scanned sleeves will be lost.");

    choose("segTransactionType", "Cane Loss");
    EXPECT_EQ(kpin(), "");
    EXPECT_EQ(listed().size(), 3);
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

TEST_F(ScanOut, AReturnTakesOnlyWhatWasLoadedOut)
{
    choose("segTransactionType", "Return");
    scan("3000000103");
    EXPECT_EQ(alert().message, "The Sleeve 3000000103 is not loaded out.");
    scan("30000003");
    EXPECT_EQ(alert().title, "Bin 30000003 is empty");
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
