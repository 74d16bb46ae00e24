/*
 * Pins down how transfer numbers and dates are read from typed or scanned text. Each test is a
 * table of inputs with their expected results, so another case is another row.
 */
#include "features/transfers/TransferTexts.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

using namespace TransferTexts;

TEST(TransferTexts, ABarcodesPrefixComesOffOnce)
{
    // Only a 401 at the front goes, and only once: 401401123 keeps 401123, and 12401 stays whole.
    const QList<std::pair<QString, QString>> cases{{"401HARB2701", "HARB2701"}, {"4014012 ", "4012"}, {"4012", "4012"},
        {"401401123", "401123"}, {"12401", "12401"}, {" 2701 ", "2701"}, {"401", ""}};
    for (const auto &[text, number] : cases)
        EXPECT_EQ(numberIn(text), number) << text.toStdString();
}

TEST(TransferTexts, ANumberWithoutASiteGetsTheSendingOne)
{
    // WXYZ alone has nothing behind the site code, so it counts as a number and becomes ABCDWXYZ.
    // Case matters too: wxyz123 gets ABCD in front.
    const QList<std::tuple<QString, QString, QString>> cases{{"123", "ABCD", "ABCD123"}, {"ABCD123", "ABCD", "ABCD123"},
        {"X1ABCD", "ABCD", "X1ABCD"}, {"WXYZ123", "ABCD", "WXYZ123"}, {"WXYZ", "ABCD", "ABCDWXYZ"},
        {"wxyz123", "ABCD", "ABCDwxyz123"}, {"", "ABCD", "ABCD"}, {"123", "", "123"}};
    for (const auto &[number, sendingSite, sent] : cases)
        EXPECT_EQ(numberToLookUp(number, {"ABCD", "WXYZ"}, sendingSite), sent);
}

TEST(TransferTexts, ADateHasItsDayFirstAndIsNeverTheYearOne)
{
    const DateTime day(2024, 4, 3), afternoon(2024, 4, 3, 13, 5), today = DateTime::today();
    // There is no month 13, so 04/13/2024 is not read with the month first but gives today, like
    // any text without a usable date here.
    const QList<std::pair<QString, DateTime>> cases{{"03/04/2024", day}, {"3/04/2024 12:00:00 am", day},
        {"3/04/2024 1:05:00 p.m.", afternoon}, {"03/04/2024 13:05", afternoon}, {"3 April 2024", day},
        {"2024-04-03T13:05:00", afternoon}, {QString(), today}, {"04/13/2024", today}, {"soon", today},
        {"1/01/0001 12:00:00 am", today}};
    for (const auto &[text, date] : cases)
        EXPECT_EQ(dateIn(text).toString("s"), date.toString("s")) << text.toStdString();
}
