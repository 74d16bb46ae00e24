#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/gallery/DemoLists.h"

class DialogSampleViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, SportsList, Scope::Page)
    PROPERTY(LookupModelBase *, FavouriteSport, Scope::Page)

public:
    DialogSampleViewModel() { m_SportsList.addRange(demo::sports()); }
};
