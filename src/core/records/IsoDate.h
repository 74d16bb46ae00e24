#pragma once

#include "core/records/DateTime.h"

/// A day by its ISO 8601 week: the year that the week belongs to, the week, and the day from Monday 1 to Sunday 7.
class IsoDate
{
public:
    explicit IsoDate(const DateTime &date);

    int Year() const { return m_year; }
    int Week() const { return m_week; }
    int Day() const { return m_day; }
    /// "2024053" is Wednesday of week 5.
    QString ToString() const;

    /// The week as packhouses count it on: 29 to 31 December can be week 53 where ISO 8601 has begun the next year.
    /// With `autoRound`, 53 becomes 1.
    static int ToIsoWeek(const DateTime &date, bool autoRound = false);

private:
    int m_year = 0;
    int m_week = 0;
    int m_day = 0;
};

namespace Utils
{
enum IsoYear { LongYear, ShortYear };

/// Calendar year, run-on week and day as references begin, without leading zeros: 7 February 2024 is "2463".
QString DateToISO(const DateTime &date, IsoYear year);
/// Puts the day, the run-on week and the calendar year where the pattern has d, w and y, as wide as it has them:
/// "wwdd" gives "0603".
QString DateToISO(const DateTime &date, const QString &pattern);
/// The day that a text such as "2024053" names. Throws when it is no such text.
DateTime ISOToDate(const QString &iso);
}
