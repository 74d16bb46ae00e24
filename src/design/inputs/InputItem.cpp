#include "design/inputs/InputItem.h"

#include "design/lists/Field.h"

#include <QMetaMethod>
#include <QScopedValueRollback>

namespace
{
bool isSame(const QVariant &a, const QVariant &b)
{
    return isSameRow(a, b) || (a.isNull() && b.isNull());
}
}

InputItem::InputItem(QQuickItem *parent)
    : QQuickItem(parent)
{
    setFlag(ItemIsFocusScope);
}

void InputItem::setValue(const QVariant &value)
{
    m_given = value;
    m_isGiven = true;
    m_isAnswered = true;
    if (isSame(value, m_value))
        return;
    m_value = value;
    if (!m_isEntering)
        Q_EMIT valueChanged();
}

void InputItem::enter(const QVariant &value)
{
    const QVariant before = m_value;
    m_value = value;
    m_isAnswered = false;
    {
        const QScopedValueRollback guard(m_isEntering, true);
        Q_EMIT edited();
    }
    // A view model that took the value has answered through the binding by now.
    if (!m_isAnswered && m_isGiven && isSignalConnected(QMetaMethod::fromSignal(&InputItem::edited)))
        m_value = m_given;
    if (!isSame(before, m_value))
        Q_EMIT valueChanged();
}
