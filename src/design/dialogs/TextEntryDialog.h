#pragma once

#include "core/pages/BaseDialog.h"

/// Asks for one line of text, or a number. `TextValue` holds what was typed.
class TextEntryDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, TextValue)
    PROPERTY(QString, LabelText)
    PROPERTY(bool, IsNumeric)
    /// Stands under the input, which is marked as wrong meanwhile.
    PROPERTY(QString, UiError)

public:
    TextEntryDialog(bool isNumeric, const QString &title, const QString &labelHeader, const QString &primaryButton,
        const QString &secondaryButton, const QString &defaultValue);

    void AddUiError(const QString &message) { setUiError(message); }
    void ClearUiErrors() { setUiError({}); }
    /// An alert above the dialog; nobody waits for it.
    void ShowError(const QString &title, const QString &message);
};
