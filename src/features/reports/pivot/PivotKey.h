#pragma once

#include "features/reports/ReportProperty.h"

/// What the records of one row or column of a pivot table have in common: a text, a number, a record of several
/// fields, or nothing. Keys are equal when they are of one kind and have the same values; texts compare by case.
class PivotKey
{
public:
    PivotKey() = default;
    PivotKey(const QString &text) // NOLINT: key functions return plain values
        : PivotKey(QVariant(text))
    {
    }
    PivotKey(int number) // NOLINT
        : PivotKey(QVariant(number))
    {
    }
    template <record::IsRecord Record>
    PivotKey(const Record &record) // NOLINT
        : m_kind(QMetaType::fromType<Record>())
    {
        static const QList<ReportProperty> properties = ReportProperty::allOf<Record>();
        const QVariant whole = QVariant::fromValue(record);
        for (const ReportProperty &property : properties) {
            m_names << property.Name;
            m_values << property.GetValue(whole);
        }
    }

    /// In the order of the record. A plain key has one, "Value".
    const QStringList &fieldNames() const { return m_names; }
    /// Empty when it has no such field, or no value there.
    QString fieldText(const QString &name) const;
    QString text() const;

    friend bool operator==(const PivotKey &a, const PivotKey &b)
    {
        return a.m_kind == b.m_kind && a.m_values == b.m_values;
    }
    friend size_t qHash(const PivotKey &key, size_t seed);

private:
    explicit PivotKey(const QVariant &plain);

    QMetaType m_kind;
    QStringList m_names;
    QVariantList m_values;
};
