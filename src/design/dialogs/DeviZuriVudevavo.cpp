/*
 * Fills in the title, the text and the labels of the two buttons that stand for the values
 * offered.
 */
#include "design/dialogs/DeviZuriVudevavo.h"

DeviZuriVudevavo::DeviZuriVudevavo(
    const QString &title, const QString &labelHeader, const QString &primaryButton, const QString &secondaryButton)
{
    setTitle(title);
    setText(labelHeader);
    setPrimaryButtonText(primaryButton);
    setSecondaryButtonText(secondaryButton);
}
