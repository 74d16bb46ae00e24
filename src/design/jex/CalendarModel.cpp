#include "design/jex/CalendarModel.h"

#include "core/Constants.h"

#include <QLocale>

namespace
{
constexpr int shownDays = 6 * 7;

bool isSameDay(const std::optional<DateTime> &a, const DateTime &b)
{
    return a && a->date() == b.date();
}
}

CalendarModel::CalendarModel(QObject *parent)
    : QAbstractListModel(parent)
{
}

QVariant CalendarModel::selectedDate() const
{
    return m_selected ? QVariant::fromValue(*m_selected) : QVariant();
}

void CalendarModel::setSelectedDate(const QVariant &value)
{
    if (value.metaType() != QMetaType::fromType<DateTime>() || value.value<DateTime>().isDefault()) {
        select({});
        return;
    }
    const auto date = value.value<DateTime>();
    select(date == Constants::EmptyDateValue ? DateTime::now() : date);
    setNavigatedDate(*m_selected);
}

void CalendarModel::setNavigatedDate(const DateTime &date)
{
    if (date == m_navigated)
        return;
    m_navigated = date;
    redraw();
    Q_EMIT navigatedDateChanged();
}

void CalendarModel::setMinDate(const DateTime &date)
{
    m_min = date;
    redraw();
    Q_EMIT boundsChanged();
}

void CalendarModel::setMaxDate(const DateTime &date)
{
    m_max = date;
    redraw();
    Q_EMIT boundsChanged();
}

QString CalendarModel::title() const
{
    return m_navigated.toString("MMMM / yyyy", QLocale());
}

void CalendarModel::navigate(int months)
{
    const DateTime month = m_navigated.addMonths(months);
    if (month.date() > m_max.date())
        setNavigatedDate(m_min);
    else if (month.date() < m_min.date())
        setNavigatedDate(m_max);
    else
        setNavigatedDate(month);
}

void CalendarModel::showYear(int year)
{
    setNavigatedDate(m_navigated.date().addYears(year - m_navigated.year()));
}

void CalendarModel::tap(const DateTime &day, bool isOptional)
{
    if (!isSameDay(m_selected, day))
        select(day.date());
    else if (isOptional)
        select({});
}

DateTime CalendarModel::dayAtHand() const
{
    return bounded(showsSelected() ? *m_selected : m_navigated);
}

void CalendarModel::step(int days, int months)
{
    const DateTime day = bounded(dayAtHand().addMonths(months).addDays(showsSelected() ? days : 0));
    select(day);
    setNavigatedDate(day);
}

QList<int> CalendarModel::years() const
{
    const int first = qMax(m_min.year(), m_today.year() - 100);
    QList<int> years;
    for (int year = qMin(m_max.year(), m_today.year() + 5) - 1; year >= first; --year)
        years << year;
    return years;
}

int CalendarModel::rowCount(const QModelIndex &parent) const
{
    return parent.isValid() ? 0 : shownDays;
}

QVariant CalendarModel::data(const QModelIndex &index, int role) const
{
    const DateTime first = m_navigated.date().addDays(1 - m_navigated.day());
    const DateTime day = first.addDays(1 - first.dayOfWeek() + index.row());
    switch (role) {
    case Date:
        return QVariant::fromValue(day);
    case Day:
        return day.day();
    case IsCurrentMonth:
        return day.month() == m_navigated.month() && day.year() == m_navigated.year();
    case IsToday:
        return isSameDay(m_today, day);
    case IsSelected:
        return isSameDay(m_selected, day);
    case IsInvalid:
        return day < m_min.date() || day > m_max.date();
    default:
        return {};
    }
}

QHash<int, QByteArray> CalendarModel::roleNames() const
{
    return {{Date, "date"}, {Day, "day"}, {IsCurrentMonth, "isCurrentMonth"}, {IsToday, "isToday"},
        {IsSelected, "isSelected"}, {IsInvalid, "isInvalid"}};
}

bool CalendarModel::showsSelected() const
{
    return m_selected && m_selected->year() == m_navigated.year() && m_selected->month() == m_navigated.month();
}

DateTime CalendarModel::bounded(const DateTime &day) const
{
    return qMax(m_min.date(), qMin(day.date(), m_max.date()));
}

void CalendarModel::select(std::optional<DateTime> date)
{
    if (date == m_selected)
        return;
    m_selected = date;
    redraw();
    Q_EMIT selectedDateChanged();
}

void CalendarModel::redraw()
{
    Q_EMIT dataChanged(index(0), index(shownDays - 1));
}
