#pragma once

#include "database/MasterdataVersion.h"
#include "database/RowWriter.h"

#include <functional>
#include <map>

/// New contents for whole tables, for workers that download masterdata. Readers see the old rows until commit() and all
/// the new ones afterwards; without it nothing has changed. However many rows there are, somebody else's save waits a
/// few milliseconds at most.
///
///     TableReplacement replacement;
///     replacement.add(rooms);                                 // a whole list, or
///     replacement.add(room);                                  // row by row, so that memory holds only a few
///     replacement.commit(version);
class TableReplacement
{
public:
    /// What the names of unfinished tables have in common.
    static constexpr char Mark = '~';

    TableReplacement() = default;
    ~TableReplacement();
    TableReplacement(const TableReplacement &) = delete;
    TableReplacement &operator=(const TableReplacement &) = delete;

    /// The table will be empty unless rows are added.
    template <class T> void clear() { contents(Table::of<T>()); }
    template <class T> void add(const T &row) { add(contents(Table::of<T>()), &row); }
    template <class T> void add(const QList<T> &rows)
    {
        Contents &to = contents(Table::of<T>());
        for (const T &row : rows)
            add(to, &row);
    }

    /// Does this in the same step as everything else: for a table that keeps some of its rows, say. Must be short.
    void also(std::function<void()> change) { m_changes.push_back(std::move(change)); }

    void commit() { commit(nullptr); }
    /// Also notes, in the same step, which data the area has now.
    void commit(MasterdataVersion &version) { commit(&version); }

private:
    struct Contents {
        const Table &table;
        std::vector<const record::Field *> fields;
        /// Rows on their way, one value after the other; they end in a table of their own once there are many.
        std::vector<DatabaseValue> values;
        size_t used = 0;
        QByteArray newTable;
    };

    Contents &contents(const Table &table);
    void add(Contents &to, const void *row);
    static void flush(Contents &contents);
    static void createNewTable(Contents &contents);
    /// Answers the table that the old rows are in now, if that isn't the same.
    static QByteArray putInPlace(Contents &contents);
    void commit(MasterdataVersion *version);

    std::map<const Table *, Contents> m_contents;
    std::vector<std::function<void()>> m_changes;
};
