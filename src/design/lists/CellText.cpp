#include "design/lists/CellText.h"

#include "core/records/DateTime.h"
#include "core/records/Decimal.h"

#include <QLocale>

#include <optional>

namespace
{
std::optional<double> numberOf(const QVariant &value)
{
    switch (value.typeId()) {
    case QMetaType::Bool:
    case QMetaType::Int:
    case QMetaType::UInt:
    case QMetaType::LongLong:
    case QMetaType::ULongLong:
    case QMetaType::Double:
    case QMetaType::Float:
        return value.toDouble();
    }
    if (value.metaType() == QMetaType::fromType<Decimal>())
        return value.value<Decimal>().toDouble();
    return {};
}

std::optional<DateTime> momentOf(const QVariant &value)
{
    if (value.metaType() == QMetaType::fromType<DateTime>())
        return value.value<DateTime>();
    if (value.typeId() == QMetaType::QDateTime || value.typeId() == QMetaType::QDate)
        return DateTime(value.toDateTime());
    return {};
}

QString numberText(double number, const QString &format)
{
    QLocale language;
    if (format.startsWith('f', Qt::CaseInsensitive))
        language.setNumberOptions(QLocale::OmitGroupSeparator);
    bool told = false;
    const int decimals = format.mid(1).toInt(&told);
    return language.toString(number, 'f', told ? decimals : 0);
}

int compareNaturally(QStringView a, QStringView b)
{
    qsizetype i = 0;
    qsizetype j = 0;
    const auto digits = [](QStringView text, qsizetype &at) {
        while (at < text.size() && text[at] == '0')
            ++at;
        const qsizetype first = at;
        while (at < text.size() && text[at].isDigit())
            ++at;
        return text.mid(first, at - first);
    };
    while (i < a.size() && j < b.size()) {
        if (a[i].isDigit() && b[j].isDigit()) {
            const QStringView left = digits(a, i);
            const QStringView right = digits(b, j);
            if (left.size() != right.size())
                return left.size() < right.size() ? -1 : 1;
            if (const int order = left.compare(right))
                return order;
        } else if (a[i] != b[j]) {
            return a[i] < b[j] ? -1 : 1;
        } else {
            ++i;
            ++j;
        }
    }
    return int(i < a.size()) - int(j < b.size());
}
}

QString cellText(const QVariant &value, const QString &format)
{
    if (const auto moment = momentOf(value))
        return moment->isDefault() ? QString() : moment->format(format.isEmpty() ? "g" : format);
    if (!format.isEmpty())
        if (const auto number = numberOf(value))
            return numberText(*number, format);
    if (value.metaType() == QMetaType::fromType<Decimal>())
        return value.value<Decimal>().toString();
    return value.toString();
}

SortKey::SortKey(const QVariant &value)
{
    if (const auto number = numberOf(value)) {
        m_kind = Number;
        m_number = *number;
    } else if (const auto moment = momentOf(value)) {
        m_kind = Number;
        m_number = double(moment->ticks());
    } else if (value.isValid() && !value.isNull()) {
        m_kind = Text;
        m_text = value.toString().toCaseFolded();
    }
}

std::weak_ordering operator<=>(const SortKey &a, const SortKey &b)
{
    if (a.m_kind != b.m_kind)
        return a.m_kind <=> b.m_kind;
    if (a.m_kind != SortKey::Text)
        return a.m_number < b.m_number ? std::weak_ordering::less
            : a.m_number > b.m_number  ? std::weak_ordering::greater
                                       : std::weak_ordering::equivalent;
    return compareNaturally(a.m_text, b.m_text) <=> 0;
}
