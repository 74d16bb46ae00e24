/*
 * Counts weeks from the Monday of the week that holds 4 January. The constructor takes week and
 * year from Qt's ISO calendar, whereas ToIsoWeek runs on to the end of the calendar year, and both
 * DateToISO overloads build on that run-on count. ISOToDate goes back from text to day, from the
 * same first Monday.
 */
#include "core/records/IsoDate.h"

#include "core/errors/Exception.h"

namespace
{
// 4 January is in week 1 of every ISO year. In 2024 it is a Thursday, day 4, so 3 days back is
// Monday 1 January.
QDate firstMonday(int year)
{
    const QDate inFirstWeek(year, 1, 4);
    return inFirstWeek.addDays(1 - inFirstWeek.dayOfWeek());
}

QString padded(int number, int width)
{
    return QString("%1").arg(number, width, 10, QLatin1Char('0'));
}
}

// weekNumber fills m_year while m_week is being set, so m_year must stay declared before m_week,
// or its initial 0 would overwrite the year.
IsoDate::IsoDate(const DateTime &date)
    : m_week(date.toQDate().weekNumber(&m_year))
    , m_day(date.dayOfWeek())
{
}

QString IsoDate::ToString() const
{
    return QString::number(m_year) + padded(m_week, 2) + QString::number(m_day);
}

int IsoDate::ToIsoWeek(const DateTime &date, bool autoRound)
{
    const QDate day = date.toQDate();
    // 1 January 2023 lies before that year's first Monday, so it counts from 3 January 2022: 363 /
    // 7 + 1 = 52.
    QDate first = firstMonday(day.year());
    if (day < first)
        first = firstMonday(day.year() - 1);
    const int week = int(first.daysTo(day)) / 7 + 1;
    return autoRound && week > 52 ? 1 : week;
}

QString Utils::DateToISO(const DateTime &date, IsoYear year)
{
    const QString yearText = year == ShortYear ? padded(date.year() % 100, 2) : padded(date.year(), 4);
    return yearText + QString::number(IsoDate::ToIsoWeek(date)) + QString::number(date.dayOfWeek());
}

QString Utils::DateToISO(const DateTime &date, const QString &pattern)
{
    QString text;
    for (qsizetype i = 0; i < pattern.size(); ++i) {
        const QChar letter = pattern[i];
        if (pattern.indexOf(letter) < i)
            continue;
        const int width = int(pattern.count(letter));
        if (letter == 'd')
            text += padded(date.dayOfWeek(), width);
        else if (letter == 'w')
            text += padded(IsoDate::ToIsoWeek(date), width);
        else if (letter == 'y')
            text += width == 2 ? padded(date.year() % 100, 2) : padded(date.year(), 4);
        else
            text += letter;
    }
    return text;
}

DateTime Utils::ISOToDate(const QString &iso)
{
    bool isNumber = iso.size() >= 7;
    const auto number = [&](QStringView part) {
        bool ok = false;
        const uint value = part.toUInt(&ok);
        isNumber = isNumber && ok;
        return int(value);
    };
    const QStringView text = iso;
    // This runs before the length is judged, and first() must not be asked for more than there is.
    const int year = number(text.first(qMin(text.size(), 4)));
    const int week = number(text.mid(4, 2));
    const int day = number(text.mid(6));
    if (!isNumber || year < 1)
        throw Exception(QString("\"%1\" is not a week date.").arg(iso));
    // "2024053" is 7 * 4 + 3 - 1 = 30 days after 1 January 2024: 31 January.
    return DateTime(firstMonday(year).addDays(7 * (week - 1) + day - 1));
}
