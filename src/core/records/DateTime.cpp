#include "core/records/DateTime.h"

#include <QTimeZone>

#include <array>
#include <charconv>
#include <cmath>

namespace
{
constexpr qint64 dayOfYearOne = 1'721'426; // Julian day of 0001-01-01
constexpr qint64 unixTicks = 719'162 * DateTime::TicksPerDay;

qint64 ticksOf(QDate date, QTime time)
{
    return (date.toJulianDay() - dayOfYearOne) * DateTime::TicksPerDay + time.msecsSinceStartOfDay() * 10'000LL;
}

/// What the device's clock is ahead of UTC. Qt gives odd local mean times for years before zones existed, the
/// year 1 among them; those take the zone's standard offset of today.
qint64 localOffset(DateTime moment, bool fromUtc)
{
    const QDate date = moment.toQDate();
    if (date.year() < 1900) {
        const QTimeZone zone = QTimeZone::systemTimeZone();
        return zone.standardTimeOffset(QDateTime::currentDateTimeUtc()) * 10'000'000LL;
    }
    const QTime time = moment.toQTime();
    const QDateTime there = fromUtc ? QDateTime(date, time, QTimeZone::utc()) : QDateTime(date, time);
    // Summer time leaves out an hour, in some countries the first of the day: it counts by the clock of the day before.
    if (!there.isValid() || there.time() != time)
        return localOffset(moment.addDays(-1), false);
    return there.toLocalTime().offsetFromUtc() * 10'000'000LL;
}

struct Digits {
    std::string_view text;
    size_t at = 0;
    bool good = true;

    bool next(char sign)
    {
        if (at >= text.size() || text[at] != sign)
            return false;
        ++at;
        return true;
    }
    void expect(char sign) { good &= next(sign); }
    int number(int count)
    {
        int value = 0;
        for (int i = 0; i < count; ++i, ++at) {
            if (at >= text.size() || text[at] < '0' || text[at] > '9') {
                good = false;
                return 0;
            }
            value = value * 10 + (text[at] - '0');
        }
        return value;
    }
    /// A fraction of a second in ticks; what is finer than a tick is cut off.
    qint64 fraction()
    {
        const size_t begin = at;
        qint64 value = 0;
        qint64 unit = 1'000'000;
        for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at, unit /= 10)
            value += (text[at] - '0') * unit;
        good &= at > begin;
        return value;
    }
};

bool isLeap(int year)
{
    return year % 4 == 0 && (year % 100 != 0 || year % 400 == 0);
}

/// Midnight of a day, or -1 when there is no such day.
qint64 ticksOfDay(int year, int month, int day)
{
    static constexpr std::array<int, 13> before{0, 31, 59, 90, 120, 151, 181, 212, 243, 273, 304, 334, 365};
    if (year < 1 || month < 1 || month > 12 || day < 1)
        return -1;
    const int leap = isLeap(year);
    if (day > before[month] - before[month - 1] + (month == 2 ? leap : 0))
        return -1;
    const int years = year - 1;
    const qint64 days = years * 365LL + years / 4 - years / 100 + years / 400 + before[month - 1] + (month > 2 && leap);
    return (days + day - 1) * DateTime::TicksPerDay;
}

char *put(char *to, int value, int digits)
{
    for (int i = digits - 1; i >= 0; --i, value /= 10)
        to[i] = char('0' + value % 10);
    return to + digits;
}

QString padded(qint64 value, int digits)
{
    return QString::number(value).rightJustified(digits, u'0');
}

QString offsetText(qint64 ticks)
{
    const qint64 minutes = std::abs(ticks) / 600'000'000;
    return (ticks < 0 ? u'-' : u'+') + padded(minutes / 60, 2) + u':' + padded(minutes % 60, 2);
}

/// The language's own pattern in our letters, with the whole year.
QString patternOf(const QLocale &language, QChar letter)
{
    const bool fixed = language == QLocale::c();
    const auto convert = [](QString pattern) {
        const bool halves = pattern.contains(u"ap", Qt::CaseInsensitive);
        pattern.replace("ap", "tt", Qt::CaseInsensitive);
        if (!halves)
            pattern.replace(u'h', u'H');
        if (!pattern.contains(u"yyyy"))
            pattern.replace("yy", "yyyy");
        return pattern;
    };
    const auto date = [&](QLocale::FormatType type) {
        if (fixed)
            return QString::fromUtf16(type == QLocale::ShortFormat ? u"MM/dd/yyyy" : u"dddd, dd MMMM yyyy");
        return convert(language.dateFormat(type));
    };
    const auto time = [&](bool seconds) {
        if (fixed)
            return QString::fromUtf16(seconds ? u"HH:mm:ss" : u"HH:mm");
        QString pattern = convert(language.timeFormat(QLocale::ShortFormat));
        pattern.remove(":ss"); // some systems have seconds even in the short form
        if (seconds)
            pattern.replace("mm", "mm:ss");
        return pattern;
    };
    switch (letter.unicode()) {
    case 'd':
        return date(QLocale::ShortFormat);
    case 'D':
        return date(QLocale::LongFormat);
    case 't':
        return time(false);
    case 'T':
        return time(true);
    case 'g':
        return date(QLocale::ShortFormat) + u' ' + time(false);
    case 'G':
        return date(QLocale::ShortFormat) + u' ' + time(true);
    case 's':
        return "yyyy-MM-ddTHH:mm:ss";
    default:
        return letter;
    }
}

/// Walks over a format: `part(letter, count)` for each run of letters, `literal(text)` for all else.
template <class Part, class Literal> bool walk(QStringView format, const Part &part, const Literal &literal)
{
    for (qsizetype i = 0; i < format.size();) {
        const QChar letter = format[i];
        if (letter == u'\\' && i + 1 < format.size()) {
            if (!literal(format.sliced(i + 1, 1)))
                return false;
            i += 2;
        } else if (letter == u'\'' || letter == u'"') {
            const qsizetype end = format.indexOf(letter, i + 1);
            if (!literal(format.sliced(i + 1, (end < 0 ? format.size() : end) - i - 1)))
                return false;
            i = end < 0 ? format.size() : end + 1;
        } else if (QStringView(u"dMyHhmsfFtzK").contains(letter)) {
            qsizetype end = i + 1;
            while (end < format.size() && format[end] == letter)
                ++end;
            if (!part(letter.toLatin1(), int(end - i)))
                return false;
            i = end;
        } else {
            if (!literal(format.sliced(i, 1)))
                return false;
            ++i;
        }
    }
    return true;
}

int namedMonth(QStringView &rest, const QLocale &language, QLocale::FormatType type)
{
    for (int month = 1; month <= 12; ++month) {
        const QString name = language.monthName(month, type);
        if (rest.startsWith(name, Qt::CaseInsensitive)) {
            rest = rest.sliced(name.size());
            return month;
        }
    }
    return 0;
}
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond, Kind kind)
    : DateTime(QDate(year, month, day), QTime(hour, minute, second, millisecond), kind)
{
}

DateTime::DateTime(QDate date, QTime time, Kind kind)
    : DateTime(date.isValid() && time.isValid() ? ticksOf(date, time) : 0, kind)
{
}

DateTime::DateTime(const QDateTime &dateTime)
{
    if (!dateTime.isValid())
        return;
    const bool utc = dateTime.timeSpec() == Qt::UTC;
    const QDateTime there = utc ? dateTime : dateTime.toLocalTime();
    *this = DateTime(there.date(), there.time(), utc ? Utc : Local);
}

DateTime DateTime::now()
{
    return utcNow().toLocal();
}

DateTime DateTime::utcNow()
{
    const auto since = std::chrono::system_clock::now().time_since_epoch();
    return DateTime(unixTicks + std::chrono::duration_cast<Ticks>(since).count(), Utc);
}

QDate DateTime::toQDate() const
{
    return QDate::fromJulianDay(m_ticks / TicksPerDay + dayOfYearOne);
}

QTime DateTime::toQTime() const
{
    return QTime::fromMSecsSinceStartOfDay(int(m_ticks % TicksPerDay / 10'000));
}

QDateTime DateTime::toQDateTime() const
{
    return m_kind == Utc ? QDateTime(toQDate(), toQTime(), QTimeZone::utc()).toUTC() : QDateTime(toQDate(), toQTime());
}

DateTime DateTime::toLocal() const
{
    return m_kind == Local ? *this : DateTime(m_ticks + localOffset(*this, true), Local);
}

DateTime DateTime::addTicks(qint64 ticks) const
{
    qint64 sum = 0;
    if (__builtin_add_overflow(m_ticks, ticks, &sum))
        sum = ticks < 0 ? 0 : MaxTicks;
    return DateTime(sum, m_kind);
}

qint64 DateTime::rounded(double count, qint64 ticks)
{
    // Whole counts are the rule and stay exact; a product beyond every date is only cut.
    const double whole = std::trunc(count);
    if (std::abs(count) * double(ticks) > 2.0 * double(MaxTicks))
        return count < 0 ? -MaxTicks : MaxTicks;
    return qint64(whole) * ticks + std::llround((count - whole) * double(ticks));
}

DateTime DateTime::addMonths(int months) const
{
    const QDate there = toQDate().addMonths(months);
    if (there.year() < 1 || there.year() > 9999)
        return months < 0 ? DateTime(0, m_kind) : DateTime(MaxTicks, m_kind);
    return DateTime(ticksOf(there, QTime(0, 0)) + m_ticks % TicksPerDay, m_kind);
}

QString DateTime::format(const QString &format) const
{
    return toString(format, format.size() == 1 ? QLocale() : QLocale::c());
}

QString DateTime::toString(const QString &format, const QLocale &language) const
{
    if (format.size() == 1)
        return toString(patternOf(language, format[0]) + "''", language);

    QString text;
    const QDate date = toQDate();
    const auto fraction = [this](int digits) { return padded(m_ticks % 10'000'000, 7).left(digits); };
    const auto offset = [this] { return m_kind == Utc ? 0 : localOffset(*this, false); };
    const auto half = [&] { return hour() < 12 ? language.amText() : language.pmText(); };
    const auto part = [&](char letter, int count) {
        switch (letter) {
        case 'd':
            text += count > 3 ? language.dayName(date.dayOfWeek(), QLocale::LongFormat)
                : count == 3  ? language.dayName(date.dayOfWeek(), QLocale::ShortFormat)
                              : padded(date.day(), count);
            break;
        case 'M':
            text += count > 3 ? language.monthName(date.month(), QLocale::LongFormat)
                : count == 3  ? language.monthName(date.month(), QLocale::ShortFormat)
                              : padded(date.month(), count);
            break;
        case 'y':
            text += padded(count > 2 ? date.year() : date.year() % 100, count);
            break;
        case 'H':
            text += padded(hour(), qMin(count, 2));
            break;
        case 'h':
            text += padded((hour() + 11) % 12 + 1, qMin(count, 2));
            break;
        case 'm':
            text += padded(minute(), qMin(count, 2));
            break;
        case 's':
            text += padded(second(), qMin(count, 2));
            break;
        case 'f':
            text += fraction(count);
            break;
        case 'F': {
            QString digits = fraction(count);
            while (digits.endsWith(u'0'))
                digits.chop(1);
            if (digits.isEmpty() && text.endsWith(u'.'))
                text.chop(1);
            text += digits;
            break;
        }
        case 't':
            text += count > 1 ? half() : half().left(1);
            break;
        case 'z':
            text += count > 2 ? offsetText(offset()) : offsetText(offset()).left(3);
            break;
        case 'K':
            text += m_kind == Utc ? "Z" : m_kind == Local ? offsetText(offset()) : QString();
            break;
        }
        return true;
    };
    walk(format, part, [&](QStringView literal) {
        text += literal;
        return true;
    });
    return text;
}

std::optional<DateTime> DateTime::fromString(QStringView text, const QString &format, const QLocale &language)
{
    const QString pattern = format.size() == 1 ? patternOf(language, format[0]) : format;
    QStringView rest = text;
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    int half = -1;
    qint64 fraction = 0;
    const auto number = [&rest](int &value, int atLeast, int atMost) {
        int digits = 0;
        value = 0;
        while (digits < atMost && digits < rest.size() && rest[digits] >= u'0' && rest[digits] <= u'9')
            value = value * 10 + (rest[digits++].unicode() - u'0');
        rest = rest.sliced(digits);
        return digits >= atLeast;
    };
    const auto part = [&](char letter, int count) {
        switch (letter) {
        case 'd':
            if (count <= 2)
                return number(day, count, 2);
            for (int i = 1; i <= 7; ++i) {
                const QString name = language.dayName(i, count > 3 ? QLocale::LongFormat : QLocale::ShortFormat);
                if (rest.startsWith(name, Qt::CaseInsensitive)) {
                    rest = rest.sliced(name.size());
                    return true;
                }
            }
            return false;
        case 'M':
            if (count <= 2)
                return number(month, count, 2);
            month = namedMonth(rest, language, count > 3 ? QLocale::LongFormat : QLocale::ShortFormat);
            return month > 0;
        case 'y':
            if (count > 2)
                return number(year, count, 4);
            if (!number(year, count, 2))
                return false;
            year += year < 50 ? 2000 : 1900;
            return true;
        case 'H':
        case 'h':
            return number(hour, qMin(count, 2), 2) && (letter == 'H' || (hour >= 1 && hour <= 12));
        case 'm':
            return number(minute, qMin(count, 2), 2);
        case 's':
            return number(second, qMin(count, 2), 2);
        case 'f':
        case 'F': {
            const qsizetype before = rest.size();
            int digits = 0;
            if (!number(digits, letter == 'f' ? count : 0, qMin(count, 7)))
                return false;
            fraction = digits;
            for (qsizetype read = before - rest.size(); read < 7; ++read)
                fraction *= 10;
            return true;
        }
        case 't':
            for (int i = 0; i < 2; ++i) {
                const QString whole = i ? language.pmText() : language.amText();
                const QString name = count > 1 ? whole : whole.left(1);
                if (rest.startsWith(name, Qt::CaseInsensitive)) {
                    rest = rest.sliced(name.size());
                    half = i;
                    return true;
                }
            }
            return false;
        default:
            return false;
        }
    };
    const bool fits = walk(pattern, part, [&](QStringView literal) {
        if (!rest.startsWith(literal))
            return false;
        rest = rest.sliced(literal.size());
        return true;
    });
    if (half >= 0)
        hour = hour % 12 + 12 * half;
    const qint64 dayTicks = ticksOfDay(year, month, day);
    if (!fits || !rest.isEmpty() || dayTicks < 0 || hour > 23 || minute > 59 || second > 59)
        return std::nullopt;
    return DateTime(dayTicks + ((hour * 60LL + minute) * 60 + second) * 10'000'000 + fraction);
}

QByteArray DateTime::toWire() const
{
    std::array<char, 40> buffer;
    const QDate date = toQDate();
    char *to = put(buffer.data(), date.year(), 4);
    *to++ = '-';
    to = put(to, date.month(), 2);
    *to++ = '-';
    to = put(to, date.day(), 2);
    *to++ = 'T';
    to = put(to, hour(), 2);
    *to++ = ':';
    to = put(to, minute(), 2);
    *to++ = ':';
    to = put(to, second(), 2);
    if (const int fraction = int(m_ticks % 10'000'000)) {
        *to++ = '.';
        to = put(to, fraction, 7);
        while (to[-1] == '0')
            --to;
    }
    if (m_kind == Utc)
        *to++ = 'Z';
    if (m_kind == Local) {
        const int minutes = int(localOffset(*this, false) / 600'000'000);
        *to++ = minutes < 0 ? '-' : '+';
        to = put(to, std::abs(minutes) / 60, 2);
        *to++ = ':';
        to = put(to, std::abs(minutes) % 60, 2);
    }
    return QByteArray(buffer.data(), to - buffer.data());
}

std::optional<DateTime> DateTime::fromWire(std::string_view text)
{
    Digits in{text};
    const int year = in.number(4);
    in.expect('-');
    const int month = in.number(2);
    in.expect('-');
    const int day = in.number(2);
    const qint64 midnight = in.good ? ticksOfDay(year, month, day) : -1;
    if (midnight < 0)
        return std::nullopt;
    if (in.at == text.size())
        return DateTime(midnight);

    in.expect('T');
    const int hour = in.number(2);
    in.expect(':');
    const int minute = in.number(2);
    int second = 0;
    qint64 fraction = 0;
    if (in.next(':')) {
        second = in.number(2);
        if (in.next('.'))
            fraction = in.fraction();
    }
    // 24:00 is the following midnight.
    if (!in.good || minute > 59 || second > 59 || hour > 24 || (hour == 24 && (minute || second || fraction)))
        return std::nullopt;
    const qint64 ticks = midnight + ((hour * 60LL + minute) * 60 + second) * 10'000'000 + fraction;
    if (in.at == text.size())
        return DateTime(ticks);
    if (in.next('Z'))
        return in.at == text.size() ? std::optional(DateTime(ticks, Utc)) : std::nullopt;

    const bool behind = in.next('-');
    if (!behind && !in.next('+'))
        return std::nullopt;
    const int hours = in.number(2);
    in.next(':');
    const int minutes = in.at < text.size() ? in.number(2) : 0;
    if (!in.good || in.at != text.size() || minutes > 59)
        return std::nullopt;
    const qint64 offset = (hours * 60LL + minutes) * (behind ? -600'000'000 : 600'000'000);
    const qint64 utc = ticks - offset;
    // The default moment written by a device east of Greenwich lies before the year 1 in UTC: it stays the default.
    return utc < 0 || utc > MaxTicks ? DateTime(ticks, Local) : DateTime(utc, Utc).toLocal();
}
