#include "design/cards/RecordFields.h"
#include "features/gallery/cards/CardListDemoViewModel.h"
#include "features/gallery/cards/CardRecords.h"
#include "features/gallery/DemoScreen.h"

namespace
{
struct CardListDemo : DemoScreen<CardListDemoViewModel> {
    CardListDemo()
    {
        shell.resize({1280, 800});
        open("CardListIndex");
    }
    const auto &cards() { return vm->getContext()->getDataSource(); }
    /// References may repeat, comments don't.
    void tapCard(int number) { tap(QString("This is a comment for packrun 0000100%1").arg(number)); }
    QList<int> selected()
    {
        QList<int> numbers;
        for (int number = 0; number < cards().size(); ++number)
            if (cards()[number]->getIsSelected())
                numbers << number;
        return numbers;
    }
};

struct CardDemos : DemoScreen<> {
    CardDemos() { shell.resize({1280, 800}); }

    /// "Heading: value" for each field of the table card with this key.
    QStringList fieldsOf(int key, QQuickItem *within = nullptr)
    {
        QStringList fields;
        for (QQuickItem *child : (within ? within : shell.currentView())->childItems()) {
            if (child->property("keyIdentifier") != QString::number(key)) {
                fields += fieldsOf(key, child);
                continue;
            }
            for (const auto &field : child->property("displayDataSource").value<QList<JexTableCardDisplayModel>>())
                fields << field.Heading + ": " + field.Value + field.BackgroundHexColor;
        }
        return fields;
    }
};
}

TEST_F(CardListDemo, ATapSelectsAsTheModeHasIt)
{
    EXPECT_TRUE(shows("There is nothing to show"));
    picture("CardListEmpty");
    tap("Refresh");
    ASSERT_EQ(cards().size(), 100);
    picture("CardList");
    tapCard(1);
    EXPECT_TRUE(shows("You tapped on " + cards()[1]->CellKey.toString()));
    tap("Confirm");
    tap("card_menu");
    tap("Delete From Device");
    EXPECT_EQ(cards().size(), 100);

    tap("Single Select");
    EXPECT_FALSE(shows("card_menu"));
    for (const int number : {0, 2, 2})
        tapCard(number);
    EXPECT_EQ(selected(), QList{2});
    tap("Multi Select");
    for (const int number : {3, 0, 1, 0})
        tapCard(number);
    EXPECT_EQ(selected(), QList({1, 3}));
    EXPECT_EQ(vm->SelectedCards, QList({cards()[3], cards()[1]}));
    tap("Clear");
    EXPECT_TRUE(shows("There is nothing to show"));
    tap("Disable Select");
    EXPECT_TRUE(shows("card_menu") && selected().isEmpty());
}

TEST_F(CardListDemo, TheTableIsThereAgainAtTheNextVisit)
{
    tap("Refresh");
    tap("btn_ico_table_layout");
    picture("CardListTable");
    back();
    open("CardListIndex");
    tap("Refresh");
    EXPECT_EQ(vm->getContext()->getGridLayout(), GridLayoutEnum::TableLayout);
    EXPECT_FALSE(shows("card"));
}

TEST_F(CardDemos, TheBaseKeepsItsCardsAndOpensNoDialog)
{
    const auto base = std::make_shared<BaseCardViewModel>();
    const auto card = demo::TipPackCardViewModel{7, "KIWI", "P1", Decimal::fromDouble(3.5)}.CellDataModel();
    EXPECT_EQ(card->getCellContent().last()->getCellValue(), QLocale().toString(3.5, 'f', 2));
    base->Datasource << card;
    base->Refresh();
    base->OnCardTapped(card.get());
    EXPECT_FALSE(card->getIsSelected() || base->getIsBusy());
    base->EnableMultiSelect();
    base->OnCardTapped(card.get());
    base->Clear();
    EXPECT_TRUE(base->getContext()->getShowEmptyList());
    base->Refresh();
    EXPECT_EQ(base->getContext()->getDataSource().rows(), QList{card});
    EXPECT_TRUE(card->getIsSelected());
}

TEST_F(CardDemos, ATileNamesItselfNotTheFirst)
{
    open("NavCardsPage");
    picture("NavCards");
    EXPECT_EQ(feedback([&] { tap("Dora"); }), "Tile tapped is 'Dora'");
    tapItem(all("card_nav_no_favourite").at(1));
    EXPECT_EQ(feedback([&] { tap("Save"); }), "Tile 'Ben' is Favorite");
}

TEST_F(CardDemos, TableCardsShowEveryKindOfFieldAndNameTheirKey)
{
    open("TableCardsDemoPage");
    picture("TableCards");
    const QStringList second = fieldsOf(2);
    for (const char *field : {"Total: 5.38902", "Result: No", "Test: Pass with Warning#d2d5dc"})
        EXPECT_TRUE(second.contains(field)) << field << second.join('\n').toStdString();
    const QString time = second.filter("Current Time: ").value(0).section(": ", 1);
    EXPECT_TRUE(DateTime::fromString(time, "t", QLocale())) << time.toStdString();
    tapItem(all("card_menu").at(2));
    EXPECT_EQ(feedback([&] { tap("Print"); }), "Print clicked for key '3'");
}

TEST_F(CardDemos, BagsShowTheirOwnMembersAsTheyWereSet)
{
    open("DynamicTableCardsDemoPage");
    picture("DynamicTableCards");
    EXPECT_EQ(fieldsOf(1).mid(0, 2), QStringList({"Crop: Vavi", "Name: Pallet 1"}));
    EXPECT_EQ(fieldsOf(1).mid(6), QStringList({"Total: 4.38902", "Quantity: 30"}));
    EXPECT_EQ(fieldsOf(4).mid(4), QStringList{"Result: Pass with something#1f5abc"});
    tap("card_menu");
    EXPECT_TRUE(shows("Send Email") && !shows("Print"));
    back();
    EXPECT_EQ(feedback([&] { tap("Pass"); }), "Card clicked for key '2'");
}

TEST_F(CardDemos, ListsShowTheirTemplateTheirGroupsOrThatTheyAreEmpty)
{
    open("JexListTestPage");
    picture("ListTest");
    EXPECT_EQ(fieldsOf(2).mid(5), QStringList({"Caption 3: CC3", "Test: Pass with Warning#f47c2c", "Quantity: 40"}));
    open("JexListEmptyPage");
    picture("ListEmpty");
    EXPECT_TRUE(shows("No Individual timesheets. Please create your first one"));

    open("CollectionViewPage");
    EXPECT_EQ(item("lstFindings")->property("lines").toList().size(), 44);
    QQuickItem *group = item("expGroup2");
    EXPECT_EQ(group->height(), 50);
    tap("expGroup2");
    picture("CollectionView");
    EXPECT_GT(item("expGroup2")->height(), 10 * 40);
}

TEST_F(CardDemos, TheCollectionViewReportsItsOwnKey)
{
    struct Host : Page {
        QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/CollectionHost.qml"); }
    };
    Navigator::instance().push(std::make_shared<Host>());
    tap("Create");
    picture("CollectionCardsEmpty");
    ObservableList<BaseCardViewModel::Card> cards;
    for (const int id : {1, 2})
        cards.append(demo::TipPackCardViewModel{id, "KIWI", QString("P%1").arg(id), 3}.CellDataModel());
    QQuickItem *view = item("collection");
    view->setProperty("cardCollection", QVariant::fromValue<QObject *>(&cards));
    EXPECT_FALSE(shows("Create"));
    for (const char *control : {"P2", "card_menu", "btn_floating_action"})
        tap(control);
    picture("CollectionCards");
    EXPECT_EQ(view->property("heard"), "add, card own, menu own, add, ");
    view->setProperty("cardCollection", {});
    back();
}
