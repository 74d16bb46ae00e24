#pragma once

#include "core/lists/AccordionDataSource.h"

#include <QList>

/// The menu of the settings area: groups, and the pages that they lead to.
namespace SettingsMenu
{
enum MenuItemIndex {
    General = 1,
    Pack,
    Apples,
    Grow,
    Multi,
    Design,
    DatabaseData,
    International,
    Printer,
    About,
    Pack_Misc,
    Pack_Locations,
    Pack_DiZide,
    Pack_Repack,
    Pack_PalletConsolidation,
    Pack_PackTransfer,
    Pack_ConditionCheck,
    Pack_LoadPreload,
    Pack_Bin,
    Multi_Device,
    Multi_BinFilling,
    Multi_BinTipping,
    Pack_ChangePackType,
    Multi_OnlinePrinting,
    Apples_Device = 26,
};

/// What an operator may open who works with this back end; without a known one, what any of them offers. Rows whose
/// page isn't built in are left out.
QList<std::shared_ptr<AccordionMenuItem>> itemsFor(const QString &module, bool isAdminUser);

/// The name of the page that a row leads to, empty for a group.
QString pageOf(int id);
/// What the menu calls a page.
QString labelOf(const QString &page);
}
