#pragma once

#include <QHash>
#include <QList>

/// The items in the order of the given keys. Those whose key isn't among them are left out; without any keys all stay
/// where they are.
template <class T, class Key, class KeyOf>
QList<T> OrderBySequence(const QList<T> &items, const QList<Key> &keys, KeyOf keyOf)
{
    if (keys.isEmpty())
        return items;
    QHash<Key, QList<T>> groups;
    for (const T &item : items)
        groups[keyOf(item)] << item;
    QList<T> ordered;
    for (const Key &key : keys)
        ordered << groups.value(key);
    return ordered;
}
