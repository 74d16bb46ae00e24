#include "features/settings/general/SettingsGeneral.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/PageEntry.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/AudioService.h"

static const PageEntry general(
    "SettingsGeneral", [](const QVariantMap &arguments) { return std::make_shared<SettingsGeneral>(arguments); });

namespace
{
QCoro::Task<> showLog(BOBackGroundTaskLogger::Level level)
{
    const int count = co_await BOBackGroundTaskLogger::GetLogMessagesCountAsync(level);
    const QString text = co_await BOBackGroundTaskLogger::GetLogMessages(level);
    co_await Dialogs::instance().showLines(text, QString("Logs (Record Count: %1)").arg(count));
}

QCoro::Task<> clearLog()
{
    co_await BOBackGroundTaskLogger::ClearAllLogsAsync();
    co_await Dialogs::instance().showMessage("All Logs have been deleted.", "Logs");
}
}

SettingsGeneral::SettingsGeneral(const QVariantMap &arguments)
    : SettingsPage("SettingsGeneral", arguments)
{
}

QUrl SettingsGeneral::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Settings/SettingsGeneralLayout.qml");
}

QStringList SettingsGeneral::sounds() const
{
    return AudioService::sounds();
}

void SettingsGeneral::ShowInfo()
{
    launch(shared_from_this(), [] { return showLog(BOBackGroundTaskLogger::Info); });
}

void SettingsGeneral::ShowError()
{
    launch(shared_from_this(), [] { return showLog(BOBackGroundTaskLogger::Error); });
}

void SettingsGeneral::ClearLogs()
{
    launch(shared_from_this(), clearLog);
}

void SettingsGeneral::TestVibration()
{
    // This edition's devices don't vibrate: what is tried is whether the operator notices an alert.
    launch(shared_from_this(), [] { return Dialogs::instance().showMessage("Vibrate test clicked", {}, "OK"); });
}

void SettingsGeneral::PlaySound()
{
    AudioService::PlayDefaultRingtone();
}
