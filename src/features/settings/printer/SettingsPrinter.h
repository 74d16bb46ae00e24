#pragma once

#include "features/settings/printer/SettingsPrinterViewModel.h"
#include "features/settings/SettingsPage.h"

/// Where the general printers stand, and how they print.
class SettingsPrinter : public SettingsPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(SettingsPrinterViewModel *printerViewModel READ printerViewModel CONSTANT)

public:
    explicit SettingsPrinter(const QVariantMap &arguments = {});

    QUrl layout() const override;
    QCoro::Task<> load() override { return m_printerViewModel->BindGeneralPrinter(); }
    SettingsPrinterViewModel *printerViewModel() const { return m_printerViewModel.get(); }

private:
    const std::shared_ptr<SettingsPrinterViewModel> m_printerViewModel = std::make_shared<SettingsPrinterViewModel>();
};
