#include "ReceiptPages.h"

#include "support/EachFault.h"
#include "support/Kills.h"
#include "support/SecondDevice.h"

namespace
{
struct FaultyCentralReceipt : TabletReceipt {
    FaultyCentralReceipt() { begin(); }

    void job()
    {
        tap("switchOnSite");
        scan("D170011");
        tap("YES");
        tap("btnSaveDocket");
        tap("Yes"); // though no bin was ticked off
        sendAll();
    }
    void check(const Mishap &mishap)
    {
        EXPECT_EQ(told.size(), 1);
        if (mishap.path != AtSite) {
            EXPECT_EQ(rowsOnDevice(), 0);
            return;
        }
        EXPECT_EQ(Rows<BinReceipt_Bin>().count(), 3);
        sendAll();
        if (mishap.wasStored)
            alert("YES");
        EXPECT_EQ(alert().message, "Bins receipted: 3");
        EXPECT_EQ(books().received.last().bins.size(), 3);
        EXPECT_EQ(rowsOnDevice(), 0);
    }
};

struct FaultyOrchard : HandheldReceipt {
    FaultyOrchard()
    {
        Settings::setAPIType(Constants::eAPIType::OffSite);
        begin();
        finishDocket("170200", {"1700000201"});
    }

    void job() { tap("btnSend"); }
    void check(const Mishap &mishap)
    {
        if (mishap.wasStored) {
            EXPECT_EQ(told, (QList<Told>{{"Truck Docket 170200", "Docket data successfully sent."}}));
            EXPECT_EQ(rowsOnDevice(), 0);
            return;
        }
        EXPECT_TRUE(readErrorPage(*this).startsWith("Truck Docket 170200: "));
        EXPECT_EQ(vm->getDockets().size(), 1);
        EXPECT_EQ(rowsOnDevice(), 3);
    }
};

const KillPlan Plan{.faultyPaths = {AtSite}, .kills = 10, .jobs = 22};

/// Each job is a bin; three make a docket.
struct KilledReceipts : TabletReceipt {
    KilledReceipts()
    {
        begin();
        for (const BinReceipt_BinLotSmy &lot : Rows<BinReceipt_BinLotSmy>().list()) {
            const auto ofDocket = Rows<BinReceipt_Bin>().where(&BinReceipt_Bin::ReceiptId, lot.ReceiptId);
            EXPECT_EQ(lot.BinCount, ofDocket.where(&BinReceipt_Bin::BinLot, lot.BinLot).count());
        }
        const auto open = Rows<BinReceipt_Docket>().where(&BinReceipt_Docket::isFinalized, false).first();
        EXPECT_EQ(vm->form()->getDocketNumber(), open ? open->DocketNumber : "");
        EXPECT_EQ(vm->form()->getDocketNotes(), open ? "No. " + open->DocketNumber : "");
        if (binCount() > 1)
            EXPECT_EQ(vm->scanned()->getBinLotSmys().first().BinTemperature, "12");
    }

    static QString binOf(int job) { return QString::number(1'700'100'000 + job); }
    static void stock(Packhouse &, int) { }

    void job(int number)
    {
        m_hasDoneLastJob = number == Plan.allJobs();
        if (binCount() == 3) {
            complete();
            send();
        }
        if (vm->getCurrentDocket().ReceiptId == 0) {
            const QString docket = QString::number(17'000'000 + number);
            type("txtNotes", "No. " + docket);
            tap("Docket Details:");
            scan(binCard({{"trucking_docket", docket}, {"bin_count", 3}}));
        } else if (binCount() == 0) {
            scan(binCard({{"trucking_docket", vm->form()->getDocketNumber()}, {"bin_count", 3}}));
        } else if (binCount() == 1) {
            enterTemperature("1700", "12");
        }
        scan(binOf(number));
        EXPECT_TRUE(binsOnScreen().contains(binOf(number)));
    }

    bool catchUp()
    {
        if (!vm->getDockets().isEmpty())
            send();
        if (m_hasDoneLastJob && binCount() > 0)
            complete();
        return vm->getDockets().isEmpty() && binCount() == 0;
    }

    static void check(Packhouse &packhouse, const KilledJobs &jobs)
    {
        const auto data = packhouse.data();
        for (const int job : jobs.done)
            EXPECT_TRUE(data->fieldBin(binOf(job))) << "bin " << job << " is lost";
        for (const practice::TruckDocket &docket : data->own<practice::BinReceipts>().received.mid(1)) {
            EXPECT_EQ(docket.comments, "No. " + docket.number);
            EXPECT_EQ(docket.bins.size(), docket.expectedBins);
        }
    }

private:
    int binCount() { return vm->scanned()->getBinCount(); }
    void complete()
    {
        enter("numSpinerQty", QString::number(binCount()));
        tap("btnSaveDocket");
    }
    void send()
    {
        sendAll();
        while (Dialogs::instance().current())
            alert();
    }

    bool m_hasDoneLastJob = false; // until then a docket stays open from life to life
};
}

TEST(BinReceiptFaults, AFailureOnSiteIsToldOnceAndNoBinIsLostOrBookedTwice)
{
    withEachFault<FaultyCentralReceipt>();
}

TEST(BinReceiptFaults, OffSiteADocketStaysUntilItsAcceptanceIsHeard)
{
    withEachFault<FaultyOrchard>();
}

TEST_F(TabletReceipt, ADocketWhoseClaimGotNoAnswerIsTakenAllTheSame)
{
    begin();
    tap("switchOnSite");
    device.packhouse.order(AtSite + "/ProcessDocket", Fault::storedThenHangUp());
    scan("D170011");
    device.packhouse.order(AtSite + "/GetDocketDetails", Fault::answer(500));
    tap("YES");
    EXPECT_TRUE(alert().message.contains("may have been done"));
    scan("D170011");
    EXPECT_EQ(binsOnScreen().size(), 3);
    EXPECT_EQ(vm->getCurrentDocket().ReceivingSite, "HARB");
    EXPECT_EQ(vm->scanned()->getBinLotSmys().size(), 2);
}

TEST_F(HandheldReceipt, OffSiteARefusedDocketThatHasArrivedIsDoneWithButForItsCorrections)
{
    Settings::setAPIType(Constants::eAPIType::OffSite);
    begin();
    const auto sendUnanswered = [this](const QString &docket) {
        finishDocket(docket, {docket + "0201"});
        device.packhouse.order(AtSite + "/SetBinReceipt", Fault::storedThenHangUp());
        device.packhouse.order(AtSite + "/GetDocketDetails", Fault::answer(500));
        tap("btnSend");
        EXPECT_TRUE(readErrorPage(*this).startsWith("Truck Docket " + docket + ": "));
    };
    const auto correctGang = [this](const QString &gang) {
        choose("docketsListView", vm->getDockets()[0].DocketNumber);
        tap("btnEdit");
        tap("btnNext");
        choose("ddlPickGang", gang);
        tap("btnNext");
        tap("btnNext");
    };
    const auto sendAgain = [this] {
        tap("btnSend");
        const Told sent = alert();
        EXPECT_EQ(rowsOnDevice(), 0);
        choose("tabHdr", "Bin Receipts");
        return sent;
    };

    sendUnanswered("170200");
    reopen("BinReceiptView");
    alert();
    EXPECT_EQ(sendAgain(), (Told{"Truck Docket 170200", "Docket data successfully sent."}));
    sendUnanswered("170201");
    correctGang("GANG1"); // as it was
    EXPECT_EQ(sendAgain(), (Told{"Truck Docket 170201", "Docket data successfully sent."}));
    sendUnanswered("170202");
    correctGang("GANG2");
    alert("Yes");
    EXPECT_EQ(sendAgain(),
        (Told{"Truck Docket 170202",
            "Docket data successfully sent.\n\nAn earlier try has sent it. What was changed since is not part of it. "
            "Please tell the gate."}));
}

TEST_F(HandheldReceipt, OffSiteTheSecondDeviceOnATruckIsNotToldToDeleteItsBins)
{
    Settings::setAPIType(Constants::eAPIType::OffSite);
    begin();
    finishDocket("170901", {"1700000901", "1700000902"});
    const QJsonArray bins{QJsonObject{{"binNumber", "1700000903"}, {"binLot", "1700"}}};
    const QJsonArray lots{QJsonObject{{"binLot", "1700"}, {"binCount", 1}}};
    SecondDevice(device.packhouse)
        .post(AtSite + "/SetBinReceipt",
            QJsonObject{{"docketNumber", "170901"}, {"proposedSiteCode", "HARB"}, {"bins", bins}, {"summary", lots}});
    const Told refused{"Truck Docket 170901", "Docket 170901 has been sent before.\n\n"};
    tap("btnSend");
    picture("ReceiptOfTwoDevices");
    EXPECT_EQ(alert(),
        (Told{refused.title,
            refused.message
                + "The docket that was sent lacks 2 of the bins on this device.\n"
                  "Have them scanned at the gate before you delete it here."}));
    device.packhouse.order(AtSite + "/GetDocketDetails", Fault::answer(500));
    tap("btnSend");
    EXPECT_EQ(alert(), (Told{refused.title, refused.message + "Delete it here only if it was sent from this device."}));
    EXPECT_EQ(Rows<BinReceipt_Bin>().count(), 2);
}

TEST(BinReceiptKills, EveryBinThatWasShownIsBookedOnce)
{
    withKills<KilledReceipts>(Plan);
}
