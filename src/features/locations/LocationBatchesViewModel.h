#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/LocationTransaction.h"

/// The moves of this installation's packhouse system that wait on the device, each with what the server last said to
/// it. They can be sent at once, or deleted. The list follows what is sent in the background.
class LocationBatchesViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(LocationTransaction, Transactions, Scope::Page)
    /// Those that the operator has marked.
    PROPERTY(QVariantList, SelectedTransactions, Scope::Page)
    /// The list was read at least once.
    PROPERTY(bool, IsLoaded, Scope::Page, false)

public:
    /// All of them when the argument "mode" is "All" or absent; for any other word those that failed.
    explicit LocationBatchesViewModel(const QVariantMap &arguments);

    void Start() override;
    Q_INVOKABLE void OnSendAllBatchLocationsAsync();
    Q_INVOKABLE void OnProcessDeleteSelectedBatchLocations();

private:
    QCoro::Task<> RefreshTransactionsAsync();

    const QString m_mode;
};
