#include "pallets/header/PrinterGroupChoice.h"

#include "database/Rows.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

PrinterGroupChoice::PrinterGroupChoice(PrinterGroups::eSource source)
    : m_source(source)
{
}

void PrinterGroupChoice::choose(const QVariant &group)
{
    writeSelected(group);
    if (m_Selected)
        (isTarsel() ? Settings::setStickyTarselPrinterGroup : Settings::setStickyVireloPrinterGroup)(
            m_Selected->Description);
}

QCoro::Task<> PrinterGroupChoice::load(std::optional<QString> description)
{
    m_Groups.replaceRange(co_await Rows<PrinterGroups>().where(&PrinterGroups::Source, m_source).listAsync());
    const QString wanted = description.value_or(
        isTarsel() ? Settings::StickyTarselPrinterGroup() : Settings::StickyVireloPrinterGroup());
    if (!wanted.isEmpty())
        setSelected(firstWith(m_Groups, &PrinterGroups::Description, wanted));
}

QCoro::Task<> PrinterGroupChoice::require(std::optional<QString> description)
{
    co_await load(description);
    if (m_Groups.isEmpty())
        throw lack();
}

CustomException PrinterGroupChoice::lack() const
{
    if (isTarsel())
        return CustomException(
            "No Tarsel Printer Groups, please set up at least one in Tarsel.", "No Tarsel Printer Groups");
    return CustomException(
        "No Virelo Printer Groups, please set up at least one in Virelo.", "No Virelo Printer Groups");
}
