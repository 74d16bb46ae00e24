#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/Table.h"
#include "features/databasedata/RecordFieldEditor.h"

/// Changes one row of any table that has a key.
class DatabasedataEditViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<RecordFieldEditor>, Fields, Scope::Page)

public:
    /// "table" is a name, "row" one of its records. Without them it shows an empty version of masterdata.
    explicit DatabasedataEditViewModel(const QVariantMap &arguments);

    /// Stores the row, tells the list of rows and closes the page. What can't be stored keeps it open.
    Q_INVOKABLE void Save();
    Q_INVOKABLE void Cancel();

private:
    QCoro::Task<> save();

    const Table &m_table;
    QVariant m_row;
};
