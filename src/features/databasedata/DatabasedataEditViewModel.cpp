#include "features/databasedata/DatabasedataEditViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "database/DatabaseAsync.h"

DatabasedataEditViewModel::DatabasedataEditViewModel(const Table &table, QVariant row)
    : m_table(table)
    , m_row(std::move(row))
{
    setTitle(QString::fromLatin1(table.name()));
    for (const record::Field &field : table.fields())
        getFields().append(std::make_shared<RecordFieldEditor>(field, m_row.constData(), &field == table.key()));
}

void DatabasedataEditViewModel::Save()
{
    if (!getIsBusy())
        run("Save", [this] { return save(); });
}

void DatabasedataEditViewModel::Cancel()
{
    Navigator::instance().pop();
}

QCoro::Task<> DatabasedataEditViewModel::save()
{
    const auto busy = this->busy();
    QVariant row = m_row;
    for (const auto &field : getFields())
        if (!field->write(row.data())) {
            co_await Dialogs::instance().showError(
                QString("%1 can't be \"%2\".").arg(field->getName(), field->getValue().toString()));
            co_return;
        }
    std::exception_ptr error;
    try {
        co_await DatabaseAsync::write([table = &m_table, row] { return Database::update(*table, row.constData()); });
    } catch (const DatabaseException &) {
        error = std::current_exception();
    }
    if (error) {
        co_await Dialogs::instance().showError(error);
        co_return;
    }
    Messages::send("UpdateTable", row);
    Navigator::instance().pop();
}
