/*
 * Tests the calendar's date arithmetic on CalendarModel alone, then the DateField that opens a
 * calendar over the page. The model keeps the navigated date, which decides the month shown, apart
 * from the selected date, which may be absent. In the field a tapped day stays provisional until
 * Save, and only then do onEdited, onDateChanged and onConfirmed follow; Cancel or the back key
 * leaves the view model as it was. The form tests wait for the calendar to close before they open
 * it again.
 */
#include "InputForm.h"

#include "core/Constants.h"
#include "design/jex/CalendarModel.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

namespace
{
// An invalid QVariant stands for no selection, which "none" makes visible in a failed comparison.
QString selected(const CalendarModel &calendar)
{
    const QVariant date = calendar.selectedDate();
    return date.isValid() ? date.value<DateTime>().toString("yyyy-MM-dd") : "none";
}

QString navigated(const CalendarModel &calendar)
{
    return calendar.navigatedDate().toString("yyyy-MM-dd");
}

// Rows count days from the top left, seven to a week: 0 is the first Monday and 41 the last day of
// the sixth week.
QString shownDay(const CalendarModel &calendar, int row)
{
    return calendar.data(calendar.index(row), CalendarModel::Date).value<DateTime>().toString("yyyy-MM-dd");
}
}

TEST(InputCalendar, ShowsWholeWeeksFromMonday)
{
    CalendarModel calendar;
    EXPECT_EQ(calendar.navigatedDate().date(), DateTime::today());
    EXPECT_EQ(selected(calendar), "none");
    calendar.setNavigatedDate(DateTime(2026, 6, 15)); // begins on a Monday
    EXPECT_EQ(shownDay(calendar, 0), "2026-06-01");
    calendar.setNavigatedDate(DateTime(2025, 6, 15)); // begins on a Sunday
    // 1 June 2025 is the last day of its week, so the grid begins six days earlier, on 26 May. Row
    // 41 is 41 days later, 6 July.
    EXPECT_EQ(shownDay(calendar, 0), "2025-05-26");
    EXPECT_EQ(shownDay(calendar, 41), "2025-07-06");
}

TEST(InputCalendar, MonthsAndYearsKeepTheDayWhereTheyHaveIt)
{
    CalendarModel calendar;
    calendar.setNavigatedDate(DateTime(2024, 1, 31));
    // February 2024 has no 31st, so the day is cut to the 29th, the last one it has.
    calendar.navigate(1);
    EXPECT_EQ(navigated(calendar), "2024-02-29");
    calendar.showYear(2023);
    EXPECT_EQ(navigated(calendar), "2023-02-28") << "a common year has no 29 February";
    calendar.setMinDate(DateTime(2023, 2, 1));
    calendar.setMaxDate(DateTime(2023, 4, 10));
    // From 28 February one month back lies before the lower bound, so it goes to 10 April. The
    // next step passes the upper bound and returns to 1 February.
    calendar.navigate(-1);
    EXPECT_EQ(navigated(calendar), "2023-04-10") << "beyond one bound it starts at the other";
    calendar.navigate(1);
    EXPECT_EQ(navigated(calendar), "2023-02-01");
}

TEST(InputCalendar, HoldsOneDateAtMost)
{
    CalendarModel calendar;
    calendar.setSelectedDate(QVariant::fromValue(DateTime(2025, 3, 5, 14, 30)));
    EXPECT_EQ(navigated(calendar), "2025-03-05");
    // The second argument says whether tapping the selected day takes it back. With false the date
    // stays.
    calendar.tap(DateTime(2025, 3, 5), false);
    EXPECT_EQ(selected(calendar), "2025-03-05");
    calendar.tap(DateTime(2025, 3, 5), true);
    EXPECT_EQ(selected(calendar), "none") << "taken back although it had a time of day";
    EXPECT_EQ(navigated(calendar), "2025-03-05");
    calendar.setSelectedDate(QVariant::fromValue(Constants::EmptyDateValue));
    EXPECT_EQ(selected(calendar), DateTime::today().toString("yyyy-MM-dd")) << "\"no date\" begins with today";
}

TEST(InputCalendar, YearsReachAHundredBackAndFourAhead)
{
    CalendarModel calendar;
    const int year = DateTime::today().year();
    const QList<int> years = calendar.years();
    // The newest year comes first, so a lower bound shortens the list at its end.
    EXPECT_EQ(years.first(), year + 4);
    EXPECT_EQ(years.last(), year - 100);
    calendar.setMinDate(DateTime(year - 2, 1, 1));
    EXPECT_EQ(calendar.years().last(), year - 2);
}

TEST(InputDate, OnlyAConfirmedDateReachesTheViewModel)
{
    InputForm form(R"(
        QtObject { id: vm; property var received: Dates.make(2025, 3, 5) }
        DateField {
            id: field; format: "yyyy-MM-dd"; date: vm.received
            onEdited: vm.received = date
            onDateChanged: log.push("changed:" + Dates.show(vm.received, "d MMM"))
            onOpened: log.push("opened"); onCancelled: log.push("cancelled"); onConfirmed: log.push("confirmed")
        })");
    form.takeLog();
    EXPECT_TRUE(form.find("2025-03-05"));
    form.tap("field");
    form.run("field.open()");
    EXPECT_EQ(form.takeLog(), "opened") << "one calendar is enough";
    form.tapText("12");
    form.tapText("Cancel");
    EXPECT_EQ(form.takeLog(), "cancelled");
    // Closing takes a while, and a tap before it is done would not open a new calendar.
    EXPECT_TRUE(eventually([&] { return !form.get("field.isOpen").toBool(); }));
    EXPECT_TRUE(form.find("2025-03-05"));

    form.tap("field");
    form.tapText("12");
    form.tapText("Save");
    // The log reads vm.received, so "12 Mar" shows that the date was written before the change was
    // told.
    EXPECT_EQ(form.takeLog(), "opened changed:12 Mar confirmed");
    EXPECT_TRUE(eventually([&] { return !form.get("field.isOpen").toBool(); }));
    form.tap("field");
    form.tapText("12");
    form.tapText("Save");
    EXPECT_EQ(form.takeLog(), "opened confirmed") << "the selected day was tapped again, but a date is needed";
    EXPECT_TRUE(form.find("2025-03-12"));
    EXPECT_TRUE(eventually([&] { return !form.get("field.isOpen").toBool(); }));
    // Only an optional field may be emptied by tapping its selected day again; nothing follows
    // "changed:" as there is no date to show.
    form.run("field.isOptional = true");
    form.tap("field");
    form.tapText("12");
    form.tapText("Save");
    EXPECT_EQ(form.takeLog(), "opened changed: confirmed") << "the selected day was tapped again: no date";
    EXPECT_FALSE(form.get("vm.received").isValid());
    form.run("vm.received = Dates.none()");
    EXPECT_EQ(form.text("field.text"), "");
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputDate, TheSixthWeekCanBeTappedInALowWindow)
{
    InputForm form("DateField { id: field; date: Dates.make(2026, 11, 5); format: 'yyyy-MM-dd' }");
    form.view().resize(800, 480);
    form.tap("field");
    // 1 November 2026 is a Sunday, so the grid starts on 26 October and the 30th begins the sixth
    // week, which must still be within reach at a height of 480.
    form.tapText("30");
    form.tapText("Save");
    EXPECT_EQ(form.text("field.text"), "2026-11-30");
}

TEST(InputDate, BackKeyClosesOnlyTheCalendar)
{
    InputForm form(R"(
        Item {
            objectName: "page"; width: 480; height: 800
            Keys.onEscapePressed: log.push("left the page")
            DateField { id: field; onCancelled: log.push("cancelled") }
        })");
    form.tap("field");
    EXPECT_TRUE(eventually([&] { return form.get("field.isOpen").toBool(); }));
    // The first press must be used up by the calendar. If it went on to the page, the log would
    // also hold "left the page".
    form.press(Qt::Key_Escape);
    EXPECT_EQ(form.takeLog(), "cancelled");
    form.press(Qt::Key_Escape);
    EXPECT_EQ(form.takeLog(), "left the page");
}
