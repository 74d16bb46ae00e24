#pragma once

#include "core/records/DateTime.h"

#include <QString>

/// Alerts, questions and error pages name what their job is about, unless their own words do: the operator may have
/// scanned other labels since. Jobs that begin while this lives are about it to their end, however long they wait.
class AboutScan
{
public:
    /// Something with a number. The caption says what it is.
    struct Subject {
        QString number;
        QString caption = "Scanned";
        DateTime time = timeOfStep();
    };

    explicit AboutScan(const QString &label)
        : AboutScan(Subject{label.trimmed()})
    {
    }
    explicit AboutScan(const Subject &subject);
    ~AboutScan();
    Q_DISABLE_COPY_MOVE(AboutScan)

    /// Of the job that runs now. Its number is empty when the job came of no scan.
    static Subject current() { return {s_current.number, s_current.caption}; }
    /// When the operator did what the job that runs now comes of, however long that has waited. Now, where none runs.
    static DateTime timeOfStep() { return s_current.time.isDefault() ? DateTime::now() : s_current.time; }
    /// What the operator reads of a label: a QR code may be long.
    static QString shortened(const QString &label);
    /// "Scanned: 24000001"; empty where there is nothing to add to the text.
    static QString lineFor(const QString &text);

private:
    static Subject s_current;
    const Subject m_before;
};
