#pragma once

#include "core/BaseViewModel.h"
#include "core/ObservableList.h"
#include "core/Record.h"

struct DetailModel {
    RECORD(DetailModel)
    FIELD(QString, Name)
    FIELD(QString, Location)
    FIELD(QString, ImageUrl)
    FIELD(int, Value)
};

struct AnimalGroup {
    RECORD(AnimalGroup)
    FIELD(QString, Header)
    FIELD(QList<DetailModel>, Details)
};

/// Sample rows in groups, for trying out lists that have both.
class CollectionViewViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(AnimalGroup, FindingsCollection)

public:
    CollectionViewViewModel();
};
