#pragma once

#include <QString>

/// What the head of a report may say.
struct GenericReportDetails {
    GenericReportDetails(QString title, QString subTitle);

    QString AppName;
    /// Four numbers.
    QString AppVersion;
    QString Title;
    QString SubTitle;
};
