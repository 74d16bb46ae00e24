#include "design/jex/Dates.h"

#include "core/Constants.h"

std::optional<DateTime> Dates::date(const QVariant &value)
{
    std::optional<DateTime> date;
    if (value.metaType() == QMetaType::fromType<DateTime>())
        date = value.value<DateTime>();
    else if (value.typeId() == QMetaType::QDateTime || value.typeId() == QMetaType::QDate)
        date = DateTime(value.toDateTime());
    return date && !IsEmpty(date->date()) ? date : std::nullopt;
}

QString Dates::show(const QVariant &value, const QString &format)
{
    const std::optional<DateTime> shown = date(value);
    return shown ? shown->format(format) : QString();
}

DateTime Dates::none()
{
    return Constants::EmptyDateValue;
}

DateTime Dates::dayOf(const QVariant &value)
{
    return date(value).value_or(none()).date();
}

DateTime Dates::join(const QVariant &day, int hour, int minute)
{
    return dayOf(day).addMinutes(60 * hour + minute);
}

DateTime Dates::withTimeOf(const DateTime &day, const QVariant &time)
{
    return day.date() + time.value<DateTime>().timeOfDay();
}
