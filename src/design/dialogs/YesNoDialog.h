#pragma once

#include "core/pages/BaseDialog.h"
#include "design/atoms/ControlType.h"

/// A question with two answers: the first is `OK`, the second `Cancelled`.
class YesNoDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Text)
    PROPERTY(ControlType::JexButtonType, PrimaryButtonType)

public:
    YesNoDialog(const QString &title, const QString &text, const QString &primaryButtonText,
        const QString &secondaryButtonText, ControlType::JexButtonType primaryButtonType, bool closeButtonVisible);
};
