#include "design/jex/Dates.h"

#include "core/Constants.h"

std::optional<DateTime> Dates::date(const QVariant &value)
{
    std::optional<DateTime> date;
    if (value.metaType() == QMetaType::fromType<DateTime>())
        date = value.value<DateTime>();
    else if (value.typeId() == QMetaType::QDateTime || value.typeId() == QMetaType::QDate)
        date = DateTime(value.toDateTime());
    return date && !IsEmpty(*date) ? date : std::nullopt;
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

DateTime Dates::join(const QVariant &day, int hour, int minute)
{
    return date(day).value_or(none()).date().addMinutes(60 * hour + minute);
}
