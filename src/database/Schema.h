#pragma once

#include "database/Table.h"

/// Creates the tables and indexes that the file lacks and adds missing columns. Columns that no record knows any more
/// stay, and so do all rows. Costs no more than a look at the schema when nothing is missing.
void updateTables(const QList<const Table *> &tables = Table::all());

/// The statement that adds an index to a table; see Table::indexDeclarations.
QByteArray createIndex(const QByteArray &table, const QByteArray &columns);
