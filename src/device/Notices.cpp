#include "device/Notices.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/Refusals.h"
#include "core/dialogs/Waits.h"
#include "core/pages/Navigator.h"
#include "device/AudioService.h"
#include "device/ScanControl.h"

void Utils::ShowSnackbar(const QString &message, bool isError)
{
    Dialogs::instance().showSnackbar(message);
    if (isError)
        AudioService::PlayDefaultRingtone();
}

void Utils::TellUnusedScan(const QString &label)
{
    RefusalsSince::note();
    ShowSnackbar("Not used here: " + AboutScan::shortened(label));
    // The page that opens next may have a use for it. One that is on its way has missed it.
    if (!Waits::instance().isLoading())
        QObject::connect(
            &Navigator::instance(), &Navigator::rowsInserted, Dialogs::instance().notice(), &Notice::dismiss);
}

void Utils::TellMissedScan(const QString &label)
{
    TellUnusedScan(label);
    Q_EMIT ScanControl::instance().missed(label);
}
