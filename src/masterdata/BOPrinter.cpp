#include "masterdata/BOPrinter.h"

#include "core/Dialogs.h"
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

QCoro::Task<> replacePrinters()
{
    const BusyMessage busy(QStringLiteral("Downloading General Printers, please wait..."));
    QList<PrinterInfo> printers = printersFrom(co_await AppSettingsClient().GetGeneralPrintersAsync());
    co_await DatabaseAsync::write([printers]() mutable {
        Transaction transaction;
        Rows<PrinterInfo>().remove();
        Database::insertAll(printers);
        transaction.commit();
    });
}
}

QCoro::Task<> BOPrinter::GetGeneralPrinterData()
{
    if (Settings::PreventPrinterOverwrite())
        co_return;
    std::exception_ptr error;
    try {
        co_await replacePrinters();
    } catch (...) {
        error = std::current_exception();
    }
    if (!error)
        co_return;
    Crashes::TrackError(error);
    co_await Dialogs::instance().showError(error);
}
