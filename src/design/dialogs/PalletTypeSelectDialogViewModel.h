#pragma once

#include "core/lists/LookupModelBase.h"
#include "core/pages/BaseViewModel.h"

/// For a dialog that asks for the type of a pallet. Its caller fills the list and reads the choice.
class PalletTypeSelectDialogViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, DropdownPalletType, Scope::Page)
    PROPERTY(LookupModelBase *, SelectedPalletType, Scope::Page)
};
