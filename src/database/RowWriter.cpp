/*
 * Stores records through one INSERT, whose text is put together once and which is run again for
 * each row. encode lays out a record's values in the order of m_fields, the same order that named
 * the columns, and the last write binds and runs them.
 */
#include "database/RowWriter.h"

static QByteArray insertText(
    const QByteArray &into, const std::vector<const record::Field *> &fields, RowWriter::Mode mode)
{
    QByteArray names;
    for (const record::Field *field : fields)
        names += (names.isEmpty() ? "" : ",") + quoted(field->name);
    return (mode == RowWriter::Replace ? "INSERT OR REPLACE INTO " : "INSERT INTO ") + quoted(into) + " (" + names
        + ") VALUES (" + QByteArray("?,").repeated(qsizetype(fields.size())).chopped(1) + ')';
}

// Members are set up in the order of their declaration, so m_fields is ready for the two that need
// it. The table is kept by reference and must outlive the writer.
RowWriter::RowWriter(const Table &table, const QByteArray &into, Mode mode)
    : m_table(table)
    , m_fields(fields(table, mode))
    , m_values(m_fields.size())
    , m_statement(insertText(into, m_fields, mode))
{
}

std::vector<const record::Field *> RowWriter::fields(const Table &table, Mode mode)
{
    std::vector<const record::Field *> fields;
    // A counted key is left out so that the database assigns it, but Replace needs it to find the
    // row to replace.
    for (const record::Field &field : table.fields())
        if (&field != table.key() || !table.countsKeys() || mode == Replace)
            fields.push_back(&field);
    return fields;
}

void RowWriter::encode(const std::vector<const record::Field *> &fields, const void *row, DatabaseValue *values)
{
    for (const record::Field *field : fields)
        (values++)->assign(*field->type, static_cast<const char *>(row) + field->offset);
}

void RowWriter::write(const void *row)
{
    encode(m_fields, row, m_values.data());
    write(m_values);
}

void RowWriter::writeCounted(void *row)
{
    // The row id must be read before anything else is inserted on this connection.
    write(row);
    if (m_table.countsKeys())
        *static_cast<int *>(m_table.key()->create(row)) = int(connection().getLastInsertRowid());
}

void RowWriter::write(std::span<const DatabaseValue> values)
{
    // SQLite numbers placeholders from 1.
    for (size_t i = 0; i < values.size(); ++i)
        values[i].bind(*m_statement, int(i) + 1);
    m_statement->exec();
    // SQLite refuses new bindings on a statement that has run until it is reset.
    m_statement->reset();
}
