/*
 * Sets the title, text and button label but leaves Number empty, as nothing has been typed yet.
 */
#include "design/dialogs/NumericInputDialog.h"

NumericInputDialog::NumericInputDialog(const QString &title, const QString &text, const QString &buttonText)
{
    setTitle(title);
    setText(text);
    setButtonText(buttonText);
}
