/*
 * Fills a list of six sports for a dialog and keeps the favourite among them.
 */
#pragma once

#include "core/lists/LookupModelBase.h"
#include "core/pages/BaseViewModel.h"

/* The list shares ownership of its items; FavouriteSport is a bare pointer and keeps nothing
   alive. */
class DialogSampleViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, SportsList)
    PROPERTY(LookupModelBase *, FavouriteSport)

public:
    DialogSampleViewModel()
    {
        /* Keys are the size before the append plus one: 1 for the long text, 6 for Polo. */
        for (const char *sport : {"The quick brown fox jumped over the lazy dog, the lazy dog raised an eyebrow then "
                                  "promptly went back to sleep.",
                 "Soccer", "Rugby", "Basketball", "Snooker", "Polo"})
            m_SportsList.append(std::make_shared<LookupModelBase>(m_SportsList.size() + 1, QString::fromLatin1(sport)));
    }
};
