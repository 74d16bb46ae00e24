/*
 * Converts between JSON text and C++ values that are described at run time by a Type, so one
 * Reader and one Writer serve every record. Reader walks the text once with simdjson's on-demand
 * parser: readField prepares the target, readValue tries the expected JSON type, and null handling
 * and readLoosely follow only when that type doesn't match. Problems travel as a Fault, which
 * gathers its path through the nested within calls until reading turns it into a JsonException.
 * Writer goes the other way and appends to a buffer that the caller owns.
 */
#include "core/records/Json.h"

#include "core/records/Record.h"

#include <simdjson.h>

#include <array>
#include <charconv>
#include <cmath>

namespace ondemand = simdjson::ondemand;
using record::Field;
using record::Fields;
using record::Kind;
using record::Type;

namespace
{
/// What is wrong, and where: the path grows on the way out.
struct Fault {
    QString reason;
    QString path;
};

[[noreturn]] void fail(QString reason)
{
    throw Fault{std::move(reason), {}};
}

/// Runs `read`; `place` names where, should it fail.
template <class Read, class Place> void within(const Place &place, const Read &read)
{
    // The innermost place is added first: "weight", then "[3].weight", then "packs[3].weight". A
    // dot goes in only before a name, not before an index or an empty path. `place` is a function
    // so that its text is built only on failure.
    try {
        read();
    } catch (Fault &fault) {
        const bool joined = fault.path.isEmpty() || fault.path.startsWith(u'[');
        fault.path = place() + (joined ? QString() : ".") + fault.path;
        // Rethrows the same Fault, which was caught by reference, so the longer path reaches the
        // next level.
        throw;
    }
}

void check(simdjson::error_code error)
{
    if (error)
        fail(QString::fromLatin1(simdjson::error_message(error)));
}

QString textOf(std::string_view text)
{
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}

/// A number, text or other scalar as it stands, without what follows it.
std::string_view trimmed(std::string_view token)
{
    // simdjson's raw token runs on to the next one, blanks included. With nothing but blanks, npos
    // + 1 wraps to 0 and the result is empty.
    return token.substr(0, token.find_last_not_of(" \t\r\n") + 1);
}
std::string_view tokenOf(ondemand::value &json)
{
    return trimmed(json.raw_json_token());
}
std::string_view tokenOf(ondemand::document &json)
{
    std::string_view token;
    check(json.raw_json_token().get(token));
    return trimmed(token);
}
// Needs a token that isn't empty. The first character decides, since no other JSON value begins
// with a minus or a digit.
bool isNumber(std::string_view token)
{
    return token.starts_with('-') || (token[0] >= '0' && token[0] <= '9');
}

bool isSame(std::string_view a, std::string_view b)
{
    return a.size() == b.size() && qstrnicmp(a.data(), qsizetype(a.size()), b.data(), qsizetype(b.size())) == 0;
}

template <class Number> bool toNumber(std::string_view text, Number &number)
{
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be used up: "12abc" fails, and so does "12.0" when an integer is asked
    // for.
    return error == std::errc() && end == text.data() + text.size();
}

/// A whole number, also when written as 12.0 or 1.2e1.
bool toWhole(std::string_view text, qint64 &number)
{
    if (toNumber(text, number))
        return true;
    // Up to 9e15, which is below 2^53, a double holds every whole number exactly, so the cast
    // loses nothing. Infinity fails the range test, and NaN fails the comparison with its
    // truncated self.
    double value = 0;
    if (!toNumber(text, value) || std::trunc(value) != value || std::abs(value) > 9e15)
        return false;
    number = qint64(value);
    return true;
}

bool setWhole(qint64 number, const Type &type, void *to)
{
    switch (type.kind) {
    case Kind::Int:
        *static_cast<int *>(to) = int(number);
        // Casting back shows whether the number survived: 2147483648 doesn't fit an int and gives
        // false, though the target has been written by then.
        return int(number) == number;
    case Kind::Int64:
        *static_cast<qint64 *>(to) = number;
        return true;
    default:
        // An Integer's C++ type is known only to its Type, so setNumber both stores the number and
        // judges whether it fits.
        return type.setNumber(to, number);
    }
}

template <class Value> bool store(std::optional<Value> value, void *to)
{
    if (value)
        *static_cast<Value *>(to) = *std::move(value);
    return value.has_value();
}

/// Reads what a string holds into a value of any kind that has a text form.
bool fromText(std::string_view text, const Type &type, void *to)
{
    switch (type.kind) {
    case Kind::Text:
        *static_cast<QString *>(to) = textOf(text);
        return true;
    case Kind::DateTime:
        return store(DateTime::fromWire(text), to);
    case Kind::Uuid: {
        const QUuid uuid = QUuid::fromString(QLatin1StringView(text.data(), qsizetype(text.size())));
        *static_cast<QUuid *>(to) = uuid;
        // fromString returns a null GUID for text it can't read. A text made only of zeros, dashes
        // and braces means the null GUID itself and is accepted, as is an empty one.
        return !uuid.isNull() || text.find_first_not_of("{}-0") == std::string_view::npos;
    }
    case Kind::Bytes: {
        // fromRawData wraps the characters without copying, which holds because `text` outlives
        // the call. An empty result is stored as "" rather than as a null QByteArray, so empty
        // bytes stay distinct from null ones.
        const auto bytes = QByteArray::fromBase64Encoding(
            QByteArray::fromRawData(text.data(), qsizetype(text.size())), QByteArray::AbortOnBase64DecodingErrors);
        *static_cast<QByteArray *>(to) = bytes.decoded.isNull() ? QByteArray("") : bytes.decoded;
        return bytes.decodingStatus == QByteArray::Base64DecodingStatus::Ok;
    }
    // Case is ignored, so "True" is accepted too; any other text fails.
    case Kind::Bool:
        *static_cast<bool *>(to) = isSame(text, "true");
        return isSame(text, "true") || isSame(text, "false");
    case Kind::Int:
    case Kind::Int64:
    case Kind::Integer: {
        qint64 number = 0;
        return toWhole(text, number) && setWhole(number, type, to);
    }
    // std::from_chars also understands "NaN", "Infinity" and "-Infinity", so what Writer::real
    // puts in quotes can be read back.
    case Kind::Double:
        return toNumber(text, *static_cast<double *>(to));
    case Kind::Decimal:
        return store(Decimal::fromString(text), to);
    // Lists, records, text pairs and raw JSON have no text form, so a string in their place ends
    // as a fault in readLoosely.
    default:
        return false;
    }
}

QString expected(Kind kind)
{
    switch (kind) {
    case Kind::Bool:
        return "true or false";
    case Kind::Int:
    case Kind::Int64:
    case Kind::Integer:
        return "a whole number";
    case Kind::Double:
    case Kind::Decimal:
        return "a number";
    case Kind::DateTime:
        return "a date";
    case Kind::Uuid:
        return "a GUID";
    case Kind::Bytes:
        return "Base64 text";
    case Kind::Text:
        return "a text";
    case Kind::List:
        return "a list";
    default:
        return "an object";
    }
}

class Reader
{
public:
    explicit Reader(QByteArray text)
        : m_text(std::move(text))
    {
        // Drops a UTF-8 byte order mark, so that the text begins with the JSON itself.
        if (m_text.startsWith("\xEF\xBB\xBF"))
            m_text.remove(0, 3);
        // simdjson may read up to SIMDJSON_PADDING bytes beyond the end, so the buffer needs that
        // much spare capacity before iterate sees it. From then on the document points into
        // m_text, which must neither change nor move.
        m_text.reserve(m_text.size() + simdjson::SIMDJSON_PADDING);
        check(m_parser.iterate(m_text.constData(), size_t(m_text.size()), size_t(m_text.capacity())).get(m_document));
    }

    void readAll(const Type &type, void *to)
    {
        bool scalar = false;
        check(m_document.is_scalar().get(scalar));
        // A lone scalar is checked for trailing text before it is read: its token must end where
        // the trimmed text ends. finish can't do this, because Decimal and raw JSON take the token
        // without moving the parser on, and it would then mistake the value itself for something
        // that follows.
        if (scalar) {
            const std::string_view token = tokenOf(m_document);
            const std::string_view text = trimmed({m_text.constData(), size_t(m_text.size())});
            if (token.data() + token.size() != text.data() + text.size())
                fail("something follows the JSON text");
            return readField(m_document, type, to);
        }
        readField(m_document, type, to);
        finish();
    }

    void readMembers(const std::vector<JsonMember> &members)
    {
        // A single member without a name stands for the whole document; readJsonRows reads a
        // top-level list this way.
        if (members.size() == 1 && members.front().name.empty()) {
            readMember(m_document, members.front());
            return finish();
        }
        ondemand::object object;
        check(m_document.get_object().get(object));
        for (auto next : object) {
            ondemand::field field;
            std::string_view key;
            check(std::move(next).get(field));
            check(field.unescaped_key().get(key));
            // Names must match exactly here, unlike the fields of a record. The first match takes
            // the value and ends the search, because the parser hands out a value only once.
            // Members that nobody asked for are skipped.
            for (const JsonMember &member : members) {
                if (member.name != key)
                    continue;
                within([&] { return QString::fromStdString(member.name); }, [&] { readMember(field.value(), member); });
                break;
            }
        }
        finish();
    }

private:
    void finish()
    {
        // Once the document is used up, current_location gives an error; success therefore means
        // that more text follows. Call this only after the outermost object or list has been read
        // to its end.
        if (!m_document.current_location().error())
            fail("something follows the JSON text");
    }

    // Without `done` the value goes to the target in one piece. With it the value is read as a
    // list: target() is asked anew for each item, and done() runs after the item is complete, so
    // one buffer can serve all rows. A null list counts as one without rows.
    template <class Value> void readMember(Value &&json, const JsonMember &member)
    {
        if (!member.done)
            return readField(json, *member.type, member.target());
        bool null = false;
        if (!json.is_null().get(null) && null)
            return;
        readItems(json, [&](ondemand::value item) {
            readField(item, *member.type, member.target());
            member.done();
        });
    }

    /// Reads into a field, which holds a value or may be without one.
    template <class Value> void readField(Value &json, const Type &type, void *field)
    {
        // For a field that may be absent, `create` provides the value to read into before it is
        // known whether the JSON holds one; `clear` takes it back when a null turns up.
        void *to = type.create ? type.create(field) : field;
        if (readValue(json, type, to))
            return;
        // A getter that meets another type leaves the value unread, so it can still be tested for
        // null and then read loosely. A null is settled first, or a text field would take it as
        // the word "null".
        bool null = false;
        check(json.is_null().get(null));
        if (!null)
            return readLoosely(json, type, to);
        // A type without `clear` can't be absent, so a null for a plain int ends as "null stands
        // where a whole number must".
        if (!type.clear)
            fail(QString("null stands where %1 must").arg(expected(type.kind)));
        type.clear(field);
    }

    /// False when the JSON is of another type.
    template <class Value> bool readValue(Value &json, const Type &type, void *to)
    {
        switch (type.kind) {
        case Kind::Text:
        case Kind::DateTime:
        case Kind::Uuid:
        case Kind::Bytes: {
            std::string_view text;
            // Only a wrong type leads on to the looser reading. Other errors, such as a broken
            // escape, are faults at once.
            if (const auto error = json.get_string().get(text)) {
                if (error != simdjson::INCORRECT_TYPE)
                    check(error);
                return false;
            }
            if (type.kind == Kind::Text)
                *static_cast<QString *>(to) = textOf(text);
            else if (!fromText(text, type, to))
                fail(QString("\"%1\" isn't %2").arg(textOf(text.substr(0, 40)), expected(type.kind)));
            return true;
        }
        case Kind::Bool:
            return !json.get_bool().get(*static_cast<bool *>(to));
        case Kind::Int:
        case Kind::Int64:
        case Kind::Integer: {
            // get_int64 refuses 12.0, so such a number returns false here and is accepted by
            // readLoosely through toWhole.
            int64_t number = 0;
            if (json.get_int64().get(number))
                return false;
            if (!setWhole(number, type, to))
                fail(QString("%1 is too large").arg(number));
            return true;
        }
        case Kind::Double:
            return !json.get_double().get(*static_cast<double *>(to));
        case Kind::Decimal:
            // The digits go straight from the text into the Decimal, without a detour through a
            // double that would round them.
            return isNumber(tokenOf(json)) && store(Decimal::fromString(tokenOf(json)), to);
        case Kind::Json:
            return readTree(json, *static_cast<JsonValue *>(to));
        case Kind::Texts:
            return readTexts(json, *static_cast<TextPairs *>(to));
        case Kind::List:
            return readItems(json, [&](ondemand::value item) { readField(item, *type.element, type.append(to)); });
        case Kind::Record:
            return readRecord(json, type.fields(), to);
        }
        return false;
    }

    /// Servers write some numbers as texts and some texts as numbers: a value that can only mean one thing is taken.
    template <class Value> void readLoosely(Value &json, const Type &type, void *to)
    {
        const std::string_view token = tokenOf(json);
        std::string_view text = token;
        bool fits = false;
        // The text "12" becomes 12 in an int field.
        if (token.starts_with('"'))
            fits = !json.get_string().get(text) && fromText(text, type, to);
        else if (type.kind == Kind::Text)
            fits = !token.starts_with('{') && !token.starts_with('[') && fromText(token, type, to);
        else if (isNumber(token))
            fits = fromText(type.kind != Kind::Bool ? token : token == "0" ? "false" : "true", type, to);
        if (!fits)
            fail(QString("%1 stands where %2 must").arg(textOf(token.substr(0, 40)), expected(type.kind)));
    }

    template <class Value, class Item> bool readItems(Value &json, const Item &read)
    {
        ondemand::array array;
        // The wrong type returns false, so the caller can decide what to do; damaged JSON fails
        // here. An empty list returns true without a call of `read`.
        if (const auto error = json.get_array().get(array)) {
            if (error != simdjson::INCORRECT_TYPE)
                check(error);
            return false;
        }
        qsizetype index = 0;
        for (auto next : array) {
            ondemand::value item;
            check(next.get(item));
            within([&] { return QString("[%1]").arg(index); }, [&] { read(item); });
            ++index;
        }
        return true;
    }

    template <class Value> bool readTexts(Value &json, TextPairs &texts)
    {
        ondemand::object object;
        if (json.get_object().get(object))
            return false;
        // Earlier pairs are dropped, then each member is appended in the order of the text, so a
        // repeated name stays as two pairs.
        texts.clear();
        for (auto next : object) {
            ondemand::field field;
            std::string_view key;
            check(std::move(next).get(field));
            check(field.unescaped_key().get(key));
            QString text;
            const QString name = textOf(key);
            readField(field.value(), record::typeOf<QString>, &text);
            texts.append({name, text});
        }
        return true;
    }

    template <class Value> bool readTree(Value &json, JsonValue &tree)
    {
        ondemand::json_type type;
        std::string_view text;
        check(json.type().get(type));
        // False sends a null back to readField, which clears the field or reports the fault.
        if (type == ondemand::json_type::null)
            return false;
        if (type == ondemand::json_type::object) {
            ondemand::object object;
            check(json.get_object().get(object));
            // raw_json moves past the whole object or list and returns its text untouched, blanks
            // and number formats included.
            check(object.raw_json().get(text));
        } else if (type == ondemand::json_type::array) {
            ondemand::array array;
            check(json.get_array().get(array));
            check(array.raw_json().get(text));
        } else {
            text = tokenOf(json);
        }
        // This QByteArray constructor copies the characters; the tree must not point into m_text,
        // which goes away with the Reader.
        tree = JsonValue(QByteArray(text.data(), qsizetype(text.size())));
        return true;
    }

    template <class Value> bool readRecord(Value &json, const Fields &fields, void *to)
    {
        ondemand::object object;
        if (const auto error = json.get_object().get(object)) {
            if (error != simdjson::INCORRECT_TYPE)
                check(error);
            return false;
        }
        // Collects the required fields that were met. A repeated member is read again into the
        // same field and may be listed twice, which doesn't disturb the check below.
        std::vector<const Field *> found;
        size_t expectedField = 0;
        for (auto next : object) {
            ondemand::field member;
            check(std::move(next).get(member));
            const Field *field = findField(fields, member.key(), expectedField);
            if (!field)
                continue;
            // `offset` is the field's distance in bytes from the start of the record, hence the
            // char pointer.
            within([&] { return QString::fromStdString(field->wireName); },
                [&] { readField(member.value(), *field->type, static_cast<char *>(to) + field->offset); });
            if (field->required)
                found.push_back(field);
        }
        // Can be judged only after the last member, as members may come in any order. A missing
        // field is reported under the record's path.
        if (fields.hasRequired())
            for (const Field &field : fields)
                if (field.required && std::ranges::find(found, &field) == found.end())
                    fail(QString::fromStdString(field.wireName) + " is missing");
        return true;
    }

    /// Members mostly come in the order of the fields: looks from the one behind the last found.
    const Field *findField(const Fields &fields, ondemand::raw_json_string key, size_t &next)
    {
        const auto search = [&](const auto &isSame) -> const Field * {
            for (size_t i = 0; i < fields.size(); ++i) {
                // Starts at `next` and wraps round: with 5 fields and next at 3, it tries 3, 4, 0,
                // 1, 2. An unknown key leaves `next` as it was.
                const size_t at = next + i < fields.size() ? next + i : next + i - fields.size();
                if (isSame(fields[at].wireName)) {
                    next = at + 1 < fields.size() ? at + 1 : 0;
                    return &fields[at];
                }
            }
            return nullptr;
        };
        // All fields are tried for an exact match before case is ignored, so two names that differ
        // only in case each get their own member.
        const Field *exact = search([&](const std::string &name) { return key.unsafe_is_equal(name); });
        return exact ? exact : search([&](const std::string &name) {
            // raw() points behind the opening quote of the key. Requiring the closing quote right
            // after the name keeps "pack" from matching the key "packs".
            return qstrnicmp(key.raw(), name.data(), name.size()) == 0 && key.raw()[name.size()] == '"';
        });
    }

    // The document refers to both the text and the parser, so they are declared first and
    // destroyed last.
    QByteArray m_text;
    ondemand::parser m_parser;
    ondemand::document m_document;
};

class Writer
{
public:
    explicit Writer(QByteArray &text)
        : m_text(text)
    {
    }

    void value(const Type &type, const void *value)
    {
        switch (type.kind) {
        case Kind::Bool:
            m_text += *static_cast<const bool *>(value) ? "true" : "false";
            break;
        case Kind::Int:
            number(*static_cast<const int *>(value));
            break;
        case Kind::Int64:
            number(*static_cast<const qint64 *>(value));
            break;
        case Kind::Integer:
            number(type.number(value));
            break;
        case Kind::Double:
            real(*static_cast<const double *>(value));
            break;
        case Kind::Decimal:
            m_text += static_cast<const Decimal *>(value)->toWire();
            break;
        case Kind::DateTime:
            quoted(static_cast<const DateTime *>(value)->toWire());
            break;
        case Kind::Uuid:
            quoted(static_cast<const QUuid *>(value)->toByteArray(QUuid::WithoutBraces));
            break;
        case Kind::Bytes:
            quoted(static_cast<const QByteArray *>(value)->toBase64());
            break;
        case Kind::Text:
            string(*static_cast<const QString *>(value));
            break;
        case Kind::Json:
            m_text += static_cast<const JsonValue *>(value)->text();
            break;
        case Kind::Texts:
            texts(*static_cast<const TextPairs *>(value));
            break;
        case Kind::List:
            list(type, value);
            break;
        case Kind::Record:
            record(type.fields(), value);
            break;
        }
    }

    /// As value, with null for an absent one.
    void field(const Type &type, const void *field)
    {
        // A type without `value` can't be absent, so the field itself is the value.
        const void *present = type.value ? type.value(field) : field;
        if (present)
            value(type, present);
        else
            m_text += "null";
    }

private:
    template <class Number> void number(Number number)
    {
        // Enough for the longest output: 20 characters for a 64-bit integer, 24 for a double.
        // std::to_chars ignores the locale and writes the shortest digits that read back as the
        // same double.
        std::array<char, 32> buffer;
        const auto end = std::to_chars(buffer.data(), buffer.data() + buffer.size(), number).ptr;
        m_text.append(buffer.data(), end - buffer.data());
    }

    void real(double value)
    {
        // JSON has no number for these, so they go out as strings, which readLoosely turns back
        // into doubles.
        if (std::isfinite(value))
            number(value);
        else
            m_text += std::isnan(value) ? R"("NaN")" : value > 0 ? R"("Infinity")" : R"("-Infinity")";
    }

    // Doesn't escape anything: only for text that can't hold a quote, a backslash or a control
    // character, such as Base64.
    void quoted(const QByteArray &plain)
    {
        m_text += '"';
        m_text += plain;
        m_text += '"';
    }

    void string(const QString &value)
    {
        const QByteArray text = value.toUtf8();
        m_text += '"';
        // Copies runs between the signs that need escaping. For a"b the run "a" goes out at i = 1,
        // then the escaped quote; `written` is 2, and the last append adds "b".
        qsizetype written = 0;
        for (qsizetype i = 0; i < text.size(); ++i) {
            const char sign = text[i];
            // Without uchar, bytes from 0x80 up could be negative where char is signed, and parts
            // of UTF-8 letters would be escaped as control characters.
            if (uchar(sign) >= ' ' && sign != '"' && sign != '\\')
                continue;
            m_text.append(text.constData() + written, i - written);
            written = i + 1;
            escaped(sign);
        }
        m_text.append(text.constData() + written, text.size() - written);
        m_text += '"';
    }

    void escaped(char sign)
    {
        constexpr std::string_view signs = "\"\\\b\f\n\r\t";
        constexpr std::string_view letters = "\"\\bfnrt";
        const size_t found = signs.find(sign);
        m_text += '\\';
        if (found != std::string_view::npos)
            m_text += letters[found];
        else
            m_text += "u00" + QByteArray::number(uchar(sign), 16).rightJustified(2, '0');
    }

    void texts(const TextPairs &texts)
    {
        m_text += '{';
        for (const auto &[name, text] : texts) {
            // Recognises the first pair by its address, which works because the loop binds
            // references into the list and not copies.
            if (&name != &texts.first().first)
                m_text += ',';
            string(name);
            m_text += ':';
            field(record::typeOf<QString>, &text);
        }
        m_text += '}';
    }

    void list(const Type &type, const void *list)
    {
        m_text += '[';
        const qsizetype size = type.size(list);
        for (qsizetype i = 0; i < size; ++i) {
            if (i > 0)
                m_text += ',';
            // An absent item is written as null, so the items behind it keep their index; a record
            // leaves absent fields out instead.
            field(*type.element, type.at(list, i));
        }
        m_text += ']';
    }

    void record(const Fields &fields, const void *record)
    {
        m_text += '{';
        // A flag rather than an index decides on the comma, since the first fields may be absent.
        bool first = true;
        for (const Field &field : fields) {
            const void *present = field.value(record);
            if (!present)
                continue;
            if (!first)
                m_text += ',';
            first = false;
            m_text += '"';
            m_text.append(field.wireName.data(), qsizetype(field.wireName.size()));
            m_text += "\":";
            value(*field.type, present);
        }
        m_text += '}';
    }

    QByteArray &m_text;
};

/// Turns a fault into the error that callers know.
template <class Read> void reading(const Read &read)
{
    // Only a Fault is converted. What a row callback throws passes through unchanged.
    try {
        read();
    } catch (const Fault &fault) {
        throw JsonException(fault.path.isEmpty() ? fault.reason : fault.path + ": " + fault.reason);
    }
}
}

// When this throws, the target may already be partly filled.
void record::readJson(QByteArray text, const Type &type, void *target)
{
    reading([&] { Reader(std::move(text)).readAll(type, target); });
}

void record::writeJson(QByteArray &text, const Type &type, const void *value)
{
    // Appends to what the text already holds. An absent value at the top is written as null.
    Writer(text).field(type, value);
}

// Rows are handed over while the text is still being read, so a fault further on comes after the
// earlier rows have been processed.
void readJsonMembers(QByteArray text, const std::vector<JsonMember> &members)
{
    reading([&] { Reader(std::move(text)).readMembers(members); });
}

QByteArray JsonValue::content() const
{
    return isString() ? readJson<QString>(m_text).toUtf8() : m_text;
}
