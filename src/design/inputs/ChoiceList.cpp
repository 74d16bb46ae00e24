#include "design/inputs/ChoiceList.h"

#include <algorithm>

ChoiceList::ChoiceList(QObject *parent)
    : QAbstractListModel(parent)
{
    connect(&m_source, &RowSource::rearranged, this, [this] {
        offer();
        Q_EMIT itemsChanged();
    });
    connect(&m_source, &RowSource::changed, this, &ChoiceList::offer);
    connect(&m_taken, &RowSource::rearranged, this, [this] {
        offer();
        Q_EMIT takenChanged();
    });
}

void ChoiceList::setItems(const QVariant &items)
{
    m_source.setSource(items);
}

void ChoiceList::setTaken(const QVariant &taken)
{
    m_taken.setSource(taken);
}

void ChoiceList::setDisplayMember(const QString &member)
{
    if (member == m_displayMember)
        return;
    m_displayMember = member;
    m_display = Field(member);
    offer();
    Q_EMIT itemsChanged();
}

void ChoiceList::setFilter(const QString &filter)
{
    if (filter == m_filter)
        return;
    m_filter = filter;
    offer();
    Q_EMIT filterChanged();
}

QString ChoiceList::textOf(const QVariant &item) const
{
    return (m_display.isEmpty() ? item : m_display.read(item)).toString();
}

QString ChoiceList::textOf(const QVariant &item, const QString &member) const
{
    return member == m_displayMember ? textOf(item) : Field(member).read(item).toString();
}

bool ChoiceList::has(const QVariant &item) const
{
    return std::any_of(
        m_source.rows().cbegin(), m_source.rows().cend(), [&](const QVariant &row) { return isSameRow(row, item); });
}

QVariant ChoiceList::at(int row) const
{
    return row >= 0 && row < count() ? m_source.rows().at(m_offered.at(row)) : QVariant();
}

QVariant ChoiceList::nothing() const
{
    const QMetaType type = m_source.rows().isEmpty() ? QMetaType() : m_source.rows().first().metaType();
    if (type.flags().testFlag(QMetaType::PointerToQObject))
        return QVariant::fromValue<QObject *>(nullptr);
    return type.flags().testFlag(QMetaType::IsGadget) || type.id() == QMetaType::QString ? QVariant(type) : QVariant();
}

int ChoiceList::rowOf(const QVariant &item) const
{
    const auto found = std::find_if(
        m_offered.cbegin(), m_offered.cend(), [&](int row) { return isSameRow(m_source.rows().at(row), item); });
    return found == m_offered.cend() ? -1 : int(found - m_offered.cbegin());
}

QVariantList ChoiceList::rowsOf(const QVariant &list)
{
    RowSource source;
    source.setSource(list);
    return source.rows();
}

int ChoiceList::rowCount(const QModelIndex &parent) const
{
    return parent.isValid() ? 0 : count();
}

QVariant ChoiceList::data(const QModelIndex &index, int role) const
{
    const QVariant item = at(index.row());
    return role == Qt::DisplayRole ? QVariant(textOf(item)) : item;
}

QHash<int, QByteArray> ChoiceList::roleNames() const
{
    return {{Qt::DisplayRole, "text"}, {Qt::UserRole, "item"}};
}

void ChoiceList::offer()
{
    QList<int> offered;
    for (int row = 0; row < m_source.rows().size(); ++row) {
        const QVariant &item = m_source.rows().at(row);
        const qsizetype place = m_filter.isEmpty() ? 0 : textOf(item).indexOf(m_filter, 0, Qt::CaseInsensitive);
        if ((place == 0 || (place > 0 && m_findsWithin)) && !isTaken(item))
            offered << row;
    }
    // Rows that only changed stay where they are, and so does the list that shows them.
    if (offered == m_offered && !offered.isEmpty()) {
        Q_EMIT dataChanged(index(0), index(count() - 1));
        return;
    }
    beginResetModel();
    m_offered = offered;
    endResetModel();
    Q_EMIT countChanged();
}

bool ChoiceList::isTaken(const QVariant &item) const
{
    return std::any_of(
        m_taken.rows().cbegin(), m_taken.rows().cend(), [&](const QVariant &row) { return isSameRow(row, item); });
}
