#pragma once

#include "database/Rows.h"
#include "database/tables/PrinterInfo.h"
#include "server/clients/AppSettingsClient.h"

/// The site's general printers, one for each Constants::GeneralPrinter.
class BOPrinter
{
public:
    static QCoro::Task<QList<PrinterInfo>> GetPrinterListAsync() { return Rows<PrinterInfo>().listAsync(); }
    /// Absent when the site has none for this role.
    static QCoro::Task<std::optional<PrinterInfo>> GetPrinterInfoAsync(int printerValue)
    {
        return Rows<PrinterInfo>().where(&PrinterInfo::PrinterValue, printerValue).firstAsync();
    }

    /// Takes the server's printers in place of the stored ones, unless PreventPrinterOverwrite keeps those. Tells the
    /// operator when that fails; the stored ones are still there then.
    static QCoro::Task<> GetGeneralPrinterData();

    // The two halves of it.
    static QCoro::Task<QList<PrinterInfo>> DownloadPrinters(AppSettingsClient client);
    static QCoro::Task<> ReplacePrinters(QList<PrinterInfo> printers);
};
