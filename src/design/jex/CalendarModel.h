#pragma once

#include "core/records/DateTime.h"

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

/// The days of the month that a calendar shows, in whole weeks from Monday on, and at most one selected date.
///
/// Every month takes six weeks, so that the calendar keeps its height. Moving on beyond a bound starts again at the
/// other one.
class CalendarModel : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    /// Undefined when none is selected. Writing it shows its month; the date that stands for "no date" selects now.
    Q_PROPERTY(QVariant selectedDate READ selectedDate WRITE setSelectedDate NOTIFY selectedDateChanged)
    Q_PROPERTY(DateTime navigatedDate READ navigatedDate WRITE setNavigatedDate NOTIFY navigatedDateChanged)
    Q_PROPERTY(DateTime minDate READ minDate WRITE setMinDate NOTIFY boundsChanged)
    Q_PROPERTY(DateTime maxDate READ maxDate WRITE setMaxDate NOTIFY boundsChanged)
    /// "March / 2025" in the language of the device.
    Q_PROPERTY(QString title READ title NOTIFY navigatedDateChanged)

public:
    enum Role { Date = Qt::UserRole, Day, IsCurrentMonth, IsToday, IsSelected, IsInvalid };

    explicit CalendarModel(QObject *parent = nullptr);

    QVariant selectedDate() const;
    void setSelectedDate(const QVariant &date);
    DateTime navigatedDate() const { return m_navigated; }
    void setNavigatedDate(const DateTime &date);
    DateTime minDate() const { return m_min; }
    void setMinDate(const DateTime &date);
    DateTime maxDate() const { return m_max; }
    void setMaxDate(const DateTime &date);
    QString title() const;

    /// Shows the month so many months further on.
    Q_INVOKABLE void navigate(int months);
    /// Shows the same month of another year; a day that it lacks becomes its last one.
    Q_INVOKABLE void showYear(int year);
    /// Makes this the selected day. Tapping the selected day takes it back where no date is needed.
    Q_INVOKABLE void tap(const DateTime &day, bool isOptional);
    /// The day that keys act on: the selected one while its month is shown, else one of that month; within the bounds.
    Q_INVOKABLE DateTime dayAtHand() const;
    /// Selects and shows the day so much further on, as far as the bounds allow. The first step selects the day at
    /// hand.
    Q_INVOKABLE void step(int days, int months);
    /// The years to choose from, newest first: at most 100 back and 4 ahead.
    Q_INVOKABLE QList<int> years() const;

    int rowCount(const QModelIndex &parent = {}) const override;
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

Q_SIGNALS:
    void selectedDateChanged();
    void navigatedDateChanged();
    void boundsChanged();

private:
    bool showsSelected() const;
    DateTime bounded(const DateTime &day) const;
    void select(std::optional<DateTime> date);
    void redraw();

    const DateTime m_today = DateTime::today();
    DateTime m_navigated = m_today;
    DateTime m_min = DateTime::min();
    DateTime m_max = DateTime::max();
    std::optional<DateTime> m_selected;
};
