#pragma once

#include "core/properties/Scope.h"
#include "core/records/DateTime.h"
#include "core/records/Optional.h"
#include "core/records/RecordType.h"

#include <QObject>
#include <QPointer>
#include <QVariant>

#include <memory>

/// How a property keeps its value, and how it hands it out.
template <class Value> struct PropertyOf {
    using Kept = Value;
    using Read = const Value &;
};
/// An object belongs to somebody else, mostly to a list. Once it is deleted the property is null.
template <class Object> struct PropertyOf<Object *> {
    using Kept = QPointer<Object>;
    using Read = Object *;
};

/// A first value that is asked for anew when a piece of work or another day begins, such as a reference of the day,
/// until the operator has chosen another: that stays.
template <class Ask> struct Proposal {
    Ask ask;
    auto operator()() const { return ask(); }
};
template <class Ask> Proposal(Ask) -> Proposal<Ask>;
template <class First> constexpr bool isProposal = false;
template <class Ask> constexpr bool isProposal<Proposal<Ask>> = true;

/// Who goes back from another day to today means the day on which each piece of work begins.
template <class Value> bool isAnother(const Value &chosen, const Value &proposed)
{
    if constexpr (std::is_same_v<Value, DateTime>)
        return chosen.date() != proposed.date();
    else
        return !(chosen == proposed);
}

// What may stand behind the name of a property: its scope and its first value.

template <class Value, class Owner, class First = Value>
Value firstValue(Owner *owner, void (Owner::*)(), Value &, First first = {})
{
    scopeOf(owner);
    return Value(first);
}
template <class Value, class Owner, class First = Value>
Value firstValue(Owner *, void (Owner::*)(), Value &, Scope::OfPage, First first = {})
{
    return Value(first);
}
/// `first` may be a function, such as DateTime::today, which is asked anew each time, and on another day unless one has
/// begun. A value that differs from its answer at the time has been chosen.
template <class Value, class Owner, class First = Value>
Value firstValue(Owner *owner, void (Owner::*changed)(), Value &value, Scope &scope, First first = {})
{
    const auto ask = [first] {
        if constexpr (std::is_invocable_v<First>)
            return Value(first());
        else
            return Value(first);
    };
    const auto proposed = std::make_shared<Value>(ask());
    if constexpr (std::is_invocable_v<First>)
        QObject::connect(owner, changed, owner, [=] { *proposed = ask(); });
    scope.add([=, &value, &scope](bool hasEnded, Scope::Changes &changes) {
        const bool isChosen = isAnother(value, *proposed);
        if (isProposal<First> ? isChosen : !hasEnded && (isChosen || scope.isOpen()))
            return;
        *proposed = ask();
        if (value == *proposed)
            return;
        value = *proposed;
        changes << [=] { Q_EMIT(owner->*changed)(); };
    });
    return *proposed;
}

/// What every kind of property has: its value, the getter and the signal.
#define PROPERTY_VALUE(type, name, ...)                                                                                \
public:                                                                                                                \
    PropertyOf<type>::Read get##name() const                                                                           \
    {                                                                                                                  \
        return m_##name;                                                                                               \
    }                                                                                                                  \
    Q_SIGNAL void changed##name();                                                                                     \
                                                                                                                       \
private:                                                                                                               \
    PropertyOf<type>::Kept m_##name = firstValue(                                                                      \
        this, &std::remove_pointer_t<decltype(this)>::changed##name, m_##name __VA_OPT__(, ) __VA_ARGS__);

/// The setter that notifies only of another value. `type const`, not `const type`: it may be a pointer.
#define PROPERTY_SETTER(type, name)                                                                                    \
public:                                                                                                                \
    bool set##name(type const &value)                                                                                  \
    {                                                                                                                  \
        if (m_##name == value)                                                                                         \
            return false;                                                                                              \
        m_##name = value;                                                                                              \
        Q_EMIT changed##name();                                                                                        \
        return true;                                                                                                   \
    }

/// A value that a layout shows and may change; notifies when it becomes another value. The setter tells whether it did.
#define PROPERTY(type, name, ...)                                                                                      \
    Q_PROPERTY(type name READ get##name WRITE set##name NOTIFY changed##name)                                          \
    PROPERTY_SETTER(type, name)                                                                                        \
    PROPERTY_VALUE(type, name, __VA_ARGS__)

/// Like PROPERTY, but notifies on every write, also of the value it already has.
#define ANNOUNCED_PROPERTY(type, name, ...)                                                                            \
    Q_PROPERTY(type name READ get##name WRITE set##name NOTIFY changed##name)                                          \
public:                                                                                                                \
    void set##name(type const &value)                                                                                  \
    {                                                                                                                  \
        m_##name = value;                                                                                              \
        Q_EMIT changed##name();                                                                                        \
    }                                                                                                                  \
    PROPERTY_VALUE(type, name, __VA_ARGS__)

/// What a layout has given: nothing for `undefined`, `null`, whatever is no T, and the empty record of an emptied
/// picker.
template <class T> Optional<T> optionalIn(QVariant value)
{
    if (value.isNull() || !value.convert(QMetaType::fromType<T>()))
        return std::nullopt;
    if constexpr (record::IsRecord<T>)
        if (value.value<T>() == T{})
            return std::nullopt;
    return value.value<T>();
}

/// A record that may be absent, such as what a picker has chosen: an Optional in C++, `undefined` in a layout.
#define OPTIONAL_PROPERTY(type, name, ...)                                                                             \
    Q_PROPERTY(QVariant name READ read##name WRITE write##name NOTIFY changed##name)                                   \
    PROPERTY_SETTER(Optional<type>, name)                                                                              \
    PROPERTY_VALUE(Optional<type>, name, __VA_ARGS__)                                                                  \
    QVariant read##name() const                                                                                        \
    {                                                                                                                  \
        return m_##name ? QVariant::fromValue(*m_##name) : QVariant();                                                 \
    }                                                                                                                  \
    void write##name(const QVariant &value)                                                                            \
    {                                                                                                                  \
        set##name(optionalIn<type>(value));                                                                            \
    }
