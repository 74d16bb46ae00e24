#include "HastyOperator.h"

#include "support/Rounds.h"

namespace
{
/// Steps are written as HastyOperator.h tells.
struct Work {
    Tile tile;
    QStringList open;
    QString next; ///< what is to be opened after that
    QStringList goOn; ///< with what belongs to the next one, until it is booked
    QString question;
};

void PrintTo(const Work &work, std::ostream *out)
{
    PrintTo(work.tile, out);
}

using enum PermissionTypeEnum::Value;

const Work works[]{
    {{"rita", RadIdarIn}, {"30000002"}, "30000005", {"3000000002", "3000000003"}, "bin 30000002"},
    {{"anna", Loadouts}, {"401000015000100", "KR15 01 B 2"}, "401000015000200", {"00942123456715000002"},
        "envelope 150001 at R15/01/B/2"},
    {{"anna", CreatePalletBase},
        {"cmbPrinterGroup:Harbour Coolstore packhouse printers", "cmbSite:Harbour Coolstore",
            "cmbGrader:Grader of Harbour Coolstore", "cmbDrop:Drop 1", "19000001"},
        "19000002", {"19000000000001", "19000000000002"}, "pallet 19000001"},
    {{"anna", RollingRepack},
        {"cboReworkTeam:Harbour day team", "txtReferenceNo=4711", "14000003", "14000006", "14000003000001", "!btnSave"},
        "14000004", {"14000003000002", "14000003000003", "!btnSave"}, "pallet 14000006"},
    {{"anna", DeCube}, {"cboReworkTeam:Harbour day team", "txtReference=4711", "20000005", "20000006"}, "20000003",
        {"20000005000001", "20000005000002", "!btnSave"}, "pallet 20000006"},
    {{"olga", MovePacks}, {"cmbArticle:710001", "33000013", "33000012"}, "33000011",
        {"gridDespatchItems:10021", "txtPacksToAdd=1", "!btnAddPacks", "!btnSaveMove"}, "pallet 33000012"},
    {{"anna", PalletInternalHolds}, {"26000021"}, "26000020", {"gridInternalHolds:CLAIM:Add", "!btnSave"},
        "pallet 26000021"},
    {{"anna", PalletValidation},
        {"ddlProductionFacility:HILL - Hillside Packhouse", "cmbPrinterGroup:Hillside Packhouse packhouse printers",
            "txtReference=4711", "26000001"},
        "26000002", {"!imgPrinter"}, "pallet 26000001"},
    {{"anna", PalletTemperature}, {"ddlCoolstoreRoom:T31 - Precooler 31", "31000001"}, "31000002",
        {"txtInternal=1.8", "!btnAddPallet", "!btnSave", "!btnSendAll"}, "pallet 31000001"},
    {{"anna", PalletTransferOut}, {"ddlReceivingSite:HILL - Hillside Packhouse", "txtPalletCount=3", "!btnCreate"},
        "401HARB2701", {"27000001", "27000002"}, "transfer 2711"},
    {{"anna", PackMaintenance}, {"26000021"}, "26000022",
        {"gridGrowerLines:10021", "!chkCreate", "txtCreate=2", "!btnSave"}, "pallet 26000021"},
    {{"anna", Locations}, {"10000001"}, "10000002", {"KC1 B 2"}, "pallet 10000001"},
    {{"anna", MissionRequest}, {"!imgRefresh", "grdMission:320001", "32000001"}, "32000002", {"W-01", "C-3", "LB"},
        "pallet 32000001"},
    {{"rita", RadIdarBinLocation}, {"30000001", "R-S30", "W-B"}, "30000005", {"C-3", "L2"}, "bin 30000001"},
    {{"rita", RadIdarMoveSleeve}, {"3000000102", "30000005"}, "3000000103", {"!btnSave"}, "sleeve 3000000102"},
    {{"paul", BrenmoLocationsBufferReturn}, {"32000111"}, "32000112", {"R-BR2", "W-3", "C-5", "!btnReturnSave"},
        "item 32000111"},
};

using NextItem = testing::TestWithParam<Work>;

/// What has been booked after a missed label.
struct Outcome {
    bool hasBooked;
    QStringList questions;
};

Outcome goOnAfter(const Work &work, const QStringList &labels, bool agrees)
{
    RoundOf<HastyOperator> anna(work.tile, QSize(1280, 800));
    anna.openPage();
    anna.take(work.open + labels);
    const qsizetype before = anna.booked().size();
    if (!agrees)
        anna.disagree();
    try {
        anna.take(work.goOn);
    } catch (const ScreenFixture::StepFailed &) { // after a no there may be nothing to save
        if (agrees)
            throw;
    }
    return {anna.booked().size() > before, anna.told().filter("Go on with ")};
}
}

TEST_P(NextItem, LosesNothingToTheOneBeforeWhenItsLabelIsMissed)
{
    const Work &work = GetParam();
    const QString cut = work.next.chopped(1), ofCarton = "5901234123457";

    const Outcome denied = goOnAfter(work, {cut}, false);
    EXPECT_FALSE(denied.hasBooked);
    EXPECT_TRUE(denied.questions.value(0).contains("Go on with " + work.question + '?'))
        << denied.questions.join('\n').toStdString();

    const Outcome agreed = goOnAfter(work, {ofCarton}, true);
    EXPECT_TRUE(agreed.hasBooked);
    EXPECT_EQ(agreed.questions.size(), 1);

    const Outcome scannedAgain = goOnAfter(work, {cut, work.next}, true);
    EXPECT_EQ(scannedAgain.questions, QStringList());
}

INSTANTIATE_TEST_SUITE_P(On, NextItem, testing::ValuesIn(works), testing::PrintToStringParamName());
