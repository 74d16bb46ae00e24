#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/BODatabaseData.h"

/// Lets support look into the local database: any table with all its rows, and what can be done with them.
class DatabaseDataViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QList<TableName>, DatabaseTables, Scope::Page)
    /// A TableName, or nothing until the operator chooses one.
    Q_PROPERTY(QVariant SelectedTable READ getSelectedTable NOTIFY changedSelectedTable)
    PROPERTY(QStringList, ColumnNames, m_work)
    ANNOUNCED_PROPERTY(QVariantList, Rows, m_work)
    PROPERTY(QVariant, SelectedRow, m_work)

public:
    /// What the flyout offers.
    enum Option { Edit = 1, Delete, ResetHash, ResetSelectedTable, ResetAll, LoadMasterData, DownloadDatabase };

    DatabaseDataViewModel();

    QCoro::Task<> Load() override;

    QVariant getSelectedTable() const { return m_selectedTable; }
    Q_INVOKABLE void ChooseTable(const QVariant &table);
    Q_INVOKABLE void ShowOptions();
    QCoro::Task<> Do(Option option);

Q_SIGNALS:
    void changedSelectedTable();

private:
    QString tableName() const { return m_selectedTable.value<TableName>().tbl_name; }
    /// Reads the rows anew; the one with the key of `selected` is selected.
    QCoro::Task<> loadRows(QVariant selected = {});
    /// The table whose selected row may be changed; null once the operator knows why it can't be.
    QCoro::Task<const Table *> tableToChange(QString action);

    QCoro::Task<> chooseOption();
    QCoro::Task<> editRow();
    QCoro::Task<> deleteRow();
    QCoro::Task<> resetHash();
    QCoro::Task<> resetTables(QStringList tableNames, bool withSettings);
    QCoro::Task<> loadMasterData();
    QCoro::Task<> downloadDatabase();

    QVariant m_selectedTable;
};
