#pragma once

#include "core/records/DateTime.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariant>

/// Dates as layouts handle them. Absent, the first moment of the year 1 and the last day of 2099 all mean "no date".
class Dates : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static std::optional<DateTime> date(const QVariant &value);

    Q_INVOKABLE static bool isNone(const QVariant &value) { return !date(value); }
    /// The date in a format of DateTime::format, or an empty text.
    Q_INVOKABLE static QString show(const QVariant &value, const QString &format = "d");
    Q_INVOKABLE static DateTime now() { return DateTime::now(); }
    Q_INVOKABLE static DateTime make(int year, int month, int day) { return DateTime(year, month, day); }
    /// The date that stands for "no date" where one must be given.
    Q_INVOKABLE static DateTime none();
    /// Its day at midnight; the day that stands for "no date" when there is none.
    Q_INVOKABLE static DateTime dayOf(const QVariant &value);
    /// The day of this value at another time.
    Q_INVOKABLE static DateTime join(const QVariant &day, int hour, int minute);
    /// This day at the time of another value.
    Q_INVOKABLE static DateTime withTimeOf(const DateTime &day, const QVariant &time);
};
