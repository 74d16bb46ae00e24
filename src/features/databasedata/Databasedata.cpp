#include "features/databasedata/Databasedata.h"

#include "core/pages/PageEntry.h"

static const PageEntry databasedataEntry(
    "Databasedata", [](const QVariantMap &) { return std::make_shared<Databasedata>(); });

Databasedata::Databasedata(std::shared_ptr<DatabaseDataViewModel> viewModel)
    : BaseContentPage(viewModel)
    , m_viewModel(std::move(viewModel))
{
}
