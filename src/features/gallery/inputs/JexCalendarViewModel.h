#pragma once

#include "core/pages/BaseViewModel.h"
#include "design/jex/CalendarModel.h"

/// A month with one selected date, for calendar demos.
class JexCalendarViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(CalendarModel *Calendar READ getCalendar CONSTANT)
    /// A tap on the selected date takes it back.
    PROPERTY(bool, IsOptional, Scope::Page, false)

public:
    CalendarModel *getCalendar() { return &m_calendar; }

    Q_INVOKABLE void NavigateCalendar(int months) { m_calendar.navigate(months); }
    Q_INVOKABLE void ChangeDateSelection(const DateTime &date) { m_calendar.tap(date, m_IsOptional); }

private:
    CalendarModel m_calendar;
};
