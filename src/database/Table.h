#pragma once

#include "database/DatabaseValue.h"

#include <QByteArray>
#include <QList>
#include <QMetaType>

/// Opens a record whose rows the local database keeps, in a table of the record's name with one column a field.
/// This line alone makes the start-up create the table, or add the columns that a stored one lacks.
#define TABLE(type)                                                                                                    \
    LISTED_RECORD(type)                                                                                                \
    static inline const Table::Entry tableEntry{&Table::of<type>};

/// The field by which a row is found again; at most one a table.
#define KEY(type, name)                                                                                                \
    FIELD(type, name)                                                                                                  \
    static constexpr Table::Key tableKey{#name, false};

/// A key that the database counts up and writes back into the record; 0 in one that isn't stored yet.
#define AUTO_KEY(name)                                                                                                 \
    FIELD(int, name)                                                                                                   \
    static constexpr Table::Key tableKey{#name, true};

/// Marks a table with work that no server has yet: nobody clears it without asking. Where only some rows are unsent, a
/// condition says which: UNSENT("IsSent = 0").
#define UNSENT(...) static constexpr const char *unsentRows = "" __VA_ARGS__;

/// What rows are found by while somebody waits: with an index that takes no longer in a table of 200,000. Each list of
/// columns is one: INDEXES({"RoomID"}, {"RowCode", "RoomID"})
#define INDEXES(...)                                                                                                   \
    static QList<QByteArrayList> tableIndexes()                                                                        \
    {                                                                                                                  \
        return {__VA_ARGS__};                                                                                          \
    }

/// How the rows of one record type are stored.
class Table
{
public:
    struct Key {
        const char *name = nullptr;
        bool counted = false;
    };

    template <class T> static const Table &of()
    {
        static const Table table = [] {
            Table made(T::staticMetaObject.className(), QMetaType::fromType<T>(), record::fieldsOf<T>());
            if constexpr (requires { T::tableKey; })
                made.setKey(T::tableKey);
            if constexpr (requires { T::unsentRows; })
                made.m_unsentRows = T::unsentRows;
            if constexpr (requires { T::tableIndexes(); })
                made.m_indexes = T::tableIndexes();
            return made;
        }();
        return table;
    }

    /// Every table of the program, in no particular order.
    static const QList<const Table *> &all();
    /// By its exact name; null when no record has it.
    static const Table *find(QByteArrayView name);

    const QByteArray &name() const { return m_name; }
    QMetaType recordType() const { return m_recordType; }
    const record::Fields &fields() const { return m_fields; }
    /// Null where rows have no key: they can be added and cleared, but not changed one by one.
    const record::Field *key() const { return m_key; }
    /// Whether the database gives new rows their key.
    bool countsKeys() const { return m_countsKeys; }
    /// The condition of those rows that no server has yet: null for none, empty for all.
    const char *unsentRows() const { return m_unsentRows; }

    static QByteArray columnType(const record::Field &field);
    QByteArray columnDeclaration(const record::Field &field) const;
    /// What follows the table's name in the statement that creates it.
    QByteArray declaration() const;
    /// What follows the table's name in the statement that creates each index.
    QByteArrayList indexDeclarations() const;

    struct Entry {
        explicit Entry(const Table &(*table)());
    };

private:
    Table(const char *name, QMetaType recordType, const record::Fields &fields);
    void setKey(Key key);

    QByteArray m_name;
    QMetaType m_recordType;
    const record::Fields &m_fields;
    const record::Field *m_key = nullptr;
    bool m_countsKeys = false;
    const char *m_unsentRows = nullptr;
    QList<QByteArrayList> m_indexes;
};

/// A name as it stands in a statement: always in quotes, since columns are called Order, In or Column.
inline QByteArray quoted(QByteArrayView name)
{
    return '"' + name.toByteArray().replace('"', "\"\"") + '"';
}
