#include "rework/pallet/PalletRole.h"

#include "core/dialogs/Dialogs.h"

QCoro::Task<std::optional<bool>> chooseRole(QString question, QString title, bool awaitsDestination)
{
    const QString source = "Source Pallet", destination = "Destination Pallet";
    const std::optional<bool> isAwaited
        = co_await (awaitsDestination ? Dialogs::instance().choose(question, title, destination, source)
                                      : Dialogs::instance().choose(question, title, source, destination));
    co_return isAwaited ? std::optional(*isAwaited != awaitsDestination) : std::nullopt;
}
