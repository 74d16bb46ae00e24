/*
 * Keeps the list of all tables and writes the pieces of SQL that create them, their columns and
 * their indexes. Each Entry registers a function during static initialisation; all() calls these
 * on first use, and find searches the result. The declarations are also compared with the text in
 * the stored schema.
 */
#include "database/Table.h"

using record::Kind;

namespace
{
auto &declaredTables()
{
    // Inside a function the list exists as soon as the first Entry needs it, whichever source file
    // is initialised first.
    static QList<const Table &(*)()> tables;
    return tables;
}
}

Table::Entry::Entry(const Table &(*table)())
{
    declaredTables().append(table);
}

const QList<const Table *> &Table::all()
{
    // Made once: a table registered after the first call would not appear.
    static const QList<const Table *> tables = [] {
        QList<const Table *> found;
        for (const auto table : declaredTables())
            found.append(&table());
        return found;
    }();
    return tables;
}

const Table *Table::find(QByteArrayView name)
{
    for (const Table *table : all())
        if (table->name() == name)
            return table;
    return nullptr;
}

Table::Table(const char *name, QMetaType recordType, const record::Fields &fields)
    : m_name(name)
    , m_recordType(recordType)
    , m_fields(fields)
{
}

void Table::setKey(Key key)
{
    // Points into m_fields, so that a field can be recognised as the key by its address.
    m_key = m_fields.find(key.name);
    m_countsKeys = key.counted;
}

QByteArray Table::columnType(const record::Field &field)
{
    // SQLite allows autoincrement on no type but "integer", so a counted key depends on this exact
    // word.
    switch (field.kind()) {
    case Kind::Bool:
    case Kind::Int:
    case Kind::Int64:
    case Kind::Integer:
        return "integer";
    case Kind::Double:
    case Kind::Decimal:
        return "float";
    case Kind::DateTime:
        return "bigint";
    case Kind::Uuid:
        return "varchar(36)";
    case Kind::Text:
        return "varchar";
    case Kind::Bytes:
        return "blob";
    default:
        qFatal("%s can't stand in a table", field.name.constData());
    }
}

QByteArray Table::columnDeclaration(const record::Field &field) const
{
    // A changed space here makes stored tables differ from their declaration, which costs a look
    // at their columns at each start.
    QByteArray text = quoted(field.name) + ' ' + columnType(field) + ' ';
    if (&field == m_key)
        text += m_countsKeys ? "primary key autoincrement not null " : "primary key not null ";
    return text;
}

QByteArrayList Table::indexDeclarations() const
{
    QByteArrayList declarations;
    for (const QByteArrayList &columns : m_indexes) {
        QByteArrayList names;
        for (const QByteArray &column : columns)
            names << quoted(column);
        // Two columns give ("RowCode", "RoomID"). Stored indexes are recognised by exactly this
        // text; in another format they would be created a second time.
        declarations << '(' + names.join(", ") + ')';
    }
    return declarations;
}

QByteArray Table::declaration() const
{
    QByteArray columns;
    for (const record::Field &field : m_fields)
        columns += (columns.isEmpty() ? "" : ",\n") + columnDeclaration(field);
    return "(\n" + columns + ')';
}
