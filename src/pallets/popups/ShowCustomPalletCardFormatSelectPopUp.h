#pragma once

#include "core/lists/LookupModelBase.h"
#include "design/dialogs/JexPopupDialog.h"

/// Asks for a printer and for the format of a pallet card. Both may be left open: the caller looks at what was chosen.
class ShowCustomPalletCardFormatSelectPopUp : public JexPopupDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, PrinterDatasource)
    LIST(std::shared_ptr<LookupModelBase>, PalletCardDatasource)
    PROPERTY(LookupModelBase *, SelectedPrinter, nullptr)
    PROPERTY(LookupModelBase *, SelectedPalletCardFormat, nullptr)

public:
    using Items = QList<std::shared_ptr<LookupModelBase>>;

    ShowCustomPalletCardFormatSelectPopUp(const QString &title, const Items &printers, const Items &formats);
};
