#include "PartnerStorePage.h"
#include "support/EachFault.h"

namespace
{
/// A save whose answer doesn't come is sent once and told once, and leaves its lines on the screen.
void checkSave(
    PartnerStorePage &page, const Mishap &mishap, const QString &grid, const QString &item, const QString &whenStored)
{
    EXPECT_EQ(page.device.packhouse.requests(mishap.path).size(), 1);
    ASSERT_EQ(page.told.size(), 1);
    EXPECT_FALSE(page.told.first().message.contains("successfully"));
    EXPECT_EQ(page.rows(grid).filter(item).size(), 1);
    EXPECT_EQ(page.booked(item) == whenStored, mishap.wasStored);
}

struct FaultyReceipt : PartnerReceipt {
    FaultyReceipt()
    {
        choose("cboRoom", "BR1");
        scan("32000101");
    }
    void job() { tapTwice("btnSave"); }
    void check(const Mishap &mishap) { checkSave(*this, mishap, "gridReceiptLines", "32000101", "in store BR1"); }
};

struct FaultyTransfer : PartnerReceipt {
    FaultyTransfer()
    {
        choose("rdoOptions", "Transfer");
        scanAll({"0003200000777", "32000111"});
    }
    void job()
    {
        hurry([&] {
            tapTwice("btnTransferSave");
            scan("32000112");
        });
        settle();
    }
    void check(const Mishap &mishap)
    {
        checkSave(*this, mishap, "gridTransferLines", "32000111", "transferred");
        EXPECT_EQ(rows("gridTransferLines"), QStringList({"32000111", "32000112"}));
    }
};

struct FaultyReturn : PartnerReturns {
    FaultyReturn()
    {
        tap("NextDocketNumber");
        fillInTruck();
        scan("32000111");
    }
    void job() { tapTwice("btnReturnSendLoad"); }
    void check(const Mishap &mishap)
    {
        if (mishap.path.endsWith("GetBrenmoNextFreeValidDocketNumber")) // which only looks for changes
            EXPECT_EQ(booked("32000111"), "returned");
        else
            checkSave(*this, mishap, "gridReturns", "32000111", "returned");
    }
};

struct FaultyMove : PartnerLocations {
    void job()
    {
        scanAll({"32000111", "W-1"});
        tap("btnReturnSave");
    }
    void check(const Mishap &mishap)
    {
        const bool hasMoveFailed = mishap.path.endsWith("LocateBrenmoItem");
        EXPECT_FALSE(told.isEmpty());
        EXPECT_FALSE(notice().contains("successfully"));
        EXPECT_EQ(textOf("txtItemNumber"), hasMoveFailed ? "32000111" : "");
        EXPECT_EQ(booked("32000111"), hasMoveFailed && mishap.wasStored ? "in store BR1-1" : "in store BR1-2-4");
    }
};
}

TEST(PartnerFaults, AReceiptLosesNoScan)
{
    withEachFault<FaultyReceipt>();
}

TEST(PartnerFaults, ATransferLosesNoScan)
{
    withEachFault<FaultyTransfer>();
}

TEST(PartnerFaults, AReturnLosesNoScan)
{
    withEachFault<FaultyReturn>();
}

TEST(PartnerFaults, AMoveIsNotSaidToBeSavedWithoutAnAnswer)
{
    withEachFault<FaultyMove>();
}
