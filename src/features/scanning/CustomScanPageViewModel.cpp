#include "features/scanning/CustomScanPageViewModel.h"

#include "core/Navigator.h"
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
    QMetaObject::invokeMethod(
        this, [this] { run("Take the server's address", [this] { return takeAddress(); }); }, Qt::QueuedConnection);
    setIsAnalyzing(true);
    setIsScanning(true);
}

QCoro::Task<> CustomScanPageViewModel::takeAddress()
{
    co_await BOBackGroundTaskLogger::ClearAllLogsAsync();
    BOBackGroundTaskLogger::SaveInfoLogMessage(QStringLiteral("Scan Qr Code button Clicked"));
    setBarCode(getScanResult().isNull() ? QLatin1String("") : getScanResult());
    BOBackGroundTaskLogger::SaveInfoLogMessage(QStringLiteral("Result from scanner: ") + getBarCode());
    if (!getBarCode().isEmpty())
        Settings::setOnSiteAPIUrl(getBarCode());
    Navigator::instance().popModal();
}
