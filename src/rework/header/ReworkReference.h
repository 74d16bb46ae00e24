#pragma once

#include "core/records/IsoDate.h"

/// The operator's own number for a piece of work, which goes with every booking of it.
namespace ReworkReference
{
/// What a page begins with: today's week date where the device is set to that, else the empty text.
QString first(Utils::IsoYear year = Utils::ShortYear);

/// Fits 32 bits; a sign and blanks around it may be there.
bool isNumber(const QString &reference);

// Each check throws a CustomException in the words that the pages share.

/// "Please enter a valid Reference Number."
void requirePresent(const QString &reference);
/// Present, "Please only use digits for the Reference Number.", and no more of them than a number has.
void requireDigits(const QString &reference);
/// "The Reference Number must be a number with 6 Digits or less." An empty one passes.
void requireSixDigitsAtMost(const QString &reference);

enum Rule { Digits, Number };
/// "Reference is required.", then these in their order: "Reference is not Digit.", "Reference must be numeric."
void validate(const QString &reference, std::initializer_list<Rule> rules);
}
