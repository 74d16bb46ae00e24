#include "features/locations/LocationBatchesViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "locations/BOLocationTransaction.h"
#include "server/BaseSwaggerClient.h"
#include "settings/Settings.h"

#include <QScopeGuard>

LocationBatchesViewModel::LocationBatchesViewModel(QString mode)
    : m_mode(mode.trimmed().toUpper())
{
    setTitle("Location Batches");
}

QCoro::Task<> LocationBatchesViewModel::RefreshTransactionsAsync()
{
    auto rows = co_await BOLocationTransaction::GetLocationTransactionAsync(BOLocationTransaction::CurrentBackEnd());
    if (!m_mode.isEmpty() && m_mode != u"ALL")
        rows.removeIf(
            [](const LocationTransaction &move) { return move.SuccessfullyProcessed || !move.RetryAttempts; });
    if (rows != m_Transactions.rows()) {
        // What was sent meanwhile is no longer marked; the rest stays so.
        QVariantList marked = m_SelectedTransactions;
        marked.removeIf([&](const QVariant &move) { return !rows.contains(move.value<LocationTransaction>()); });
        m_Transactions.replaceRange(rows);
        setSelectedTransactions(marked);
    }
    setIsLoaded(true);
}

void LocationBatchesViewModel::OnSendAllBatchLocationsAsync()
{
    if (std::exchange(m_isAtWork, true))
        return;
    run("OnSendAllBatchLocations", [this]() -> QCoro::Task<> {
        const auto end = qScopeGuard([this] { m_isAtWork = false; });
        const Busy isBusy = busy();
        const auto message = std::make_shared<BusyMessage>("Sending Batched data.\nPlease wait ...");
        BaseSwaggerClient::Progress = message;
        std::exception_ptr error;
        try {
            co_await BOLocationTransaction::SendAllUnsentLocationTransactionsAsync();
        } catch (...) {
            error = std::current_exception();
        }
        if (error)
            co_await Dialogs::instance().showError(error, "Error Sending transactions", "Ok");
        co_await RefreshTransactionsAsync();
        Messages::send("OnRefreshTransaction");
    });
}

void LocationBatchesViewModel::OnProcessDeleteSelectedBatchLocations()
{
    if (m_SelectedTransactions.isEmpty()) {
        Dialogs::instance().showError("No batches selected.", "Invalid selection");
        return;
    }
    if (std::exchange(m_isAtWork, true))
        return;
    run("OnProcessDeleteSelectedBatchLocations", [this, selected = m_SelectedTransactions]() -> QCoro::Task<> {
        const auto end = qScopeGuard([this] { m_isAtWork = false; });
        const Busy isBusy = busy();
        if (co_await Dialogs::instance().confirm(
                "Are you sure you want to delete selected transactions?", "Delete transactions", "YES", "NO"))
            co_await DatabaseAsync::write([selected] {
                Transaction transaction;
                for (const QVariant &move : selected)
                    Database::remove(move.value<LocationTransaction>());
                transaction.commit();
            });
        co_await RefreshTransactionsAsync();
        Messages::send("OnRefreshTransaction");
    });
}
