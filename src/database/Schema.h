#pragma once

#include "database/Table.h"

/// Creates the tables that the file lacks and adds missing columns. Columns that no record knows any more stay, and so
/// do all rows. Costs no more than a look at the schema when nothing is missing.
void updateTables(const QList<const Table *> &tables = Table::all());
