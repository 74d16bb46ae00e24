/*
 * Answers questions about texts and builds the messages shown for failed requests, without keeping
 * state. ParseApiException and GetFirstPartOfTheErrorMessage belong together: the first puts the
 * marker before the details, the second cuts there, so both have to use the same one.
 */
#include "core/text/Utils.h"

#include <QRegularExpression>
#include <QStringList>

#include <algorithm>

namespace
{
constexpr QLatin1StringView newLine("\r\n");
constexpr QLatin1StringView detailFollows("...");

/// Letters count from 10 on, leaving out the multiples of 11.
int containerValue(QChar c)
{
    if (c.isDigit())
        return c.digitValue();
    const int value = 10 + c.unicode() - 'A';
    // A is 10, B skips 11 and is 12, K is 21, L skips 22 and is 23, V skips 33 and is 34.
    return value + (value - 1) / 10;
}
}

bool Utils::IsDigit(QStringView text)
{
    return std::all_of(text.begin(), text.end(), [](QChar c) { return c.isDigit(); });
}

int Utils::StrToIntDef(const QString &text, int fallback)
{
    bool isNumber = false;
    // Empty text and numbers too large for an int fail here as well, and so give the fallback.
    const int number = text.toInt(&isNumber);
    return isNumber ? number : fallback;
}

bool Utils::StrToBoolDef(const QString &text, bool fallback)
{
    const QString word = text.trimmed().toLower();
    // The fallback decides how strict this is: with true, everything but "false" counts as true,
    // even "0"; with false, only "true" does.
    return word == "true" || (fallback && word != "false");
}

QString Utils::SplitCamelCase(const QString &name)
{
    static const QRegularExpression beforeWord("(\\P{Ll})(\\P{Ll}\\p{Ll})");
    static const QRegularExpression afterWord("(\\p{Ll})(\\P{Ll})");
    const QString split = "\\1 \\2";
    // The first pass parts a run of capitals from the word after it, the second parts a small
    // letter from what follows. Digits count as not small, so "Row2" becomes "Row 2".
    return QString(name).replace(beforeWord, split).replace(afterWord, split);
}

QString Utils::GetTimeAsTextFromMinutes(int minutes)
{
    // Hours aren't wrapped at a day: 1500 minutes are "25:00".
    return QString("%1:%2").arg(minutes / 60).arg(minutes % 60, 2, 10, QLatin1Char('0'));
}

bool Utils::mayNameItem(const QString &label)
{
    static const QRegularExpression number("\\d{5}");
    return label.contains(number);
}

bool Utils::IntersectWithStringValues(const QStringList &texts, const QString &commaDelimitedValues, bool ifNoValues)
{
    if (commaDelimitedValues.trimmed().isEmpty())
        return ifNoValues;
    const QStringList values = commaDelimitedValues.split(',');
    // Values are compared whole, with case and blanks: "A, B" holds " B", so the text "B" is
    // missing. Without any texts nothing is missing.
    return !std::all_of(texts.begin(), texts.end(), [&](const QString &text) { return values.contains(text); });
}

bool Utils::ISO6346Check(const QString &containerNumber)
{
    static const QRegularExpression ignored("[^A-Za-z0-9]");
    static const QRegularExpression form("^[A-Z]{3}U[0-9]{7}$");
    const QString number = QString(containerNumber).remove(ignored).toUpper();
    // Text of blanks or punctuation alone is empty by now and is accepted too.
    if (number.isEmpty())
        return true;
    if (!form.match(number).hasMatch())
        return false;
    int sum = 0;
    // Position i weighs 2 to the power of i. For CSQU3054383 the sum is 6185, which leaves 3 when
    // divided by 11, the last digit. A remainder of 10 counts as 0.
    for (int i = 0; i < 10; ++i)
        sum += containerValue(number[i]) << i;
    return sum % 11 % 10 == number.back().digitValue();
}

QString Utils::ParseApiException(int statusCode, const QString &message)
{
    switch (statusCode) {
    case 400:
        return "Arguments used are invalid.";
    case 401:
        return "Unautorized access detected." + newLine
            + "Please log out then back in to re-autorize the access to API resources.";
    case 403:
        return "Access was denied when making this request." + newLine + detailFollows + newLine + message;
    case 404:
        return "The address (resource) does not exist." + newLine + detailFollows + newLine + message;
    case 501:
        return "The requested operation is not yet implemented.";
    case 503:
        return "The web API service is not available." + newLine
            + "Make sure the device is still connected to the network.";
    // There is no marker here, so the server's message stays in the part for the operator unless
    // it contains "..." itself.
    default:
        return newLine + message;
    }
}

QString Utils::GetFirstPartOfTheErrorMessage(const QString &message)
{
    const qsizetype end = message.indexOf(detailFollows);
    // A text without the marker, or with it at the very front, is returned unchanged, so the
    // operator doesn't face an empty message.
    return end > 0 && !message.trimmed().isEmpty() ? message.first(end).trimmed() : message;
}
