/*
 * Puts the application's name and version beside a report's title and subtitle.
 */
#include "features/reports/GenericReportDetails.h"

#include <QGuiApplication>
#include <QVersionNumber>

GenericReportDetails::GenericReportDetails(QString title, QString subTitle)
    : AppName(QGuiApplication::applicationDisplayName())
    , Title(std::move(title))
    , SubTitle(std::move(subTitle))
{
    QList<int> numbers = QVersionNumber::fromString(QGuiApplication::applicationVersion()).segments();
    // Missing numbers become 0 and surplus ones go: 2.5 gives 2.5.0.0.
    numbers.resize(4);
    AppVersion = QVersionNumber(numbers).toString();
}
