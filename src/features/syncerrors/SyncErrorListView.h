#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/syncerrors/SyncErrorListViewModel.h"

/// The list of sync errors.
class SyncErrorListView : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(SyncErrorListViewModel *viewModel READ viewModel CONSTANT)

public:
    explicit SyncErrorListView(
        std::shared_ptr<SyncErrorListViewModel> viewModel = std::make_shared<SyncErrorListViewModel>());
    void appearing() override;
    SyncErrorListViewModel *viewModel() const { return m_viewModel.get(); }

private:
    std::shared_ptr<SyncErrorListViewModel> m_viewModel;
};
