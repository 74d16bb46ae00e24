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
    LIST(std::shared_ptr<LookupModelBase>, SportsListMultipleItems)
    LIST(std::shared_ptr<LookupModelBase>, SportsListSingleItem)
    LIST(std::shared_ptr<LookupModelBase>, ChocolateListItems)
    PROPERTY(DateTime, DisabledDateValue, DateTime::now())
    PROPERTY(LookupModelBase *, SportsSelectedItem)
    OPTIONAL_PROPERTY(DateTime, SelectedDate)
    PROPERTY(LookupModelBase *, ChocolateSelectedItem)
    OPTIONAL_PROPERTY(DateTime, SelectedDate2)

public:
    JexDesignPillPageViewModel();
};
