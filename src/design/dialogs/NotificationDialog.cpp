/*
 * Copies the title, the text and the label of its single button into the dialog.
 */
#include "design/dialogs/NotificationDialog.h"

NotificationDialog::NotificationDialog(const QString &title, const QString &text, const QString &buttonText)
{
    setTitle(title);
    setText(text);
    setButtonText(buttonText);
}
