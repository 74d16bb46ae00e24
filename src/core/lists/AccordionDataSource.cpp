#include "core/lists/AccordionDataSource.h"

AccordionMenuItem *AccordionDataSource::find(int id) const
{
    const int row = m_MenuItems.indexIf([id](const auto &item) { return item->getId() == id; });
    return row < 0 ? nullptr : m_MenuItems[row].get();
}

QList<AccordionMenuItem *> AccordionDataSource::children(int parentId) const
{
    QList<AccordionMenuItem *> found;
    for (const auto &item : m_MenuItems)
        if (item->getParentId() == parentId)
            found << item.get();
    return found;
}

void AccordionDataSource::SetSelectedItem(int id)
{
    setSelectedMenuItemId(id);
    for (const auto &item : m_MenuItems)
        item->setIsSelected(item->getId() == id);
}

void AccordionDataSource::SetError(int id, bool hasError)
{
    if (AccordionMenuItem *item = find(id))
        item->setIsValidationIconVisible(hasError);
}

void AccordionDataSource::ClearErrors()
{
    for (const auto &item : m_MenuItems)
        item->setIsValidationIconVisible(false);
}
