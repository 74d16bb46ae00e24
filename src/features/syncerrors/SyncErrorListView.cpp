#include "features/syncerrors/SyncErrorListView.h"

#include "core/pages/PageEntry.h"

static const PageEntry syncErrorListEntry(
    "SyncErrorListView", [](const QVariantMap &) { return std::make_shared<SyncErrorListView>(); });

SyncErrorListView::SyncErrorListView(std::shared_ptr<SyncErrorListViewModel> viewModel)
    : BaseContentPage(viewModel)
    , m_viewModel(std::move(viewModel))
{
}

void SyncErrorListView::appearing()
{
    BaseContentPage::appearing();
    m_viewModel->Refresh();
}
