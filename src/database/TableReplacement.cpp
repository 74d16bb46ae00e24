#include "database/TableReplacement.h"

#include "database/Rows.h"
#include "database/Schema.h"
#include "device/Crashes.h"

#include <QDeadlineTimer>

#include <atomic>

namespace
{
/// Up to so many values are written into the table itself: that takes no longer than putting another one in its place.
constexpr size_t ValuesInPlace = 24'000;

/// After so long anybody else may write who wants to, and after the second time everybody.
constexpr std::chrono::milliseconds ShortTurn(5);
constexpr std::chrono::milliseconds LongTurn(50);

void execute(const QByteArray &statement)
{
    connection().exec(statement.constData());
}

/// A name that no other table has, not even one of somebody who replaces the same table right now.
QByteArray unfinishedName(const Table &table)
{
    static std::atomic<int> count = 0;
    return table.name() + TableReplacement::Mark + QByteArray::number(++count);
}

/// What can't be dropped now goes at the next start.
void tryToDrop(const QByteArray &table)
{
    try {
        Transaction transaction;
        translated([&] { execute("DROP TABLE " + quoted(table)); });
        transaction.commit();
    } catch (const DatabaseException &error) {
        Crashes::TrackError(error);
    }
}

/// An area has one row, whoever downloads it first.
void store(MasterdataVersion &version)
{
    const auto stored = Rows<MasterdataVersion>().where(&MasterdataVersion::Type, version.Type).first();
    version.MasterdataVersionID = stored ? stored->MasterdataVersionID : 0;
    stored ? void(Database::update(version)) : Database::insert(version);
}

/// Many short transactions needn't each wait for the disk: the last one does, for all.
class Hurry
{
public:
    Hurry() { connection().exec("PRAGMA synchronous = NORMAL"); }
    ~Hurry() { connection().tryExec("PRAGMA synchronous = FULL"); }
};

void writeRows(const Table &table, const QByteArray &into, std::span<const DatabaseValue> values, size_t columns)
{
    RowWriter writer(table, into);
    for (; !values.empty(); values = values.subspan(columns))
        writer.write(values.first(columns));
}

/// Writes rows until it is somebody else's turn. Answers what is left.
std::span<const DatabaseValue> writeSomeRows(
    const Table &table, const QByteArray &into, std::span<const DatabaseValue> values, size_t columns)
{
    RowWriter writer(table, into);
    const QDeadlineTimer shortTurn(ShortTurn);
    const QDeadlineTimer longTurn(LongTurn);
    while (!values.empty() && !longTurn.hasExpired() && !(shortTurn.hasExpired() && isAnybodyWaitingToWrite())) {
        writer.write(values.first(columns));
        values = values.subspan(columns);
    }
    return values;
}
}

TableReplacement::Contents &TableReplacement::contents(const Table &table)
{
    const auto found = m_contents.find(&table);
    return found != m_contents.end()
        ? found->second
        : m_contents.emplace(&table, Contents{table, RowWriter::fields(table), {}, 0, {}}).first->second;
}

void TableReplacement::add(Contents &to, const void *row)
{
    const size_t columns = to.fields.size();
    if (to.used + columns > ValuesInPlace)
        flush(to);
    if (to.used + columns > to.values.size())
        to.values.resize(to.used + columns);
    RowWriter::encode(to.fields, row, to.values.data() + to.used);
    to.used += columns;
}

void TableReplacement::flush(Contents &contents)
{
    const Hurry hurry;
    std::span<const DatabaseValue> values(contents.values.data(), contents.used);
    while (!values.empty()) {
        Transaction transaction;
        translated([&] {
            if (contents.newTable.isEmpty())
                createNewTable(contents);
            values = writeSomeRows(contents.table, contents.newTable, values, contents.fields.size());
        });
        transaction.commit();
        moveManyCommittedPages();
    }
    contents.used = 0;
}

void TableReplacement::createNewTable(Contents &contents)
{
    contents.newTable = unfinishedName(contents.table);
    execute("CREATE TABLE " + quoted(contents.newTable) + ' ' + contents.table.declaration());
    // Filled row by row they cost more than at the end, where each would keep everybody waiting while it is made.
    for (const QByteArray &columns : contents.table.indexDeclarations())
        execute(createIndex(contents.newTable, columns));
    // A key that was ever given out must not come back for another row: settings may remember it.
    if (contents.table.countsKeys())
        execute("INSERT INTO sqlite_sequence (name, seq) SELECT '" + contents.newTable
            + "', seq FROM sqlite_sequence WHERE name = '" + contents.table.name() + "'");
}

QByteArray TableReplacement::putInPlace(Contents &contents)
{
    const QByteArray name = quoted(contents.table.name());
    if (contents.newTable.isEmpty()) {
        execute("DELETE FROM " + name);
        writeRows(
            contents.table, contents.table.name(), {contents.values.data(), contents.used}, contents.fields.size());
        return {};
    }
    const QByteArray oldTable = unfinishedName(contents.table);
    execute("ALTER TABLE " + name + " RENAME TO " + quoted(oldTable));
    execute("ALTER TABLE " + quoted(contents.newTable) + " RENAME TO " + name);
    return oldTable;
}

void TableReplacement::commit(MasterdataVersion *version)
{
    for (auto &[table, contents] : m_contents)
        if (!contents.newTable.isEmpty())
            flush(contents);
    QByteArrayList replaced;
    Transaction transaction;
    translated([&] {
        for (auto &[table, contents] : m_contents)
            replaced.append(putInPlace(contents));
    });
    for (const auto &change : m_changes)
        change();
    if (version)
        store(*version);
    transaction.commit();
    m_contents.clear();
    for (const QByteArray &table : replaced)
        if (!table.isEmpty())
            tryToDrop(table);
}

TableReplacement::~TableReplacement()
{
    for (const auto &[table, contents] : m_contents)
        if (!contents.newTable.isEmpty())
            tryToDrop(contents.newTable);
}
