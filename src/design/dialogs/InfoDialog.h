#pragma once

#include "core/pages/BaseDialog.h"

/// A text that is only read: its cross ends it and answers `Closed`.
class InfoDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Text)

public:
    InfoDialog(const QString &title, const QString &text);
};
