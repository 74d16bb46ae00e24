#include "design/dialogs/NumericInputDialog.h"

#include "core/pages/PageEntry.h"

static const PageEntry numericInputDialogEntry("NumericInputDialog",
    [](const QVariantMap &) { return std::make_shared<NumericInputDialog>("Find pallet", "Pallet number", "Search"); });

NumericInputDialog::NumericInputDialog(const QString &title, const QString &text, const QString &buttonText)
{
    setTitle(title);
    setText(text);
    setButtonText(buttonText);
}
