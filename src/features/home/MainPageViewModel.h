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
    LIST(::PrinterGroups, PrinterGroups)
    PROPERTY(::PrinterGroups, SelectedPrinterGroup)
    LIST(MasterdataSite, Sites)
    PROPERTY(MasterdataSite, SelectedSite)
    LIST(NavCard, NavCards)
    LIST(NavCard, FavouriteCards)

public:
    MainPageViewModel();
};
