#pragma once

#include "core/pages/BaseDialog.h"

/// Asks for a number. `Number` holds what was typed, whatever it is, and nothing when nobody typed.
class NumericInputDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Text)
    PROPERTY(QString, Number)
    PROPERTY(QString, ButtonText)

public:
    NumericInputDialog(const QString &title, const QString &text, const QString &buttonText);
};
