#pragma once

#include <QDateTime>
#include <QLocale>
#include <QMetaType>
#include <QtQml/qqmlregistration.h>

#include <chrono>
#include <compare>
#include <optional>
#include <string_view>

/// A moment as the server and the local database exchange it: ticks of 100 nanoseconds since the year 1, and whether
/// they are UTC, the device's wall clock, or unspecified. A default one is the first moment of the year 1, which every
/// table and record uses for "none". Comparing looks at the ticks only, never at the kind.
class DateTime
{
    Q_GADGET
    QML_ANONYMOUS

public:
    enum Kind : quint8 { Unspecified, Utc, Local };
    Q_ENUM(Kind)
    using Ticks = std::chrono::duration<qint64, std::ratio<1, 10'000'000>>;

    static constexpr qint64 TicksPerDay = 864'000'000'000;
    static constexpr qint64 MaxTicks = 3'652'059 * TicksPerDay - 1;

    constexpr DateTime() = default;
    /// Ticks out of range are cut to the first or last moment there is.
    constexpr explicit DateTime(qint64 ticks, Kind kind = Unspecified)
        : m_ticks(ticks < 0        ? 0
                : ticks > MaxTicks ? MaxTicks
                                   : ticks)
        , m_kind(kind)
    {
    }
    /// An invalid date or time gives the default moment.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0,
        Kind kind = Unspecified);
    explicit DateTime(QDate date, QTime time = QTime(0, 0), Kind kind = Unspecified);
    /// UTC stays UTC; every other zone becomes local time.
    explicit DateTime(const QDateTime &dateTime);

    static DateTime now();
    static DateTime utcNow();
    /// Today at midnight, local.
    static DateTime today() { return now().date(); }
    static constexpr DateTime min() { return DateTime(); }
    static constexpr DateTime max() { return DateTime(MaxTicks); }

    constexpr qint64 ticks() const { return m_ticks; }
    constexpr Kind kind() const { return m_kind; }
    /// True for the first moment of the year 1.
    Q_INVOKABLE bool isDefault() const { return m_ticks == 0; }

    /// The beginning of this day.
    constexpr DateTime date() const { return DateTime(m_ticks - m_ticks % TicksPerDay, m_kind); }
    constexpr Ticks timeOfDay() const { return Ticks(m_ticks % TicksPerDay); }
    QDate toQDate() const;
    QTime toQTime() const;
    /// With milliseconds; an unspecified kind counts as local.
    QDateTime toQDateTime() const;
    Q_INVOKABLE int year() const { return toQDate().year(); }
    Q_INVOKABLE int month() const { return toQDate().month(); }
    Q_INVOKABLE int day() const { return toQDate().day(); }
    Q_INVOKABLE int hour() const { return int(timeOfDay() / std::chrono::hours(1)); }
    Q_INVOKABLE int minute() const { return int(timeOfDay() / std::chrono::minutes(1) % 60); }
    Q_INVOKABLE int second() const { return int(timeOfDay() / std::chrono::seconds(1) % 60); }
    Q_INVOKABLE int millisecond() const { return int(timeOfDay() / std::chrono::milliseconds(1) % 1000); }
    int dayOfYear() const { return toQDate().dayOfYear(); }
    /// Monday is 1, Sunday is 7.
    int dayOfWeek() const { return toQDate().dayOfWeek(); }

    /// An unspecified kind counts as UTC.
    DateTime toLocal() const;

    /// Results out of range are cut to the first or last moment there is.
    DateTime addTicks(qint64 ticks) const;
    DateTime addMinutes(double minutes) const { return addTicks(rounded(minutes, 600'000'000)); }
    DateTime addDays(double days) const { return addTicks(rounded(days, TicksPerDay)); }
    /// A day that the new month lacks becomes its last one.
    DateTime addMonths(int months) const;
    DateTime addYears(int years) const { return addMonths(12 * years); }

    friend constexpr Ticks operator-(DateTime a, DateTime b) { return Ticks(a.m_ticks - b.m_ticks); }
    friend DateTime operator+(DateTime a, Ticks b) { return a.addTicks(b.count()); }
    friend DateTime operator-(DateTime a, Ticks b) { return a.addTicks(-b.count()); }
    friend constexpr bool operator==(DateTime a, DateTime b) { return a.m_ticks == b.m_ticks; }
    friend constexpr auto operator<=>(DateTime a, DateTime b) { return a.m_ticks <=> b.m_ticks; }
    friend size_t qHash(DateTime value, size_t seed = 0) { return ::qHash(value.m_ticks, seed); }

    /// Formats with d dd ddd dddd M MM MMM MMMM yy yyyy H HH h hh m mm s ss f…fffffff F…FFFFFFF t tt zzz K; text
    /// in quotes or after a backslash stands as it is. Names are English unless another language is given.
    /// One letter alone is a pattern of the language: d short date, D long date, t short time, T long time, g short
    /// date and short time, G short date and long time; s is "yyyy-MM-ddTHH:mm:ss" in every language.
    QString toString(const QString &format, const QLocale &language = QLocale::c()) const;
    /// toString for layouts: English names, but one letter alone is a pattern of the device's own language.
    Q_INVOKABLE QString format(const QString &format) const;
    /// The moment that `text` names in exactly this format (letters as in toString, without K and zzz),
    /// of unspecified kind; nothing when the text doesn't fit.
    static std::optional<DateTime> fromString(
        QStringView text, const QString &format, const QLocale &language = QLocale::c());

    /// As JSON bodies carry it: "2024-02-07T13:05:09.25", then "Z" for UTC and the offset for local time.
    QByteArray toWire() const;
    /// "Z" gives UTC, an offset gives local time, neither gives an unspecified kind.
    static std::optional<DateTime> fromWire(std::string_view text);

private:
    static qint64 rounded(double count, qint64 ticks);

    qint64 m_ticks = 0;
    Kind m_kind = Unspecified;
};
