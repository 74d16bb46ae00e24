#pragma once

#include "core/records/Record.h"

/// What a record says about one of its fields in tables of documents. Fields without one show under their own name.
///
///     static QList<DisplayAnnotation> Display() { return {{"BinQty", "Bins"}, {.Field = "Id", .IsShown = false}}; }
struct DisplayAnnotation {
    QString Field;
    QString DisplayName{};
    bool IsShown = true;
};

/// One field of a record, for reports that take any kind of record.
class ReportProperty
{
public:
    /// In the order of the record.
    template <record::IsRecord Record> static QList<ReportProperty> allOf()
    {
        QList<DisplayAnnotation> annotations;
        if constexpr (requires { Record::Display(); })
            annotations = Record::Display();
        QList<ReportProperty> properties;
        for (const record::Field &field : record::fieldsOf<Record>())
            properties << ReportProperty(QMetaType::fromType<Record>(), field, annotations);
        return properties;
    }

    QString Name;
    /// The name, unless the record gives another.
    QString Caption;
    bool IsShown = true;

    /// Nothing for a value that is absent or no single one, such as a list. Throws for a record of another kind.
    QVariant GetValue(const QVariant &record) const;

private:
    ReportProperty(QMetaType recordType, const record::Field &field, const QList<DisplayAnnotation> &annotations);

    QMetaType m_recordType;
    const record::Field *m_field;
};
