#include "features/settings/printer/SettingsPrinter.h"

#include "core/pages/PageEntry.h"

static const PageEntry printers(
    "SettingsPrinter", [](const QVariantMap &arguments) { return std::make_shared<SettingsPrinter>(arguments); });

SettingsPrinter::SettingsPrinter(const QVariantMap &arguments)
    : SettingsPage("SettingsPrinter", arguments)
{
}

QUrl SettingsPrinter::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Settings/SettingsPrinterLayout.qml");
}
