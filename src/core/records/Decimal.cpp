#include "core/records/Decimal.h"

#include "core/errors/Exception.h"

#include <boost/multiprecision/cpp_int.hpp>

#include <array>
#include <charconv>

namespace
{
// Wide enough for a 96-bit number with 56 more digits, the most that a division needs.
using Wide = boost::multiprecision::uint512_t;
constexpr int maxScale = 28;

Wide powerOfTen(int exponent)
{
    Wide power = 1;
    for (; exponent > 0; --exponent)
        power *= 10;
    return power;
}

/// Divides by ten to the power of `digits`; `inexact` tells that something was lost before.
Wide withoutDigits(Wide value, int digits, Decimal::Rounding rounding, bool inexact = false)
{
    if (digits <= 0)
        return value;
    const Wide unit = powerOfTen(digits);
    const Wide whole = value / unit;
    // Doubling the remainder lets it be compared with the unit without fractions: 25 less one
    // digit leaves 2 and a doubled rest of 10, an exact half, so HalfToEven gives 2 and
    // HalfAwayFromZero 3.
    const Wide rest = (value - whole * unit) * 2;
    if (rounding == Decimal::TowardsZero || rest < unit)
        return whole;
    // Digits lost earlier put a seeming half above the half, so it rounds up even from an even
    // number.
    const bool half = rest == unit && !inexact;
    return half && rounding == Decimal::HalfToEven && !bool(whole & 1) ? whole : whole + 1;
}
}

// A friend of Decimal that reaches its fields, so that the Boost type stays out of the header.
struct DecimalParts {
    static Wide mantissa(const Decimal &value) { return (Wide(value.m_high) << 64) | value.m_low; }

    /// The number with as many of its decimals as there is room for; nothing when it's too large without any.
    static std::optional<Decimal> make(Wide mantissa, int scale, bool negative, bool inexact = false)
    {
        // Each attempt rounds the original mantissa afresh, since rounding twice can go wrong:
        // 3.46 becomes 3, but by way of 3.5 it would become 4. The scale must not be negative, or
        // the loop never runs.
        for (int drop = qMax(0, scale - maxScale); drop <= scale; ++drop) {
            const Wide fitting = withoutDigits(mantissa, drop, Decimal::HalfToEven, inexact);
            // Tested after rounding, because a carry can push the number past 96 bits.
            if (fitting >> 96)
                continue;
            Decimal value;
            value.m_low = quint64(fitting);
            value.m_high = quint32(fitting >> 64);
            value.m_scale = quint8(scale - drop);
            value.m_negative = negative;
            return value;
        }
        return std::nullopt;
    }

    static Decimal result(std::optional<Decimal> value)
    {
        if (!value)
            throw Exception("Value was either too large or too small for a Decimal.");
        return *value;
    }
};

std::optional<Decimal> Decimal::fromString(std::string_view text)
{
    const bool negative = text.starts_with('-');
    if (negative || text.starts_with('+'))
        text.remove_prefix(1);

    unsigned __int128 mantissa = 0;
    int scale = 0;
    int digits = 0;
    bool point = false;
    bool inexact = false;
    size_t at = 0;
    for (; at < text.size(); ++at) {
        const char sign = text[at];
        if (sign == '.' && !point) {
            point = true;
            continue;
        }
        if (sign < '0' || sign > '9')
            break;
        ++digits;
        // Beyond 36 digits nothing can change but the rounding of an exact half.
        if (mantissa >> 120) {
            inexact |= sign != '0';
            // A skipped digit before the point still makes the number ten times larger, so the
            // scale sinks; one behind the point changes nothing.
            scale -= !point;
            continue;
        }
        mantissa = mantissa * 10 + unsigned(sign - '0');
        scale += point;
    }
    // Without this check "-" or "." would read as zero.
    if (digits == 0)
        return std::nullopt;
    if (at < text.size()) {
        if (text[at] != 'e' && text[at] != 'E')
            return std::nullopt;
        const char *begin = text.data() + at + 1;
        const char *end = text.data() + text.size();
        // from_chars takes a minus but no plus, which fromDouble's text can contain, as in
        // "1e+20".
        if (begin != end && *begin == '+')
            ++begin;
        int exponent = 0;
        const auto [stop, error] = std::from_chars(begin, end, exponent);
        if (error != std::errc() || stop != end || std::abs(exponent) > 1000)
            return std::nullopt;
        // "1.25e3" arrives as 125 with scale 2 and leaves with scale -1, which becomes 1250 below.
        scale -= exponent;
    }
    // Zero keeps its decimals, so "0.00" stays as written; an exponent could move the scale out of
    // range, hence the bounds.
    if (mantissa == 0)
        return DecimalParts::make(0, qBound(0, scale, maxScale), negative);
    // So small a number rounds to zero at 28 decimals anyway, and a larger scale could ask for a
    // power of ten beyond 512 bits.
    if (scale > 90)
        return DecimalParts::make(0, maxScale, negative);
    if (scale < 0) {
        // Ten to the 29th alone exceeds 96 bits, so no mantissa but zero could fit.
        if (scale < -maxScale || mantissa >> 96)
            return std::nullopt;
        return DecimalParts::make(mantissa * powerOfTen(-scale), 0, negative);
    }
    return DecimalParts::make(mantissa, scale, negative, inexact);
}

std::optional<Decimal> Decimal::fromString(QStringView text)
{
    const QByteArray bytes = text.trimmed().toUtf8();
    return fromString(std::string_view(bytes.constData(), size_t(bytes.size())));
}

Decimal Decimal::fromDouble(double value)
{
    // The text may have an exponent, which fromString reads; "inf" and "nan" are no numbers to it
    // and end in the Exception.
    const QByteArray text = QByteArray::number(value, 'g', 15);
    return DecimalParts::result(fromString(std::string_view(text.constData(), size_t(text.size()))));
}

QByteArray Decimal::toWire() const
{
    // The longest text has 29 digits, a point and a minus, 31 characters.
    std::array<char, 32> buffer;
    char *const end = buffer.data() + buffer.size();
    char *to = end;
    unsigned __int128 rest = (static_cast<unsigned __int128>(m_high) << 64) | m_low;
    // Writes from the last digit backwards and goes on until one digit stands before the point: 5
    // with scale 2 gives "0.05".
    for (int written = 0; rest != 0 || written <= m_scale; ++written, rest /= 10) {
        if (written == m_scale && m_scale > 0)
            *--to = '.';
        *--to = char('0' + int(rest % 10));
    }
    if (isNegative())
        *--to = '-';
    return QByteArray(to, end - to);
}

QString Decimal::format(int decimals, bool groups) const
{
    QString text = rounded(decimals, HalfAwayFromZero).toString();
    const qsizetype point = text.indexOf(u'.');
    const qsizetype whole = point < 0 ? text.size() : point;
    const qsizetype written = point < 0 ? 0 : text.size() - point - 1;
    if (written == 0 && decimals > 0)
        text += u'.';
    text += QString(qMax(qsizetype(0), decimals - written), u'0');
    if (groups) {
        // Going from right to left keeps the remaining positions valid; the bound of 1 prevents
        // "-,123".
        for (qsizetype i = whole - 3; i > (isNegative() ? 1 : 0); i -= 3)
            text.insert(i, u',');
    }
    return text;
}

double Decimal::toDouble() const
{
    if (m_high == 0 && m_scale == 0)
        return m_negative ? -double(m_low) : double(m_low);
    // Parsing the digits gives 1.50 and 1.5 the same double, which qHash relies on because the two
    // are equal.
    return toWire().toDouble();
}

Decimal Decimal::rounded(int decimals, Rounding rounding) const
{
    if (decimals >= m_scale)
        return *this;
    const int left = qMax(0, decimals);
    // Never empty: at least one digit goes, so even a carry fits 96 bits.
    return *DecimalParts::make(
        withoutDigits(DecimalParts::mantissa(*this), m_scale - left, rounding), left, m_negative);
}

Decimal Decimal::operator-() const
{
    Decimal value = *this;
    // Zero may carry the flag as well; isNegative hides it.
    value.m_negative = !m_negative;
    return value;
}

Decimal operator+(const Decimal &a, const Decimal &b)
{
    const int scale = qMax(a.m_scale, b.m_scale);
    const Wide left = DecimalParts::mantissa(a) * powerOfTen(scale - a.m_scale);
    const Wide right = DecimalParts::mantissa(b) * powerOfTen(scale - b.m_scale);
    if (a.m_negative == b.m_negative)
        return DecimalParts::result(DecimalParts::make(left + right, scale, a.m_negative));
    // Mantissas are unsigned, so the smaller is taken from the larger, whose sign the result gets.
    if (left >= right)
        return DecimalParts::result(DecimalParts::make(left - right, scale, a.m_negative));
    return DecimalParts::result(DecimalParts::make(right - left, scale, b.m_negative));
}

Decimal operator*(const Decimal &a, const Decimal &b)
{
    return DecimalParts::result(DecimalParts::make(
        DecimalParts::mantissa(a) * DecimalParts::mantissa(b), a.m_scale + b.m_scale, a.m_negative != b.m_negative));
}

Decimal operator/(const Decimal &a, const Decimal &b)
{
    if (b.isZero())
        throw Exception("Attempted to divide by zero.");
    // The exponent lies between 0 and 56 and gives the whole-number quotient exactly 28 decimals.
    const Wide numerator = DecimalParts::mantissa(a) * powerOfTen(maxScale + b.m_scale - a.m_scale);
    const Wide divisor = DecimalParts::mantissa(b);
    Wide quotient = numerator / divisor;
    const Wide rest = (numerator - quotient * divisor) * 2;
    if (rest > divisor || (rest == divisor && bool(quotient & 1)))
        ++quotient;
    // An exact result shows no more decimals than its operands called for.
    int scale = maxScale;
    // 6.00 / 2 comes out as 3 with 28 zeros and is shortened to 3.00, while 10 / 4 stops at 2.5.
    for (const int wanted = qMax(0, a.m_scale - b.m_scale); rest == 0 && scale > wanted; --scale) {
        const Wide shorter = quotient / 10;
        if (shorter * 10 != quotient)
            break;
        quotient = shorter;
    }
    return DecimalParts::result(DecimalParts::make(quotient, scale, a.m_negative != b.m_negative, rest != 0));
}

std::strong_ordering operator<=>(const Decimal &a, const Decimal &b)
{
    if (a.isNegative() != b.isNegative())
        return a.isNegative() ? std::strong_ordering::less : std::strong_ordering::greater;
    const int scale = qMax(a.m_scale, b.m_scale);
    const Wide left = DecimalParts::mantissa(a) * powerOfTen(scale - a.m_scale);
    const Wide right = DecimalParts::mantissa(b) * powerOfTen(scale - b.m_scale);
    if (left == right)
        return std::strong_ordering::equal;
    // Among negatives the larger mantissa is the smaller number, so the comparison is turned
    // round.
    return (left < right) != a.isNegative() ? std::strong_ordering::less : std::strong_ordering::greater;
}

// Lets a layout show a decimal as text and write a number or a typed text into one.
static const bool decimalConversions = [] {
    QMetaType::registerConverter<Decimal, QString>(&Decimal::toString);
    QMetaType::registerConverter<Decimal, double>(&Decimal::toDouble);
    QMetaType::registerConverter<double, Decimal>(&Decimal::fromDouble);
    QMetaType::registerConverter<int, Decimal>([](int value) { return Decimal(value); });
    // Text that is no number, or too large a one, becomes 0 instead of failing.
    QMetaType::registerConverter<QString, Decimal>(
        [](const QString &text) { return Decimal::fromString(text).value_or(Decimal()); });
    return true;
}();
