#include "design/dialogs/YesNoDialog.h"

#include "core/pages/PageEntry.h"

static const PageEntry yesNoDialogEntry("YesNoDialog", [](const QVariantMap &) {
    return std::make_shared<YesNoDialog>("Delete this batch?", "All pallets that were scanned into it go with it.",
        "Delete", "Keep", ControlType::JexButtonType::Delete, true);
});

YesNoDialog::YesNoDialog(const QString &title, const QString &text, const QString &primaryButtonText,
    const QString &secondaryButtonText, ControlType::JexButtonType primaryButtonType, bool closeButtonVisible)
{
    setTitle(title);
    setText(text);
    setPrimaryButtonText(primaryButtonText);
    setSecondaryButtonText(secondaryButtonText);
    setPrimaryButtonType(primaryButtonType);
    setCloseButtonVisible(closeButtonVisible);
}
