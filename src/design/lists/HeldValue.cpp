/*
 * Keeps a value together with guarded pointers to the objects in it, so that get can return the
 * value untouched while all of them live, and otherwise a null object or a list of the survivors.
 */
#include "design/lists/HeldValue.h"

#include "design/lists/RowSource.h"

#include <algorithm>

HeldValue::HeldValue(const QVariant &value)
    : m_value(value)
{
    if (QObject *object = objectOf(value)) {
        // Whatever form the object came in, a pointer is stored, by which get tells it from a
        // list.
        m_value = value.metaType().flags().testFlag(QMetaType::PointerToQObject) ? value : QVariant::fromValue(object);
        m_objects << object;
        return;
    }
    for (const QVariant &row : plainRows(value))
        if (QObject *object = objectOf(row))
            m_objects << object;
}

QVariant HeldValue::get() const
{
    if (!hasLost())
        return m_value;
    if (m_value.metaType().flags().testFlag(QMetaType::PointerToQObject))
        return QVariant::fromValue<QObject *>(nullptr);
    QVariantList living;
    for (QObject *object : m_objects)
        if (object)
            living << QVariant::fromValue(object);
    return living;
}

bool HeldValue::hasLost() const
{
    return std::ranges::any_of(m_objects, &QPointer<QObject>::isNull);
}
