#pragma once

#include "core/errors/Exception.h"
#include "core/records/RecordType.h"

#include <QMetaType>
#include <QtQml/qqmlregistration.h>

#include <functional>
#include <utility>

/// Says what is wrong with a JSON text and where: "packs[3].weight: null stands where a number must".
class JsonException : public Exception
{
public:
    using Exception::Exception;
};

namespace record
{
void readJson(QByteArray text, const Type &type, void *target);
void writeJson(QByteArray &text, const Type &type, const void *value);
}

/// Reads a record, a list, or a bare text or number. Members that a record lacks are ignored, fields that the text
/// lacks keep their value. Moving the text in spares a copy. Throws a JsonException when anything doesn't fit, such as
/// a null for a number; an std::optional takes a null for the whole text.
template <class T> T readJson(QByteArray text)
{
    T value{};
    record::readJson(std::move(text), record::typeOf<T>, &value);
    return value;
}

/// Compact, members in the record's order, absent fields left out.
template <class T> QByteArray writeJson(const T &value)
{
    QByteArray text;
    record::writeJson(text, record::typeOf<T>, &value);
    return text;
}

/// Any JSON value, kept as it came until someone knows what it is. For what the server leaves untyped.
class JsonValue
{
    Q_GADGET
    QML_ANONYMOUS

public:
    JsonValue() = default;
    /// `text` must be JSON.
    explicit JsonValue(QByteArray text)
        : m_text(std::move(text))
    {
    }
    template <class T> static JsonValue of(const T &value) { return JsonValue(writeJson(value)); }

    bool isNull() const { return m_text.isNull(); }
    const QByteArray &text() const { return m_text; }
    bool isString() const { return m_text.startsWith('"'); }
    /// The JSON that a string holds, since the server wraps many answers in one; else the value itself.
    QByteArray content() const;
    template <class T> T as() const { return readJson<T>(content()); }

    friend bool operator==(const JsonValue &, const JsonValue &) = default;

private:
    QByteArray m_text;
};

/// One member of a large JSON object, for readJsonMembers.
struct JsonMember {
    std::string name;
    const record::Type *type;
    std::function<void *()> target;
    std::function<void()> done;

    /// Reads the member's value into `value`.
    template <class T> static JsonMember value(std::string name, T &value)
    {
        return {std::move(name), &record::typeOf<T>, [&value]() -> void * { return &value; }, {}};
    }
    /// Reads the member's list row by row, so that no more than one is in memory.
    template <class T> static JsonMember each(std::string name, std::function<void(const T &)> row)
    {
        const auto buffer = std::make_shared<T>();
        return {std::move(name), &record::typeOf<T>,
            [buffer]() -> void * {
                *buffer = T();
                return buffer.get();
            },
            [buffer, row = std::move(row)] { row(*buffer); }};
    }
};

/// Reads the named members of a JSON object in the order in which they come.
void readJsonMembers(QByteArray text, const std::vector<JsonMember> &members);

/// Reads a JSON list row by row.
template <class T> void readJsonRows(QByteArray text, std::function<void(const T &)> row)
{
    readJsonMembers(std::move(text), {JsonMember::each<T>({}, std::move(row))});
}
