#include "core/records/DateTime.h"
#include "support/InZone.h"

#include <gtest/gtest.h>

#include <QTimeZone>

namespace
{
TEST(DateTime, ReadsEveryZoneFormOfAWireText)
{
    const InZone zone("Pacific/Auckland");
    const DateTime afternoon(2024, 2, 7, 13, 5, 9, 250);
    struct {
        const char *text;
        DateTime moment;
        DateTime::Kind kind;
    } const rows[] = {
        {"2024-02-07T13:05:09.25", afternoon, DateTime::Unspecified},
        {"2024-02-07T13:05:09.25Z", afternoon, DateTime::Utc},
        {"2024-02-07T13:05:09.25+13:00", afternoon, DateTime::Local},
        {"2024-02-07T00:05:09.25+00:00", afternoon, DateTime::Local},
        {"2024-02-06T18:05:09.25-06:00", afternoon, DateTime::Local},
        {"2024-07-07T01:00:00+00:00", DateTime(2024, 7, 7, 13), DateTime::Local},
        {"2024-02-07", DateTime(2024, 2, 7), DateTime::Unspecified},
        {"2024-02-29T24:00:00", DateTime(2024, 3, 1), DateTime::Unspecified},
        {"0001-01-01T00:00:00", DateTime(), DateTime::Unspecified},
        {"0001-01-01T00:00:00+13:00", DateTime(), DateTime::Local},
        {"2024-02-07T00:00:00.0000001", DateTime(2024, 2, 7).addTicks(1), DateTime::Unspecified},
    };
    for (const auto &row : rows) {
        const auto read = DateTime::fromWire(row.text);
        ASSERT_TRUE(read) << row.text;
        EXPECT_EQ(read->ticks(), row.moment.ticks()) << row.text;
        EXPECT_EQ(read->kind(), row.kind) << row.text;
    }
    for (const char *text : {"", "7/2/2024", "2023-02-29T00:00:00", "2024-13-01", "2024-02-07T25:00:00",
             "2024-02-07T13:05:09x", "2024-02-07T13:05:09.", "2024-02-07T13:61:00"})
        EXPECT_FALSE(DateTime::fromWire(text)) << text;
}

TEST(DateTime, WritesWhatItReads)
{
    const InZone zone("Pacific/Auckland");
    for (const char *text : {"2024-02-07T13:05:09", "2024-02-07T13:05:09.0000001Z", "2024-07-07T13:00:00+12:00",
             "0001-01-01T00:00:00", "9999-12-31T23:59:59.9999999"})
        EXPECT_EQ(DateTime::fromWire(text)->toWire(), text);
    EXPECT_EQ(DateTime(0, DateTime::Local).toWire(), "0001-01-01T00:00:00+12:00");
}

TEST(DateTime, FormatsAsOperatorsReadIt)
{
    const DateTime afternoon(2024, 2, 7, 13, 5, 9, 250);
    const std::pair<const char16_t *, const char16_t *> rows[] = {
        {u"dd/MM/yyyy hh:mm tt", u"07/02/2024 01:05 PM"},
        {u"yyyy-MM-dd HH:mm:ss", u"2024-02-07 13:05:09"},
        {u"yyyyMMdd_HHmmss", u"20240207_130509"},
        {u"d MMMM, yyyy", u"7 February, 2024"},
        {u"ddd dd/MMM/yy h:m:s t", u"Wed 07/Feb/24 1:5:9 P"},
        {u"'day' d.fff \\d", u"day 7.250 d"},
        {u"s", u"2024-02-07T13:05:09"},
    };
    for (const auto &[format, text] : rows)
        EXPECT_EQ(afternoon.toString(QString::fromUtf16(format)), QStringView(text))
            << QStringView(format).toString().toStdString();
    EXPECT_EQ(DateTime(2024, 2, 7).toString("hh:mm tt"), u"12:00 AM");

    const QLocale home(QLocale::English, QLocale::NewZealand);
    EXPECT_TRUE(afternoon.toString("d", home).endsWith(u"7/02/2024")); // since Qt 6.8 with a zero before it
    EXPECT_EQ(afternoon.toString("t", home).left(4), u"1:05");
    EXPECT_EQ(DateTime::fromString(afternoon.toString("G", home), "G", home), DateTime(2024, 2, 7, 13, 5, 9));
    EXPECT_EQ(DateTime::fromString(u"07/02/2024 12:05 AM", "dd/MM/yyyy hh:mm tt"), DateTime(2024, 2, 7, 0, 5));
    EXPECT_FALSE(DateTime::fromString(u"31/02/2024", "dd/MM/yyyy"));
    EXPECT_FALSE(DateTime::fromString(u"07/02/2024 ", "dd/MM/yyyy"));
}

TEST(DateTime, CountsLikeACalendar)
{
    EXPECT_EQ(DateTime(2024, 1, 31).addMonths(1), DateTime(2024, 2, 29));
    EXPECT_EQ(DateTime(2024, 3, 1).addDays(-0.5), DateTime(2024, 2, 29, 12));
    EXPECT_EQ(DateTime(2024, 3, 1) - DateTime(2024, 2, 28), std::chrono::days(2));
    EXPECT_EQ(DateTime().addDays(-1), DateTime::min());
    EXPECT_EQ(DateTime::max().addYears(1), DateTime::max());
    EXPECT_EQ(DateTime(1970, 1, 1).ticks(), 621'355'968'000'000'000);
    EXPECT_EQ(DateTime(QDate(), QTime()), DateTime());
}

TEST(DateTime, ChangesZonesAcrossSummerTime)
{
    const InZone zone("Pacific/Auckland");
    const DateTime summer = DateTime(2024, 1, 1, 0, 0, 0, 0, DateTime::Utc).toLocal();
    const DateTime winter = DateTime(2024, 7, 1, 0, 0, 0, 0, DateTime::Utc).toLocal();
    EXPECT_EQ(summer, DateTime(2024, 1, 1, 13));
    EXPECT_EQ(winter, DateTime(2024, 7, 1, 12));
    EXPECT_EQ(DateTime(summer.toQDateTime()), summer);
    EXPECT_LT(std::chrono::abs(DateTime::now() - DateTime::utcNow().toLocal()), std::chrono::minutes(1));
}

TEST(DateTime, StaysOnItsDayWhereSummerTimeBeginsAtMidnight)
{
    const InZone zone("America/Santiago");
    for (const char *midnight :
        {"2026-09-05T00:00:00-04:00", "2026-09-06T00:00:00-04:00", "2026-09-07T00:00:00-03:00"}) {
        const QDate day = QDate::fromString(QString(midnight).left(10), Qt::ISODate);
        EXPECT_EQ(DateTime(day, QTime(0, 0), DateTime::Local).toWire(), midnight);
        EXPECT_EQ(DateTime::fromWire(midnight)->toQDate(), day);
    }
}
}
