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
    PROPERTY(QString, EntryTextValue, Scope::Page)
    PROPERTY(QString, MemoTextValue, Scope::Page)
    PROPERTY(int, NumberValue, Scope::Page)
    OPTIONAL_PROPERTY(DateTime, DateValue, Scope::Page)
    OPTIONAL_PROPERTY(DateTime, DateTimeValue, Scope::Page)
    PROPERTY(QTime, TimeNow, Scope::Page)
    LIST(SportModel, SportModelList, Scope::Page)
    OPTIONAL_PROPERTY(SportModel, SelectedSport, Scope::Page)
    PROPERTY(QStringList, SportNameList, Scope::Page, QStringList{"Cricket", "Soccer", "Rugby", "Basketball"})
    PROPERTY(QString, SelectedSportName, Scope::Page)
    PROPERTY(int, DateChangedCount, Scope::Page)
    PROPERTY(QString, DateChangedCountDisplay, Scope::Page)

public:
    DesignDisplayViewModel();

    Q_INVOKABLE void UpdateDateChangedCount();
};
