/*
 * Turns a fixed table of regions, languages and kinds of English into an accordion menu and
 * answers a selection with a small view. BuildAccordionMenu makes the items,
 * OnSelectedViewChanging makes the view for an id, and AfterSelectedViewChanged writes the caption
 * from what the data source has as selected. The footer buttons switch the side display and the
 * error marks.
 */
#include "features/gallery/accordion/AccordionDemoViewModel.h"

#include "design/pages/WorkPage.h"

#include <QRandomGenerator>

static const PageEntry indexAccordion = workPage<AccordionDemoViewModel>("IndexAccordion");

namespace
{
// Ids that the code refers to by name. The unnumbered ones count on from the one before:
// EasternEurope is 3, America 4 and English_NZ 23.
enum LanguageRow {
    NoParent = -1,
    WesternEurope = 2,
    EasternEurope,
    America,
    English = 19,
    English_UK = 22,
    English_NZ
};

// The parent is the id of another row, or NoParent at the top level.
struct LanguageItem {
    int id, parent;
    const char *label, *description = nullptr;
};

// A parent may come after its children: the kinds of English are listed before the row for English
// itself.
constexpr LanguageItem languageItems[] = {
    {WesternEurope, NoParent, "Western Europe"},
    {16, WesternEurope, "Brazillian"},
    {5, WesternEurope, "Danish"},
    {6, WesternEurope, "Dutch"},
    {7, WesternEurope, "Finnish"},
    {8, WesternEurope, "French", "Français"},
    {9, WesternEurope, "German", "Deutsch"},
    {10, WesternEurope, "Greek"},
    {11, WesternEurope, "Italian", "Italiano"},
    {EasternEurope, NoParent, "Eastern Europe"},
    {12, EasternEurope, "Czech"},
    {13, EasternEurope, "Polish"},
    {14, EasternEurope, "Russian"},
    {15, EasternEurope, "Ukrainan"},
    {America, NoParent, "America"},
    {16, America, "Brazillian"},
    {18, America, "Canadian"},
    {20, America, "Spanish", "Español"},
    {English_UK, English, "English (UK)"},
    {English_NZ, English, "English (NZ)"},
    {24, English, "English (US)"},
    {English, America, "English"},
    {21, America, "Turkish"},
    {25, NoParent, "C++"},
    {26, NoParent, "QML"},
    {27, NoParent, "SQL"},
};
}

AccordionDemoViewModel::AccordionDemoViewModel()
{
    setTitle("Interface Languages");
    InitAccordionMenu();
    m_FooterButtons.addRange({
        demo::button(
            "Show Content", demo::ButtonType::Tertiary, [this] { setShowContentOnSide(!getShowContentOnSide()); }),
        demo::button("Show Errors", demo::ButtonType::Tertiary, [this] { ShowRandomValidationError(); }),
    });
}

void AccordionDemoViewModel::HandleWidth(double width)
{
    // Stored before the refresh because ShouldShowContentOnSide compares it with 700; exactly 700
    // still gives false.
    m_width = width;
    RefreshView();
}

QList<std::shared_ptr<AccordionMenuItem>> AccordionDemoViewModel::BuildAccordionMenu()
{
    QList<std::shared_ptr<AccordionMenuItem>> items;
    for (const auto &[id, parent, label, description] : languageItems) {
        items << std::make_shared<AccordionMenuItem>(id, label, parent);
        items.last()->setDescription(description);
        // Top-level rows get no status text, nor does English, which has rows of its own beneath
        // it. Danish, with id 5, gets "00000005 (5)".
        if (parent != NoParent && id != English)
            items.last()->setStatusText(QString("%1 (%2)").arg(id, 8, 10, QChar('0')).arg(id));
    }
    return items;
}

QCoro::Task<std::shared_ptr<Page>> AccordionDemoViewModel::OnSelectedViewChanging(int menuItemId)
{
    // Each call makes a new view, so nothing carries over from the one before.
    const auto view = std::make_shared<LanguageDemoView>();
    const AccordionMenuItem *item = getDataSource()->find(menuItemId);
    // When the id isn't found, the pack stays as it was made and the last message below is used.
    if (item)
        view->setPack({item->getLabel(), "This is the description for " + item->getLabel()});
    // Only these two have a page name and a colour. Other rows with a parent, English among them,
    // get the "not found" message, and top-level rows get the prompt.
    if (menuItemId == English_UK || menuItemId == English_NZ) {
        view->setPageName(menuItemId == English_UK ? "Page: EnglishUK" : "Page: EnglishNZ");
        view->setGround(menuItemId == English_UK ? QColorConstants::Svg::lightskyblue : QColorConstants::Svg::silver);
    } else if (item && item->getParentId() != NoParent) {
        view->setMessage("Language page not found for " + item->getLabel() + "!");
    } else {
        view->setMessage("Select a language to get started");
    }
    co_return std::shared_ptr<Page>(view);
}

void AccordionDemoViewModel::AfterSelectedViewChanged()
{
    // A null item leads to the fallback text; Danish gives "Danish (5)".
    const AccordionMenuItem *item = getDataSource()->find(getDataSource()->getSelectedMenuItemId());
    setSelectedMenuItemText(
        item ? QString("%1 (%2)").arg(item->getLabel()).arg(item->getId()) : "No menu item selected");
}

void AccordionDemoViewModel::ShowRandomValidationError()
{
    AccordionDataSource &menu = *getDataSource();
    // Old marks go first in either case, then the flag flips: one call marks rows, the next only
    // clears them.
    menu.ClearErrors();
    m_errorsShown = !m_errorsShown;
    // Draws run from 2 to one below the number of items, so 2 to 25 for 26 items. They can repeat,
    // so five draws may mark fewer rows.
    for (int draw = 0; m_errorsShown && draw < 5; ++draw)
        menu.SetError(QRandomGenerator::global()->bounded(int(WesternEurope), menu.getMenuItems().size()), true);
}
