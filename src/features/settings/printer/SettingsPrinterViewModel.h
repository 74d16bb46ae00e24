#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/PrinterInfo.h"

/// The site's general printers as this device uses them. Every change of a printer is stored at once, and stays until
/// they are reset.
class SettingsPrinterViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// One for each role, in the order of the page. Where the site has none, it has the name of the role, no Id, and
    /// what the page has shown until then.
    LIST(PrinterInfo, Printers, Scope::Page)

public:
    SettingsPrinterViewModel();

    QCoro::Task<> BindGeneralPrinter();
    /// Gives all printers the path, copies and sides of this one.
    Q_INVOKABLE void ApplyAllPrinter_SetCommand(int row);
    /// Takes the server's printers again, whatever was changed here.
    Q_INVOKABLE void Printer_ResetCommand();

private:
    void OnUpdatePrinterInfo(int row);
    QCoro::Task<> OnResetPrinter();
};
