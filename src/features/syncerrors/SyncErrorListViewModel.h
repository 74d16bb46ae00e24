#pragma once

#include "core/pages/BaseViewModel.h"
#include "database/BOSyncError.h"
#include "design/cards/ListViewModel.h"

/// The records of this operator that failed to reach the back end. Resolving one has it sent again.
class SyncErrorListViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ListViewModel *Context READ getContext CONSTANT)

public:
    SyncErrorListViewModel();

    ListViewModel *getContext() { return &m_context; }
    /// Runs when the operator leaves the list.
    std::function<void()> SyncErrorListClosed;

    void Refresh();
    void Start() override { Refresh(); }
    void Resume() override { Refresh(); }
    QCoro::Task<> RefreshList();
    /// Does nothing for a conflict, which can't be resolved here.
    QCoro::Task<> ResolveError(SyncError error);
    QCoro::Task<bool> BeforeNavigateBackAsync(std::shared_ptr<Page> page) override;

private:
    std::shared_ptr<DynamicCellDataModel> cardOf(const SyncError &error);

    ListViewModel m_context;
};
