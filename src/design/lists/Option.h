/*
 * Spares a control the repeated code of a property with a default, and joins the change signals of
 * such properties to one method. OPTION uses its default twice, for the member's first value and
 * for the reset, which QML runs when undefined is assigned. The setter compares first, so the type
 * needs an equality operator, and setting an equal value emits nothing. A default may contain
 * commas but the type may not, as the preprocessor would split it. The macro ends in a private
 * section, which also holds for members declared after it. onOptionChanged knows these properties
 * by their being resettable.
 */
#pragma once

#include <QMetaMethod>
#include <QMetaProperty>
#include <QObject>

/// Something that a layout may set at a control: `OPTION(int, rowHeight, 50)`. Bound to a value that the view model
/// lacks, it is as if it had not been set.
#define OPTION(type, name, ...)                                                                                        \
    Q_PROPERTY(type name READ name WRITE set_##name RESET reset_##name NOTIFY name##Changed)                           \
public:                                                                                                                \
    type const &name() const                                                                                           \
    {                                                                                                                  \
        return m_##name;                                                                                               \
    }                                                                                                                  \
    void set_##name(type const &value)                                                                                 \
    {                                                                                                                  \
        if (m_##name == value)                                                                                         \
            return;                                                                                                    \
        m_##name = value;                                                                                              \
        Q_EMIT name##Changed();                                                                                        \
    }                                                                                                                  \
    void reset_##name()                                                                                                \
    {                                                                                                                  \
        set_##name(decltype(m_##name){__VA_ARGS__});                                                                   \
    }                                                                                                                  \
    Q_SIGNAL void name##Changed();                                                                                     \
                                                                                                                       \
private:                                                                                                               \
    type m_##name{__VA_ARGS__};

/// Calls this slot, or raises this signal, whenever one of the options of the class `type` changes.
inline void onOptionChanged(QObject *owner, const QMetaObject &type, const QMetaMethod &method)
{
    // Starting at the offset leaves out inherited properties, which propertyCount includes: with
    // 60 inherited and 3 own, i runs through 60, 61 and 62. Where a base class has options too, it
    // needs a call with its own meta-object. The method must belong to owner and take no
    // arguments, because the signals of OPTION carry none.
    for (int i = type.propertyOffset(); i < type.propertyCount(); ++i)
        if (const QMetaProperty option = type.property(i); option.isResettable())
            QObject::connect(owner, option.notifySignal(), owner, method);
}
