#pragma once

#include "core/errors/Exception.h"
#include "core/text/Utils.h"

#include <QMetaEnum>

// The members of a Q_ENUM by their names. What an operator reads stands in the enumeration's class, a line each:
//     Q_CLASSINFO("RoomRow", "Room & Row")

namespace EnumNames
{
/// Null when the member has none.
QString display(const QMetaEnum &type, int value);
/// Throws when no member is displayed like this.
int valueOfDisplay(const QMetaEnum &type, const QString &text);
/// Letter case doesn't matter. Throws when no member has this name.
int valueOfName(const QMetaEnum &type, const QString &name);
}

/// What an operator reads for a member; null when it has no such text.
template <class E> QString GetEnumDisplay(E member)
{
    return EnumNames::display(QMetaEnum::fromType<E>(), int(member));
}

/// Every member, in the order of its declaration.
template <class E> QList<E> GetEnumValues()
{
    const QMetaEnum type = QMetaEnum::fromType<E>();
    QList<E> members;
    for (int i = 0; i < type.keyCount(); ++i)
        members << E(type.value(i));
    return members;
}

/// The member of this name, as settings and the server write it.
template <class E> E GetEnumValue(const QString &name)
{
    return E(EnumNames::valueOfName(QMetaEnum::fromType<E>(), name));
}

/// The member that an operator chose by its text.
template <class E> E GetEnumValueByDesciption(const QString &text)
{
    return E(EnumNames::valueOfDisplay(QMetaEnum::fromType<E>(), text));
}

namespace Utils
{
/// A member's own name, split into words.
template <class E> QString ConvertEnumToString(E member)
{
    return SplitCamelCase(QString::fromLatin1(QMetaEnum::fromType<E>().valueToKey(int(member))));
}
}
