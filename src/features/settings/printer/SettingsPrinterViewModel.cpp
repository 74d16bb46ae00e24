#include "features/settings/printer/SettingsPrinterViewModel.h"

#include "core/Constants.h"
#include "core/records/EnumNames.h"
#include "masterdata/BOPrinter.h"
#include "settings/Settings.h"

using Constants::GeneralPrinter;

namespace
{
constexpr GeneralPrinter::Value roles[] = {GeneralPrinter::PalletCardPrinter, GeneralPrinter::CharterPrinter,
    GeneralPrinter::ContainerPrinter, GeneralPrinter::TransferPrinter};

PrinterInfo missingPrinter(GeneralPrinter::Value role, PrinterInfo shown)
{
    shown.Id = 0;
    shown.PrinterName = GetEnumDisplay(role);
    shown.PrinterValue = role;
    return shown;
}
}

SettingsPrinterViewModel::SettingsPrinterViewModel()
{
    connect(
        &m_Printers, &QAbstractItemModel::dataChanged, this, [this](const QModelIndex &first, const QModelIndex &last) {
            for (int row = first.row(); row <= last.row(); ++row)
                OnUpdatePrinterInfo(row);
        });
}

QCoro::Task<> SettingsPrinterViewModel::BindGeneralPrinter()
{
    QList<PrinterInfo> printers;
    for (const GeneralPrinter::Value role : roles) {
        const std::optional<PrinterInfo> stored = co_await BOPrinter::GetPrinterInfoAsync(role);
        printers << stored.value_or(missingPrinter(role, m_Printers.rows().value(printers.size())));
    }
    m_Printers.replaceRange(printers);
}

void SettingsPrinterViewModel::OnUpdatePrinterInfo(int row)
{
    PrinterInfo printer = m_Printers[row];
    if (printer.Id == 0)
        return;
    Settings::setPreventPrinterOverwrite(true);
    printer.ToDelete = false;
    run([printer]() -> QCoro::Task<> { co_await DatabaseAsync::update(printer); });
}

void SettingsPrinterViewModel::ApplyAllPrinter_SetCommand(int row)
{
    const PrinterInfo source = m_Printers[row];
    for (int i = 0; i < m_Printers.size(); ++i)
        m_Printers.change(i, [&](PrinterInfo &printer) {
            printer.UNCPath = source.UNCPath;
            printer.NumCopies = source.NumCopies;
            printer.Duplex = source.Duplex;
        });
}

void SettingsPrinterViewModel::Printer_ResetCommand()
{
    runAlone([this] { return OnResetPrinter(); });
}

QCoro::Task<> SettingsPrinterViewModel::OnResetPrinter()
{
    Settings::setPreventPrinterOverwrite(false);
    co_await BOPrinter::GetGeneralPrinterData();
    co_await BindGeneralPrinter();
}
