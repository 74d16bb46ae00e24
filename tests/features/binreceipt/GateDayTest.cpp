#include "ReceiptPages.h"

#include "core/async/NewDay.h"
#include "support/InZone.h"

namespace
{
/// The steps of a docket, as each page has them.
struct HandheldGate : HandheldReceipt {
    static constexpr char page[] = "BinReceiptView", saves[] = "btnNext";

    void saveHeader(const QString &number, int bins)
    {
        enterHeader(number, bins);
        toBins();
    }
    void toBins() { tap("btnNext"); }
    void toHeader() { tap("btnPrev"); }
    void complete()
    {
        tap("btnNext");
        if (!Dialogs::instance().current())
            tap("btnNext");
    }
    void toNextDocket() { choose("tabHdr", "Bin Receipts"); }
    void edit(const QString &number)
    {
        tap("Dockets To Send");
        choose("docketsListView", number);
        tap("btnEdit");
    }
    void correctQuantity(int bins)
    {
        tap("btnPrev");
        tap("btnPrev");
        enter("numSpinerQty", QString::number(bins));
        toBins();
    }
    void sendAll()
    {
        tap("Dockets To Send");
        tap("btnSend");
    }
};
struct TabletGate : TabletReceipt {
    static constexpr char page[] = "BinReceiptLandscapeView", saves[] = "btnSaveHeader";

    void toBins() { }
    void toHeader() { }
    void complete() { tap("btnSaveDocket"); }
    void toNextDocket() { }
    void edit(const QString &number)
    {
        tap("lblBatchAll");
        choose("docketsListView", number);
        tap("btnEdit");
    }
    void correctQuantity(int bins) { enter("numSpinerQty", QString::number(bins)); }
};

template <class Gate> struct GateDay : Gate {
    void unload(const QStringList &bins)
    {
        this->scanAll(QStringList{"GG1"} + bins);
        this->complete();
        this->toNextDocket();
    }
    /// Everything that the operator is told meanwhile.
    QString wordsOfSendingAll()
    {
        this->sendAll();
        QStringList words;
        for (const Told &alert : this->alerts())
            words << alert.title << alert.message;
        if (this->shows("btnClosePopup"))
            this->tap("btnClosePopup");
        words << readErrorPage(*this);
        return words.join('\n');
    }
    /// A line for each docket: the day on which it came, and its bins with gang and day of picking.
    QStringList received()
    {
        QStringList lines;
        for (const practice::TruckDocket &docket : this->books().received.mid(1)) {
            QStringList line{docket.number, docket.received.toString("dd:")};
            for (const auto &bin : docket.bins)
                line << bin.number + '-' + bin.gang + bin.picked.toString("-dd");
            lines << line.join(' ');
        }
        return lines;
    }
};
}

using Gates = testing::Types<HandheldGate, TabletGate>;
TYPED_TEST_SUITE(GateDay, Gates);

TYPED_TEST(GateDay, WhatWasOnTheTrucksIsBookedOnTheDayOnWhichItCame)
{
    const int toEvening = QDateTime::currentDateTimeUtc().time().secsTo(QTime(23, 40));
    const InZone evening(zoneAhead(toEvening));
    const QDate today = QDate::currentDate();
    this->begin();
    this->saveHeader("170100", 3);
    this->scanAll({"GG1", "1700000101"});
    EXPECT_TRUE(this->isUnused("170000010"));
    EXPECT_TRUE(this->isUnused("17000001020"));
    this->scanAll({"GG2", "1700000102", "GG1"});
    this->tap("ddlBinType"); // and left open
    this->scan("1700000103");
    this->complete();
    this->toNextDocket();

    const QString card = binCard({{"trucking_docket", "170101"}, {"bin_count", 3}});
    this->scan(card);
    this->toBins();
    this->scan("GG1");
    this->scan(card);
    this->scanAll({"1700000104", "1700000105"});
    const InZone night(zoneAhead(toEvening + 30 * 60));
    this->scan("1700000106");
    this->complete();
    this->toNextDocket();

    this->saveHeader("170109", 1); // misread
    this->reopen(this->page);
    this->saveHeader("170102", 1);
    this->scanAll({"GG3", "1700000107"});
    this->complete();
    this->toNextDocket();

    this->tap("switchOnSite");
    this->type("txtDocketNumber", "170011");
    this->tap(this->saves);
    this->alert("YES");
    this->scanAll({"1700000011", "1701000013"});
    this->reopen(this->page);
    this->toBins();
    this->complete();
    EXPECT_TRUE(this->alert("No").message.startsWith("There are 3 bins scanned on the docket\nand 2 are validated."));
    this->picture(QString("Missing") + this->page);
    this->swipe("gridBins", "1700000012", "Delete");
    this->correctQuantity(2);
    this->complete();

    this->sendAll();
    EXPECT_EQ(this->alerts().size(), 4);
    const auto dayOf = [&](int days) { return today.addDays(days).toString("dd"); };
    EXPECT_EQ(this->received(),
        (QStringList{QString("170100 %1: 1700000101-G1-%1 1700000102-G2-%1 1700000103-G1-%1").arg(dayOf(0)),
            QString("170101 %1: 1700000104-G1-%1 1700000105-G1-%1 1700000106-G1-%1").arg(dayOf(0)),
            QString("170102 %1: 1700000107-G3-%1").arg(dayOf(1)),
            QString("170011 %1: 1700000011-G1-%2 1701000013-G2-%2").arg(dayOf(0), dayOf(-1))}));
    const auto trucks = this->books().received.mid(1, 3);
    EXPECT_TRUE(std::ranges::is_sorted(trucks, {}, &practice::TruckDocket::received));
    EXPECT_EQ(this->rowsOnDevice(), 0);
}

TYPED_TEST(GateDay, APageThatIsOpenOverNightShowsTheNewDayUnlessADocketIsBegun)
{
    const InZone evening("WEST+12");
    this->begin();
    const auto isOfToday = [this] {
        NewDay::instance().look();
        const DocketForm &form = *this->vm->form();
        return form.getReceivedDate().date() == DateTime::today() && form.getPickDate() == DateTime::today();
    };
    EXPECT_TRUE(isOfToday());
    const InZone morning("EAST-12");
    EXPECT_TRUE(isOfToday());
    this->saveHeader("170100", 1);
    const InZone anotherDay("WEST+12");
    EXPECT_FALSE(isOfToday());
}

TYPED_TEST(GateDay, FruitWhoseDocketIsBegunBeforeMidnightWasPickedByThen)
{
    const InZone evening("WEST+12");
    NewDay::instance().look();
    this->begin();
    this->enterHeader("170100", 1);
    const QString before = QDate::currentDate().toString("dd");
    const InZone night("EAST-12");
    NewDay::instance().look();
    this->tap(this->saves);
    this->choose("ddlBinType", "Wooden bin");
    this->unload({"1700000101"});
    EXPECT_EQ(this->vm->form()->getPickDate(), DateTime::today()) << "the next truck's";
    this->sendAll();
    this->alerts();
    const QString today = QDate::currentDate().toString("dd");
    EXPECT_EQ(this->received(), QStringList{QString("170100 %1: 1700000101-G1-%2").arg(today, before)});
}

TYPED_TEST(GateDay, ADocketThatIsLeftOverNightLeavesItsPickDateToNoTruckOfTheMorning)
{
    const InZone morning("EAST-12");
    this->begin();
    const auto card = [](const QString &number) {
        return binCard({{"trucking_docket", number}, {"bin_count", 1}, {"harvest_date", 0}, {"bin_type", "WOOD"}});
    };
    const std::function<void(QString)> begins[]{[&](const QString &number) { this->scan("D" + number); },
        [&](const QString &number) { this->enter("txtDocketNumber", number); },
        [&](const QString &number) { this->scan(card(number)); }};
    const QString today = QDate::currentDate().toString("dd");
    QStringList expected;
    for (int truck = 101; const auto &begin : begins) {
        {
            const InZone evening("WEST+12");
            NewDay::instance().look();
            this->enterHeader("170100", 1);
        }
        NewDay::instance().look();
        for (const int last = truck + 2; truck < last; ++truck) {
            begin("170" + QString::number(truck));
            this->enter("numSpinerQty", "1");
            this->tap(this->saves);
            this->choose("ddlBinType", "Wooden bin");
            this->unload({"1700000" + QString::number(truck)});
            expected << QString("170%1 %2: 1700000%1-G1-%2").arg(truck).arg(today);
        }
    }
    this->sendAll();
    this->alerts();
    EXPECT_EQ(this->received(), expected);
}

TYPED_TEST(GateDay, ACardMayNameWhatThePackhouseHasHadOnlySinceThePageWasOpened)
{
    this->begin();
    this->reopenWithOldLists(this->page);
    this->scan(binCard());
    this->toBins();
    const DocketForm &form = *this->vm->form();
    ASSERT_TRUE(form.getSelectedPickingGang() && form.getSelectedTruckCo());
    EXPECT_EQ(form.getSelectedPickingGang()->Code + form.getSelectedTruckCo()->Code, "GANG2VALE");
}

TYPED_TEST(GateDay, TheNextTrucksNumberThatIsTypedTooEarlyTakesNoBins)
{
    this->begin();
    this->saveHeader("170100", 2);
    this->scanAll({"GG1", "1700000101"});
    this->toHeader();
    this->enter("txtDocketNumber", "170101");
    EXPECT_EQ(this->alert("No").title, "Create New Docket");
    EXPECT_EQ(this->leaveQuestion().message, "Is 170101 the number of this docket, in place of 170100?");
    this->enter("txtDocketNumber", "170101");
    this->alert("No");
    this->alert("No");
    this->toBins();
    this->scan("1700000102");
    this->complete();
    this->sendAll();
    this->alerts();
    EXPECT_EQ(
        this->booked("170100"), (QStringList{"1700000101 1700 G1 WOOD CN", "1700000102 1700 G1 WOOD CN", "1700:"}));
}

TYPED_TEST(GateDay, AGangThatIsScannedBehindTheLastBinIsAskedAboutOnceTheDocketIsSaved)
{
    const auto receive = [this](const QString &number, const QStringList &labels) {
        this->saveHeader(
            number, int(std::ranges::count_if(labels, [](const QString &label) { return label[0] == '1'; })));
        this->scanAll(labels);
        this->complete();
    };
    this->begin();
    receive("170100", {"GG1", "1700000101", "1700000102", "GG2"});
    const QString question = "All 2 bins have the pick gang G1. Do you want to change it to G2?";
    EXPECT_EQ(this->leaveQuestion().message, question);
    EXPECT_TRUE(this->vm->getDockets().isEmpty());
    this->complete();
    EXPECT_EQ(this->alert("Yes").message, question);
    this->toNextDocket();
    receive("170101", {"GG1", "1700000103", "GG3"});
    EXPECT_EQ(this->alert("No").message, "The bin has the pick gang G1. Do you want to change it to G3?");
    this->toNextDocket();
    EXPECT_EQ(this->vm->form()->getSelectedPickingGang()->Lookup, "G3") << "the next truck's";

    receive("170102", {"GG1", "1700000104", "GG2", "1700000105", "GG3"});
    this->toNextDocket();
    this->saveHeader("170103", 1);
    this->scanAll({"GG1", "1700000106", "GG2", "1700000107", "1700000107"});
    this->alert("Yes"); // it is the next truck's
    this->complete();
    this->toNextDocket();
    this->scan(binCard({{"trucking_docket", "170104"}, {"bin_count", 1}}));
    this->toBins();
    this->scanAll({"1700000108", "GG3"});
    this->complete();
    this->sendAll();
    EXPECT_EQ(this->alerts().size(), 5);
    QStringList gangs;
    for (const practice::TruckDocket &docket : this->books().received.mid(1))
        for (const auto &bin : docket.bins)
            gangs << bin.gang;
    EXPECT_EQ(gangs.join(' '), "G2 G2 G1 G1 G2 G1 G2");
}

TYPED_TEST(GateDay, ARowThatIsChosenOnceAllBinsHaveAnotherOrNoneIsAskedAbout)
{
    this->begin();
    this->saveHeader("170100", 2);
    this->scanAll({"GG1", "1700000101", "1700000102"});
    this->choose("ddlRoom", "C1 - Coolstore 1");
    this->choose("ddlRow", "B");
    this->complete();
    EXPECT_EQ(this->alert("Yes").message, "All 2 bins have no location. Do you want to change it to C1/B?");
    this->toNextDocket();
    this->edit("170100");
    this->toBins();
    this->choose("ddlRow", "A");
    this->back();
    EXPECT_EQ(this->alert("Keep").message, "Not saved: what you entered for the docket.");
    this->complete();
    EXPECT_EQ(this->alert("Yes").message, "All 2 bins have the location C1/B. Do you want to change it to C1/A?");
    this->toNextDocket();

    this->saveHeader("170101", 1);
    this->choose("ddlRoom", "C1 - Coolstore 1");
    this->choose("ddlRow", "B");
    this->scanAll({"GG1", "1700000103"});
    this->choose("ddlRow", "A");
    this->scanAll({"1700000104", "1700000104"});
    this->alert("Yes"); // it is the next truck's, with its row
    this->complete();
    this->sendAll();
    EXPECT_EQ(this->alerts().size(), 2);
    EXPECT_EQ(this->booked("170100").first(2),
        (QStringList{"1700000101 1700 G1 WOOD CN C1-A", "1700000102 1700 G1 WOOD CN C1-A"}));
    EXPECT_EQ(this->booked("170101").first(), "1700000103 1700 G1 WOOD CN C1-B");
}

TYPED_TEST(GateDay, WhoeverLeavesAFinishedDocketIsAskedOnlyAboutWhatTheyHaveCorrected)
{
    this->begin();
    this->saveHeader("170102", 1);
    this->scanAll({"GG1", "1700000102", "GG2"});
    this->back();
    EXPECT_FALSE(this->shows(this->saves)) << "it isn't finished, and that gang is the next truck's";
    this->begin();
    this->toBins();
    this->complete();
    this->toNextDocket();

    for (const QString number : {"170100", "170101"}) {
        this->saveHeader(number, 1);
        this->unload({"1700000" + number.last(3)});
    }
    this->edit("170101");
    this->toBins();
    const auto correct = [this](const QString &gang, int daysAgo) {
        this->scan(gang);
        this->vm->form()->choosePickDate(DateTime::today().addDays(-daysAgo));
    };
    for (const auto &[gang, daysAgo] : {std::pair("GG2", 0), std::pair("GG1", 1)}) {
        correct(gang, daysAgo);
        this->back();
        EXPECT_EQ(this->alert("Keep").message, "Not saved: what you entered for the docket.");
    }
    this->edit("170100");
    EXPECT_TRUE(this->leaveQuestion().message.startsWith("Not saved: what you entered for the docket."));
    this->toNextDocket();
    correct("GG1", 0);
    this->back();
    EXPECT_FALSE(this->shows(this->saves)) << "nothing is corrected any more";
}

TYPED_TEST(GateDay, AMorningOfTwelveTrucksLeavesNoDocketOnTheDeviceAndBooksEachBinOnce)
{
    this->begin();
    const QString misread = "1700000001"; // came on another truck
    QStringList bins;
    for (int truck = 1; truck <= 11; ++truck) {
        const bool hasCard = truck % 2 == 1;
        const QString docket = QString::number(170'100 + truck);
        const int first = (hasCard ? 1'700'000'100 : 1'701'000'100) + 2 * truck;
        const QStringList load{QString::number(first), QString::number(first + 1)};
        if (hasCard) {
            this->scan(binCard({{"trucking_docket", docket}}));
            this->toBins();
        } else {
            this->saveHeader(docket, 2);
        }
        this->unload(truck == 9 ? QStringList{load[0], misread} : load);
        bins << load;
        if (truck == 4) {
            this->device.packhouse.order(AtSite, Fault::storedThenHangUp());
            EXPECT_TRUE(this->wordsOfSendingAll().contains("Bin Receipt 170101")) << "its answer is lost";
            this->sendAll();
            EXPECT_TRUE(this->alert("YES").message.contains("already exists"));
            EXPECT_EQ(this->alerts().size(), 1);
        }
    }
    this->tap("switchOnSite");
    this->device.packhouse.order(AtSite + "/ProcessDocket", Fault::storedThenHangUp());
    this->scan("D170011");
    this->alert("YES");
    this->toBins();
    const QStringList central{"1700000011", "1700000012", "1701000013"};
    this->unload(central);
    bins << central;

    EXPECT_TRUE(this->wordsOfSendingAll().contains(misread));
    this->edit("170109");
    this->enter("numSpinerQty", "1");
    this->toBins();
    this->scan(misread);
    this->alert("Yes");
    this->scan("1700000119");
    this->complete();
    this->sendAll();
    this->alert("YES");
    EXPECT_EQ(this->alerts(), (QList<Told>{{"Bin Receipt 170109", "Bins receipted: 1"}}));
    EXPECT_FALSE(this->shows("btnClosePopup"));

    EXPECT_EQ(this->rowsOnDevice(), 0);
    QStringList booked;
    for (const practice::TruckDocket &docket : this->books().received.mid(1))
        for (const auto &bin : docket.bins)
            booked << bin.number;
    std::ranges::sort(booked);
    std::ranges::sort(bins);
    EXPECT_EQ(booked, bins);
}
