#include "features/databasedata/RecordFieldEditor.h"

using record::Kind;

static const QString momentFormat = "yyyy-MM-dd HH:mm:ss";

RecordFieldEditor::RecordFieldEditor(const record::Field &field, const void *record, bool isReadOnly)
    : m_field(field)
    , m_original(read(record))
    , m_isReadOnly(isReadOnly || field.kind() == Kind::Bytes)
{
    setValue(m_original);
}

QVariant RecordFieldEditor::read(const void *record) const
{
    const void *value = m_field.value(record);
    if (!value)
        return "";
    switch (m_field.kind()) {
    case Kind::Bool:
        return *static_cast<const bool *>(value);
    case Kind::Int:
        return QString::number(*static_cast<const int *>(value));
    case Kind::Int64:
        return QString::number(*static_cast<const qint64 *>(value));
    case Kind::Integer:
        return QString::number(m_field.type->number(value));
    case Kind::Double:
        return QString::number(*static_cast<const double *>(value), 'g', QLocale::FloatingPointShortest);
    case Kind::Decimal:
        return static_cast<const Decimal *>(value)->toString();
    case Kind::DateTime:
        return static_cast<const DateTime *>(value)->toString(momentFormat);
    case Kind::Uuid:
        return static_cast<const QUuid *>(value)->toString(QUuid::WithoutBraces);
    case Kind::Text:
        return *static_cast<const QString *>(value);
    default:
        return QString("%1 bytes").arg(static_cast<const QByteArray *>(value)->size());
    }
}

template <class T> static bool take(void *field, const std::optional<T> &value)
{
    if (value)
        *static_cast<T *>(field) = *value;
    return value.has_value();
}

bool RecordFieldEditor::write(void *record) const
{
    const QString text = m_Value.toString();
    if (m_isReadOnly || m_Value == m_original)
        return true;
    if (text.isEmpty() && m_field.mayBeAbsent() && m_field.kind() != Kind::Text) {
        m_field.clear(record);
        return true;
    }
    void *field = m_field.create(record);
    bool isNumber = false;
    switch (m_field.kind()) {
    case Kind::Bool:
        *static_cast<bool *>(field) = m_Value.toBool();
        return true;
    case Kind::Int:
        *static_cast<int *>(field) = text.toInt(&isNumber);
        return isNumber;
    case Kind::Int64:
        *static_cast<qint64 *>(field) = text.toLongLong(&isNumber);
        return isNumber;
    case Kind::Integer:
        return m_field.type->setNumber(field, text.toLongLong(&isNumber)) && isNumber;
    case Kind::Double:
        *static_cast<double *>(field) = text.toDouble(&isNumber);
        return isNumber;
    case Kind::Decimal:
        return take(field, Decimal::fromString(text));
    case Kind::DateTime:
        return take(field, DateTime::fromString(text, momentFormat));
    case Kind::Uuid:
        return take(field, text.size() == 36 ? std::optional(QUuid::fromString(text)) : std::nullopt);
    default:
        *static_cast<QString *>(field) = text;
        return true;
    }
}
