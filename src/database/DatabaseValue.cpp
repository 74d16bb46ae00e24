/*
 * Carries values between the fields of a record and SQLite's columns, steered by the field's
 * record::Type. On the way out assign brings a field into one of a few storage forms and bind
 * hands that to a statement. On the way in readColumn settles null and readPresent does the rest.
 * The switches of assign and readPresent mirror each other: a kind must be read back in the form
 * in which it was stored.
 */
#include "database/DatabaseValue.h"

#include <QStringEncoder>

using record::Kind;

void DatabaseValue::assign(const record::Type &type, const void *field)
{
    // Where the type has a value function, that leads from the field to what it holds, or to null
    // when it is absent. Otherwise the field is the value itself.
    const void *value = type.value ? type.value(field) : field;
    if (!value) {
        m_value = std::monostate();
        return;
    }
    switch (type.kind) {
    case Kind::Bool:
        m_value = qint64(*static_cast<const bool *>(value));
        return;
    case Kind::Int:
        m_value = qint64(*static_cast<const int *>(value));
        return;
    case Kind::Int64:
        m_value = *static_cast<const qint64 *>(value);
        return;
    case Kind::Integer:
        m_value = type.number(value);
        return;
    case Kind::Double:
        m_value = *static_cast<const double *>(value);
        return;
    case Kind::Decimal:
        m_value = static_cast<const Decimal *>(value)->toDouble();
        return;
    case Kind::DateTime:
        m_value = static_cast<const DateTime *>(value)->ticks();
        return;
    case Kind::Uuid:
        // Without braces a Uuid has 36 characters, the width that Table::columnType declares.
        assignText(static_cast<const QUuid *>(value)->toString(QUuid::WithoutBraces));
        return;
    case Kind::Text:
        assignText(*static_cast<const QString *>(value));
        return;
    case Kind::Bytes:
        m_value = *static_cast<const QByteArray *>(value);
        return;
    default:
        Q_UNREACHABLE(); // A table has no such field, see Table.
    }
}

void DatabaseValue::assignText(QStringView text)
{
    if (!std::holds_alternative<std::string>(m_value))
        m_value.emplace<std::string>();
    std::string &utf8 = std::get<std::string>(m_value);
    // One UTF-16 unit takes at most three bytes in UTF-8, so the encoder can't run past the end.
    // "aé€" gets room for 9 bytes and fills 1 + 2 + 3 = 6; the second resize cuts off the rest.
    utf8.resize(size_t(text.size()) * 3);
    QStringEncoder encoder(QStringEncoder::Utf8, QStringEncoder::Flag::Stateless);
    utf8.resize(size_t(encoder.appendToBuffer(utf8.data(), text) - utf8.data()));
}

// Text and bytes are bound by pointer, so this value must not be assigned anew either before the
// statement has run. Without a value the placeholder becomes null.
void DatabaseValue::bind(SQLite::Statement &to, int index) const
{
    if (const auto number = std::get_if<qint64>(&m_value))
        to.bind(index, int64_t(*number));
    else if (const auto real = std::get_if<double>(&m_value))
        to.bind(index, *real);
    else if (const auto text = std::get_if<std::string>(&m_value))
        to.bindNoCopy(index, *text);
    else if (const auto bytes = std::get_if<QByteArray>(&m_value))
        to.bindNoCopy(index, static_cast<const void *>(bytes->constData()), int(bytes->size()));
    else
        to.bind(index);
}

namespace
{
void readPresent(const SQLite::Column &from, const record::Type &type, void *value)
{
    switch (type.kind) {
    case Kind::Bool:
        *static_cast<bool *>(value) = from.getInt64() != 0;
        return;
    case Kind::Int:
        *static_cast<int *>(value) = from.getInt();
        return;
    case Kind::Int64:
        *static_cast<qint64 *>(value) = from.getInt64();
        return;
    case Kind::Integer:
        type.setNumber(value, from.getInt64());
        return;
    case Kind::Double:
        *static_cast<double *>(value) = from.getDouble();
        return;
    case Kind::Decimal:
        *static_cast<Decimal *>(value) = Decimal::fromDouble(from.getDouble());
        return;
    case Kind::DateTime:
        *static_cast<DateTime *>(value) = DateTime(from.getInt64());
        return;
    case Kind::Uuid: {
        // The length is asked for after the text, in a statement of its own: getBytes counts the
        // form that was fetched last, and the order in which arguments are evaluated isn't fixed.
        const char *text = from.getText();
        *static_cast<QUuid *>(value) = QUuid::fromString(QLatin1StringView(text, from.getBytes()));
        return;
    }
    case Kind::Text: {
        const char *text = from.getText();
        *static_cast<QString *>(value) = QString::fromUtf8(text, from.getBytes());
        return;
    }
    case Kind::Bytes: {
        // SQLite gives a null pointer for a blob of no length. That becomes an empty array, not a
        // null one, since the column did hold a value.
        const auto bytes = static_cast<const char *>(from.getBlob());
        *static_cast<QByteArray *>(value) = bytes ? QByteArray(bytes, from.getBytes()) : QByteArray("");
        return;
    }
    default:
        Q_UNREACHABLE();
    }
}
}

void readColumn(const SQLite::Column &from, const record::Type &type, void *field)
{
    // A type with create supplies the place for the value first. For null a type without clear
    // leaves the field as it was.
    if (!from.isNull())
        readPresent(from, type, type.create ? type.create(field) : field);
    else if (type.clear)
        type.clear(field);
}
