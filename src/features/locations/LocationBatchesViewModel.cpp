#include "features/locations/LocationBatchesViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Messages.h"
#include "design/pages/WorkPage.h"
#include "locations/BOLocationTransaction.h"
#include "server/Ask.h"

static const PageEntry locationBatchesEntry = workPage<LocationBatchesViewModel>("LocationBatches");

LocationBatchesViewModel::LocationBatchesViewModel(const QVariantMap &arguments)
    : m_mode(arguments["mode"].toString().trimmed().toUpper())
{
    setTitle("Location Batches");
}

void LocationBatchesViewModel::Start()
{
    // Not a job: the buttons stay usable while the list follows the background.
    const auto refresh
        = [this](const QVariant &) { launch(shared_from_this(), [this] { return RefreshTransactionsAsync(); }); };
    for (const char *message : {"LocTransSent", "LocTransEndSending"})
        Messages::subscribe(this, message, refresh);
    refresh({});
}

QCoro::Task<> LocationBatchesViewModel::RefreshTransactionsAsync()
{
    auto rows = co_await BOLocationTransaction::GetLocationTransactionAsync(BOLocationTransaction::CurrentBackEnd());
    if (!m_mode.isEmpty() && m_mode != u"ALL")
        rows.removeIf(
            [](const LocationTransaction &move) { return move.SuccessfullyProcessed || !move.RetryAttempts; });
    if (rows != m_Transactions.rows()) {
        // What was sent meanwhile is no longer marked; the rest stays so, also after another failure.
        QSet<int> ids;
        for (const QVariant &move : std::as_const(m_SelectedTransactions))
            ids << move.value<LocationTransaction>().LocationTransactionId;
        QVariantList marked;
        for (const LocationTransaction &move : std::as_const(rows))
            if (ids.contains(move.LocationTransactionId))
                marked << QVariant::fromValue(move);
        m_Transactions.replaceRange(rows);
        setSelectedTransactions(marked);
    }
    setIsLoaded(true);
}

void LocationBatchesViewModel::OnSendAllBatchLocationsAsync()
{
    runAlone([this]() -> QCoro::Task<> {
        co_await ask(BOLocationTransaction::SendAllUnsentLocationTransactionsAsync(),
            {.busy = "Sending Batched data.\nPlease wait ...", .title = "Error Sending transactions", .button = "Ok"});
        co_await RefreshTransactionsAsync();
    });
}

void LocationBatchesViewModel::OnProcessDeleteSelectedBatchLocations()
{
    runAlone([this, selected = m_SelectedTransactions]() -> QCoro::Task<> {
        if (selected.isEmpty())
            throw CustomException("No batches selected.", "Invalid selection");
        if (!co_await Dialogs::instance().confirmLoss(
                "Are you sure you want to delete selected transactions?", "Delete transactions", "YES", "NO"))
            co_return;
        co_await DatabaseAsync::write([selected] {
            Transaction transaction;
            for (const QVariant &move : selected)
                Database::remove(move.value<LocationTransaction>());
            transaction.commit();
        });
        Messages::send("OnRefreshTransaction");
        co_await RefreshTransactionsAsync();
    });
}
