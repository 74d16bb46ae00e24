#pragma once

#include "core/records/DateTime.h"
#include "core/records/Decimal.h"
#include "core/records/Json.h"
#include "core/records/Optional.h"
#include "core/records/OptionalList.h"
#include "core/records/RecordType.h"

#include <QMetaType>
#include <QtQml/qqmlregistration.h>
#include <QVariant>

/// Records are plain structs that JSON, SQLite and layouts can reach by name. Each field takes one line:
///
///     struct PalletPacks {
///         RECORD(PalletPacks)
///         FIELD(QString, palletNumber)
///         FIELD(int, labels, 1)
///         OPTIONAL_FIELD(int, coolstoreId)
///         LIST_FIELD(Pack, packs)
///     };
///
/// Fields may have the types of record::Kind. `readJson` and `writeJson` (core/records/Json.h) know every record, the
/// tables of the local database are records too, `copyRecord` turns one into another, and `record::fieldsOf<T>()` lists
/// the fields for all other purposes.

/// Opens a record. In JSON its fields begin with a small letter; RECORD(T, record::ExactNames) keeps them as written.
#define RECORD(type, ...)                                                                                              \
    QML_ANONYMOUS                                                                                                      \
    LISTED_RECORD(type, __VA_ARGS__)

/// A record that layouts get only from lists: as no QML type it costs the build and the start far less.
#define LISTED_RECORD(type, ...)                                                                                       \
    Q_GADGET                                                                                                           \
public:                                                                                                                \
    friend bool operator==(const type &, const type &) = default;                                                      \
    RECORD_REFLECTION(type, __VA_ARGS__)

/// One field, and its first value if that isn't 0, false or absent.
#define FIELD(type, name, ...)                                                                                         \
    Q_PROPERTY(type name MEMBER name)                                                                                  \
public:                                                                                                                \
    type name{__VA_ARGS__};                                                                                            \
    FIELD_REFLECTION(name, false)

/// A field without which a JSON text isn't this record.
#define REQUIRED_FIELD(type, name)                                                                                     \
    Q_PROPERTY(type name MEMBER name)                                                                                  \
public:                                                                                                                \
    type name{};                                                                                                       \
    FIELD_REFLECTION(name, true)

/// A number, date or record that may be absent (core/records/Optional.h); `undefined` in a layout. The accessors are
/// templates so that only what layouts read is compiled.
#define OPTIONAL_FIELD(type, name)                                                                                     \
    Q_PROPERTY(QVariant name READ get##name WRITE set##name)                                                           \
public:                                                                                                                \
    Optional<type> name;                                                                                               \
    template <class = void> QVariant get##name() const                                                                 \
    {                                                                                                                  \
        return name ? QVariant::fromValue(*name) : QVariant();                                                         \
    }                                                                                                                  \
    template <class = void> void set##name(const QVariant &value)                                                      \
    {                                                                                                                  \
        name = value.isValid() ? Optional<type>(value.value<type>()) : Optional<type>();                               \
    }                                                                                                                  \
    FIELD_REFLECTION(name, false)

/// A list that may be absent (core/records/OptionalList.h); a plain array in a layout.
#define LIST_FIELD(type, name)                                                                                         \
    Q_PROPERTY(QList<type> name MEMBER name)                                                                           \
public:                                                                                                                \
    OptionalList<type> name;                                                                                           \
    FIELD_REFLECTION(name, false)

/// A record that only travels: no layout and no list model can read it, and it costs the build far less. Make it a
/// RECORD once one of them has to.
#ifdef Q_MOC_RUN
// Moc refuses properties outside a gadget: it sees an empty struct, and then an enumeration that it ignores.
#define PLAIN_RECORD(type, ...)                                                                                        \
    }                                                                                                                  \
    ;                                                                                                                  \
    enum {
#else
#define PLAIN_RECORD(type, ...)                                                                                        \
    friend bool operator==(const type &, const type &) = default;                                                      \
    RECORD_REFLECTION(type, __VA_ARGS__)
#endif

// Each field declares an overload of recordField for its line of the record; record::fieldsOf follows them upwards
// from the last. Moc needs none of it.
#ifdef Q_MOC_RUN
#define RECORD_REFLECTION(type, ...)
#define FIELD_REFLECTION(name, required)
#else
#define RECORD_REFLECTION(type, ...)                                                                                   \
    using ThisRecord = type;                                                                                           \
    static constexpr int recordLine = __LINE__;                                                                        \
    [[maybe_unused]] static constexpr record::Names recordNames{__VA_ARGS__};                                          \
    static constexpr record::Start recordField(const record::Line<0> *)                                                \
    {                                                                                                                  \
        return {};                                                                                                     \
    }
#define FIELD_REFLECTION(name, required)                                                                               \
    static constexpr auto recordField(const record::Line<__LINE__ - recordLine> *)                                     \
    {                                                                                                                  \
        return record::Place<ThisRecord, decltype(name), __LINE__ - recordLine>{#name, &ThisRecord::name, required};   \
    }
#endif

/// Another record with the values of this one, wherever both have a field of that name, in any case, and of the same
/// type: what the server sends becomes a row of a table. What is absent here keeps its first value there.
template <class To, class From> To copyRecord(const From &from)
{
    static const record::Copier copier(record::fieldsOf<From>(), record::fieldsOf<To>());
    To to{};
    copier.copy(&from, &to);
    return to;
}
