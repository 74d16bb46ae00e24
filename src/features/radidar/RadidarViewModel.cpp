#include "features/radidar/RadidarViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "device/AudioService.h"
#include "server/Ask.h"

QCoro::Task<bool> RadidarViewModel::askAloud(const QString &question, const QString &title)
{
    AudioService::PlayDefaultRingtone();
    return Dialogs::instance().confirm(question, title, "YES", "NO");
}

QCoro::Task<bool> RadidarViewModel::askToUnlist(const QString &sleeveNumber)
{
    return askAloud("Sleeve number " + sleeveNumber + " is already scanned.\n Do you wish to remove it from the list?",
        "Sleeve already scanned.");
}

QCoro::Task<> RadidarViewModel::report(Verdict verdict, QString title)
{
    if (verdict.outcome == Verdict::Refused)
        RaiseOnError(verdict.message);
    else if (verdict.outcome == Verdict::Failed)
        co_await Dialogs::instance().showError(verdict.message, title);
}
