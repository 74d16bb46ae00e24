#include "masterdata/BOPrinter.h"

#include "server/Ask.h"
#include "server/clients/AppSettingsClient.h"
#include "settings/Settings.h"

namespace
{
/// The first printer of each role counts.
QList<PrinterInfo> printersFrom(const QList<wire::Printer> &received)
{
    QList<PrinterInfo> printers;
    for (const wire::Printer &printer : received) {
        if (std::ranges::count(printers, printer.PrinterValue, &PrinterInfo::PrinterValue) > 0)
            continue;
        PrinterInfo &info = printers.emplaceBack();
        info.PrinterName = printer.PrinterName;
        info.UNCPath = printer.UncPath;
        info.NumCopies = printer.NumCopies;
        info.Duplex = printer.Duplex;
        info.PrinterValue = printer.PrinterValue;
        info.ToDelete = true;
    }
    return printers;
}
}

QCoro::Task<QList<PrinterInfo>> BOPrinter::DownloadPrinters(AppSettingsClient client)
{
    co_return printersFrom(co_await client.GetGeneralPrintersAsync());
}

QCoro::Task<> BOPrinter::ReplacePrinters(QList<PrinterInfo> printers)
{
    return DatabaseAsync::write([printers]() mutable {
        Transaction transaction;
        Rows<PrinterInfo>().remove();
        Database::insertAll(printers);
        transaction.commit();
    });
}

QCoro::Task<> BOPrinter::GetGeneralPrinterData()
{
    if (Settings::PreventPrinterOverwrite())
        co_return;
    const auto download = []() -> QCoro::Task<> {
        // Also asked for before anyone has signed in.
        const auto client = co_await BaseSwaggerClient::GetClient(true);
        co_await ReplacePrinters(co_await DownloadPrinters(AppSettingsClient(client)));
    };
    co_await ask(download(), {.busy = "Downloading General Printers, please wait..."});
}
