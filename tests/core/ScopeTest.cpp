#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"

#include <gtest/gtest.h>

namespace
{
QString today = "Monday";

/// Something that ends with the load of its page.
class Truck : public QObject
{
    Q_OBJECT
    Scope &m_load;
    PROPERTY(QString, Number, m_load, "")

public:
    explicit Truck(Scope &load)
        : m_load(load)
    {
    }
};

class Loads : public QObject
{
    Q_OBJECT
    Scope m_load;
    Scope m_pallet{m_load};
    PROPERTY(QString, Printer, Scope::Page, "none")
    PROPERTY(QString, Reference, m_load, Proposal{[] { return today; }})
    PROPERTY(QString, Date, m_load, [] { return today; })
    PROPERTY(int, Count, m_load)
    OPTIONAL_PROPERTY(int, Site, m_load)
    LIST(QString, Pallets, m_load)
    PROPERTY(QString, Pack, m_pallet, "")

public:
    using EachPropertyNamesItsScope = void;

    Scope &load() { return m_load; }
    Scope &pallet() { return m_pallet; }
    Truck truck{m_load};
    Scoped<QString> answer{m_load};

    QString all() const
    {
        return QStringList{m_Printer, m_Reference, m_Date, QString::number(m_Count),
            m_Site ? QString::number(*m_Site) : "-", m_Pallets.rows().join('+'), m_Pack, truck.getNumber(), *answer}
            .join(' ');
    }
    void fill(const QString &pallet)
    {
        setPrinter("C1");
        setCount(2);
        setSite(4);
        m_Pallets.append(pallet);
        setPack(pallet + "-1");
        truck.setNumber("42");
        *answer = "yes";
    }
};

struct ScopeTest : testing::Test {
    ~ScopeTest() override { today = "Monday"; }
    Loads page;
};
}

TEST_F(ScopeTest, AnotherOneTakesOverOnlyWhatIsThePages)
{
    page.load().begin();
    page.fill("P1");
    EXPECT_EQ(page.all(), "C1 Monday Monday 2 4 P1 P1-1 42 yes");

    QStringList seen;
    const auto look = [&] { seen << page.all(); };
    QObject::connect(&page, &Loads::changedCount, look);
    QObject::connect(&page, &Loads::changedPack, look);
    QObject::connect(&page.getPallets(), &ObservableListModel::countChanged, look);
    QObject::connect(&page.truck, &Truck::changedNumber, look);
    page.load().begin();
    EXPECT_EQ(seen, QStringList(4, "C1 Monday Monday 0 -    ")) << "nobody sees half of the old one";
    page.load().end();
    EXPECT_EQ(seen.size(), 4) << "who had it already is told nothing";
}

TEST_F(ScopeTest, WhoIsToldMayFillAListAgain)
{
    page.load().begin();
    page.fill("P1");
    ObservableList<QString> &pallets = page.getPallets();
    QStringList told;
    QObject::connect(&page, &Loads::changedCount, [&] { pallets.append("P2"); });
    QObject::connect(&pallets, &ObservableListModel::modelReset, [&] { told << "reset"; });
    QObject::connect(&pallets, &ObservableListModel::rowsInserted, [&] { told << "inserted"; });
    page.load().end();
    EXPECT_EQ(told, (QStringList{"reset", "inserted"})) << "views mustn't hear of rows within a reset";
    EXPECT_EQ(pallets.rows(), QStringList{"P2"});
}

TEST_F(ScopeTest, WhatIsEnteredBeforeOneBeginsIsItsOwn)
{
    for (int load = 0; load < 2; ++load) {
        page.fill("P1");
        page.load().begin();
        EXPECT_EQ(page.all(), "C1 Monday Monday 2 4 P1 P1-1 42 yes");
        page.load().end();
        EXPECT_EQ(page.all(), "C1 Monday Monday 0 -    ");
    }
}

TEST_F(ScopeTest, WhatNobodyHasChosenIsOfTheDayOnWhichTheWorkBegins)
{
    today = "Tuesday";
    page.load().begin();
    EXPECT_TRUE(page.all().startsWith("none Tuesday Tuesday"));
    today = "Wednesday";
    page.pallet().begin();
    EXPECT_TRUE(page.all().startsWith("none Tuesday Tuesday")) << "the load goes on";

    page.setReference("4711");
    page.setDate("Sunday");
    page.load().begin();
    EXPECT_TRUE(page.all().startsWith("none 4711 Wednesday"));
}

TEST_F(ScopeTest, AnotherDayBringsItsProposalsAndChangesNothingElseOfWhatHasBegun)
{
    today = "Tuesday";
    page.load().propose();
    EXPECT_TRUE(page.all().startsWith("none Tuesday Tuesday"));
    page.load().begin();
    page.fill("P1");
    today = "Wednesday";
    page.load().propose();
    EXPECT_EQ(page.all(), "C1 Wednesday Tuesday 2 4 P1 P1-1 42 yes");
    page.setReference("4711");
    today = "Thursday";
    page.load().propose();
    EXPECT_TRUE(page.all().startsWith("C1 4711 Tuesday"));
}

TEST_F(ScopeTest, AChoiceIsHeldAgainstWhatIsProposedOnItsOwnDay)
{
    page.setReference("Sunday");
    today = "Tuesday"; // which the page is told only after the choice
    page.setReference("Monday");
    page.load().propose();
    page.load().begin();
    EXPECT_TRUE(page.all().startsWith("none Monday")) << "yesterday once more";
    page.setReference("Tuesday");
    today = "Wednesday";
    page.load().propose();
    EXPECT_TRUE(page.all().startsWith("none Wednesday")) << "today means each day";
}

TEST_F(ScopeTest, WhatLiesWithinEndsAloneAndWithTheRest)
{
    page.pallet().begin();
    page.fill("P1");
    page.pallet().begin();
    EXPECT_EQ(page.all(), "C1 Monday Monday 2 4 P1  42 yes");
    page.load().begin(); // it had begun with its pallet
    EXPECT_EQ(page.all(), "C1 Monday Monday 0 -    ");
}

#include "ScopeTest.moc"
