#include "design/inputs/Numbers.h"

#include <QLocale>

#include <cmath>
#include <limits>

namespace
{
/// Swaps the separators and the sign of a plain number for those of the device's language.
QString localized(const QString &plain)
{
    const QLocale language;
    QString text;
    for (const QChar sign : plain) {
        if (sign == u'.')
            text += language.decimalPoint();
        else if (sign == u',')
            text += language.groupSeparator();
        else if (sign == u'-')
            text += language.negativeSign();
        else
            text += sign;
    }
    return text;
}
}

std::optional<Decimal> Numbers::number(const QVariant &value)
{
    if (!value.isValid() || value.typeId() == QMetaType::Bool || !value.canConvert<Decimal>())
        return {};
    if (value.typeId() == QMetaType::QString)
        return Decimal::fromString(QStringView(value.toString()));
    if (value.typeId() == QMetaType::Double && !std::isfinite(value.toDouble()))
        return {};
    return value.value<Decimal>();
}

QString Numbers::show(const QVariant &value)
{
    const std::optional<Decimal> shown = number(value);
    return shown ? localized(shown->toString()) : QString();
}

QString Numbers::showGrouped(const QVariant &value, int decimals)
{
    const std::optional<Decimal> shown = number(value);
    return shown ? localized(shown->format(decimals, true)) : QString();
}

QString Numbers::toWire(const QString &typed)
{
    const QLocale language;
    bool isOne = false;
    language.toDouble(typed.trimmed(), &isOne);
    if (!isOne)
        return typed;
    return typed.trimmed()
        .remove(language.groupSeparator())
        .replace(language.decimalPoint(), ".")
        .replace(language.negativeSign(), "-");
}

QString Numbers::fromWire(const QString &text)
{
    return number(text) ? localized(text) : text;
}

QVariant Numbers::plain(const QString &text, int decimals)
{
    const QLocale language;
    QString plain = text.trimmed().remove(language.groupSeparator());
    qsizetype at = plain.startsWith(language.negativeSign()) ? language.negativeSign().size() : 0;
    const auto digits = [&] {
        const qsizetype first = at;
        while (at < plain.size() && plain[at].isDigit())
            ++at;
        return at - first;
    };
    const bool hasDigits = digits() > 0;
    if (decimals > 0 && QStringView(plain).mid(at).startsWith(language.decimalPoint())) {
        at += language.decimalPoint().size();
        if (digits() > decimals)
            return {};
    }
    if (at < plain.size() || (hasDigits && !read(plain, decimals).isValid()))
        return {};
    return plain;
}

QVariant Numbers::read(const QString &text, int decimals)
{
    bool isOne = false;
    const double number = QLocale().toDouble(text.trimmed(), &isOne);
    const double shifted = number * std::pow(10, decimals);
    if (!isOne || !std::isfinite(shifted) || std::abs(shifted - std::round(shifted)) > 1e-6)
        return {};
    if (decimals > 0)
        return number;
    if (number < std::numeric_limits<int>::min() || number > std::numeric_limits<int>::max())
        return {};
    return int(number);
}
