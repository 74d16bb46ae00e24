#include "features/enquiry/BinEnquiryViewModel.h"
#include "support/EachFault.h"

namespace
{
constexpr char byBin[] = "/api/v4/Enquiry/EnquiryByBinNo";

struct BinEnquiry : ScreenTest<BinEnquiryViewModel> {
    BinEnquiry() { open("BinEnquiryDetails"); }
    QString docket() const { return vm->getBin() ? vm->getBin()->DocketNumber : QString(); }
};

struct FaultyBinEnquiry : BinEnquiry {
    FaultyBinEnquiry() { scan("2000000002"); }
    void job() { scan("2000000001"); }
    void check(const Mishap &)
    {
        EXPECT_EQ(told.size(), 1);
        EXPECT_FALSE(vm->getBin());
        EXPECT_EQ(vm->getBinNumber(), "2000000001");
        job();
        EXPECT_EQ(docket(), "D5501");
    }
};
}

TEST_F(BinEnquiry, ShowsTheBinThatWasScannedOrTyped)
{
    scan("2000000001");
    EXPECT_EQ(docket(), "D5501");
    picture("BinEnquiry");
    enter("txtBinNumber", "2000000002");
    EXPECT_EQ(docket(), "D5502");

    scan("10000001");
    EXPECT_EQ(alert().message, "Scan is not a bin");
    enter("txtBinNumber", "");
    EXPECT_EQ(alert().message, "Invalid Bin Number!");
    EXPECT_EQ(docket(), "D5502");
}

TEST_F(BinEnquiry, TheLastBinAskedForWinsAndAnUnknownOneIsTold)
{
    device.packhouse.order(byBin, Fault::silence());
    hurry([&] { scan("2000000001"); });
    waitUntil([&] { return device.packhouse.requests(byBin).size() == 1; });
    scan("2000000002");
    EXPECT_EQ(docket(), "D5502");

    scan("2999999999");
    EXPECT_EQ(alert().message, "Bin does not exist");
}

TEST(BinEnquiryFaults, AFailureIsToldOnceAndLeavesNothingOfTheBinBefore)
{
    withEachFault<FaultyBinEnquiry>();
}
