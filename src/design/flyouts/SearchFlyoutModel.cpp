#include "design/flyouts/SearchFlyoutModel.h"

#include <QQmlEngine>

namespace
{
LookupModelBase *lookup(const QVariant &row)
{
    return qobject_cast<LookupModelBase *>(objectOf(row));
}

/// Lists own their items, not the script that reads them.
LookupModelBase *lent(LookupModelBase *item)
{
    if (item && QQmlEngine::objectOwnership(item) == QQmlEngine::CppOwnership)
        QQmlEngine::setObjectOwnership(item, QQmlEngine::CppOwnership);
    return item;
}
}

SearchFlyoutModel::SearchFlyoutModel(QObject *parent)
    : QObject(parent)
{
    connect(&m_items, &RowSource::rearranged, this, &SearchFlyoutModel::search);
    connect(&m_items, &RowSource::changed, this, &SearchFlyoutModel::search);
    connect(this, &SearchFlyoutModel::changedSearchTerm, this, &SearchFlyoutModel::search);
    connect(this, &SearchFlyoutModel::changedShowCodeAndDescription, this, &SearchFlyoutModel::search);
    connect(this, &SearchFlyoutModel::changedAllowSearch, this, &SearchFlyoutModel::changedMatchingItems);
    connect(this, &SearchFlyoutModel::changedIsOptional, this, &SearchFlyoutModel::changedSelection);
    connect(this, &SearchFlyoutModel::changedItemName, this, [this] {
        setEmptyListMessage(QString("No %1s found").arg(getItemName().toLower()));
        setTitle(QString("Select %1").arg(getItemName().toLower()));
    });
}

void SearchFlyoutModel::setItemsSource(const QVariant &items)
{
    if (isSameRow(items, m_items.source()))
        return;
    m_items.setSource(items);
    setSearchTerm(QString());
    Q_EMIT changedItemsSource();
}

LookupModelBase *SearchFlyoutModel::GetSelectedItem() const
{
    for (const QVariant &row : m_items.rows())
        if (LookupModelBase *item = lookup(row); item && item->getIsSelected())
            return lent(item);
    return nullptr;
}

void SearchFlyoutModel::SetSelectedItem(LookupModelBase *item)
{
    for (const QVariant &row : m_items.rows())
        if (LookupModelBase *other = lookup(row); other && other->getIsSelected() != (other == item))
            other->setIsSelected(other == item);
    Q_EMIT changedSelection();
}

LookupModelBase *SearchFlyoutModel::ChoiceOf(LookupModelBase *item) const
{
    return getIsOptional() && item && item->getIsSelected() ? nullptr : lent(item);
}

void SearchFlyoutModel::search()
{
    const QString term = getSearchTerm().trimmed().toLower();
    QVariantList matching;
    for (const QVariant &row : m_items.rows())
        if (const LookupModelBase *item = lookup(row); item && matches(*item, term))
            matching << row;
    m_matching = HeldValue(matching);
    Q_EMIT changedMatchingItems();
}

bool SearchFlyoutModel::matches(const LookupModelBase &item, const QString &term) const
{
    if (term.isEmpty())
        return true;
    const QString text
        = getShowCodeAndDescription() ? item.getCode() + u' ' + item.getDescription() : item.getDescription();
    return text.toLower().contains(term);
}
