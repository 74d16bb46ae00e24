#pragma once

#include "core/records/OptionalList.h"

#include <QByteArray>
#include <QString>
#include <QUuid>

#include <concepts>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class DateTime;
class Decimal;
class JsonValue;

/// Texts by name, in the order in which they came.
using TextPairs = QList<std::pair<QString, QString>>;

/// What JSON and SQLite need to know of a record without knowing its C++ type.
namespace record
{
enum class Kind : quint8 {
    Bool,
    Int,
    Int64,
    Integer, ///< every other integer, and enums: through Type::number and setNumber
    Double,
    Decimal,
    DateTime,
    Uuid,
    Text, ///< QString
    Bytes, ///< QByteArray
    Json,
    Texts, ///< TextPairs: an object of texts
    List,
    Record,
};

class Fields;

/// How values of one C++ type are reached. The functions a kind has no use for are null.
struct Type {
    Kind kind;

    /// The value in a field that may be absent, or null: the number in an optional, the text that isn't null.
    const void *(*value)(const void *field) = nullptr;
    /// Makes the value present, to be written to.
    void *(*create)(void *field) = nullptr;
    /// Makes it absent. Without this function a null is an error.
    void (*clear)(void *field) = nullptr;

    /// Copies a value, as `value` and `create` give it. Two types with the same function hold the same kind of value.
    void (*copy)(void *to, const void *from) = nullptr;

    qint64 (*number)(const void *value) = nullptr;
    /// False when the number doesn't fit.
    bool (*setNumber)(void *value, qint64 number) = nullptr;

    const Type *element = nullptr;
    qsizetype (*size)(const void *list) = nullptr;
    const void *(*at)(const void *list, qsizetype index) = nullptr;
    void *(*append)(void *list) = nullptr;

    const Fields &(*fields)() = nullptr;
};

struct Field {
    QByteArray name;
    std::string wireName;
    const Type *type;
    size_t offset;
    bool required;

    Kind kind() const { return type->kind; }
    /// The field's value in a record, of the C++ type that its kind stands for; null when it's absent.
    const void *value(const void *record) const
    {
        const void *field = static_cast<const char *>(record) + offset;
        return type->value ? type->value(field) : field;
    }
    /// The field's value to be written; an absent one is created.
    void *create(void *record) const
    {
        void *field = static_cast<char *>(record) + offset;
        return type->create ? type->create(field) : field;
    }
    bool mayBeAbsent() const { return type->clear; }
    /// Makes the value absent; only where it may be.
    void clear(void *record) const { type->clear(static_cast<char *>(record) + offset); }
};

/// The fields of one record type, in their order.
class Fields : public std::vector<Field>
{
public:
    /// By its exact name; null when there is none.
    const Field *find(QByteArrayView name) const;
    bool hasRequired() const;
};

enum Names : quint8 { SmallFirstLetter, ExactNames };

template <int line> struct Line : Line<line - 1> {
};
template <> struct Line<0> {
};
constexpr int longestRecord = 500;

/// What a FIELD line says of itself, and what RECORD says in its place.
template <class Record, class Value, int atLine> struct Place {
    static constexpr int line = atLine;
    const char *name;
    Value Record::*member;
    bool required;
};
struct Start {
    static constexpr int line = 0;
};

template <class T>
concept IsRecord = requires
{
    typename T::ThisRecord;
};

template <class T> const Fields &fieldsOf();

template <class T> constexpr Type typeFor();
template <class T> inline constexpr Type typeOf = typeFor<T>();

template <class T> void copyValue(void *to, const void *from)
{
    *static_cast<T *>(to) = *static_cast<const T *>(from);
}

template <class T> constexpr Type describe()
{
    if constexpr (requires(T optional) { optional.emplace(); }) {
        Type type = typeFor<typename T::value_type>();
        type.value = [](const void *field) -> const void * {
            const T &optional = *static_cast<const T *>(field);
            return optional ? &*optional : nullptr;
        };
        type.create = [](void *field) -> void * { return &static_cast<T *>(field)->emplace(); };
        type.clear = [](void *field) { static_cast<T *>(field)->reset(); };
        return type;
    } else if constexpr (std::same_as<T, bool>) {
        return {Kind::Bool};
    } else if constexpr (std::same_as<T, int>) {
        return {Kind::Int};
    } else if constexpr (std::same_as<T, qint64>) {
        return {Kind::Int64};
    } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
        Type type{Kind::Integer};
        type.number = [](const void *value) { return qint64(*static_cast<const T *>(value)); };
        type.setNumber = [](void *value, qint64 number) {
            *static_cast<T *>(value) = T(number);
            return qint64(*static_cast<T *>(value)) == number;
        };
        return type;
    } else if constexpr (std::same_as<T, double>) {
        return {Kind::Double};
    } else if constexpr (std::same_as<T, Decimal>) {
        return {Kind::Decimal};
    } else if constexpr (std::same_as<T, DateTime>) {
        return {Kind::DateTime};
    } else if constexpr (std::same_as<T, QUuid>) {
        return {Kind::Uuid};
    } else {
        // What follows may be absent.
        Type type{Kind::Text};
        if constexpr (IsRecord<T>) {
            type.kind = Kind::Record;
            type.fields = &fieldsOf<T>;
        } else if constexpr (std::same_as<T, TextPairs>) {
            type.kind = Kind::Texts;
        } else if constexpr (std::same_as<T, QString> || std::same_as<T, QByteArray> || std::same_as<T, JsonValue>) {
            type.kind = std::same_as<T, QString> ? Kind::Text : std::same_as<T, JsonValue> ? Kind::Json : Kind::Bytes;
            type.value = [](const void *field) { return static_cast<const T *>(field)->isNull() ? nullptr : field; };
        } else {
            static_assert(
                requires(T list) { list.emplaceBack(); }, "A record can't hold this type");
            type.kind = Kind::List;
            type.element = &typeOf<typename T::value_type>;
            type.size = [](const void *list) { return static_cast<const T *>(list)->size(); };
            type.at = [](const void *list, qsizetype index) -> const void * {
                return &static_cast<const T *>(list)->at(index);
            };
            type.append = [](void *list) -> void * { return &static_cast<T *>(list)->emplaceBack(); };
            type.create = [](void *list) {
                static_cast<T *>(list)->clear();
                return list;
            };
            if constexpr (requires(T list) { list.isAbsent(); })
                type.value = [](const void *list) { return static_cast<const T *>(list)->isAbsent() ? nullptr : list; };
        }
        type.clear = [](void *field) { *static_cast<T *>(field) = T(); };
        return type;
    }
}

template <class T> constexpr Type typeFor()
{
    Type type = describe<T>();
    if (!type.copy)
        type.copy = &copyValue<T>;
    return type;
}

Field makeField(const Type &type, const char *name, size_t offset, bool required, Names names);

// It runs once, but every file that knows the record has it: the compiler shall not spend itself on it.
template <class T, int line> [[clang::optnone]] void collect(Fields &fields, const T &example)
{
    constexpr auto place = T::recordField(static_cast<const Line<line> *>(nullptr));
    if constexpr (place.line > 0) {
        collect<T, place.line - 1>(fields, example);
        const auto &value = example.*place.member;
        const size_t offset = reinterpret_cast<const char *>(&value) - reinterpret_cast<const char *>(&example);
        const Type &type = typeOf<std::remove_cvref_t<decltype(value)>>;
        fields.push_back(makeField(type, place.name, offset, place.required, T::recordNames));
    }
}

/// The fields of a record type, listed once per program.
template <class T> const Fields &fieldsOf()
{
    static const Fields fields = [] {
        Fields found;
        collect<T, longestRecord>(found, T());
        return found;
    }();
    return fields;
}

/// Which fields of one record type belong to which of another.
class Copier
{
public:
    Copier(const Fields &from, const Fields &to);
    void copy(const void *from, void *to) const;

private:
    std::vector<std::pair<const Field *, const Field *>> m_fields;
};
}

/// No field points into its own record, so lists move records as plain memory: that is fast, also to compile.
template <record::IsRecord T> class QTypeInfo<T> : public QTypeInfoMerger<T, QString>
{
};
