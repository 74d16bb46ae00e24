#pragma once

#include <QString>

/// As long as one of these lives, alerts, questions and error pages name the label that was scanned, unless their own
/// words do: the operator may have scanned others since.
class AboutScan
{
public:
    explicit AboutScan(const QString &label);
    ~AboutScan();
    Q_DISABLE_COPY_MOVE(AboutScan)

    /// What the operator reads of a label: a QR code may be long.
    static QString shortened(const QString &label);
    /// "Scanned: 24000001"; empty where there is nothing to add to the text.
    static QString lineFor(const QString &text);
};
