#include "features/databasedata/DatabasedataEdit.h"

#include "core/pages/PageEntry.h"
#include "database/MasterdataVersion.h"

static const PageEntry databasedataEditEntry("DatabasedataEdit", [](const QVariantMap &) {
    return std::make_shared<DatabasedataEdit>(Table::of<MasterdataVersion>(), QVariant::fromValue(MasterdataVersion()));
});

DatabasedataEdit::DatabasedataEdit(const Table &table, const QVariant &row)
    : DatabasedataEdit(std::make_shared<DatabasedataEditViewModel>(table, row))
{
}

DatabasedataEdit::DatabasedataEdit(std::shared_ptr<DatabasedataEditViewModel> viewModel)
    : BaseContentPage(viewModel)
    , m_viewModel(std::move(viewModel))
{
}
