#pragma once

#include "core/pages/BaseDialog.h"

/// Offers two values, one on each button. `OK` means the first, `Cancelled` the second, `Closed` neither.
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
