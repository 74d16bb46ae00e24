#include "core/lists/AccordionDataSource.h"
#include "core/Navigator.h"
#include "design/cards/NavCardModel.h"
#include "design/dialogs/YesNoDialog.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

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
}

TEST(NavigationCard, StarAsksBeforeItChangesAFavourite)
{
    Home home;
    Stage stage("NavigationCardGridLayout { id: root\n required property QtObject home\n property var told: []\n"
                "gridDataSource: home.Cards; onNavCardClicked: model => told.push(model.Title)\n"
                "onFavoriteClicked: model => told.push(model.CardId, model.IsFavourite) }",
        {{QStringLiteral("home"), QVariant::fromValue(&home)}});
    NavCardModel &enquiry = *home.getCards()[0];
    const auto answerStar = [&](const QString &title, bool yes) {
        stage.tap(stage.find(QStringLiteral("card_nav_no_favourite")));
        auto *dialog = qobject_cast<YesNoDialog *>(Navigator::instance().current());
        ASSERT_TRUE(dialog);
        EXPECT_EQ(dialog->getTitle(), title);
        yes ? dialog->HandlePrimaryButtonTapped() : dialog->HandleSecondaryButtonTapped();
        QTest::qWait(0);
        EXPECT_TRUE(QTest::qWaitFor([] { return !Navigator::instance().current(); }));
    };
    answerStar(QStringLiteral("Add to Favourites"), false);
    EXPECT_FALSE(enquiry.getIsFavourite());
    answerStar(QStringLiteral("Add to Favourites"), true);
    EXPECT_TRUE(QTest::qWaitFor([&] { return enquiry.getIsFavourite(); }));
    answerStar(QStringLiteral("Remove to Favourites"), true);
    EXPECT_TRUE(QTest::qWaitFor([&] { return !enquiry.getIsFavourite(); }));

    stage.tap(stage.find(QStringLiteral("card_nav_palletenquiry")));
    stage.tap(stage.find(QStringLiteral("card_nav_locations"))); // not enabled
    EXPECT_EQ(stage.ask(QStringLiteral("told.join()")), QStringLiteral("1,true,1,false,Pallet Enquiry"));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Accordion, RowsOpenOrLeadSomewhereAndNeverGoInCircles)
{
    Menu menu;
    menu.add(0, QStringLiteral("Printer settings"));
    menu.add(7, QStringLiteral("Label printer"), 0);
    menu.add(8, QStringLiteral("Size"), 7);
    menu.add(7, QStringLiteral("Again"), 8); // an id that was given twice
    menu.add(2, QStringLiteral("About"));
    menu.source()->find(2)->setDescription(QStringLiteral("Version, licences and who to call"));
    menu.source()->SetSelectedItem(2);
    Stage stage("AccordionContentView { id: root\n required property QtObject menu\n dataSource: menu.Source\n"
                "title: 'Settings'; isSmallScreen: width < 600\n"
                "presentedContent: Text { text: 'What was chosen'; color: 'gray' } }",
        {{QStringLiteral("menu"), QVariant::fromValue(&menu)}}, {1280, 800});
    QList<int> tapped;
    QObject::connect(menu.source(), &AccordionDataSource::tapped, [&](int id) { tapped << id; });
    const auto tapRow = [&](const char *name) { stage.tap(stage.find(QString::fromLatin1(name))); };
    tapRow("mi_printersettings");
    tapRow("mi_labelprinter");
    tapRow("mi_size");
    tapRow("mi_about");
    EXPECT_EQ(tapped, QList<int>({8, 2}));
    EXPECT_FALSE(stage.find(QStringLiteral("mi_again")));
    stage.picture(QStringLiteral("CardsAccordion"));
    tapRow("mi_printersettings");
    EXPECT_FALSE(stage.find(QStringLiteral("mi_labelprinter")));
    EXPECT_EQ(stage.warnings(), QString());
}

#include "CardTest.moc"
