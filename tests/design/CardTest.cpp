#include "core/lists/AccordionDataSource.h"
#include "core/lists/DynamicCellDataModel.h"
#include "core/pages/Navigator.h"
#include "core/records/DateTime.h"
#include "database/Database.h"
#include "design/cards/InputGroup.h"
#include "design/cards/JexListViewModel.h"
#include "design/cards/ListViewModel.h"
#include "design/cards/NavCardModel.h"
#include "design/cards/RecordFields.h"
#include "design/dialogs/JexPopupDialog.h"
#include "design/pages/ErrorPage.h"
#include "support/Eventually.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <QTest>

namespace
{
class Home : public QObject
{
    Q_OBJECT
    LIST(std::shared_ptr<NavCardModel>, Cards)

public:
    Home()
    {
        for (const char *title : {"Pallet Enquiry", "Locations"}) {
            const auto card = std::make_shared<NavCardModel>();
            card->setCardId(m_Cards.size() + 1);
            card->setTitle(QString::fromLatin1(title));
            card->setIsEnabled(card->getCardId() == 1);
            m_Cards.append(card);
        }
    }
};

class Menu : public QObject
{
    Q_OBJECT
    Q_PROPERTY(AccordionDataSource *Source READ source CONSTANT)

public:
    AccordionDataSource *source() { return &m_source; }
    void add(int id, const QString &label, int parentId = -1)
    {
        m_source.getMenuItems().append(std::make_shared<AccordionMenuItem>(id, label, parentId));
    }

private:
    AccordionDataSource m_source;
};

/// A sync error as its list shows it.
std::shared_ptr<DynamicCellDataModel> makeCard(int number)
{
    const auto card = std::make_shared<DynamicCellDataModel>();
    const auto line = [&](const char *heading, const QString &value, int span = 1) {
        const auto element = std::make_shared<DynamicCellElementModel>(QString::fromLatin1(heading), value);
        element->setColumnSpan(span);
        card->getCellContent().append(element);
        return element;
    };
    card->getCellTitle()->setCellHeader("Type");
    card->getCellTitle()->setCellValue(QString("Timesheet %1").arg(number));
    line("Grower", "Te Awa");
    line("Grower", "Hillview"); // two lines with one heading
    line("Date / Time", "26/12/2026 9:14 AM", 2);
    line("Status", "Refused")->setBackColor(QColor(0xce2f30));
    card->getCellFooter()->setCellHeader("Message");
    card->getCellFooter()->setCellValue("The packhouse knows no such person.");
    card->setIsShowFooterDelimiter(true);
    card->setShowPrimaryActionButton(true);
    card->setPrimaryActionButtonText("Resolve");
    card->CellKey = number;
    return card;
}

struct Packrun {
    RECORD(Packrun)
    FIELD(int, Id)
    FIELD(QString, PLUCode)
    FIELD(DateTime, PackDate)
    FIELD(bool, IsOpen)
    FIELD(Indicator, Result)
    FIELD(QString, RunName)
    FIELD(DateTime, ClosedAt)
};

QStringList textsBelow(const QQuickItem *item)
{
    QStringList texts;
    if (item && item->isVisible() && item->inherits("QQuickText"))
        texts << item->property("text").toString();
    for (const QQuickItem *child : item ? item->childItems() : QList<QQuickItem *>())
        texts += textsBelow(child);
    texts.removeAll(QString());
    return texts;
}
}

TEST(CardCell, EveryLineShowsItsOwnValueAndEveryIconSaysWhichItIs)
{
    const auto card = makeCard(1);
    int resolved = 0;
    card->PrimaryActionButtonTapped = [&] { ++resolved; };
    card->setIsShowSynced(true);
    Stage stage("Item { id: root\n required property QtObject card\n property var told: []\n"
                "JexCardCell { objectName: 'cell'; x: 10; y: 10; width: 460; card: root.card\n"
                "onCardClicked: root.told.push('card'); onMenuIconClicked: index => root.told.push(index) } }",
        {{"card", QVariant::fromValue(card.get())}});
    QQuickItem *cell = stage.find("cell");
    EXPECT_EQ(textsBelow(cell).join(u'|'),
        "Type|Timesheet 1|Grower|Te Awa|Grower|Hillview|Date / Time|26/12/2026 9:14 AM|Status|Refused|"
        "Message|The packhouse knows no such person.|Resolve");
    stage.picture("CardsCell");
    stage.tap(stage.find("card_sync"));
    stage.tap(stage.find("card_menu"));
    stage.tap(stage.find("btn_resolve"));
    stage.tap(cell, {30, 60});
    EXPECT_EQ(stage.ask("told.join()"), "1,2,card");
    EXPECT_EQ(resolved, 1);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(CardCell, ShowsWhetherItIsChosenAndFollowsItsRecord)
{
    const auto card = makeCard(1);
    card->setIsSelectable(true);
    Stage stage("StackBox { id: root\n required property QtObject card\n property var told: []\n padding: 10\n"
                "JexCardCell { card: root.card }\n"
                "JexCardCellCollection { objectName: 'framed'; card: root.card\n"
                "onCardClicked: card => root.told.push('card'); onMeatballClicked: card => root.told.push('menu') } }",
        {{"card", QVariant::fromValue(card.get())}});
    QQuickItem *framed = stage.find("framed");
    stage.picture("CardsToChoose");
    card->setIsSelected(true);
    card->getCellTitle()->setCellValue("Timesheet 2");
    EXPECT_EQ(textsBelow(stage.root()).filter("Timesheet 2").size(), 2);
    stage.picture("CardsChosen");
    stage.tap(framed, {60, 40});
    stage.tap(framed, {framed->width() - 26, 26});
    EXPECT_EQ(stage.ask("told.join()"), "card,menu");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(TableCards, ShowAnyRecordAndTellItsKey)
{
    const Packrun run{7, "4131", DateTime(2026, 12, 26), true, {"Pass", "#67BD7D"}, "Morning", {}};
    Stage stage(
        "TableCardGridLayout { id: grid\n property var told: []\n keyIdentifierFieldName: 'Id'\n"
        "titleFieldName: 'RunName'; actions: [JexTableCardFlyout.Delete, JexTableCardFlyout.SendEmail]\n"
        "onCardClicked: key => told.push(key); onActionClicked: (action, key) => told.push(action + ' ' + key) }",
        {{"dataSource", QVariant::fromValue(QList<Packrun>{run})}});
    EXPECT_EQ(textsBelow(stage.root()).join(u'|'),
        QString("Run Name|Morning|PLU Code|4131|Pack Date|%1|Is Open|Yes|Result|Pass|Closed At")
            .arg(run.PackDate.format("d")));
    stage.picture("CardsTable");
    stage.tap(stage.root(), {60, 60});
    stage.tap(stage.find("card_menu"));
    EXPECT_TRUE(eventually([&] { return stage.find("mi_sendemail"); }));
    EXPECT_FALSE(stage.find("mi_edit"));
    stage.settle();
    stage.picture("CardsTableMenu");
    stage.tap(stage.find("mi_delete"));
    EXPECT_EQ(stage.ask("told.join()"), "7,2 7");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(ListPage, AsksForTheFirstRecordUntilThereIsOne)
{
    JexListViewModel list;
    QStringList told;
    QObject::connect(&list, &JexListViewModel::addNew, [&] { told << "new"; });
    QObject::connect(&list, &JexListViewModel::editItem, [&](const QString &key) { told << key; });
    Stage stage("JexListPageBase { id: page\n title: 'Packruns'; emptyListTitle: 'Packruns'\n"
                "basePageTitle: JexLabel { text: 'Today' }\n"
                "JexTableCardListView { anchors.fill: parent; viewModel: page.viewModel; keyIdentifierFieldName: 'Id'\n"
                "columnTemplate: [{ Name: 'RunName', Caption: 'Run' }] } }",
        {{"viewModel", QVariant::fromValue(&list)}});
    list.setAllowAddNew(true);
    list.setShowEmptyListDisplay(true);
    stage.settle();
    EXPECT_EQ(textsBelow(stage.root()).join(u'|'), "Packruns|No Packruns. Please create your first one|Create");
    stage.picture("PageListEmpty");
    stage.tap(stage.find("btn_create"));

    list.setTableCards(QVariant::fromValue(QList<Packrun>{{7, {}, {}, {}, {}, "Morning", {}}}));
    list.setShowEmptyListDisplay(false);
    list.setShowListDisplay(true);
    stage.settle();
    EXPECT_EQ(textsBelow(stage.root()).join(u'|'), "Packruns|Today|Run|Morning");
    stage.picture("PageList");
    stage.tap(stage.find("btn_floating_action"));
    stage.tap(stage.root(), {100, 100});
    EXPECT_EQ(told.join(u','), "new,new,7");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(InputGroup, EveryInputReportsToOneCommandAndShowsItsOwnError)
{
    Stage stage("InputGroup { id: group\n property var told: []\n width: 400\n"
                "fieldChangedCommand: change => told.push(change.FieldName + ':' + change.NewValue)\n"
                "JexInputText { id: grower; objectName: 'grower'; fieldName: 'Grower' }\n"
                "JexInputText { id: bins; fieldName: 'Bins'; helperText: 'How many' } }");
    stage.tap(stage.find("grower"));
    stage.type("T");
    EXPECT_EQ(stage.ask("told.join()"), "Grower:T");
    const auto errors
        = [&] { return stage.ask("[grower.showError, grower.helperText, bins.showError, bins.helperText].join()"); };
    auto *group = qobject_cast<InputGroup *>(stage.root());
    group->setValidationResult(
        MethodResult(QList<ValidateModelResult>{{"Bins", "Too many"}, {"bins", "Not this one"}}));
    EXPECT_EQ(errors(), "false,,true,Too many");
    group->setValidationResult({});
    EXPECT_EQ(errors(), "false,,false,");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(ImageCarousel, SwipesToTheNextPictureAndNotBeyondTheLast)
{
    Stage stage("JexImageCarousel { property var told: []; carouselItemSource: [{ Name: 'a' }, { Name: 'b' }]\n"
                "onSelectedItemChanged: image => told.push(image.Name + indicatorValue) }",
        {}, {400, 400});
    for (int swipe = 0; swipe < 2; ++swipe) {
        stage.drag(stage.root(), {350, 200}, {50, 200});
        EXPECT_TRUE(eventually([&] { return stage.ask("selectedPosition") == 1; }));
    }
    stage.ask("selectedPosition = 0");
    EXPECT_TRUE(eventually([&] { return stage.ask("told.length") == 2; }));
    EXPECT_EQ(stage.ask("told.join()"), "b2/2,a1/2");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(ImageCarousel, ShowsThePictureThatThePageAsksFor)
{
    Stage stage(R"(JexImageCarousel {
        readonly property var all: [{ Name: 'a' }, { Name: 'b' }, { Name: 'c' }]
        property var wanted: all[1]
        carouselItemSource: all; selectedImage: wanted; onEdited: wanted = selectedImage
    })",
        {}, {400, 400});
    ASSERT_EQ(stage.warnings(), QString());
    EXPECT_EQ(stage.ask("indicatorValue"), "2/3");
    stage.drag(stage.root(), {350, 200}, {50, 200});
    EXPECT_TRUE(eventually([&] { return stage.ask("wanted.Name") == "c"; }));
    stage.ask("wanted = all[0]");
    EXPECT_TRUE(eventually([&] { return stage.ask("indicatorValue") == "1/3"; }));
    EXPECT_EQ(stage.ask("selectedPosition"), 0);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(CardListView, AppearsWhenOnlyItsLayoutIsSet)
{
    ListViewModel list;
    Stage stage("JexCardListView {}", {{"viewModel", QVariant::fromValue(&list)}});
    list.setGridLayout(GridLayoutEnum::TableLayout);
    EXPECT_EQ(textsBelow(stage.root()).value(0), "No results found");
}

TEST(CardListView, KeepsItsPlaceWhenACardGoes)
{
    ListViewModel list;
    list.setMaximumColumns(1);
    for (int number = 1; number <= 40; ++number)
        list.getDataSource().append(makeCard(number));
    Stage stage("CardListControl {}", {{"viewModel", QVariant::fromValue(&list)}});
    const auto shows = [&](const char *title) {
        stage.settle();
        return textsBelow(stage.root()).contains(title);
    };
    stage.ask("positionViewAtIndex(20, ListView.Beginning)");
    ASSERT_TRUE(shows("Timesheet 22"));
    list.getDataSource().removeAt(21);
    EXPECT_TRUE(shows("Timesheet 21") && shows("Timesheet 23"));
    EXPECT_FALSE(shows("Timesheet 22"));

    stage.ask("positionViewAtEnd()");
    list.getDataSource().removeAt(38);
    EXPECT_TRUE(shows("Timesheet 39"));
    EXPECT_FALSE(shows("Timesheet 40"));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(CardListView, ShowsCardsOrATableAndRemembersWhich)
{
    const QTemporaryDir folder;
    Database::open(folder.filePath("test.db3"));
    const auto fill = [](ListViewModel &list) {
        list.ControlUniqueIdentifier = "sync errors";
        list.getDataSource().replaceRange({makeCard(1), makeCard(2), makeCard(3)});
        list.setShowEmptyList(false);
    };
    ListViewModel list;
    list.setShowAddButton(true);
    QStringList told;
    QObject::connect(&list, &ListViewModel::cardTapped, [&](auto *card) { told << card->CellKey.toString(); });
    QObject::connect(&list, &ListViewModel::addButtonTapped, [&] { told << "add"; });
    Stage stage("Item { id: root\n required property QtObject list\n JexCardListView { anchors.fill: parent\n"
                "anchors.margins: 10; viewModel: root.list } }",
        {{"list", QVariant::fromValue(&list)}}, {1280, 800});
    EXPECT_EQ(textsBelow(stage.root()), QStringList());
    list.setShowEmptyList(true);
    EXPECT_EQ(textsBelow(stage.root()).join(u'|'), "No results found|Create");
    stage.picture("CardsEmpty");

    fill(list);
    stage.settle();
    EXPECT_EQ(textsBelow(stage.root()).filter("Timesheet").size(), 3);
    stage.picture("CardsList");
    stage.tap(stage.root(), {900, 60});
    stage.tap(stage.find("btn_floating_action"));

    list.setGridLayout(GridLayoutEnum::TableLayout);
    stage.settle();
    stage.picture("CardsAsTable");
    stage.tap(stage.root(), {300, 10 + 50 + 2 * 64 + 30});
    EXPECT_EQ(told.join(u','), "2,add,3");
    list.getDataSource().clear();
    stage.settle();

    ListViewModel later;
    EXPECT_TRUE(eventually([&] {
        fill(later);
        return later.getGridLayout() == GridLayoutEnum::TableLayout || (later.setShowEmptyList(true), false);
    }));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(FlexList, LinesTakeAsManyItemsAsHaveRoom)
{
    const QByteArray tile = "Text { property var row; height: 30; objectName: 'no' + text; text: row ?? '' } }";
    Stage stage(
        "JexFlexList { flexColumnMinWidth: 100; listItemsSource: [1, 2, 3, 4, 5, 6, 7]\n" + tile, {}, {340, 400});
    EXPECT_EQ(stage.ask("lines.map(line => line.items.length).join()"), "3,3,1");
    stage.tap(stage.find("no5"));
    EXPECT_EQ(stage.ask("flexLastTappedItem"), 5);

    Stage grouped("JexFlexList { isGroupingEnabled: true; groupItemsField: 'Rows'; flexColumnMinWidth: 100\n"
                  "listItemsSource: [{ Key: 'A', Rows: [1, 2, 3, 4] }, { Key: 'B', Rows: [] }]\n"
            + tile,
        {}, {340, 400});
    EXPECT_EQ(grouped.ask("lines.map(line => line.heading ?? line.items.length).join()"), "A,3,1,B");
    EXPECT_EQ(stage.warnings() + grouped.warnings(), QString());
}

TEST(NavigationCard, StarAsksBeforeItChangesAFavourite)
{
    Home home;
    Stage stage("NavigationCardGridLayout { id: root\n required property QtObject home\n property var told: []\n"
                "gridDataSource: home.Cards; onNavCardClicked: model => told.push(model.Title)\n"
                "onFavoriteClicked: model => told.push(model.CardId, model.IsFavourite) }",
        {{"home", QVariant::fromValue(&home)}});
    NavCardModel &enquiry = *home.getCards()[0];
    const auto answerStar = [&](const QString &title, bool yes) {
        stage.tap(stage.find("card_nav_no_favourite"));
        auto *dialog = qobject_cast<JexPopupDialog *>(Navigator::instance().current());
        ASSERT_TRUE(dialog);
        EXPECT_EQ(dialog->getTitle(), title);
        yes ? dialog->HandlePrimaryButtonTapped() : dialog->HandleSecondaryButtonTapped();
        QTest::qWait(0);
        EXPECT_TRUE(eventually([] { return !Navigator::instance().current(); }));
    };
    answerStar("Add to Favourites", false);
    EXPECT_FALSE(enquiry.getIsFavourite());
    answerStar("Add to Favourites", true);
    EXPECT_TRUE(eventually([&] { return enquiry.getIsFavourite(); }));
    answerStar("Remove to Favourites", true);
    EXPECT_TRUE(eventually([&] { return !enquiry.getIsFavourite(); }));

    stage.tap(stage.find("card_nav_palletenquiry"));
    stage.tap(stage.find("card_nav_locations")); // not enabled
    EXPECT_EQ(stage.ask("told.join()"), "1,true,1,false,Pallet Enquiry");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Accordion, RowsOpenOrLeadSomewhereAndNeverGoInCircles)
{
    Menu menu;
    menu.add(0, "Printer settings");
    menu.add(7, "Label printer", 0);
    menu.add(8, "Size", 7);
    menu.add(7, "Again", 8); // an id that was given twice
    menu.add(2, "About");
    menu.source()->find(2)->setDescription("Version, licences and who to call");
    menu.source()->SetSelectedItem(2);
    Stage stage("AccordionContentView { id: root\n required property QtObject menu\n dataSource: menu.Source\n"
                "title: 'Settings'; isSmallScreen: width < 600\n"
                "presentedContent: Text { text: 'What was chosen'; color: 'gray' } }",
        {{"menu", QVariant::fromValue(&menu)}}, {1280, 800});
    QList<int> tapped;
    QObject::connect(menu.source(), &AccordionDataSource::tapped, [&](int id) { tapped << id; });
    const auto tapRow = [&](const char *name) { stage.tap(stage.find(QString::fromLatin1(name))); };
    tapRow("mi_printersettings");
    tapRow("mi_labelprinter");
    tapRow("mi_size");
    tapRow("mi_about");
    EXPECT_EQ(tapped, QList<int>({8, 2}));
    EXPECT_FALSE(stage.find("mi_again"));
    stage.picture("CardsAccordion");
    tapRow("mi_printersettings");
    EXPECT_FALSE(stage.find("mi_labelprinter"));

    const auto page = std::make_shared<ErrorPage>(std::make_exception_ptr(std::runtime_error("No printer")));
    stage.root()->setProperty("presentedContent", QVariant::fromValue<QObject *>(page.get()));
    const QStringList beside = textsBelow(stage.find("accordion_selected_view"));
    EXPECT_TRUE(beside.contains("No printer"));
    EXPECT_FALSE(beside.contains("What was chosen")) << "one lies over the other";
    EXPECT_EQ(stage.warnings(), QString());
}

#include "CardTest.moc"
