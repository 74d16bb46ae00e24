/*
 * Prepares an input with its label, two buttons and a cross. The text value starts as the default,
 * so it holds that until something else is typed.
 */
#include "design/dialogs/TextEntryDialog.h"

#include "core/dialogs/Dialogs.h"

TextEntryDialog::TextEntryDialog(bool isNumeric, const QString &title, const QString &labelHeader,
    const QString &primaryButton, const QString &secondaryButton, const QString &defaultValue)
    : m_TextValue(defaultValue)
    , m_LabelText(labelHeader)
    , m_IsNumeric(isNumeric)
{
    setTitle(title);
    setPrimaryButtonText(primaryButton);
    setSecondaryButtonText(secondaryButton);
    setCloseButtonVisible(true);
}

void TextEntryDialog::ShowError(const QString &title, const QString &message)
{
    // The strings are captured as copies because the alert can outlast this call. Note the order:
    // showError takes the message first, then the title.
    launch(nullptr, [title, message] { return Dialogs::instance().showError(message, title); });
}
