#include "design/lists/SelectableItem.h"

#include <QMetaMethod>
#include <QQmlEngine>
#include <QQmlInfo>
#include <QScopedValueRollback>

QVariant callScript(const QObject *owner, const QJSValue &function, const QVariantList &arguments)
{
    QJSEngine *engine = qmlEngine(owner);
    if (!engine || !function.isCallable())
        return {};
    QJSValueList values;
    for (const QVariant &argument : arguments)
        values << engine->toScriptValue(argument);
    const QJSValue result = function.call(values);
    if (result.isError()) {
        qmlWarning(owner) << result.toString();
        return {};
    }
    return result.toVariant();
}

SelectableItem::SelectableItem(QQuickItem *parent)
    : QQuickItem(parent)
{
}

void SelectableItem::setSelectedItem(const QVariant &row)
{
    setSelectedItems(row.isValid() ? QVariantList{row} : QVariantList());
}

void SelectableItem::setSelectedItems(const QVariantList &rows)
{
    if (m_selection.give(rows) && !m_isChoosing)
        Q_EMIT selectionChanged();
}

bool SelectableItem::isSelected(const QVariant &row) const
{
    return m_selectionMode != None && m_selection.contains(row);
}

void SelectableItem::choose(const QVariant &row)
{
    const bool isChosen = m_selection.contains(row);
    if (m_selectionMode == None || !row.isValid() || (m_selectionMode == Single && isChosen))
        return;
    if (m_canSelect.isCallable() && !callScript(this, m_canSelect, {row}).toBool())
        return;
    QVariantList rows = m_selectionMode == Multiple ? selectedItems() : QVariantList();
    if (isChosen)
        rows.removeIf([&](const QVariant &one) { return isSameRow(one, row); });
    else
        rows << row;
    const bool isHeard = isSignalConnected(QMetaMethod::fromSignal(&SelectableItem::selected));
    bool changed = false;
    {
        const QScopedValueRollback guard(m_isChoosing, true);
        changed = m_selection.choose(rows, isHeard, [&] { Q_EMIT selected(row); });
    }
    if (changed)
        Q_EMIT selectionChanged();
}
