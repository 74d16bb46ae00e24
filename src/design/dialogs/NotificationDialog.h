#pragma once

#include "core/pages/BaseDialog.h"

/// A text with one button, which answers `OK`.
class NotificationDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Text)
    PROPERTY(QString, ButtonText)

public:
    NotificationDialog(const QString &title, const QString &text, const QString &buttonText);
};
