#include "rework/pallet/HeldPallet.h"

#include "core/dialogs/Refusals.h"
#include "device/Notices.h"

void tellOfHeldPallet(const QString &held, const QString &scanned)
{
    if (scanned == held)
        return;
    RefusalsSince::note();
    Utils::ShowSnackbar("Pallet " + held + " is still open. Type " + scanned + " to change to it.", true);
}
