#include "features/gallery/inputs/JexDesignPillPageViewModel.h"

#include "design/pages/WorkPage.h"

static const PageEntry pillPage = workPage<JexDesignPillPageViewModel>("JexDesignPillPage");

JexDesignPillPageViewModel::JexDesignPillPageViewModel()
{
    setTitle("Pill Selects");
    m_SportsListMultipleItems.addRange(demo::lookups({"Cricket", "Football", "Rugby", "Basketball"}));
    m_SportsListSingleItem.addRange(demo::lookups({"Football"}, 2));
    m_ChocolateListItems.addRange(demo::lookups({"Milk Chocolate", "Dark Chocolate", "White Chocolate"}));
    setSelectedDate(DateTime::now());
}
