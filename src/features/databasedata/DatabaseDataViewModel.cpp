#include "features/databasedata/DatabaseDataViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "design/flyouts/JexGenericFlyout.h"
#include "design/pages/WorkPage.h"
#include "device/FileSystemService.h"
#include "masterdata/Masterdata.h"
#include "masterdata/setup/BOResetApi.h"

#include <QTemporaryDir>

// Stands beside the settings menu or, where the display is too narrow, alone.
static const PageEntry databasedata = workPage<DatabaseDataViewModel>("Databasedata");

static QCoro::Task<> tell(QString message)
{
    return Dialogs::instance().showMessage(message, "Database data", "OK");
}

static DatabaseValue keyOf(const Table &table, const QVariant &row)
{
    DatabaseValue key;
    key.assign(*table.key()->type, static_cast<const char *>(row.constData()) + table.key()->offset);
    return key;
}

DatabaseDataViewModel::DatabaseDataViewModel()
{
    setTitle("Database data");
    Messages::subscribe(
        this, "UpdateTable", [this](const QVariant &row) { run([this, row] { return loadRows(row); }); });
}

QCoro::Task<> DatabaseDataViewModel::Load()
{
    setDatabaseTables(co_await BODatabaseData::GetTableNamesAsync());
}

void DatabaseDataViewModel::ChooseTable(const QVariant &table)
{
    if (!table.isValid() || table == m_selectedTable)
        return;
    m_selectedTable = table;
    Q_EMIT changedSelectedTable();
    m_work.begin();
    if (BODatabaseData::GetTableMapping(tableName()))
        setColumnNames(BODatabaseData::GetColumnNames(tableName()));
    run([this] { return loadRows(); });
}

QCoro::Task<> DatabaseDataViewModel::loadRows(QVariant selected)
{
    const QString name = tableName();
    const Table *table = BODatabaseData::GetTableMapping(name);
    QVariantList rows;
    if (table)
        rows = co_await BODatabaseData::GetDataAsync(table);
    if (name != tableName())
        co_return;
    setRows(rows);
    setSelectedRow({});
    if (!table || !table->key() || selected.metaType() != table->recordType())
        co_return;
    for (const QVariant &row : rows)
        if (keyOf(*table, row) == keyOf(*table, selected))
            setSelectedRow(row);
}

void DatabaseDataViewModel::ShowOptions()
{
    runAlone([this] { return chooseOption(); });
}

QCoro::Task<> DatabaseDataViewModel::chooseOption()
{
    QList<std::shared_ptr<LookupModelBase>> options;
    for (const auto &[option, text] : std::initializer_list<std::pair<Option, const char *>>{{Edit, "Edit"},
             {Delete, "Delete"}, {ResetHash, "Reset Hash"}, {ResetSelectedTable, "Reset Selected Table"},
             {ResetAll, "Reset All"}, {LoadMasterData, "Load Master Data"}, {DownloadDatabase, "Download Database"}})
        options.append(std::make_shared<LookupModelBase>(option, QString::fromLatin1(text)));
    const auto flyout = std::make_shared<JexGenericFlyout>("Options", options);
    co_await Navigator::instance().showDialog(flyout);
    if (const auto chosen = flyout->getSelectedItem())
        co_await Do(Option(chosen->getLookupKey()));
}

QCoro::Task<> DatabaseDataViewModel::Do(Option option)
{
    if (option == Edit)
        co_await editRow();
    else if (option == Delete)
        co_await deleteRow();
    else if (option == ResetHash)
        co_await resetHash();
    else if (option == ResetSelectedTable && !tableName().isEmpty())
        co_await resetTables({tableName()}, false);
    else if (option == ResetSelectedTable)
        co_await tell("Please select the table to delete!");
    else if (option == ResetAll)
        co_await resetTables({}, true);
    else if (option == LoadMasterData)
        co_await loadMasterData();
    else if (option == DownloadDatabase)
        co_await downloadDatabase();
}

QCoro::Task<const Table *> DatabaseDataViewModel::tableToChange(QString action)
{
    const Table *table = BODatabaseData::GetTableMapping(tableName());
    QString refusal;
    if (!m_SelectedRow.isValid())
        refusal = "Please select a row to " + action;
    else if (!table)
        refusal = QString("Cannot find table [%1].").arg(tableName());
    else if (!table->key())
        refusal = "Cannot Edit/Delete records from this table.\n\nThe table has no Primary Key.";
    if (!refusal.isEmpty())
        co_await tell(refusal);
    co_return refusal.isEmpty() ? table : nullptr;
}

QCoro::Task<> DatabaseDataViewModel::editRow()
{
    if (co_await tableToChange("edit"))
        co_await Navigator::instance().open("DatabasedataEdit", {{"table", tableName()}, {"row", m_SelectedRow}});
}

QCoro::Task<> DatabaseDataViewModel::deleteRow()
{
    const Table *table = co_await tableToChange("delete");
    if (!table)
        co_return;
    co_await DatabaseAsync::write([table, row = m_SelectedRow] { return Database::remove(*table, row.constData()); });
    co_await loadRows();
}

QCoro::Task<> DatabaseDataViewModel::resetHash()
{
    if (m_SelectedRow.metaType() != QMetaType::fromType<MasterdataVersion>())
        co_return;
    auto version = m_SelectedRow.value<MasterdataVersion>();
    version.Hash = "";
    version.LastImported = DateTime::now();
    co_await DatabaseAsync::UpdateMasterdataVersion(version);
    co_await tell("Hash has been reset");
    co_await loadRows();
}

QCoro::Task<> DatabaseDataViewModel::resetTables(QStringList tableNames, bool withSettings)
{
    if (withSettings)
        for (const TableName &table : co_await BODatabaseData::GetTableNamesAsync())
            tableNames.append(table.tbl_name);
    if (const QString work = co_await BODatabaseData::DescribeUnsentWork(tableNames); !work.isEmpty()) {
        const QString question = QString("This deletes work that was never sent:\n\n%1\n\nDelete it?").arg(work);
        if (!co_await Dialogs::instance().confirmLoss(question, "Database data"))
            co_return;
    }
    co_await (withSettings ? BOResetApi::ResetDatabaseAndSettings() : BODatabaseData::RemoveData(tableNames));
    co_await tell("Records have been deleted");
    co_await loadRows();
}

QCoro::Task<> DatabaseDataViewModel::loadMasterData()
{
    const auto progress = std::make_shared<BusyMessage>("Getting master data, please wait...");
    const QString oldLists = co_await Masterdata::GetOperatorMasterdata(progress);
    progress->close();
    if (!oldLists.isEmpty())
        co_await tell(oldLists);
    co_await loadRows();
}

QCoro::Task<> DatabaseDataViewModel::downloadDatabase()
{
    const QString name = QString("QuorvelDB_%1.db3").arg(DateTime::now().toString("yyyyMMdd_HHmmss"));
    const auto folder = std::make_shared<QTemporaryDir>();
    const QString copy = folder->filePath(name);
    co_await inBackground([copy] { Database::copyTo(copy); });
    co_await FileSystemService::DownloadFile(copy, name);
}
