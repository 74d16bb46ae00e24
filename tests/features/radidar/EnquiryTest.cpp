#include "RadidarYard.h"

#include "features/radidar/RadidarBinEnquiryViewModel.h"

using namespace std::chrono_literals;

namespace
{
struct RadidarEnquiry : RadidarYard {
    RadidarEnquiry() { open(Tile::RadIdarQuerry); }
};

struct MoveSleeve : RadidarYard {
    MoveSleeve() { open(Tile::RadIdarMoveSleeve); }

    /// The entries, each with the bin whose details stand under it.
    QString sides()
    {
        const auto &destination = static_cast<MoveSleeveViewModel *>(vm.get())->getDestBin();
        return QString("%1 (%2) to %3 (%4)")
            .arg(text("txtSleeveNo"), text("lblSourceBin"), text("txtDestBinNo"),
                destination ? destination->BinNumber : "");
    }
};
}

TEST_F(RadidarEnquiry, SleevesAndBudsAreCountedByOrchardAndTheLastBinOutlivesAFailure)
{
    scan("30000001");
    const QStringList counts{"3011 | 2 | 1 | 0 | 50 | 25 | 0", "3012 | 1 | 0 | 1 | 25 | 0 | 25"};
    EXPECT_EQ(rows("grdKPinCount"), counts);
    picture("RadidarEnquiry");

    scan("");
    EXPECT_EQ(requests("BinOrSleeveDetail").size(), 1);
    enter("txtScanItem", "");
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve ");
    enter("txtScanItem", "3999999x");
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve 3999999X");
    answerNext("BinOrSleeveDetail", "{}");
    scan("30000005");
    EXPECT_EQ(readErrorPage(*this), Unconfirmed);
    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::answer(500));
    scan("30000005");
    EXPECT_EQ(alert().title, "Bin Enquiry");
    EXPECT_EQ(text("lblBinNumber"), "30000001");
    EXPECT_EQ(rows("grdKPinCount"), counts);

    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::silence());
    hurry([&] { scan("30000003"); });
    waitUntil([&] { return requests("BinOrSleeveDetail").size() == 6; });
    scan("30000005");
    EXPECT_EQ(rows("grdKPinCount"), QStringList{"3012 | 1 | 0 | 0 | 40 | 0 | 0"});
}

TEST_F(RadidarEnquiry, DestinationAndPlaceAreShownInWords)
{
    const char *bins[][3] = {
        {R"("radidarDestination":"PF","locationRoom":"R1","locationRow":"R1A",)"
         R"("locationColumn":"3","locationLevel":"2")",
            "RVH", "R1-A-3-2"},
        {R"("radidarDestination":"nz","locationRoom":"R1","locationRow":"A1")", "nz", "R1-A1--"},
        {R"("sleeves":[{},{"radidarDestination":"EU"},{"radidarDestination":"NZ"}],"locationRow":"R1A")", "Europe",
            "-R1A--"},
    };
    for (const auto &[bin, destination, place] : bins) {
        answerNext("BinOrSleeveDetail", QByteArray(R"({"bin":{)") + bin + "}}");
        scan("30000001");
        EXPECT_EQ(text("lblDestination"), destination);
        EXPECT_EQ(text("lblLocation"), place);
    }
}

TEST_F(MoveSleeve, EachLookUpFillsOrEmptiesItsOwnSide)
{
    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::slow(10ms));
    hurry([&] { scanAll({"30000005", "3000000301", "3000000101"}); });
    settle();
    EXPECT_EQ(sides(), "3000000101 (30000001) to 30000005 (30000005)");

    scan("39999999");
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve 39999999");
    EXPECT_EQ(sides(), "3000000101 (30000001) to 39999999 ()");
    scanAll({"39999999", "30000005"});
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve 39999999");
    EXPECT_EQ(sides(), "3000000101 (30000001) to 30000005 (30000005)");
    EXPECT_TRUE(isUnused("300000001")); // the next sleeve, misread
    EXPECT_EQ(sides(), "3000000101 (30000001) to 30000005 (30000005)");
    tap("btnSave");
    EXPECT_EQ(alert("No").message, "Go on with sleeve 3000000101?\n\n300000001 was not used.");
    enter("txtSleeveNo", "30000003");
    enter("txtDestBinNo", "30000002");
    EXPECT_EQ(sides(), "30000003 (30000003) to 30000002 (30000002)");
    tap("btnCancel");
    EXPECT_EQ(sides(), " () to  ()");
}

TEST_F(MoveSleeve, ARefusedMoveKeepsBothSidesAndAScanUnderTheGoodNewsBeginsTheNext)
{
    scanAll({"3000000101", "30000003"});
    tap("btnSave");
    EXPECT_EQ(readErrorPage(*this), "Bin 30000003 is full");
    EXPECT_EQ(sides(), "3000000101 (30000001) to 30000003 (30000003)");

    answerNext("MoveSleeve", "{}");
    tap("btnSave");
    scan("3000000501");
    EXPECT_EQ(alert().message, "Moved successfully");
    EXPECT_EQ(sides(), "3000000501 (30000005) to  ()");
}
