#include "RadidarYard.h"

#include "design/inputs/InputItem.h"
#include "features/radidar/PrintingViewModel.h"

namespace
{
struct RadidarPrinting : RadidarYard {
    void begin(const QVariantMap &arguments = {}) { open("RadidarPrintingView", arguments); }
    QStringList offered()
    {
        QStringList codes;
        for (const MasterdataKPIN &kpin : static_cast<PrintingViewModel *>(vm.get())->getFilteredKpins())
            codes << kpin.Code;
        return codes;
    }
    QString print()
    {
        tap("btnPrint");
        return alert().message;
    }
};
}

TEST_F(RadidarPrinting, TheOrchardsFollowTheMaterialAndAllThreeChoicesAreNeeded)
{
    changeBook([](auto &book) { book.materials << practice::RadidarBook::Wood{"730004", "Anything"}; });
    begin();
    EXPECT_EQ(print(), "Material Number is required.");
    choose("cboKpin", "3011 - Sunny Ridge ");
    choose("cboMaterial", "Wood-Gold");
    EXPECT_EQ(offered(), (QStringList{"3011", "3012"}));
    EXPECT_EQ(text("lblRegion"), "North Coast");
    choose("cboMaterial", "Wood-Red");
    EXPECT_EQ(text("lblRegion") + text("lblDestination"), "");
    EXPECT_EQ(print(), "Kpin is required.");

    choose("cboMaterial", "Anything");
    choose("cboKpin", "3014 - Long Acre ");
    EXPECT_EQ(text("lblDestination"), "");
    choose("cboKpin", "3013 - Stony Creek ");
    EXPECT_EQ(text("lblDestination"), "RVH");
    for (const char *quantity : {"0", "-2"}) {
        enter("txtLabelsToPrint", quantity);
        EXPECT_EQ(print(), "Label Qty is required.");
    }

    enter("txtLabelsToPrint", "2");
    static_cast<InputItem *>(item("txtHarvestDate"))->enter(QVariant::fromValue(DateTime(2024, 3, 7)));
    EXPECT_EQ(text("txtHarvestDate"), "07/Mar/2024");
    answerNext("PrintSleeveLabel", R"({"result":false})");
    EXPECT_EQ(print(), "Successfully Printed 2 Label(s)");
    ASSERT_EQ(requests("PrintSleeveLabel").size(), 1);
    EXPECT_EQ(requests("PrintSleeveLabel").first().body,
        R"({"kpin":"3013","materialNumber":"730004","harvestDate":"2024-03-07T00:00:00","labelQty":2,)"
        R"("radidarDestination":"PF"})");
}

TEST_F(RadidarPrinting, AnOrchardThatThePageIsOpenedWithIsChosenAndSeenWhateverTheMaterial)
{
    begin({{"Material", "Wood-Red"}, {"KPIN", "3011"}});
    EXPECT_EQ(offered(), QStringList{"3013"});
    EXPECT_EQ(text("lblDestination"), "New Zealand");
    EXPECT_TRUE(shows("3011 - Sunny Ridge "));
}

TEST_F(RadidarPrinting, WithoutOrchardsItStillOpensWithItsMaterials)
{
    answerNext("GetAllOrchards", R"({"errorMessage":"Not now"})");
    launch(nullptr, []() -> QCoro::Task<> { co_await Navigator::instance().open("RadidarPrintingView"); });
    EXPECT_EQ(alert(), (Told{"Print/Reprint", "Not now"}));
    choose("cboMaterial", "Wood-Red");
    EXPECT_EQ(print(), "Kpin is required.");
}

TEST_F(RadidarPrinting, TheReprintListTakesWhatTheServerKnows)
{
    begin();
    scanAll({"3000000101", "30000001"}); // in either mode
    tap("chkReprint");
    EXPECT_FALSE(shows("btnPrint") && item("btnPrint")->isEnabled());
    scan("");
    scan("300000001");
    EXPECT_EQ(alert(), (Told{"Label Print", "Invalid Sleeve/Bin scanned/entered."}));
    enter("txtLabelsToReprint", "3999999x");
    EXPECT_EQ(alert(), (Told{"Label Print", "There is no bin or sleeve 3999999X"}));
    hurry([&] { scanAll({"30000001", "3000000001", "3000000001"}); });
    EXPECT_EQ(alert("NO").title, "Sleeve already scanned.");
    scan("3000000101");
    alert("YES");
    EXPECT_EQ(rows("gridSleeves"), (QStringList{"30000001", "30000001", "3000000001"}));
    hold("gridSleeves", 0);
    EXPECT_EQ(rows("gridSleeves"), (QStringList{"30000001", "3000000001"}));

    tap("btnClear");
    EXPECT_EQ(item("txtLabelsToReprint")->property("typed"), "");
    tap("btnReprint");
    EXPECT_EQ(alert().message, "Sleeves To Reprint Qty is required.");
}

TEST_F(RadidarPrinting, AHandheldTurnsToTheListThatTakesTheScan)
{
    begin();
    shell.resize({480, 800});
    EXPECT_TRUE(shows("btnPrint"));
    scan("3000000101");
    EXPECT_EQ(rows("gridSleeves"), QStringList{"3000000101"});
}

TEST_F(RadidarPrinting, RefusedSleevesDontStopTheBinsAndARefusedBinStopsThoseAfterIt)
{
    begin();
    tap("chkReprint");
    scanAll({"30000001", "3000000101", "30000002", "30000003"});
    answerNext("ReprintSleeveLabels", R"({"errorMessage":"No ribbon"})");
    device.packhouse.order(radidar("PrintRadidarBinLabel"), Fault());
    answerNext("PrintRadidarBinLabel", R"({"printResponseResult":false})");
    tap("btnReprint");
    EXPECT_EQ(alerts(), (QList<Told>{{"Reprint", "No ribbon"}, {"Reprint", Unconfirmed}}));
    EXPECT_EQ(printed(), QStringList{"30000001"});
    EXPECT_EQ(rows("gridSleeves").size(), 4);
}
