#pragma once

#include "database/Rows.h"
#include "database/tables/PrinterInfo.h"
#include "server/clients/AppSettingsClient.h"

/// The site's general printers, one for each Constants::GeneralPrinter.
class BOPrinter
{
public:
    static QList<PrinterInfo> GetPrinterList() { return Rows<PrinterInfo>().list(); }
    static QCoro::Task<QList<PrinterInfo>> GetPrinterListAsync() { return Rows<PrinterInfo>().listAsync(); }
    static QCoro::Task<int> GetPrinterListCountAsync() { return Rows<PrinterInfo>().countAsync(); }
    /// The first of this role; absent when the site has none.
    static std::optional<PrinterInfo> GetPrinterInfo(int printerValue);
    static QCoro::Task<std::optional<PrinterInfo>> GetPrinterInfoAsync(int printerValue);

    // A printer is known by its Id, not by its role. Each gives the number of rows that it has changed.
    static int Add(PrinterInfo &printer);
    static QCoro::Task<int> AddAsync(PrinterInfo printer);
    static int Update(const PrinterInfo &printer);
    static QCoro::Task<int> UpdateAsync(PrinterInfo printer);
    static int Remove(const PrinterInfo &printer);
    static QCoro::Task<int> RemoveAsync(PrinterInfo printer);
    /// Adds a printer that has no Id yet, and updates any other.
    static QCoro::Task<int> SaveAsync(PrinterInfo printer);
    static QCoro::Task<> RemoveAllPrinter();

    /// Takes the server's printers in place of the stored ones, unless PreventPrinterOverwrite keeps those. Tells the
    /// operator when that fails; the stored ones are still there then.
    static QCoro::Task<> GetGeneralPrinterData();

    // The two halves of it.
    static QCoro::Task<QList<PrinterInfo>> DownloadPrinters(AppSettingsClient client);
    static QCoro::Task<> ReplacePrinters(QList<PrinterInfo> printers);
};
