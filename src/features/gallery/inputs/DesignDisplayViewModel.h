#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "core/records/Record.h"

struct SportModel {
    RECORD(SportModel)
    FIELD(int, Id)
    FIELD(QString, Name)
};

/// Values for the inputs of the showcase to be bound to. Its layout binds the two dates.
class DesignDisplayViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, EntryTextValue)
    PROPERTY(QString, MemoTextValue)
    PROPERTY(int, NumberValue)
    OPTIONAL_PROPERTY(DateTime, DateValue)
    OPTIONAL_PROPERTY(DateTime, DateTimeValue)
    PROPERTY(QTime, TimeNow)
    LIST(SportModel, SportModelList)
    OPTIONAL_PROPERTY(SportModel, SelectedSport)
    PROPERTY(QStringList, SportNameList, QStringList{"Cricket", "Soccer", "Rugby", "Basketball"})
    PROPERTY(QString, SelectedSportName)
    PROPERTY(int, DateChangedCount)
    PROPERTY(QString, DateChangedCountDisplay)

public:
    DesignDisplayViewModel();

    Q_INVOKABLE void UpdateDateChangedCount();
};
