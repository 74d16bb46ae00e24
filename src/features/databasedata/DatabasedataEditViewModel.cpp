#include "features/databasedata/DatabasedataEditViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "database/BODatabaseData.h"
#include "database/DatabaseAsync.h"
#include "database/MasterdataVersion.h"
#include "design/pages/WorkPage.h"

static const PageEntry databasedataEdit = workPage<DatabasedataEditViewModel>("DatabasedataEdit");

static const Table &tableNamed(const QString &name)
{
    const Table *table = BODatabaseData::GetTableMapping(name);
    return table ? *table : Table::of<MasterdataVersion>();
}

DatabasedataEditViewModel::DatabasedataEditViewModel(const QVariantMap &arguments)
    : m_table(tableNamed(arguments["table"].toString()))
    , m_row(arguments["row"].metaType() == m_table.recordType() ? arguments["row"] : QVariant(m_table.recordType()))
{
    setTitle(QString::fromLatin1(m_table.name()));
    for (const record::Field &field : m_table.fields())
        getFields().append(std::make_shared<RecordFieldEditor>(field, m_row.constData(), &field == m_table.key()));
}

void DatabasedataEditViewModel::Save()
{
    runAlone([this] { return save(); }, {.title = {}});
}

void DatabasedataEditViewModel::Cancel()
{
    Navigator::instance().pop();
}

QCoro::Task<> DatabasedataEditViewModel::save()
{
    QVariant row = m_row;
    for (const auto &field : getFields())
        if (!field->write(row.data())) {
            co_await Dialogs::instance().showError(
                QString("%1 can't be \"%2\".").arg(field->getName(), field->getValue().toString()));
            co_return;
        }
    co_await DatabaseAsync::write([table = &m_table, row] { return Database::update(*table, row.constData()); });
    Messages::send("UpdateTable", row);
    Navigator::instance().pop();
}
