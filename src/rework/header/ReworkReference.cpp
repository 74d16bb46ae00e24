#include "rework/header/ReworkReference.h"

#include "core/errors/CustomException.h"
#include "core/text/Utils.h"
#include "settings/Settings.h"

QString ReworkReference::first(Utils::IsoYear year)
{
    return Settings::AutoPopulateISODate() ? Utils::DateToISO(DateTime::now(), year) : "";
}

bool ReworkReference::isNumber(const QString &reference)
{
    bool fits = false;
    reference.toInt(&fits);
    return fits;
}

void ReworkReference::requirePresent(const QString &reference)
{
    if (reference.isEmpty())
        throw CustomException("Please enter a valid Reference Number.", "Invalid selection");
}

void ReworkReference::requireDigits(const QString &reference)
{
    requirePresent(reference);
    if (!Utils::IsDigit(reference))
        throw CustomException("Please only use digits for the Reference Number.", "Invalid selection");
    if (!isNumber(reference))
        throw CustomException("The Reference Number is too large.", "Error");
}

void ReworkReference::requireSixDigitsAtMost(const QString &reference)
{
    if (reference.size() > 6 || !Utils::IsDigit(reference))
        throw CustomException(
            "The Reference Number must be a number with 6 Digits or less.", "Invalid Reference Number");
}

void ReworkReference::validate(const QString &reference, std::initializer_list<Rule> rules)
{
    const QString title = "Validation Failed";
    if (reference.isEmpty())
        throw CustomException("Reference is required.", title);
    for (const Rule rule : rules) {
        if (rule == Digits && !Utils::IsDigit(reference))
            throw CustomException("Reference is not Digit.", title);
        if (rule == Number && !isNumber(reference))
            throw CustomException("Reference must be numeric.", title);
    }
}
