/*
 * Gives QML lists and selections to bind to. The constructor fills NavCards, so its tiles are
 * there as soon as the object exists; it leaves the printer groups, sites and favourites alone.
 */
#pragma once

#include "core/pages/BaseViewModel.h"
#include "database/tables/PrinterGroups.h"
#include "features/home/tiles/NavCard.h"
#include "masterdata/tables/MasterdataSite.h"

/// Every tile that there is, whoever looks at them.
class MainPageViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(::PrinterGroups, PrinterGroups, Scope::Page)
    PROPERTY(::PrinterGroups, SelectedPrinterGroup, Scope::Page)
    LIST(MasterdataSite, Sites, Scope::Page)
    PROPERTY(MasterdataSite, SelectedSite, Scope::Page)
    LIST(NavCard, NavCards, Scope::Page)
    LIST(NavCard, FavouriteCards, Scope::Page)

public:
    MainPageViewModel();
};
