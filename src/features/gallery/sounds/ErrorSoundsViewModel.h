#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/gallery/DemoLists.h"

/// Plays the client's sounds. The one that was played last is the one for wrong scans.
class ErrorSoundsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, DropdownSounds, Scope::Page)
    PROPERTY(LookupModelBase *, SelectedSound, Scope::Page)
    LIST(std::shared_ptr<ButtonGroupItemModel>, FooterButtons, Scope::Page)

public:
    ErrorSoundsViewModel();

private:
    void PlaySoundHandler() const;
    static void LoadPDFHandler();
};
