/*
 * Stores a scanned code as the server's address and closes the page, logging each step to a log
 * that it clears first.
 */
#include "features/scanning/CustomScanPageViewModel.h"

#include "core/pages/Navigator.h"
#include "database/BOBackGroundTaskLogger.h"
#include "settings/Settings.h"

void CustomScanPageViewModel::SetContainerFlexGrowValues()
{
    setInputContainerFlexGrow(1.5);
    setButtonContainerFlexGrow(0);
}

void CustomScanPageViewModel::OnScanResultCommand()
{
    setIsAnalyzing(false);
    setIsScanning(false);
    // Queued, so takeAddress() starts only after this method has returned to the event loop, with
    // both flags already true again. They go off and on here to announce a change.
    QMetaObject::invokeMethod(
        this, [this] { run([this] { return takeAddress(); }); }, Qt::QueuedConnection);
    setIsAnalyzing(true);
    setIsScanning(true);
}

QCoro::Task<> CustomScanPageViewModel::takeAddress()
{
    co_await BOBackGroundTaskLogger::ClearAllLogsAsync();
    BOBackGroundTaskLogger::SaveInfoLogMessage("Scan Qr Code button Clicked");
    setBarCode(getScanResult().isNull() ? "" : getScanResult());
    BOBackGroundTaskLogger::SaveInfoLogMessage("Result from scanner: " + getBarCode());
    if (!getBarCode().isEmpty())
        Settings::setOnSiteAPIUrl(getBarCode());
    Navigator::instance().popModal();
}
