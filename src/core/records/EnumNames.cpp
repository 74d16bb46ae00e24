/*
 * Translates between an enumeration's values, its member names and the display texts that its
 * enclosing class holds as class infos under those names; searches go through the members in
 * order, and the first match wins.
 */
#include "core/records/EnumNames.h"

namespace
{
[[noreturn]] void refuse(const QMetaEnum &type, const QString &text)
{
    throw Exception(
        QString("\"%1\" is no %2.%3.").arg(text, QLatin1StringView(type.scope()), QLatin1StringView(type.enumName())));
}

QString displayOfKey(const QMetaEnum &type, const char *key)
{
    const QMetaObject *scope = type.enclosingMetaObject();
    // A value without a member has a null key, which must not reach the lookup.
    const int info = key ? scope->indexOfClassInfo(key) : -1;
    return info < 0 ? QString() : QString::fromUtf8(scope->classInfo(info).value());
}
}

QString EnumNames::display(const QMetaEnum &type, int value)
{
    return displayOfKey(type, type.valueToKey(value));
}

int EnumNames::valueOfDisplay(const QMetaEnum &type, const QString &text)
{
    for (int i = 0; i < type.keyCount(); ++i)
        if (!text.isNull() && displayOfKey(type, type.key(i)) == text)
            return type.value(i);
    refuse(type, text);
}

int EnumNames::valueOfName(const QMetaEnum &type, const QString &name)
{
    for (int i = 0; i < type.keyCount(); ++i)
        if (name.compare(QLatin1StringView(type.key(i)), Qt::CaseInsensitive) == 0)
            return type.value(i);
    refuse(type, name);
}
