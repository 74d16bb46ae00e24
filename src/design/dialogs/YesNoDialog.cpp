/*
 * Sets up a question with two labelled buttons. The caller also chooses the look of the first
 * button and whether there is a cross as a way out besides the two answers.
 */
#include "design/dialogs/YesNoDialog.h"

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
