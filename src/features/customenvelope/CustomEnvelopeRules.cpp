#include "features/customenvelope/CustomEnvelopeRules.h"

#include <QRegularExpression>

namespace CustomEnvelopeRules
{
bool isOffered(const QString &materialGroupCode)
{
    return !materialGroupCode.toLower().startsWith("zoveva") && materialGroupCode.trimmed().toUpper() != "N/A";
}

bool IsNonZovevaDefault(const QString &materialGroupCode)
{
    return materialGroupCode.toLower().removeIf([](QChar c) { return !c.isLetterOrNumber(); }) == "nonzoveva";
}

QString binNumberIn(QString scan)
{
    return scan.removeIf([](QChar c) { return c.category() == QChar::Other_Control; }).trimmed().toUpper();
}

std::optional<Decimal> ParseTemp(const QString &text)
{
    // The sign stands before the number or after it, or is a pair of brackets around it.
    static const QRegularExpression form(
        R"(^(?<before>[-+(]?)(?=\.?\d)(?<whole>\d*)\.?(?<fraction>\d*)(?<exponent>[eE][-+]?\d+)?(?<after>[-+)]?)$)");
    QString plain = text.trimmed();
    const QRegularExpressionMatch parts = form.match(plain.contains('.') ? plain.remove(',') : plain.replace(',', '.'));
    const QString sign = parts.captured("before") + parts.captured("after");
    if (!parts.hasMatch() || !QStringList{"", "+", "-", "()"}.contains(sign))
        return std::nullopt;

    const QString fraction = parts.captured("fraction");
    const auto size = Decimal::fromString(QStringView(parts.captured("whole").rightJustified(1, '0')
        + (fraction.isEmpty() ? "" : '.' + fraction) + parts.captured("exponent")));
    return size && (sign == "-" || sign == "()") ? -*size : size;
}
}
