#include "features/settings/printer/SettingsPrinter.h"

#include "core/PageEntry.h"

static const PageEntry printers(
    "SettingsPrinter", [](const QVariantMap &arguments) { return std::make_shared<SettingsPrinter>(arguments); });

SettingsPrinter::SettingsPrinter(const QVariantMap &arguments)
    : SettingsPage(QStringLiteral("SettingsPrinter"), arguments)
{
}

QUrl SettingsPrinter::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Features/Settings/SettingsPrinterLayout.qml"));
}
