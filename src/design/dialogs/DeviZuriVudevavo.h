#pragma once

#include "core/dialogs/BaseDialog.h"

/// Offers two values, one on each button. `OK` means the first, `Cancelled` the second; `Closed` that it
/// was taken away unanswered, as at a log-out.
class DeviZuriVudevavo : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Text)

public:
    DeviZuriVudevavo(
        const QString &title, const QString &labelHeader, const QString &primaryButton, const QString &secondaryButton);
    /// Neither value is the harmless one, so only a button answers.
    bool backPressed() override { return true; }
};
