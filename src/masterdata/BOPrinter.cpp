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

std::optional<PrinterInfo> BOPrinter::GetPrinterInfo(int printerValue)
{
    return Rows<PrinterInfo>().where(&PrinterInfo::PrinterValue, printerValue).first();
}

QCoro::Task<std::optional<PrinterInfo>> BOPrinter::GetPrinterInfoAsync(int printerValue)
{
    return Rows<PrinterInfo>().where(&PrinterInfo::PrinterValue, printerValue).firstAsync();
}

int BOPrinter::Add(PrinterInfo &printer)
{
    Database::insert(printer);
    return 1;
}

QCoro::Task<int> BOPrinter::AddAsync(PrinterInfo printer)
{
    return DatabaseAsync::write([printer]() mutable { return Add(printer); });
}

int BOPrinter::Update(const PrinterInfo &printer)
{
    return Database::update(printer);
}

QCoro::Task<int> BOPrinter::UpdateAsync(PrinterInfo printer)
{
    return DatabaseAsync::update(std::move(printer));
}

int BOPrinter::Remove(const PrinterInfo &printer)
{
    return Database::remove(printer);
}

QCoro::Task<int> BOPrinter::RemoveAsync(PrinterInfo printer)
{
    return DatabaseAsync::remove(std::move(printer));
}

QCoro::Task<int> BOPrinter::SaveAsync(PrinterInfo printer)
{
    return printer.Id == 0 ? AddAsync(printer) : UpdateAsync(printer);
}

QCoro::Task<> BOPrinter::RemoveAllPrinter()
{
    co_await Rows<PrinterInfo>().removeAsync();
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
