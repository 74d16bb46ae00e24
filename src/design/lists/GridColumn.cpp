#include "design/lists/GridColumn.h"

#include <algorithm>
#include <cmath>
#include <QQmlInfo>

namespace
{
constexpr qreal plainColumnWidth = 100;
constexpr qreal narrowestStretch = 40;

qreal ownWidth(const ColumnWish &column)
{
    const qreal wished = column.sizer == GridColumn::Auto ? column.content
        : column.width > 0                                ? column.width
                                                          : plainColumnWidth;
    return std::ceil(std::max(wished, column.minimum));
}

bool stretches(const ColumnWish &column)
{
    return column.sizer == GridColumn::Star || column.sizer == GridColumn::Fill;
}
}

GridColumn::GridColumn(QObject *parent)
    : QObject(parent)
{
    connect(this, &GridColumn::fieldChanged, this, [this] { m_source = Field(m_field); });
    onOptionChanged(this, staticMetaObject, QMetaMethod::fromSignal(&GridColumn::changed));
}

QVariant GridColumn::read(const QVariant &row) const
{
    if (m_value.isCallable())
        return callScript(this, m_value, {row});
    const QVariant value = m_source.read(row);
    if (!value.isValid() && !m_hasWarned && m_source.isMissingIn(row)) {
        m_hasWarned = true;
        qmlWarning(this) << "The rows have no field " << m_field;
    }
    return value;
}

QList<qreal> shareWidth(const QList<ColumnWish> &columns, qreal available)
{
    QList<qreal> widths(columns.size(), 0);
    QList<qsizetype> open;
    qreal left = std::floor(available);
    for (qsizetype i = 0; i < columns.size(); ++i) {
        if (stretches(columns[i])) {
            open << i;
        } else {
            widths[i] = ownWidth(columns[i]);
            left -= widths[i];
        }
    }
    // A column that needs more than its share takes it from the others.
    const auto needs = [&](qsizetype i) { return std::max(columns[i].minimum, narrowestStretch); };
    std::stable_sort(open.begin(), open.end(), [&](qsizetype a, qsizetype b) { return needs(a) > needs(b); });
    for (qsizetype taken = 0; taken < open.size(); ++taken) {
        const qreal share = std::floor(left / (open.size() - taken));
        widths[open[taken]] = std::ceil(std::max(share, needs(open[taken])));
        left -= widths[open[taken]];
    }
    return widths;
}
