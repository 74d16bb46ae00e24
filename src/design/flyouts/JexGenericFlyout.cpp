#include "design/flyouts/JexGenericFlyout.h"

#include "core/pages/PageEntry.h"

static const PageEntry genericFlyoutEntry("JexGenericFlyout", [](const QVariantMap &) {
    const auto duplicate = std::make_shared<LookupModelBase>(5, "Duplicate");
    duplicate->setImageSource("duplicatedoc.png");
    const auto remove = std::make_shared<LookupModelBase>(4, "Delete From Device");
    remove->setImageSource("platform_delete.png");
    return std::make_shared<JexGenericFlyout>("Options", QList{duplicate, remove});
});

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
