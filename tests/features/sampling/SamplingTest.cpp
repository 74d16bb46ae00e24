#include "database/Rows.h"
#include "features/sampling/BZSamplingViewModel.h"
#include "packhouse/areas/quality/Quality.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/Told.h"

#include <QJsonArray>
#include <QJsonObject>

namespace
{
constexpr auto submitPath = "/api/v4/QMSampling/SubmitSample";
const Told submitted{{}, "Sample request has been submitted successfully"};

struct Sampling : testing::Test {
    Sampling()
    {
        device.signIn("anna");
        start();
        vm->Masterdata_RefreshCommand();
        settle();
    }
    ~Sampling() override { EXPECT_FALSE(Dialogs::instance().current()); }

    /// As after a restart: only what the device has stored is left.
    void start()
    {
        Database::open(device.database.path);
        vm = std::make_shared<BZSamplingViewModel>();
        finished(vm->Load());
    }
    void settle()
    {
        ASSERT_TRUE(eventually([this] { return !vm->getIsBusy(); }));
    }
    Told told()
    {
        const Told alert = answerNext();
        settle();
        return alert;
    }

    BZDefectCounts &defects() { return *vm->getDefects(); }
    void count(int row, std::initializer_list<int> steps)
    {
        defects().setSelectedDefect(defects().getDefectCollection()[row]);
        for (const int step : steps)
            defects().DefectCount_ClickedCommand(step);
    }
    void fillIn()
    {
        vm->QCPin_CompletedCommand("QC2");
        settle();
        vm->setSelectedSampleType(vm->getSampleTypeCollection().first());
        vm->setSelectedRuleSet(vm->getRuleSetCollection().first());
        vm->setSelectedPackrun(vm->getPackrunCollection()[1]);
    }
    void saveOffline(int rotten)
    {
        setOnline(false);
        fillIn();
        count(0, {rotten});
        vm->SampleSaved_ClickedCommand();
        settle();
        setOnline(true);
    }
    QList<practice::QualitySamples::Sample> arrived()
    {
        return device.packhouse.data()->own<practice::QualitySamples>().byId.values();
    }

    PracticeDevice device;
    std::shared_ptr<BZSamplingViewModel> vm;
};
}

TEST_F(Sampling, ASampleIsSentAtOnceWithAllThatWasEntered)
{
    fillIn();
    vm->setSelectedFruitSize(vm->getFruitSizeCollection().first());
    vm->setComment("Wet");
    count(0, {5, 5, -1});
    count(2, {1});
    vm->SampleSaved_ClickedCommand();
    vm->SampleSaved_ClickedCommand();
    EXPECT_EQ(told(), submitted);

    ASSERT_EQ(arrived().size(), 1);
    const auto sample = arrived().first();
    const QJsonObject expected{{"sampleTypeId", 1}, {"sampleSize", 50}, {"growerId", 2}, {"packrunCode", "10021"},
        {"packrunBatchCode", "1"}, {"qualityControlUserId", 2}, {"notes", "Wet"}, {"sampleTypeRuleSetId", 11},
        {"appUserId", Settings::CurrentUser().Id}, {"fruitSizeId", 1}, {"fruitClassCode", ""}, {"palletCode", ""},
        {"appSampleRecordID", "0"}, {"qmSampleId", 1}, {"appName", "Quorvel"},
        {"graderId", "00000000-0000-4000-8000-000000000001"}};
    for (const QString &name : expected.keys())
        EXPECT_EQ(sample.details[name], expected[name]) << name.toStdString();
    ASSERT_EQ(sample.counts.size(), 2);
    EXPECT_EQ(sample.counts[0]["quantity"].toInt(), 9);
    EXPECT_EQ(sample.counts[1]["defectId"].toInt(), 3);

    EXPECT_FALSE(vm->getSelectedGrowerMA());
    EXPECT_EQ(defects().getTotalDefectCount(), 0);
    EXPECT_TRUE(vm->getSelectedRuleSet()) << "stays for the next sample";
    EXPECT_TRUE(vm->getSampleTransCollection().isEmpty());
    vm->setShowSent(true);
    EXPECT_EQ(vm->getSampleTransCollection().first().Result, QString("Defects recorded"));
    EXPECT_EQ(Rows<QMSampleItemTransaction>().where(&QMSampleItemTransaction::IsSent, true).count(), 2);
}

TEST_F(Sampling, OfflineSamplesSurviveARestartAndADownloadAndArriveOnce)
{
    saveOffline(1);
    vm->SampleSentAll_ClickedCommand(1);
    EXPECT_EQ(told(), submitted);
    saveOffline(5);
    saveOffline(10);
    start();
    device.packhouse.data()->fruitSizes << "99";
    vm->Masterdata_RefreshCommand();
    settle();
    EXPECT_EQ(vm->getFruitSizeCollection().last().FruitSizeCode, QString("99"));
    EXPECT_EQ(vm->getSampleTransCollection().size(), 2);

    for (const Fault &fault : {Fault::answer(200, R"({"errorMessage":"Closed"})"), Fault::storedThenHangUp()}) {
        device.packhouse.order(submitPath, fault);
        vm->SampleSentAll_ClickedCommand(BZSamplingViewModel::AllPending);
        EXPECT_NE(told(), submitted);
        EXPECT_EQ(vm->getSampleTransCollection().size(), 2);
    }
    vm->SampleSentAll_ClickedCommand(BZSamplingViewModel::AllPending);
    EXPECT_EQ(told(), submitted);
    EXPECT_TRUE(vm->getSampleTransCollection().isEmpty());
    QList<int> quantities;
    for (const auto &sample : arrived())
        for (const QJsonValue &count : sample.counts)
            quantities << count["quantity"].toInt();
    std::ranges::sort(quantities);
    EXPECT_EQ(quantities, (QList{1, 5, 10}));
}

TEST_F(Sampling, ASampleThatWasNotTakenIsPendingAndCannotBeStoredAgain)
{
    for (const Fault &fault : {Fault::answer(500), Fault::answer(200, "{}")}) {
        device.packhouse.order(submitPath, fault);
        fillIn();
        vm->SampleSaved_ClickedCommand();
        EXPECT_FALSE(told().message.isEmpty());
        vm->SampleSaved_ClickedCommand();
        EXPECT_EQ(told().message, QString("Please select Grower/Packrun"));
    }
    EXPECT_EQ(vm->getSampleTransCollection().size(), 2);
}

TEST_F(Sampling, ASampleAndItsCountsAreStoredAndDeletedTogether)
{
    saveOffline(1);
    saveOffline(5);
    vm->SampleDeleted_ClickedCommand(1);
    settle();
    EXPECT_EQ(vm->getSampleTransCollection().size(), 1);
    EXPECT_EQ(Rows<QMSampleItemTransaction>().first()->DefectQty, 5);

    Database::DropTable<QMSampleItemTransaction>();
    fillIn();
    count(0, {10});
    vm->SampleSaved_ClickedCommand();
    EXPECT_EQ(told().title, QString("Error"));
    EXPECT_EQ(defects().getTotalDefectCount(), 10) << "nothing was stored, so the form stays";
    vm->SampleDeleted_ClickedCommand(2);
    EXPECT_EQ(told().title, QString("Error"));
    EXPECT_EQ(Rows<QMSampleTransaction>().count(), 1);
}

TEST_F(Sampling, WhatIsMissingIsNamed)
{
    const auto refusal = [this] {
        vm->SampleSaved_ClickedCommand();
        return told().message;
    };
    fillIn();
    vm->setSampleQty("many");
    EXPECT_EQ(refusal(), QString("Please enter the Sample Size as a whole number"));
    vm->setSelectedGrader({});
    EXPECT_EQ(refusal(), QString("Please select Grader"));
    vm->setSelectedRuleSet({});
    EXPECT_EQ(refusal(), QString("Please select Rule Set"));
    vm->setSelectedSampleType({});
    EXPECT_EQ(refusal(), QString("Please select Sample Type"));
    vm->GrowerMA_ClickedCommand(true);
    EXPECT_EQ(refusal(), QString("Please select Grower/Packrun"));
    vm->QCPin_CompletedCommand("qc2");
    EXPECT_EQ(refusal(), QString("Please enter QCPin"));
    EXPECT_EQ(Rows<QMSampleTransaction>().count(), 0);
}

TEST_F(Sampling, CountsNeverFallBelowZeroAndOutliveADownload)
{
    fillIn();
    count(0, {1, 1, -5});
    count(1, {10});
    count(3, {5});
    EXPECT_EQ(defects().getTotalDefectCount(), 15);
    EXPECT_EQ(defects().getDefectAddedCollection().size(), 3);
    count(0, {-1});
    EXPECT_EQ(defects().getDefectAddedCollection().size(), 2);

    vm->Masterdata_RefreshCommand();
    settle();
    EXPECT_EQ(defects().getTotalDefectCount(), 15);
    EXPECT_EQ(defects().getDefectAddedCollection().first().DefectDescription, QString("Insect"));
    EXPECT_TRUE(vm->getSelectedGrowerMA());
}

TEST_F(Sampling, TheTypeDecidesHowFruitIsNamedAndSearchesNarrowTheLists)
{
    Rows<MasterdataQMSampleType>()
        .where(&MasterdataQMSampleType::SampleTypeId, 2)
        .set(&MasterdataQMSampleType::SystemDataProviderName, "virelo");
    start();
    ASSERT_EQ(vm->getSampleTypeCollection().size(), 2);
    fillIn();
    EXPECT_TRUE(vm->getShowPackrun());
    EXPECT_EQ(vm->getSelectedGrowerMA()->GrowerCode, QString("G102"));

    vm->setSearchByPackrun("1001");
    vm->Packrun_SearchedCommand();
    EXPECT_EQ(vm->getPackrunCollection().size(), 2);
    vm->setSearchByPackrunGrowerCode("G103");
    vm->Packrun_SearchedCommand();
    EXPECT_EQ(vm->getPackrunCollection().first().Packrun, QString("10031"));

    vm->setSelectedSampleType(vm->getSampleTypeCollection().last());
    EXPECT_TRUE(vm->getShowGrowerMA());
    EXPECT_FALSE(vm->getSelectedPackrun());
    EXPECT_EQ(vm->getSampleQty(), QString(""));
    vm->GrowerCode_SearchedCommand("102");
    EXPECT_EQ(vm->getGrowerMACollection().size(), 1);
    start();
    EXPECT_EQ(vm->getSelectedSampleType()->SampleTypeDescription, QString("Bin sample"));
}
