#pragma once

#include "database/Connection.h"
#include "database/Table.h"

#include <span>
#include <vector>

/// Inserts rows one after the other into a table, or into another one of the same layout.
class RowWriter
{
public:
    /// Replace takes the place of a stored row with the same key.
    enum Mode { Insert, Replace };

    RowWriter(const Table &table, const QByteArray &into, Mode mode = Insert);

    void write(const void *row);
    /// Writes the key that the database counted back into the row, whatever stood there before.
    void writeCounted(void *row);
    void write(std::span<const DatabaseValue> values);

    /// The fields that an insert stores: all but a counted key.
    static std::vector<const record::Field *> fields(const Table &table, Mode mode = Insert);
    static void encode(const std::vector<const record::Field *> &fields, const void *row, DatabaseValue *values);

private:
    const Table &m_table;
    std::vector<const record::Field *> m_fields;
    std::vector<DatabaseValue> m_values;
    PreparedStatement m_statement;
};
