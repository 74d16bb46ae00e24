/*
 * Describes one field of a record whose type is known only at run time, and reads its value as a
 * QVariant. The constructor settles name, caption and visibility; GetValue later uses the kept
 * record type and field.
 */
#include "features/reports/ReportProperty.h"

#include "core/errors/Exception.h"

// Only the field's address is kept, so the field must outlive this object.
ReportProperty::ReportProperty(
    QMetaType recordType, const record::Field &field, const QList<DisplayAnnotation> &annotations)
    : Name(QString::fromLatin1(field.name))
    , Caption(Name)
    , m_recordType(recordType)
    , m_field(&field)
{
    // The first annotation with this name counts, and later duplicates are ignored.
    const auto annotation = std::ranges::find(annotations, Name, &DisplayAnnotation::Field);
    if (annotation == annotations.end())
        return;
    IsShown = annotation->IsShown;
    if (!annotation->DisplayName.isEmpty())
        Caption = annotation->DisplayName;
}

QVariant ReportProperty::GetValue(const QVariant &record) const
{
    // This must precede the raw access below, which would otherwise read another type's memory.
    if (record.metaType() != m_recordType)
        throw Exception(QString("%1 can only be read from a %2.").arg(Name, m_recordType.name()));
    const void *value = m_field->value(record.constData());
    if (!value)
        return {};
    using enum record::Kind;
    switch (m_field->kind()) {
    case Bool:
        return *static_cast<const bool *>(value);
    case Int:
        return *static_cast<const int *>(value);
    case Int64:
        return *static_cast<const qint64 *>(value);
    case Integer:
        return m_field->type->number(value);
    case Double:
        return *static_cast<const double *>(value);
    case Decimal:
        // The :: is needed because the enumerators brought in above hide the types of the same
        // name.
        return QVariant::fromValue(*static_cast<const ::Decimal *>(value));
    case DateTime:
        return QVariant::fromValue(*static_cast<const ::DateTime *>(value));
    case Uuid:
        return static_cast<const QUuid *>(value)->toString(QUuid::WithoutBraces);
    case Text:
        return *static_cast<const QString *>(value);
    default:
        return {};
    }
}
