#pragma once

#include <QString>
#include <QVariant>

#include <compare>

/// A value as a cell shows it. Numbers take "n2" (thousands set apart, two decimals) or "f2" (not set apart); moments
/// take any date format. What is absent, and the moment that stands for "none", is an empty text.
QString cellText(const QVariant &value, const QString &format = {});

/// A value in a form that compares as an operator reads it: absent ones first, numbers and moments by size, texts
/// without regard to case and with "Row 9" before "Row 10".
class SortKey
{
public:
    explicit SortKey(const QVariant &value);
    /// 0 for what is no number.
    double number() const { return m_number; }
    friend std::weak_ordering operator<=>(const SortKey &a, const SortKey &b);
    friend bool operator==(const SortKey &a, const SortKey &b) { return (a <=> b) == 0; }

private:
    enum Kind { Absent, Number, Text } m_kind = Absent;
    double m_number = 0;
    QString m_text;
};
