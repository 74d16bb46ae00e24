#include "core/records/Decimal.h"
#include "core/errors/Exception.h"

#include <gtest/gtest.h>

#include <QVariant>

namespace
{
Decimal operator""_d(const char *text, size_t size)
{
    return Decimal::fromString(std::string_view(text, size)).value();
}

TEST(Decimal, KeepsWhatWasWritten)
{
    for (const char *text : {"0", "-12.50", "0.000", "79228162514264337593543950335", "0.0000000000000000000000000001"})
        EXPECT_EQ(Decimal::fromString(std::string_view(text))->toWire(), text);
    const std::pair<const char *, const char *> rows[] = {
        {"1.25e3", "1250"},
        {"1E-3", "0.001"},
        {"+.5", "0.5"},
        {"0.33333333333333333333333333335", "0.3333333333333333333333333334"},
        {"7922816251426433759354395033.45", "7922816251426433759354395033.4"},
        {"7922816251426433759354395033.55", "7922816251426433759354395034"},
        {"-0", "0"},
    };
    for (const auto &[text, wire] : rows)
        EXPECT_EQ(Decimal::fromString(std::string_view(text))->toWire(), wire) << text;
    for (const char *text : {"", "-", ".", "1,5", "1e", "12 ", "79228162514264337593543950336", "1e99"})
        EXPECT_FALSE(Decimal::fromString(std::string_view(text))) << text;
}

TEST(Decimal, ComputesLikeMoney)
{
    EXPECT_EQ(("0.10"_d + "0.2"_d).toWire(), "0.30");
    EXPECT_EQ(("1.5"_d - "2.25"_d).toWire(), "-0.75");
    EXPECT_EQ(("1.50"_d * "-2.0"_d).toWire(), "-3.000");
    EXPECT_EQ((Decimal(1) / 8).toWire(), "0.125");
    EXPECT_EQ((Decimal(2) / 3).toWire(), "0.6666666666666666666666666667");
    EXPECT_EQ((Decimal(10) / 3).toWire(), "3.3333333333333333333333333333");
    EXPECT_EQ(("2.50"_d / 1).toWire(), "2.50");
    EXPECT_EQ("1.50"_d, "1.5"_d);
    EXPECT_EQ(qHash("1.50"_d), qHash("1.5"_d));
    EXPECT_LT("-2"_d, "-1.99"_d);
    EXPECT_EQ(-Decimal(), Decimal());
    EXPECT_THROW("79228162514264337593543950335"_d * 2, Exception);
    EXPECT_THROW(Decimal(1) / 0, Exception);
}

TEST(Decimal, RoundsAndFormats)
{
    EXPECT_EQ("2.5"_d.rounded(0), 2);
    EXPECT_EQ("2.5"_d.rounded(0, Decimal::HalfAwayFromZero), 3);
    EXPECT_EQ("-2.59"_d.rounded(1, Decimal::TowardsZero), "-2.5"_d);
    EXPECT_EQ("1234.5"_d.format(2, true), u"1,234.50");
    EXPECT_EQ("-123456.785"_d.format(2, true), u"-123,456.79");
    EXPECT_EQ("-0.001"_d.format(0), u"0");
    EXPECT_EQ(Decimal::fromDouble(0.1).toWire(), "0.1");
    EXPECT_EQ("-1.5"_d.toDouble(), -1.5);
    EXPECT_EQ(QVariant::fromValue("1.50"_d).toString(), u"1.50");
}
}
