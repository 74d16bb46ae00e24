#pragma once

#include <QString>

/// Small questions about texts that many places ask.
namespace Utils
{
/// True for digits of any script, and for the empty text.
bool IsDigit(QStringView text);
/// The number or flag that a text holds, or the fallback.
int StrToIntDef(const QString &text, int fallback);
bool StrToBoolDef(const QString &text, bool fallback);
/// Puts blanks between the words of a name: "EANLabel" becomes "EAN Label".
QString SplitCamelCase(const QString &name);
/// 125 minutes are "2:05".
QString GetTimeAsTextFromMinutes(int minutes);
/// Whether a label may be that of a pallet, a bin or a load: a place's has no such number.
bool mayNameItem(const QString &label);

/// Whether any of these texts is missing among the comma-separated values; `ifNoValues` when there are none.
bool IntersectWithStringValues(const QStringList &texts, const QString &commaDelimitedValues, bool ifNoValues = true);

/// Whether a container number may be accepted: none at all, or eleven characters with category U and the right check
/// digit of ISO 6346. Case, blanks and punctuation don't matter.
bool ISO6346Check(const QString &containerNumber);

/// What an operator is told when the server answered with this status. What stands after "..." is for experts.
QString ParseApiException(int statusCode, const QString &message);
/// The part for the operator alone.
QString GetFirstPartOfTheErrorMessage(const QString &message);
}
