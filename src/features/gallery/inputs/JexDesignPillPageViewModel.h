#pragma once

#include "core/pages/BaseViewModel.h"
#include "core/records/DateTime.h"
#include "features/gallery/DemoLists.h"

/// What the pills offer, and what was chosen in them.
class JexDesignPillPageViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, SportsListMultipleItems, Scope::Page)
    LIST(std::shared_ptr<LookupModelBase>, SportsListSingleItem, Scope::Page)
    LIST(std::shared_ptr<LookupModelBase>, ChocolateListItems, Scope::Page)
    PROPERTY(DateTime, DisabledDateValue, Scope::Page, DateTime::now())
    PROPERTY(LookupModelBase *, SportsSelectedItem, Scope::Page)
    OPTIONAL_PROPERTY(DateTime, SelectedDate, Scope::Page)
    PROPERTY(LookupModelBase *, ChocolateSelectedItem, Scope::Page)
    OPTIONAL_PROPERTY(DateTime, SelectedDate2, Scope::Page)

public:
    JexDesignPillPageViewModel();
};
