#include "core/pages/BaseAccordionViewModel.h"
#include "core/pages/Navigator.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

using namespace Qt::StringLiterals;

namespace
{
struct LanguagePage : Page {
    explicit LanguagePage(int id)
        : id(id)
    {
    }
    QUrl layout() const override { return {}; }
    const int id;
};

class LanguageMenu : public BaseAccordionViewModel
{
public:
    bool isWide = true;
    /// Holds back the page of row 3 until it is reset.
    Answer<bool> slow{true};
    std::optional<Answer<bool>::Giver> slowPage;

    int shown() const { return getSelectedView() ? static_cast<LanguagePage *>(getSelectedView())->id : 0; }
    int selected() { return getDataSource()->getSelectedMenuItemId(); }

protected:
    QList<std::shared_ptr<AccordionMenuItem>> BuildAccordionMenu() override
    {
        const auto fallback = std::make_shared<AccordionMenuItem>(2, u"French"_s, 1);
        fallback->setIsDefault(true);
        return {std::make_shared<AccordionMenuItem>(1, u"Europe"_s), fallback,
            std::make_shared<AccordionMenuItem>(3, u"Danish"_s, 1), std::make_shared<AccordionMenuItem>(4, u"None"_s)};
    }
    QCoro::Task<std::shared_ptr<Page>> OnSelectedViewChanging(int id) override
    {
        if (id == 3 && slowPage)
            co_await slow;
        co_return id == 4 ? nullptr : std::make_shared<LanguagePage>(id);
    }
    bool ShouldShowContentOnSide() const override { return isWide; }
};
}

class Accordion : public testing::Test
{
protected:
    Accordion() { menu->InitAccordionMenu(); }
    ~Accordion() override { Navigator::instance().closeAll(); }
    void tap(int id) { Q_EMIT menu->getDataSource()->tapped(id); }

    const std::shared_ptr<LanguageMenu> menu = std::make_shared<LanguageMenu>();
};

TEST_F(Accordion, WideScreenShowsTheChosenPageBesideTheMenu)
{
    menu->RefreshView();
    EXPECT_EQ(menu->shown(), 2) << "the default row";
    EXPECT_EQ(menu->selected(), 2);
    tap(3);
    EXPECT_EQ(menu->shown(), 3);
    tap(4);
    tap(99);
    EXPECT_EQ(menu->shown(), 3) << "a row without page changes nothing";
    EXPECT_EQ(menu->selected(), 3);
    EXPECT_FALSE(Navigator::instance().current());

    menu->setShowContentOnSide(false);
    EXPECT_TRUE(menu->getHideContentOnSide());
    EXPECT_EQ(menu->selected(), -1);
    menu->setShowContentOnSide(true);
    EXPECT_EQ(menu->selected(), 2);

    EXPECT_TRUE(menu->BeforeNavigateBack(nullptr));
    EXPECT_FALSE(menu->getSelectedView());
}

TEST_F(Accordion, NarrowScreenOpensAPage)
{
    menu->isWide = false;
    menu->RefreshView();
    EXPECT_FALSE(menu->getSelectedView());
    tap(3);
    ASSERT_TRUE(Navigator::instance().current());
    EXPECT_EQ(Navigator::instance().current(), menu->getSelectedView());
    EXPECT_EQ(menu->selected(), -1);
}

TEST_F(Accordion, LatePageDoesNotReplaceANewerChoice)
{
    menu->RefreshView();
    menu->slowPage = menu->slow.giver();
    tap(3);
    EXPECT_EQ(menu->shown(), 2);
    tap(1);
    EXPECT_EQ(menu->shown(), 1);
    menu->slowPage.reset();
    EXPECT_TRUE(eventually([&] { return menu->getIsNotBusy(); }));
    EXPECT_EQ(menu->shown(), 1);
    EXPECT_EQ(menu->selected(), 1);
}
