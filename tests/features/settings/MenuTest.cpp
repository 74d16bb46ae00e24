#include "core/pages/PageEntry.h"
#include "features/settings/SettingsMenu.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
struct MenuCase {
    const char *name;
    const char *module;
    bool isAdmin;
    const char *rows; ///< at the top
    int pages; ///< in groups
};

void PrintTo(const MenuCase &menu, std::ostream *out)
{
    *out << menu.name;
}

class MenuFor : public testing::TestWithParam<MenuCase>
{
};
}

TEST_P(MenuFor, OffersWhatTheBackendHasAndTheUserMayOpen)
{
    // As in a program that every page is built into.
    const auto builtIn = PageEntry::all();
    for (int id = 0; id < 30; ++id)
        if (const QString page = SettingsMenu::pageOf(id); !page.isEmpty())
            PageEntry::all().emplace(page.toStdString(), [](const QVariantMap &) { return nullptr; });

    const MenuCase &menu = GetParam();
    QStringList rows;
    int pages = 0;
    for (const auto &item : SettingsMenu::itemsFor(QString::fromLatin1(menu.module), menu.isAdmin)) {
        if (item->getParentId() == AccordionMenuItem::NO_PARENT_MENU_ITEM_ID)
            rows << item->getLabel();
        else
            ++pages;
    }
    PageEntry::all() = builtIn;
    EXPECT_EQ(rows.join(", "), QString::fromLatin1(menu.rows));
    EXPECT_EQ(pages, menu.pages);
}

INSTANTIATE_TEST_SUITE_P(All, MenuFor,
    testing::Values(MenuCase{"TarselAdmin", "Tarsel", true,
                        "General settings, Pack settings, Database data, Design, Printer settings, About", 10},
        MenuCase{"TarselByNumber", "0", false, "Printer settings, About", 0},
        MenuCase{"InternationalAdmin", "International", true,
            "General settings, Pack settings, Database data, Design, International settings, Printer settings, About",
            10},
        MenuCase{"International", "International", false, "International settings, Printer settings, About", 0},
        MenuCase{"LogisticsPartnerAdmin", "BrenmoLogistics", true, "General settings, Database data, Design, About", 0},
        MenuCase{"LogisticsPartner", "BrenmoLogistics", false, "About", 0},
        MenuCase{"UnknownAdmin", "TarselMulti", true,
            "General settings, Pack settings, Apples settings, Grow settings, Multi settings, Database data, Design, "
            "International settings, Printer settings, About",
            16},
        MenuCase{"Unknown", "", false,
            "Apples settings, Grow settings, Multi settings, International settings, Printer settings, About", 6}),
    [](const auto &info) { return std::string(info.param.name); });
