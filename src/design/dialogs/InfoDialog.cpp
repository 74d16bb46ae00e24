/*
 * Sets the title and text and shows the cross, by which the reader leaves.
 */
#include "design/dialogs/InfoDialog.h"

InfoDialog::InfoDialog(const QString &title, const QString &text)
{
    setTitle(title);
    setText(text);
    setCloseButtonVisible(true);
}
