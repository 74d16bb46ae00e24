#pragma once

#include "core/dialogs/BaseDialog.h"

/// Offers two values, one on each button. `OK` means the first; every other response means the second.
class DeviZuriVudevavo : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Text)

public:
    DeviZuriVudevavo(
        const QString &title, const QString &labelHeader, const QString &primaryButton, const QString &secondaryButton);
};
