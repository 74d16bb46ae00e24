#include "core/records/IsoDate.h"
#include "core/text/NaturalStringComparer.h"
#include "core/text/Utils.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

using namespace Qt::StringLiterals;

TEST(NaturalStringComparer, OrdersAsAnOperatorReads)
{
    const QStringList ordered{QString(), u""_s, u"B"_s, u"Row 2"_s, u"Row 9a"_s, u"Row 10"_s,
        u"Row 99999999999999999998"_s, u"Row 99999999999999999999"_s, u"Row 100000000000000000000"_s, u"a"_s, u"a0"_s,
        u"ab"_s};
    for (qsizetype i = 0; i < ordered.size(); ++i)
        for (qsizetype j = 0; j < ordered.size(); ++j) {
            const int order = NaturalStringComparer::Compare(ordered[i], ordered[j]);
            EXPECT_EQ((order > 0) - (order < 0), (i > j) - (i < j))
                << qPrintable(ordered[i]) << '|' << qPrintable(ordered[j]);
        }
    EXPECT_EQ(NaturalStringComparer::Compare(u"a007", u"a7"), 0);
}

TEST(IsoDate, WeeksAroundTheNewYear)
{
    struct Case {
        DateTime date;
        const char *iso;
        int runOnWeek;
        const char *reference;
    };
    for (const Case &c : {
             Case{{2024, 2, 7, 23, 59}, "2024063", 6, "2463"},
             Case{{2021, 1, 1}, "2020535", 53, "21535"},
             Case{{2021, 1, 3}, "2020537", 53, "21537"},
             Case{{2020, 12, 28}, "2020531", 53, "20531"},
             Case{{2025, 12, 29}, "2026011", 53, "25531"},
             Case{{2024, 12, 30}, "2025011", 53, "24531"},
             Case{{2023, 1, 1}, "2022527", 52, "23527"},
             Case{{2000, 1, 9}, "2000017", 1, "0017"},
         }) {
        const QString iso = IsoDate(c.date).ToString();
        EXPECT_EQ(iso, QLatin1StringView(c.iso));
        EXPECT_EQ(Utils::ISOToDate(iso), c.date.date()) << c.iso;
        EXPECT_EQ(IsoDate::ToIsoWeek(c.date), c.runOnWeek) << c.iso;
        EXPECT_EQ(IsoDate::ToIsoWeek(c.date, true), c.runOnWeek == 53 ? 1 : c.runOnWeek) << c.iso;
        EXPECT_EQ(Utils::DateToISO(c.date, Utils::ShortYear), QLatin1StringView(c.reference));
    }
    for (const QString &text : {u""_s, u"202406"_s, u"2024-63"_s, u"week 63"_s, u"0000011"_s})
        EXPECT_THROW(Utils::ISOToDate(text), std::exception) << text.toStdString();
}

TEST(IsoDate, PatternsPlaceDayWeekAndYear)
{
    const DateTime date(2024, 2, 7);
    for (const auto &[pattern, text] : std::initializer_list<std::pair<const char *, const char *>>{
             {"wwdd", "0603"}, {"ww", "06"}, {"d", "3"}, {"yyyy-ww", "2024-06"}, {"yyw", "246"}, {"", ""}})
        EXPECT_EQ(Utils::DateToISO(date, QString::fromLatin1(pattern)), QLatin1StringView(text)) << pattern;
}

TEST(Utils, ContainerNumberNeedsItsCheckDigit)
{
    for (const char *good : {"CSQU3054383", "csqu 305438-3", "", " - ", "CSQU3054070"})
        EXPECT_TRUE(Utils::ISO6346Check(QString::fromLatin1(good))) << good;
    for (const char *bad : {"CSQU3054384", "CSQU305438", "CSQJ3054383", "CS1U3054383", "CSQU30543833", "CSQU305438X"})
        EXPECT_FALSE(Utils::ISO6346Check(QString::fromLatin1(bad))) << bad;
}

TEST(Utils, ServerErrorsReadAsSentences)
{
    const QString missing = Utils::ParseApiException(404, u"no route"_s);
    EXPECT_EQ(missing, u"The address (resource) does not exist.\r\n...\r\nno route"_s);
    EXPECT_EQ(Utils::GetFirstPartOfTheErrorMessage(missing), u"The address (resource) does not exist."_s);
    EXPECT_EQ(Utils::ParseApiException(402, u"pay"_s), u"\r\npay"_s);
    EXPECT_EQ(Utils::GetFirstPartOfTheErrorMessage(u"...pay"_s), u"...pay"_s);
}

TEST(Utils, TextsHoldNumbersFlagsAndWords)
{
    EXPECT_EQ(Utils::StrToIntDef(u" -12 "_s, 5), -12);
    EXPECT_EQ(Utils::StrToIntDef(u"12a"_s, 5), 5);
    EXPECT_EQ(Utils::StrToIntDef(u"2147483648"_s, 5), 5);
    EXPECT_TRUE(Utils::StrToBoolDef(u" TRUE "_s, false));
    EXPECT_FALSE(Utils::StrToBoolDef(u"False"_s, true));
    EXPECT_TRUE(Utils::StrToBoolDef(u"0"_s, true));
    EXPECT_EQ(Utils::SplitCamelCase(u"palletNumber"_s), u"pallet Number"_s);
    EXPECT_EQ(Utils::SplitCamelCase(u"EANLabel"_s), u"EAN Label"_s);
    EXPECT_EQ(Utils::SplitCamelCase(u"ISODate2"_s), u"ISO Date 2"_s);
    EXPECT_EQ(Utils::GetTimeAsTextFromMinutes(1505), u"25:05"_s);
    EXPECT_TRUE(Utils::IsDigit(u"0٣"));
    EXPECT_FALSE(Utils::IsDigit(u" 1"));
}

TEST(Utils, FilterFindsWhatItsValuesLack)
{
    const auto lacks = [](const QStringList &texts, const char *values) {
        return Utils::IntersectWithStringValues(texts, QString::fromLatin1(values));
    };
    EXPECT_FALSE(lacks({u"A"_s}, "A,B"));
    EXPECT_TRUE(lacks({u"A"_s, u"C"_s}, "A,B"));
    EXPECT_TRUE(lacks({u"B"_s}, "A, B"));
    EXPECT_FALSE(lacks({}, "A"));
    EXPECT_TRUE(lacks({u"A"_s}, " "));
}
