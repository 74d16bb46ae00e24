#include "design/flyouts/JexGenericFlyout.h"

JexGenericFlyout::JexGenericFlyout(const QString &title, const QList<Item> &items)
{
    setTitle(title);
    m_DataSource.addRange(items);
}

void JexGenericFlyout::Choose(LookupModelBase *item)
{
    const int row = m_DataSource.indexIf([item](const Item &offered) { return offered.get() == item; });
    if (row < 0 || m_selectedItem)
        return;
    m_selectedItem = m_DataSource[row];
    CloseDialog();
    Q_EMIT OnFlayoutItemSelected(item);
}
