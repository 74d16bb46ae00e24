#include "ConditionCheckPage.h"
#include "support/OutOfReach.h"
#include "support/Requests.h"
#include "support/Seed.h"

#include <QRandomGenerator>

using namespace std::chrono_literals;

namespace
{
struct FaultyCheck : ConditionCheck {
    void job()
    {
        scan("22000001");
        passForADonor();
        scan("22000011");
        choose(donorLines, "10021");
        tap("btnSave");
        alert();
    }
    void check(const Mishap &mishap)
    {
        ASSERT_FALSE(told.isEmpty()) << "the checker is told";
        if (told == QList{saved("G101")})
            return;
        if (mishap.path != savePath) {
            EXPECT_FALSE(vm->getIsSaveEnabled());
            tap("btnCancel");
            if (Dialogs::instance().current())
                alert();
            job();
        } else {
            EXPECT_EQ(rows(lines), QStringList{"10011 | 12 | 0 | "});
            tap("btnSave");
            alert();
        }
        EXPECT_EQ(told.last(), saved("G101"));
        expectLastCheck({{"palletNumber", "22000001"}, {"donorPallet", "22000011"}, {"sampleSize", "100"}});
        EXPECT_EQ(checks().last()["defectsFound"][0]["qty"].toInt(), 10);
    }
};

/// A checker who doesn't wait for the server. They work the view model, which is faster than any finger: a busy message
/// can't hold them back.
struct HastyCheckFaults : ConditionCheck {
    /// A line as the checker knows it.
    using Place = std::pair<QString, QString>;

    void step()
    {
        const QStringList pallets{"22000001", "22000003", "22000011", "22000012", "14000002", "14000011"};
        const Place shown = selected();
        switch (random.bounded(12)) {
        case 0:
            vm->HandleScan(pallets[random.bounded(pallets.size())]);
            return;
        case 1:
            return vm->SourceGrowerLineSelected(anyOf(vm->getSourceGrowerLines()));
        case 2:
        case 3:
            pressed << std::pair(shown, QString("True"));
            return vm->CheckIfDonorRequired();
        case 4:
            pressed << std::pair(shown, QString("False"));
            return vm->FailPallet();
        case 5:
        case 6:
            if (!vm->getIsDonorPalletEnabled())
                return;
            if (CCKGrowerLine *line = anyOf(vm->getDonorGrowerLines())) {
                donors << std::pair(shown, Place{vm->getDestPalletNumber(), line->Packrun});
                return vm->DonorLineSelected(line);
            }
            vm->HandleScan(pallets[random.bounded(pallets.size())]);
            return;
        case 7:
            vm->HandleScan(vm->getDestPalletNumber() + "00000" + QString::number(random.bounded(1, 9)));
            return;
        case 8:
            return vm->getDefects()->AdjustDefectQuantity(10);
        default:
            return vm->Save();
        }
    }

    /// Lets some answers come, and agrees to most questions.
    void carryOn()
    {
        const bool waits = random.bounded(3) > 0;
        waitUntil([&] {
            if (DialogRequest *request = Dialogs::instance().current())
                random.bounded(4) > 0 ? request->confirm() : request->cancel();
            return !waits || !vm->getIsBusy();
        });
        SampleChoices &sample = *vm->getSample();
        sample.setSampleSizeFilter(sample.getFilteredSampleSizes().first());
        sample.setDefectGroupFilter(sample.getFilteredDefectGroups().first());
        sample.setDefectFilter(sample.getFilteredDefects().first());
    }

    void expectOfOneLine(const QJsonValue &header)
    {
        const Place line{header["palletNumber"].toString(), header["packrunCode"].toString()};
        const Place donor{header["donorPallet"].toString(), header["donorPackrunCode"].toString()};
        const QString result = header["resultIsPass"].toString();
        EXPECT_TRUE(device.packhouse.data()->pallet(line.first)->line(line.second));
        EXPECT_TRUE(pressed.contains(std::pair(line, result)));
        if (result == "True" && !(donor.first + header["donorPacks"].toString()).isEmpty())
            EXPECT_TRUE(donors.contains(std::pair(line, donor)));
    }

    Place selected() const
    {
        const CCKGrowerLine *line = vm->getSelectedPalletGrowerLine();
        return {vm->getSourcePalletNumber(), line ? line->Packrun : ""};
    }
    CCKGrowerLine *anyOf(const ObservableList<std::shared_ptr<CCKGrowerLine>> &rows)
    {
        return rows.isEmpty() ? nullptr : rows[random.bounded(rows.size())].get();
    }

    QRandomGenerator random;
    QList<std::pair<Place, QString>> pressed;
    QList<std::pair<Place, Place>> donors;
};
}

TEST(ConditionCheckFaults, AFailureIsToldAndTheCheckCanBeSavedAfterIt)
{
    withEachFault<FaultyCheck>();
}

TEST_F(ConditionCheck, ACheckWhoseAnswerWasLostIsBookedOnce)
{
    const auto fail = [&](const QString &line) {
        choose(lines, line);
        choose("cmbSampleSize", "50");
        tap("btnFail");
        device.packhouse.order(savePath, Fault::storedThenHangUp());
    };
    scan("22000003");
    fail("10011");
    tap("btnSave");
    EXPECT_EQ(alert(), saved("G101"));

    const std::pair<QString, std::function<void()>> corrections[] = {
        {"", {}},
        {"22000002", [this] { count("Inside", "Rot", {"btnPlus1"}); }},
        {"22000011", [this] { choose("cmbSampleSize", "100"); }},
    };
    for (const auto &[pallet, correct] : corrections) {
        if (correct)
            scan(pallet);
        fail("10021");
        for (int look = 0; look < 2; ++look) // before the request, and after it
            device.packhouse.order("/api/v4/Enquiry/PalletData", Fault::answer(500));
        tap("btnSave");
        EXPECT_TRUE(alert().message.contains("may have been done"));
        if (correct) {
            correct();
            tap("btnFail");
        }
        tap("btnSave");
        const QString message = alert().message;
        EXPECT_TRUE(message.startsWith(saved("G102").message));
        EXPECT_EQ(message.contains("What was changed since is not part of it."), bool(correct));
    }
    EXPECT_EQ(checks().size(), 4);
}

TEST_F(ConditionCheck, ACheckThatWasNeverSentIsSavedAlsoWhenAnotherCheckerHasTheSameResult)
{
    scan("22000003");
    choose(lines, "10011");
    choose("cmbSampleSize", "50");
    tap("btnFail");
    {
        const OutOfReach outOfReach;
        tap("btnSave");
        alert();
    }
    device.packhouse.data()->pallet("22000003")->line("10011")->checkStatus = "F";
    tap("btnSave");
    EXPECT_EQ(alert(), saved("G101"));
    EXPECT_EQ(checks().size(), 1);
}

TEST_F(ConditionCheck, OtherLinesPassOnlyWhenTheCheckThatWasBookedPassesThem)
{
    const std::tuple<QString, QStringList, QStringList> answers[] = {
        {"22000011", {"No", "Yes"}, {"10021 | 8 | 0 | P", "10041 | 4 | 0 | "}},
        {"22000003", {"Yes"}, {}}, // the second time none is left to be asked about
    };
    for (const auto &[pallet, passesAll, left] : answers) {
        scan(pallet);
        choose(lines, "10021");
        choose("cmbSampleSize", "50");
        tap("btnPass");
        device.packhouse.order(savePath, Fault::storedThenHangUp());
        for (int look = 0; look < 2; ++look)
            device.packhouse.order("/api/v4/Enquiry/PalletData", Fault::answer(500));
        tap("btnSave");
        alert(passesAll.first());
        alert();
        tap("btnSave");
        if (passesAll.size() > 1)
            alert(passesAll.last());
        const QString message = alert().message;
        EXPECT_TRUE(message.startsWith(saved("G102").message));
        EXPECT_EQ(message.contains("What was changed since is not part of it."), passesAll.size() > 1);
        EXPECT_EQ(rows(lines), left);
    }
    EXPECT_EQ(checks().size(), 2);
}

TEST_F(ConditionCheck, AResultThatIsCorrectedAfterASaveThatNeverArrivedIsBooked)
{
    scan("22000003");
    choose(lines, "10021");
    choose("cmbSampleSize", "50");
    tap("btnPass");
    device.packhouse.order(savePath, Fault::answer(502));
    tap("btnSave");
    alert("Yes");
    alert();
    device.packhouse.data()->pallet("22000003")->line("10021")->checkStatus = "F";
    tap("btnFail");
    tap("btnSave");
    EXPECT_EQ(alert(), saved("G102"));
    EXPECT_EQ(checks().size(), 1);
}

TEST_F(ConditionCheck, ALineThatHadThisResultBeforeIsNotCheckedTwiceUnasked)
{
    device.packhouse.data()->pallet("22000001")->line("10011")->checkStatus = "F";
    scan("22000001");
    choose("cmbSampleSize", "50");
    tap("btnFail");
    for (const Fault &fault : {Fault::answer(502), Fault::storedThenHangUp()}) {
        device.packhouse.order(savePath, fault);
        tap("btnSave");
        EXPECT_EQ(alert().title, "Save Error");
    }
    tap("btnSave");
    EXPECT_TRUE(alert("No").message.startsWith("This grower line was checked in the last three days"));
    EXPECT_EQ(checks().size(), 1);
}

TEST_F(HastyCheckFaults, NothingOfOneLineIsSentWithAnother)
{
    const quint32 seed = printedSeed();
    random.seed(seed);
    for (const char *path : {"/api/v4/Enquiry/PalletData", mayCheckPath, donorPath, savePath})
        for (int request = 0; request < 10; ++request)
            device.packhouse.order(path, Fault::slow(1ms));

    qsizetype seen = 0;
    for (int steps = 0; seen < (isThorough() ? 200 : 15); ++steps) {
        ASSERT_LT(steps, 20000) << "hardly anything can be saved";
        step();
        carryOn();
        // What was pressed counts for one save only.
        for (const auto sent = device.packhouse.requests(savePath); seen < sent.size() && !vm->getIsBusy(); ++seen) {
            expectOfOneLine(sent[seen].json()["header"]);
            if (seen + 1 == sent.size() && !vm->getIsLineOpen()) {
                pressed.clear();
                donors.clear();
            }
        }
    }
}

TEST_F(ConditionCheck, ThePageCanBeLeftWhileTheServerIsSlow)
{
    scan("22000001");
    choose("cmbSampleSize", "50");
    device.packhouse.order(donorPath, Fault::slow(10ms));
    hurry([&] {
        tap("btnPass");
        back();
    });
    waitUntil([this] { return !vm; }, "the end of the view model");
}

TEST_F(ConditionCheck, OpensWithTheListsThatItHasWhileTheServerIsSilent)
{
    back();
    const QString lists = "/api/v4/Masterdata/MasterdataConditionChecking";
    device.packhouse.order(lists, Fault::silence());
    hurry([&] {
        open(PermissionTypeEnum::ConditionCheck);
        waitUntil([this] { return shows("cboSampleTeam"); }, "the page");
        EXPECT_TRUE(shows("Early shift"));
    });
    timeOutRequests();
}
