#pragma once

#include <QByteArray>
#include <QMetaType>
#include <QString>
#include <QtQml/qqmlregistration.h>

#include <compare>
#include <optional>
#include <string_view>

/// A number with up to 28 decimals, exact as it was written: "1.50" stays "1.50", yet equals 1.5. For weights,
/// temperatures and money. What needs more than 96 bits loses decimals, halves going to the even neighbour; a result
/// too large even so, or a division by zero, throws an Exception. Layouts read `value`, a plain number.
class Decimal
{
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(double value READ toDouble STORED false)

public:
    enum Rounding { HalfToEven, HalfAwayFromZero, TowardsZero };

    constexpr Decimal() = default;
    constexpr Decimal(int value) // NOLINT: whole numbers mix freely with decimals
        : Decimal(qint64(value))
    {
    }
    constexpr Decimal(qint64 value) // NOLINT
        : m_low(value < 0 ? 0 - quint64(value) : quint64(value))
        , m_negative(value < 0)
    {
    }
    /// Rounded to 15 digits, so that 0.1 becomes 0.1.
    static Decimal fromDouble(double value);
    /// Reads "-12.50" or "1.25e3"; nothing when the text is no number or too large.
    static std::optional<Decimal> fromString(std::string_view text);
    static std::optional<Decimal> fromString(QStringView text);

    /// Every digit as written, with a point as separator.
    Q_INVOKABLE QString toString() const { return QString::fromLatin1(toWire()); }
    /// Exactly so many decimals, halves away from zero; `groups` sets a comma between thousands.
    Q_INVOKABLE QString format(int decimals, bool groups = false) const;
    QByteArray toWire() const;
    double toDouble() const;

    int scale() const { return m_scale; }
    bool isZero() const { return m_low == 0 && m_high == 0; }
    bool isNegative() const { return m_negative && !isZero(); }
    Decimal rounded(int decimals, Rounding rounding = HalfToEven) const;

    Decimal operator-() const;
    Decimal &operator+=(const Decimal &other) { return *this = *this + other; }
    Decimal &operator-=(const Decimal &other) { return *this = *this - other; }
    friend Decimal operator+(const Decimal &a, const Decimal &b);
    friend Decimal operator-(const Decimal &a, const Decimal &b) { return a + -b; }
    friend Decimal operator*(const Decimal &a, const Decimal &b);
    friend Decimal operator/(const Decimal &a, const Decimal &b);
    friend std::strong_ordering operator<=>(const Decimal &a, const Decimal &b);
    friend bool operator==(const Decimal &a, const Decimal &b) { return (a <=> b) == 0; }
    friend size_t qHash(const Decimal &value, size_t seed = 0) { return ::qHash(value.toDouble(), seed); }

private:
    friend struct DecimalParts;

    quint64 m_low = 0;
    quint32 m_high = 0;
    quint8 m_scale = 0;
    bool m_negative = false;
};
