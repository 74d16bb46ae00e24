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
    m_given = HeldValue(value);
    m_isGiven = true;
    m_isAnswered = true;
    if (!m_value.hasLost() && isSame(value, m_value.get()))
        return;
    hold(m_given);
    if (!m_isEntering)
        tell();
}

void InputItem::enter(const QVariant &value)
{
    const HeldValue before = m_value;
    hold(HeldValue(value));
    m_isAnswered = false;
    {
        const QScopedValueRollback guard(m_isEntering, true);
        Q_EMIT edited();
    }
    // A view model that took the value has answered through the binding by now.
    if (!m_isAnswered && m_isGiven && isSignalConnected(QMetaMethod::fromSignal(&InputItem::edited)))
        hold(m_given);
    if (before.hasLost() || !isSame(before.get(), m_value.get()))
        tell();
}

void InputItem::tell()
{
    noteValue();
    Q_EMIT valueChanged();
}

void InputItem::hold(const HeldValue &value)
{
    for (const QObject *object : m_value.objects())
        if (object)
            disconnect(object, &QObject::destroyed, this, &InputItem::tellOfLoss);
    m_value = HeldValue(value.get());
    // Queued, as whoever deletes the object may be half gone too.
    for (const QObject *object : m_value.objects())
        connect(object, &QObject::destroyed, this, &InputItem::tellOfLoss, Qt::QueuedConnection);
}

void InputItem::tellOfLoss()
{
    if (!m_value.hasLost())
        return;
    hold(m_value);
    const QScopedValueRollback guard(m_isLosing, true);
    tell();
}
